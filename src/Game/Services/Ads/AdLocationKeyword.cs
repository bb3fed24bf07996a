namespace Lumoria;

/// <summary>The name of a place in the game where an ad may be shown. Two of them are the same place when their texts are equal.</summary>
public sealed class AdLocationKeyword(string keyword)
{
    public readonly string keyword = keyword;

    public string getKeyword() => keyword;

    public override string ToString() => keyword;
}
