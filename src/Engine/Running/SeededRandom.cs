namespace Zindlewood.Engine;

/// <summary>The game's only source of chance; the same seed gives the same game.</summary>
public sealed class SeededRandom(int seed)
{
#pragma warning disable RS0030 // the one place that makes a generator
    readonly Random random = new(seed);
#pragma warning restore RS0030

    /// <summary>0 up to but without 1.</summary>
    public float Value => random.NextSingle();

    /// <summary>A number between two others.</summary>
    public float Range(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>A whole number from <paramref name="from"/> up to but without <paramref name="to"/>.</summary>
    public int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>One of a list, which must not be empty.</summary>
    public T Pick<T>(IReadOnlyList<T> list) => list[random.Next(list.Count)];

    /// <summary>Puts items into any order.</summary>
    public void Shuffle<T>(Span<T> items) => random.Shuffle(items);
}
