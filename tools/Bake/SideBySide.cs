namespace Zindlewood.Bake;

static class SideBySide
{
    /// <summary>
    /// Makes something of each item, several at a time, and keeps their order. Safe in loops that run side by side
    /// themselves: all take their work from one queue, while queries (AsParallel) hold threads and wait for more.
    /// </summary>
    public static List<TMade> Make<TItem, TMade>(IEnumerable<TItem> items, Func<TItem, TMade> make)
    {
        var all = items.ToList();
        var made = new TMade[all.Count];
        Parallel.For(0, all.Count, i => made[i] = make(all[i]));
        return [.. made];
    }
}
