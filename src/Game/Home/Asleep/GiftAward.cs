using Zindlewood.Engine;

namespace Zindle;

/// <summary>A present that lies about in the world until the creature has it.</summary>
[Asleep]
public sealed class GiftAward : ScatteredItem, IPointerClick
{
    const float ShrinkSeconds = .5f;

    public required SpriteView AwardThumbnail { get; init; }

    protected override (float Least, float Most) ScatterDistance => (6, 12);
    protected override float ScatterTime => 1.2f;
    protected override float MaxVelocity => 30;
    protected override float MaxDistanceSqr => 500;

    /// <summary>Shows what it is.</summary>
    public void InitializeIsland(Sprite picture) => AwardThumbnail.Sprite = picture;

    /// <param name="onCollect">Hands it to the player.</param>
    public void Scatter(Action? onCollect)
    {
        OnCollect.Only(onCollect);
        Scatter(Place.Position);
    }

    // It comes by itself; a tap on it sends the creature nowhere.
    public void OnPointerClick(PointerEvent finger) => Log.Info("Clicked gift", this);

    protected override void Vanish() => Owner.TweenScale(0, ShrinkSeconds).Ease(Ease.OutCubic).OnComplete(() => Owner.Destroy());
}
