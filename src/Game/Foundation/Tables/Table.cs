namespace Zindle;

/// <summary>
/// Tables with a row for each member of an enumeration. Their rows stand in a switch without a default arm, so the build stops
/// and names the member that was forgotten.
/// </summary>
public static class Table
{
    /// <summary>The rows in the order of their members. Members described by null have none.</summary>
    public static IReadOnlyDictionary<TKey, TRow> Of<TKey, TRow>(Func<TKey, TRow?> describe) where TKey : struct, Enum where TRow : class
    {
        var rows = new OrderedDictionary<TKey, TRow>();
        foreach (var key in Enum.GetValues<TKey>())
            if (describe(key) is { } row)
                rows.Add(key, row);
        return rows;
    }
}
