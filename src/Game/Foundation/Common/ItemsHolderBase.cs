using Zindlewood.Engine;

namespace Zindle;

/// <summary>Collects the items handed to it. Nothing is ever taken out: an item that was destroyed stays as an entry equal to null.</summary>
public abstract class ItemsHolderBase<T> : Component
{
    readonly List<T> items = [];

    public IReadOnlyList<T> Items => items;

    public virtual void AddNewItem(T item) => items.Add(item);
}
