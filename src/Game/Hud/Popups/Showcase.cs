using Zindlewood.Engine;

namespace Zindle;

/// <summary>Things that are promised for a film. Whoever touches them is shown where to get them.</summary>
sealed class Showcase : Component, IPointerDown
{
    public required PopupWatchAdBtn Offer { get; init; }

    public void OnPointerDown(PointerEvent finger)
    {
        FingerStars.Show(finger, Canvas.Of(Owner)!);
        Offer.Beckon();
    }
}
