namespace Zindlewood.Engine;

public enum Key { Backspace, Enter, Escape, Left, Right }

/// <summary>What was typed since the last frame.</summary>
public sealed class Keys
{
    /// <summary>Raised for each typed sign.</summary>
    public readonly Signal<string> Typed = new();
    public readonly Signal<Key> Pressed = new();

    public void Type(string text) => Typed.Raise(text);
    public void Press(Key key) => Pressed.Raise(key);
}
