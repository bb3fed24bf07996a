using System.Text.RegularExpressions;

namespace Lumoria.DeepLinking;

public static partial class UriExtensions
{
    [GeneratedRegex(@"[?&](\w[\w.]*)=([^?&]+)")]
    private static partial Regex Pair();

    /// <summary>The query values of an address, still escaped. Of two values with the same name, the last one counts.</summary>
    public static IReadOnlyDictionary<string, string> ParseQueryString(this Uri _uri)
    {
        var values = new Dictionary<string, string>();
        foreach (Match pair in Pair().Matches(_uri.PathAndQuery))
            values[pair.Groups[1].Value] = pair.Groups[2].Value;
        return values;
    }
}
