namespace Zindle;

/// <summary>The clips of one sound, for sounds with a table of their own, such as a party's.</summary>
public abstract class SoundBase<T> where T : struct, Enum
{
    public string name = "";
    public List<string> clips = [];

    public IReadOnlyList<string> Clips => clips;
    public abstract T Type { get; }
}
