using System.Globalization;
using Lumoria.Utils.Debug;

namespace Lumoria.DeepLinking;

/// <summary>The query values of a link, converted to the types that its route needs. A value that is missing or can't be converted becomes the type's default.</summary>
public sealed class DeepLinkQuery(Uri link)
{
    readonly IReadOnlyDictionary<string, string> values = link.ParseQueryString();

    public T? Get<T>(string name) where T : IParsable<T> => Read(name, default(T), static value => T.Parse(value, CultureInfo.InvariantCulture));

    /// <summary>Reads a member of an enum by its name or number; commas join flags.</summary>
    public T GetChoice<T>(string name) where T : struct, Enum => Read(name, default(T), Enum.Parse<T>);

    /// <summary>Reads values separated by semicolons. If one of them can't be read, the result is empty.</summary>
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
