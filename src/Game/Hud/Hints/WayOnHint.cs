using Zindlewood.Engine;

namespace Zindle;

/// <summary>A hand taps on the button that leads on, when the player hasn't found it.</summary>
public sealed class WayOnHint : UIHintable
{
    /// <summary>In seconds, and longer than it takes to look at what was won.</summary>
    const float Patience = 5;

    protected override void OnStarted()
    {
        InitializeHint(Owner, CanvasOrder.PopupHint);
        PlayHintTap(Owner, Patience, tapsPerAppearance: 1);
    }
}
