using Zindlewood.Engine;

public static class ListExtensions
{
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1;)
        {
            var k = App.Current.Random.Range(0, n);
            n--;
            (list[k], list[n]) = (list[n], list[k]);
        }
    }
}

public static class CollectionExtensions
{
    public static T? GetRandomItemFromList<T>(this IReadOnlyList<T> list) => list.Count == 0 ? default : App.Current.Random.Pick(list);

    /// <summary>A random item other than the given one, so that nothing comes twice in a row; a list without any other item gives one of its own.</summary>
    public static T? GetRandomItemFromList<T>(this IReadOnlyList<T> list, T itemToExclude) => list.GetRandomItemFromList([itemToExclude]);

    public static T? GetRandomItemFromList<T>(this IReadOnlyList<T> list, IReadOnlyList<T> itemsToExclude)
    {
        var candidates = list.Distinct().Except(itemsToExclude).ToArray();
        return candidates.Length == 0 ? list.GetRandomItemFromList() : App.Current.Random.Pick(candidates);
    }

    public static List<T> GetShuffledCopy<T>(this IReadOnlyList<T> list)
    {
        var copy = list.ToList();
        copy.Shuffle();
        return copy;
    }
}
