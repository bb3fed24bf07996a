namespace Zindlewood.Engine;

/// <summary>Notices when the player turns away from the game's window, and when he is back.</summary>
public sealed class Attention
{
    bool hasFocus, hasLostFocus, isPointerOver;

    /// <summary>The player has turned to another window. A window that opens behind others isn't left yet.</summary>
    public bool IsLeft { get; private set; }

    /// <summary>Takes in what the desktop tells.</summary>
    public void Look(bool hasFocus, bool isPointerOver)
    {
        if (hasFocus != this.hasFocus)
            (this.hasFocus, hasLostFocus, IsLeft) = (hasFocus, !hasFocus, !hasFocus);
        // Where the keys belong to whatever lies under the pointer, some desktops tell only of the loss.
        else if (hasLostFocus && isPointerOver != this.isPointerOver)
            IsLeft = !isPointerOver;
        this.isPointerOver = isPointerOver;
    }

    /// <summary>A tap brings the player back even where the desktop gives no focus for it.</summary>
    public void Return() => IsLeft = false;
}
