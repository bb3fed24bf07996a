namespace Zindle;

/// <summary>Clips that stand for one sound of a table of their own, such as a party's.</summary>
public abstract class SoundBase<T> where T : struct, Enum
{
    public string name = "";
    public List<string> clips = [];

    public IReadOnlyList<string> Clips => clips;
    public abstract T Type { get; }
}
