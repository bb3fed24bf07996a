namespace Zindlewood.Engine;

/// <summary>Keys that write no sign, and what a combination of keys means.</summary>
public enum KeyName { Backspace, Enter, Escape, Left, Right, SelectAll }

/// <summary>Passes on what the player types: to the input field that he types into, or else through its signals.</summary>
public sealed class Keys
{
    /// <summary>Raised for each typed sign.</summary>
    public readonly Signal<string> Typed = new();
    public readonly Signal<KeyName> Pressed = new();

    /// <summary>The input field that the player types into. As long as there is one, the signals aren't raised.</summary>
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
