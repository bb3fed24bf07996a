using Zindlewood.Engine;

namespace Zindle;

/// <summary>Goes to the right across the menu's picture, and comes in again on the left.</summary>
public sealed class Drifting : Component, IUpdate
{
    /// <summary>From the middle to where nothing shows any more.</summary>
    const float FarOut = 1000;

    /// <summary>Pixels in a second.</summary>
    public required float Speed { get; init; }

    public void Update()
    {
        var at = Owner.Rect.AnchoredPosition;
        at.X += Speed * Time.Delta;
        Owner.Rect.AnchoredPosition = at.X > FarOut ? at with { X = -FarOut } : at;
    }
}
