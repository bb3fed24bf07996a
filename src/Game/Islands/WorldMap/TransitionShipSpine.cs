using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The small ship that carries the creature over the sea map. While it is there, the plus on the diamond counter offers more diamonds.</summary>
public sealed class TransitionShipSpine : Component
{
    public required ShipAnimations ShipAnimations { get; init; }

    protected override void OnEnabled() => UIDiamondAddBtn.Shown?.OnClick.Add(TryShowGetDiamondsPopup);

    public void PlayIdle() => ShipAnimations.PlayAnimationLoop(ShipAnimation.Idle);

    public void PlaySail() => ShipAnimations.PlayAnimationLoop(ShipAnimation.Swim);

    /// <summary>Sails to a dock; over when it lies there.</summary>
    /// <param name="dock">Where it moors.</param>
    /// <param name="speed">In units a second.</param>
    public IEnumerator<Wait?> SailTo(Vector3 dock, float speed)
    {
        PlaySail();
        // It is drawn with its bow to the right.
        var size = Vector3.Abs(Place.LocalScale);
        Place.LocalScale = dock.X < Place.Position.X ? size with { X = -size.X } : size;
        var (way, seconds) = (dock - Place.Position, Vector3.Distance(Place.Position, dock) / speed);
        var wake = Effects.Wake.PlayOnce(null, Place.Position);
        wake.Owner.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z));
        wake.Owner.TweenMove(dock, seconds).Ease(Ease.InOutSine);
        yield return Owner.TweenMove(dock, seconds).Ease(Ease.InOutSine);
        wake.Stop();
        PlayIdle();
    }

    public void TryShowGetDiamondsPopup() => PopupGetDiamonds.OfferToWallet(Owner.Name);
}
