namespace Zindlewood.Engine;

public enum Key { Backspace, Enter, Escape }

/// <summary>What was typed since the last frame.</summary>
public sealed class Keys
{
    /// <summary>Raised for each typed sign.</summary>
    public event Action<string>? Typed;
    public event Action<Key>? Pressed;

    public void Type(string text) => Typed?.Invoke(text);
    public void Press(Key key) => Pressed?.Invoke(key);
}
