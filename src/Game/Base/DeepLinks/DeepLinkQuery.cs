using System.Globalization;
using Lumoria.Utils.Debug;

namespace Lumoria.DeepLinking;

/// <summary>The named values of a link, read as what the route needs. What is missing or can't be read is the type's default.</summary>
public sealed class DeepLinkQuery(Uri link)
{
    readonly IReadOnlyDictionary<string, string> values = link.ParseQueryString();

    public T? Get<T>(string name) where T : IParsable<T> => Read(name, default(T), static value => T.Parse(value, CultureInfo.InvariantCulture));

    /// <summary>A member's name or number; commas join those that can be combined.</summary>
    public T GetChoice<T>(string name) where T : struct, Enum => Read(name, default(T), Enum.Parse<T>);

    /// <summary>Values parted by semicolons; one that can't be read spoils them all.</summary>
    public T[] GetAll<T>(string name) where T : IParsable<T> =>
        Read<T[]>(name, [], static value => Array.ConvertAll(value.Split(';'), static item => T.Parse(item, CultureInfo.InvariantCulture)));

    T Read<T>(string name, T otherwise, Func<string, T> parse)
    {
        if (!values.TryGetValue(name, out var value))
            return otherwise;
        try
        {
            return parse(Uri.UnescapeDataString(value));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException)
        {
            SDKDebug.Log(SDKDebug.ServiceName.DeepLinking,
                $"[DeepLinking] Error! Provided parameter {name} cannot be converted to {typeof(T).Name}. \nFull message: {exception.Message}");
            return otherwise;
        }
    }
}
