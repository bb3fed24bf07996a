using Zindlewood.Engine;

namespace Zindle;

/// <summary>The picture of what the player gets for an ad. When he touches it, the button that starts the ad beckons.</summary>
sealed class Showcase : Component, IPointerDown
{
    public required PopupWatchAdBtn Offer { get; init; }

    public void OnPointerDown(PointerEvent finger)
    {
        FingerStars.Show(finger, Canvas.Of(Owner)!);
        Offer.Beckon();
    }
}
