namespace Zindlewood.Engine;

/// <summary>Keys that write nothing, and what some do together.</summary>
public enum KeyName { Backspace, Enter, Escape, Left, Right, SelectAll }

/// <summary>What was typed since the last frame.</summary>
public sealed class Keys
{
    /// <summary>Raised for each typed sign.</summary>
    public readonly Signal<string> Typed = new();
    public readonly Signal<KeyName> Pressed = new();

    /// <summary>The line that the player types into. As long as there is one, nobody else hears the keys.</summary>
    internal InputField? Reader { get => field.OrNull(); set; }

    public void Type(string text)
    {
        if (Reader is { } line)
            line.Type(text);
        else
            Typed.Raise(text);
    }

    public void Press(KeyName key)
    {
        if (Reader is { } line)
            line.Press(key);
        else
            Pressed.Raise(key);
    }
}
