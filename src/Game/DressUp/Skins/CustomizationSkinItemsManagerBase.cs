using Zindlewood.Engine;

namespace Vestiro;

/// <summary>
/// Changes what one kind wears: one item of each type, and no two in the same place on the body. Whoever is of that kind
/// changes with it.
/// </summary>
public abstract class CustomizationSkinItemsManagerBase<TSkinType, TItemType, TSlot> : Component
    where TSkinType : struct, Enum where TItemType : struct, Enum where TSlot : struct, Enum
{
    TSkinType currentSkin;

    protected abstract CustomizationSkinsManagerBase<TSkinType, TItemType> SkinsManager { get; }

    /// <summary>The places on the body that each type takes.</summary>
    protected abstract IReadOnlyDictionary<TItemType, TSlot[]> SlotsInfo { get; }

    /// <summary>Writes down all that a kind wears.</summary>
    protected abstract void SaveSkinData(TSkinType skinType, Dictionary<TItemType, string> items);

    /// <summary>What is on now, by name.</summary>
    public IReadOnlyDictionary<TItemType, string> CurrentItems => SkinsManager.GetSkinItems(currentSkin);

    Skin Skin => SkinsManager.GetOrCreateCustomizationSkin(currentSkin);

    /// <summary>Begins with a kind.</summary>
    public void Init(TSkinType skinType) => currentSkin = skinType;

    /// <summary>Begins with a figure, which gets its clothes on.</summary>
    public void InitAndSetSkin(TSkinType skinType, IFigure figure)
    {
        Init(skinType);
        SkinsManager.SetCustomizationSkin(skinType, figure);
    }

    /// <summary>Puts an item on. Whatever is in its way comes off.</summary>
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

    /// <summary>Puts all that is worn over whatever else was put into the skin.</summary>
    public void RefreshSkinsFromCache()
    {
        foreach (var (type, name) in CurrentItems)
            SkinsManager.AddItemToSkin(Skin, type, name);
    }

    /// <summary>
    /// Takes off what is worn of a type, or else all that is in its places, and answers what is left. Earlier versions may have
    /// left two items in one place; there the other one comes to light.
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
