namespace Zindlewood.Engine;

/// <summary>What the game hands to other programs; the player pastes it there.</summary>
public sealed class Clipboard
{
    public string Text { get; private set; } = "";

    /// <summary>Raised with each text that was copied.</summary>
    public readonly Signal<string> Copied = new();

    public void Copy(string text)
    {
        Text = text;
        Copied.Raise(text);
    }
}
