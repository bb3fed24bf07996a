using Zindlewood.Engine;

namespace Zindle;

/// <summary>Part of the interface that grows out of nothing and shrinks back into it.</summary>
public class HidableUIElement : Component
{
    const float ScaleTime = .5f;

    /// <summary>What is scaled, shown and hidden.</summary>
    public required SceneObject Pivot { get; init; }

    /// <summary>Its full size, which may change at any time.</summary>
    public float ActiveScale
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    } = 1;

    /// <summary>The share of its full size that it has now.</summary>
    float Shown
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    }

    void Fit() => Pivot.Place.LocalScale = new(ActiveScale * Shown);

    public virtual void Show()
    {
        Shown = 0;
        Pivot.SetActive(true);
        Scale(1, Ease.OutBack).OnComplete(OnVisible);
    }

    public virtual void Hide() => Scale(0, Ease.OutQuart).OnComplete(() => Pivot.SetActive(false));

    Tween Scale(float share, Ease ease)
    {
        Pivot.CancelTweens();
        return Pivot.TweenValue(Shown, share, ScaleTime, now => Shown = now).Ease(ease);
    }

    /// <summary>Called when the element has grown to its full size.</summary>
    protected virtual void OnVisible() { }
}
