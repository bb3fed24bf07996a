using Zindlewood.Engine;

namespace Zindle;

/// <summary>The sign beside a mini-game that promises a gift box for winning it.</summary>
public sealed class GiftSign : Component, IUpdate
{
    const float GrowSeconds = .5f, DegreesInSecond = 24;

    /// <summary>The light behind it.</summary>
    public required SceneObject Rays { get; init; }

    public void Show()
    {
        var size = Place.LocalScale;
        Owner.SetActive(true);
        Place.LocalScale = default;
        Owner.TweenScale(size, GrowSeconds).Ease(Ease.OutBack);
    }

    public void Hide() => Owner.ShrinkAway(GrowSeconds);

    public void Update() => Rays.Place.LocalAngle += DegreesInSecond * Time.Delta;
}
