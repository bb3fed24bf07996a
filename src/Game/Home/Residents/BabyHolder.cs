using Zindlewood.Engine;

namespace Zindle;

/// <summary>All residents that live on the island now.</summary>
public sealed class BabyHolder : ItemsHolderBase<BabyPomble>
{
    public readonly Signal<BabyPomble> OnNewBabyAdded = new();

    public override void AddNewItem(BabyPomble item)
    {
        base.AddNewItem(item);
        OnNewBabyAdded.Raise(item);
    }
}
