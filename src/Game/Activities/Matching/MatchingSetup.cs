namespace Zindle;

/// <summary>The animals of one group.</summary>
/// <param name="Figure">Their figure.</param>
/// <param name="Skins">One for each of them.</param>
public sealed record MatchingSetup(string Figure, params string[] Skins)
{
    /// <summary>Whoever shows the right face keeps it.</summary>
    public bool IsEasy { get; init; }
}
