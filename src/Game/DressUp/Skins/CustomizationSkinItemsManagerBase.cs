using Zindlewood.Engine;

namespace Vestiro;

/// <summary>
/// Changes what one kind wears: one item of each type, and no two in the same place on the body. All figures of that kind
/// change at once.
/// </summary>
public abstract class CustomizationSkinItemsManagerBase<TSkinType, TItemType, TSlot> : Component
    where TSkinType : struct, Enum where TItemType : struct, Enum where TSlot : struct, Enum
{
    TSkinType currentSkin;

    protected abstract CustomizationSkinsManagerBase<TSkinType, TItemType> SkinsManager { get; }

    /// <summary>The places on the body that each type takes.</summary>
    protected abstract IReadOnlyDictionary<TItemType, TSlot[]> SlotsInfo { get; }

    /// <summary>Records all that a kind wears.</summary>
    protected abstract void SaveSkinData(TSkinType skinType, Dictionary<TItemType, string> items);

    /// <summary>The names of the items that the kind wears now.</summary>
    public IReadOnlyDictionary<TItemType, string> CurrentItems => SkinsManager.GetSkinItems(currentSkin);

    Skin Skin => SkinsManager.GetOrCreateCustomizationSkin(currentSkin);

    /// <summary>Chooses the kind whose items are changed from now on.</summary>
    public void Init(TSkinType skinType) => currentSkin = skinType;

    /// <summary>Chooses the kind whose items are changed from now on, and shows a figure in them.</summary>
    public void InitAndSetSkin(TSkinType skinType, IFigure figure)
    {
        Init(skinType);
        SkinsManager.SetCustomizationSkin(skinType, figure);
    }

    /// <summary>Puts an item on, and takes off those that are in the same place.</summary>
    protected void AddItem(TItemType type, string name)
    {
        var items = MakeRoom(type);
        items[type] = name;
        SkinsManager.AddItemToSkin(Skin, type, name);
        SaveSkinData(currentSkin, items);
    }

    /// <summary>Takes off what is worn of one type; false when that is nothing.</summary>
    public bool TryRemoveItem(TItemType type)
    {
        var isWorn = CurrentItems.ContainsKey(type);
        if (isWorn)
            SaveSkinData(currentSkin, MakeRoom(type));
        return isWorn;
    }

    /// <summary>Takes off one item; false when another one is worn, or none.</summary>
    public bool TryRemoveItem(TItemType type, string name) => CurrentItems.GetValueOrDefault(type) == name && TryRemoveItem(type);

    /// <summary>Takes off what is worn of some types; false when that is nothing.</summary>
    public bool TryRemoveItems(IEnumerable<TItemType> types) => types.Count(TryRemoveItem) > 0;

    public void RemoveAllItems() => TryRemoveItems([.. CurrentItems.Keys]);

    /// <summary>Puts all worn items into the skin again, over anything that was added to it since.</summary>
    public void RefreshSkinsFromCache()
    {
        foreach (var (type, name) in CurrentItems)
            SkinsManager.AddItemToSkin(Skin, type, name);
    }

    /// <summary>
    /// Takes off the worn item of a type, or when there is none, all items in the places that this type takes. Answers what is
    /// still worn. Saved games of earlier versions may have two items in one place: when one comes off, the other shows.
    /// </summary>
    Dictionary<TItemType, string> MakeRoom(TItemType type)
    {
        var isWorn = CurrentItems.ContainsKey(type);
        var left = new Dictionary<TItemType, string>();
        foreach (var (worn, name) in CurrentItems)
            if (isWorn ? worn.Equals(type) : SlotsInfo[worn].Intersect(SlotsInfo[type]).Any())
                SkinsManager.RemoveItemFromSkin(Skin, worn, name);
            else
                left.Add(worn, name);
        foreach (var (worn, name) in left)
            SkinsManager.AddItemToSkin(Skin, worn, name);
        return left;
    }
}
