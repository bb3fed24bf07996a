using Zindlewood.Engine;

namespace Zindle;

/// <summary>Darkens the screen and catches every tap while something over it wants all attention.</summary>
public sealed class TransparentOverlay : Component, IPointerClick
{
    const float DarkAlpha = .6f;

    /// <summary>The overlay's dark blue. Under black, grass would look like mud.</summary>
    public static readonly Tint Night = Tint.Hex("0a1638");

    public required Image Overlay { get; init; }

    public readonly Signal OnClick = new();

    public void EnableBlackOverlay() => Fade(true, DarkAlpha, .5f);
    public void DisableBlackOverlay() => Fade(false, 0, .4f);

    void Fade(bool catchesTaps, float alpha, float seconds)
    {
        Overlay.CatchesTaps = catchesTaps;
        Overlay.Owner.CancelTweens();
        Overlay.TweenAlpha(alpha, seconds).Ease(Ease.OutQuad);
    }

    public void OnPointerClick(PointerEvent finger) => OnClick.Raise();
}
