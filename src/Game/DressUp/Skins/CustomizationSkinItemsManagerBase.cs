using Zindlewood.Engine;

namespace Vestiro;

/// <summary>
/// Changes what one kind wears: one item of each type, and no two in the same place on the body. Whoever is of that kind
/// changes with it.
/// </summary>
public abstract class CustomizationSkinItemsManagerBase<TSkinType, TItemType, TSlot> : Component
    where TSkinType : struct, Enum where TItemType : struct, Enum where TSlot : struct, Enum
{
    readonly OrderedDictionary<TItemType, string> selectedItems = [];
    TSkinType currentSkin;

    protected abstract CustomizationSkinsManagerBase<TSkinType, TItemType> SkinsManager { get; }

    /// <summary>The places on the body that each type takes.</summary>
    protected abstract IReadOnlyDictionary<TItemType, TSlot[]> SlotsInfo { get; }

    /// <summary>Writes down what a kind wears. The map is still in use.</summary>
    protected abstract void SaveSkinData(TSkinType skinType, IReadOnlyDictionary<TItemType, string> items);

    /// <summary>What is on now, by name.</summary>
    public IReadOnlyDictionary<TItemType, string> CurrentItems => selectedItems;

    Skin Skin => SkinsManager.GetOrCreateCustomizationSkin(currentSkin);

    /// <summary>Begins with a figure, which gets its clothes on.</summary>
    public void InitAndSetSkin(TSkinType skinType, IFigure figure)
    {
        currentSkin = skinType;
        figure.Puppet.Skin = Skin;
        selectedItems.Clear();
        foreach (var (type, name) in SkinsManager.GetSkinItems(skinType))
            selectedItems.Add(type, name);
    }

    /// <summary>Puts an item on. Whatever is in its way comes off.</summary>
    protected void AddItem(TItemType type, string name)
    {
        foreach (var worn in selectedItems.Keys.Where(worn => SlotsInfo[worn].Intersect(SlotsInfo[type]).Any()).ToList())
            TakeOff(worn);
        selectedItems[type] = name;
        SkinsManager.Add(Skin, type, name);
        SaveAndClearAssets();
    }

    /// <summary>Takes off what is worn of one type; false when that is nothing.</summary>
    public bool TryRemoveItem(TItemType type)
    {
        var isWorn = selectedItems.ContainsKey(type);
        if (isWorn)
        {
            TakeOff(type);
            SaveAndClearAssets();
        }
        return isWorn;
    }

    void TakeOff(TItemType type)
    {
        selectedItems.Remove(type, out var name);
        SkinsManager.Remove(Skin, type, name!);
    }

    public void SaveAndClearAssets() => SaveSkinData(currentSkin, selectedItems);
}
