using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows where the creature is going: a mark on the ground and a line back to its feet.</summary>
public sealed class CharacterPath : Component
{
    const float Width = .35f;
    static readonly Tint LineTint = Tint.Hex("fffdf6").WithAlpha(.55f);

    Vector3 definedDestination;

    SceneObject? Mark { get => field.OrNull(); set; }
    LineView? Line { get => field.OrNull(); set; }

    public void CreateNewJourneyDisplay(Vector3 targetPosition)
    {
        DestroyJourneyDisplay();
        Mark = App.World.Create("TargetMarker");
        Mark.Place.Position = targetPosition;
        Mark.Add(new SpriteView { Sprite = App.Resources.Sprite("effects/ring"), IsFlat = true, SortingLayer = SortingLayers.Flat, Order = 11, Tint = LineTint });
        Mark.Place.LocalScale = new(.5f);
        Mark.TweenScale(1, .25f).Ease(Ease.OutBack);
        Line = App.World.Create("Path").Add(new LineView { Width = Width, Tint = LineTint, Order = 10 });
        UpdatePathEndpoints(targetPosition);
    }

    public void UpdatePathEndpoints(Vector3 targetPosition)
    {
        if (Line is { } line && Mark is { } mark)
        {
            mark.Place.Position = targetPosition;
            line.SetPoints(targetPosition, Place.Position with { Y = targetPosition.Y });
        }
        else if (definedDestination.LengthSquared() >= 1e-10f)
            CreateNewJourneyDisplay(targetPosition);
    }

    public void DestroyJourneyDisplay()
    {
        // Both are hidden at once, as they live on until the end of this frame: a tap that sends the creature nowhere shows no way.
        Mark?.SetActive(false);
        Line?.Owner.SetActive(false);
        Mark?.Destroy();
        Line?.Owner.Destroy();
        (Mark, Line) = (null, null);
    }

    /// <summary>Sets the place that the creature was sent to; the zero vector means that it goes where the finger points.</summary>
    public void UpdateDestination(Vector3 destination) => definedDestination = destination;
}
