using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>Items that are called each frame, in the order in which they were added. They can be added and removed during the calls.</summary>
sealed class CallList<T> where T : class
{
    readonly List<T?> items = [];
    readonly Dictionary<T, int> places = new(ReferenceEqualityComparer.Instance);
    int holes;

    public int Count => items.Count - holes;

    public void Add(T item)
    {
        if (places.TryAdd(item, items.Count))
            items.Add(item);
    }

    public void Remove(T item)
    {
        if (!places.Remove(item, out var at))
            return;
        items[at] = null;
        holes++;
    }

    /// <summary>Calls each item, except those that are added or removed meanwhile. When one fails, the failure is logged, and the others are still called.</summary>
    public void Call(Action<T> call)
    {
        var count = items.Count;
        for (var i = 0; i < count; i++)
            if (items[i] is { } item)
                Guard.Call(call, item);
        if (holes > 16 && holes > items.Count / 4)
            Close();
    }

    void Close()
    {
        items.RemoveAll(static item => item is null);
        holes = 0;
        var span = CollectionsMarshal.AsSpan(items);
        for (var i = 0; i < span.Length; i++)
            places[span[i]!] = i;
    }
}
