using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How far up a tower the creature is: a bar that fills, with an icon at its end. It is hidden until <see cref="Show"/> is called.</summary>
[Asleep]
public sealed class JumperProgressController : Component, IUpdate
{
    const float ShowHideDuration = .5f, SharePerSecond = .5f;

    float current, target;
    bool isVisible = true;

    public required SceneObject Container { get; init; }
    public required SceneObject Fill { get; init; }
    public required SceneObject Icon { get; init; }

    /// <summary>Of the bar when it is full, in design pixels.</summary>
    public required float Width { get; init; }

    protected override void OnStarted()
    {
        ShowShare();
        Hide(immediate: true);
    }

    public void Update()
    {
        if (current == target)
            return;
        current = MathHelper.MoveTowards(current, target, SharePerSecond * Time.Delta);
        ShowShare();
    }

    void ShowShare()
    {
        Fill.Rect.SizeDelta = Fill.Rect.SizeDelta with { X = Width * current };
        Icon.Rect.AnchoredPosition = Icon.Rect.AnchoredPosition with { X = Width * current };
    }

    /// <param name="share">From 0 to 1.</param>
    public void UpdateProgress(float share) => target = share;

    public void Show(bool immediate) => Toggle(true, immediate);
    public void Hide(bool immediate) => Toggle(false, immediate);

    void Toggle(bool isShown, bool immediate)
    {
        if (isVisible == isShown)
            return;
        isVisible = isShown;
        Container.CancelTweens();
        var size = isShown ? Vector3.One : Vector3.Zero;
        if (immediate)
            Container.Place.LocalScale = size;
        else
            Container.TweenScale(size, ShowHideDuration);
    }
}
