using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A garment on its way from its card to the creature.</summary>
public sealed class GarmentFlight : Component
{
    const float Seconds = .4f, Height = 130, LandingScale = 1.6f;

    /// <summary>Nothing covers a ball when it lands, so it comes in the size that it has on the floor.</summary>
    const float BallScale = 1.1f;

    public required Action OnLanded { get; init; }

    /// <param name="card">Where it starts.</param>
    /// <param name="target">Where it is going to be worn.</param>
    /// <param name="onLanded">Puts it on.</param>
    public static GarmentFlight Begin(DressUpBaseItem card, SceneObject target, Action onLanded)
    {
        var canvas = Canvas.Of(card.Owner)!;
        var picture = canvas.Owner.AddChild("Garment");
        picture.Add(new Image { Sprite = card.Data.Icon, CatchesTaps = false }).FitSize(card.ThumbnailImage!.Rect.Size.X / card.Data.Icon.Size.X);
        picture.Place.Position = card.ThumbnailImage.Place.Position;
        var flight = picture.Add(new GarmentFlight { OnLanded = onLanded });
        var (from, to) = (picture.Place.LocalPosition, new Vector3(canvas.FromWorld(target.Place.Position, Camera.Main!), 0));
        var top = new Vector3(0, Height, 0);
        picture.TweenBezierLocal(from, from + top, to + top, to, Seconds).Ease(Ease.InOutSine).OnComplete(flight.Land);
        picture.TweenScale(card.Data.Type == ClothTypes.Ball ? BallScale : LandingScale, Seconds).Ease(Ease.InOutSine);
        return flight;
    }

    /// <summary>Ends the flight, early if need be, and puts the garment on.</summary>
    public void Land()
    {
        Owner.CancelTweens();
        Owner.DestroyNow();
        OnLanded();
    }
}
