namespace Zindlewood.Engine;

/// <summary>Notices when the player turns away from the game's window, and when he is back.</summary>
public sealed class Attention
{
    bool hasFocus, hasLostFocus, isPointerOver;

    /// <summary>True while the player has turned to another window. A window that opens behind others doesn't count as left.</summary>
    public bool IsLeft { get; private set; }

    /// <summary>Takes in what the desktop reports about the window.</summary>
    public void Look(bool hasFocus, bool isPointerOver)
    {
        if (hasFocus != this.hasFocus)
            (this.hasFocus, hasLostFocus, IsLeft) = (hasFocus, !hasFocus, !hasFocus);
        // Where the window under the pointer has the focus, some desktops tell only that it was lost, and not that it is back.
        else if (hasLostFocus && isPointerOver != this.isPointerOver)
            IsLeft = !isPointerOver;
        this.isPointerOver = isPointerOver;
    }

    /// <summary>A tap brings the player back even where the desktop gives no focus for it.</summary>
    public void Return() => IsLeft = false;
}
