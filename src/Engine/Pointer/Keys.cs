namespace Zindlewood.Engine;

/// <summary>Keys that write no sign, and what a combination of keys means.</summary>
public enum KeyName { Backspace, Enter, Escape, Left, Right, SelectAll }

/// <summary>Passes on what the player types: to the input field that he types into, or else through its signals. A key that is held down goes on writing in the field, but counts only once for the signals.</summary>
public sealed class Keys
{
    /// <summary>Raised for each typed sign.</summary>
    public readonly Signal<string> Typed = new();
    public readonly Signal<KeyName> Pressed = new();

    /// <summary>The input field that the player types into. As long as there is one, the signals aren't raised.</summary>
    internal InputField? Reader { get => field.OrNull(); set; }

    /// <param name="isHeld">True when the key was down before, and the system only repeats it.</param>
    public void Type(string text, bool isHeld = false)
    {
        if (Reader is { } line)
            line.Type(text);
        else if (!isHeld)
            Typed.Raise(text);
    }

    /// <inheritdoc cref="Type"/>
    public void Press(KeyName key, bool isHeld = false)
    {
        if (Reader is { } line)
            line.Press(key);
        else if (!isHeld)
            Pressed.Raise(key);
    }
}
