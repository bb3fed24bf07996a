namespace Zindle;

/// <summary>All residents that live on the island now.</summary>
public sealed class BabyHolder : ItemsHolderBase<BabyPomble>
{
    public event Action<BabyPomble>? OnNewBabyAdded;

    public override void AddNewItem(BabyPomble item)
    {
        base.AddNewItem(item);
        OnNewBabyAdded?.Invoke(item);
    }
}
