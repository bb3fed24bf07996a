using System.Globalization;
using System.Text.RegularExpressions;
using Lumoria.Utils.Debug;

namespace Lumoria.DeepLinking;

/// <summary>The named values of a link, read as what the route needs. What is missing or can't be read is the type's default.</summary>
public sealed partial class DeepLinkQuery
{
    readonly Dictionary<string, string> values = [];

    public DeepLinkQuery(Uri link)
    {
        foreach (Match pair in Pair().Matches(link.PathAndQuery))
            values[pair.Groups[1].Value] = Uri.UnescapeDataString(pair.Groups[2].Value);
    }

    [GeneratedRegex(@"[?&](\w[\w.]*)=([^?&]+)")]
    private static partial Regex Pair();

    public T? Get<T>(string name) where T : IParsable<T> => values.TryGetValue(name, out var value) ? Read<T>(name, value) : default;

    /// <summary>Values parted by semicolons; one that can't be read spoils them all.</summary>
    public T[] GetAll<T>(string name) where T : IParsable<T>
    {
        if (!values.TryGetValue(name, out var value))
            return [];
        var items = Array.ConvertAll(value.Split(';'), item => (IsRead: T.TryParse(item, CultureInfo.InvariantCulture, out var read), Value: read));
        if (Array.TrueForAll(items, item => item.IsRead))
            return Array.ConvertAll(items, item => item.Value!);
        Complain<T[]>(name);
        return [];
    }

    static T? Read<T>(string name, string value) where T : IParsable<T>
    {
        if (!T.TryParse(value, CultureInfo.InvariantCulture, out var read))
            Complain<T>(name);
        return read;
    }

    static void Complain<T>(string name) => SDKDebug.Log(SDKDebug.ServiceName.DeepLinking, $"[DeepLinking] Error! Provided parameter {name} cannot be converted to {typeof(T).Name}.");
}
