using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Part of the interface that grows out of nothing and shrinks back into it.</summary>
public class HidableUIElement : Component
{
    const float SCALE_TIME = .5f;

    /// <summary>What is scaled, shown and hidden.</summary>
    public required SceneObject Pivot { get; init; }

    /// <summary>The size it grows to.</summary>
    public float ActiveScale { get; set; } = 1;

    public virtual void Show()
    {
        Pivot.CancelTweens();
        Pivot.SetActive(true);
        Pivot.Place.LocalScale = Vector3.Zero;
        Pivot.TweenScale(ActiveScale, SCALE_TIME).Ease(Ease.OutBack).OnComplete(OnVisible);
    }

    public virtual void Hide()
    {
        Pivot.CancelTweens();
        Pivot.TweenScale(0, SCALE_TIME).Ease(Ease.OutQuart).OnComplete(() => Pivot.SetActive(false));
    }

    /// <summary>It has its full size.</summary>
    protected virtual void OnVisible() { }
}
