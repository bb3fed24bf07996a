using Zindlewood.Engine;

namespace Zindle;

// Changes of clothes that the game itself never makes this way.
partial class CustomizationSkinsManager
{
    /// <summary>Makes the dressed skins of these kinds before a creature needs them.</summary>
    [Asleep]
    public void InitializeAnimalsItemSkins(IEnumerable<PombyType> animalsToLoad)
    {
        foreach (var animal in animalsToLoad)
            if (GetSkinItems(animal).Count > 0)
                GetOrCreateCustomizationSkin(animal);
    }

    /// <summary>Shows one more garment on a kind that is dressed already.</summary>
    [Asleep]
    public void TryAddClothToSkinFromCache(PombyType animal, string name)
    {
        if (TryGetCustomizationSkin(animal, out var skin) && DressUpCategoryDataHolder.All.Find(name) is { } garment)
            AddItemToSkin(skin, garment.Type, name);
    }

    /// <summary>Shows a garment on a kind without adding it to the kind's saved clothes.</summary>
    [Asleep]
    public void AddClothToAnySkin(PombyType animal, DressUpClothData data)
    {
        if (TryGetAnySkin(animal, out var skin))
            AddItemToSkin(skin, data.Type, data.Name);
    }

    /// <summary>Shows a kind without a garment, but leaves it in the kind's saved clothes.</summary>
    [Asleep]
    public void RemoveAnySkinItem(PombyType animal, DressUpClothData data)
    {
        if (TryGetAnySkin(animal, out var skin))
            RemoveItemFromSkin(skin, data.Type, data.Name);
    }

    /// <summary>Shows the special look of a kind without a garment; its other looks keep it.</summary>
    [Asleep]
    public void RemoveCustomSkinCloth(PombyType animal, DressUpClothData data) => RemoveCustomSkinClothes(animal, [data]);

    [Asleep]
    public void RemoveCustomSkinClothes(PombyType animal, IEnumerable<DressUpClothData> data)
    {
        if (!TryGetCustomSkin(animal, out var skin))
            return;
        foreach (var garment in data)
            RemoveItemFromSkin(skin, garment.Type, garment.Name);
    }

    /// <summary>Shows a kind without the garments in one place on its body, and answers which these were. Its saved clothes stay as they are.</summary>
    [Asleep]
    public IReadOnlyList<(ClothTypes Type, string Name)> RemoveAndGetClothSlotItems(PombyType animal, ClothSlots slot) =>
        TryGetAnySkin(animal, out var skin) ? RemoveAndGet(animal, skin, type => CustomizationSkinItemsManager.Slots[type].Contains(slot)) : [];

    /// <summary>Shows a kind without its garment of one type, and answers which that was. Its special look keeps the garment, and its saved clothes stay as they are.</summary>
    [Asleep]
    public IReadOnlyList<(ClothTypes Type, string Name)> RemoveAndGetItems(PombyType animal, ClothTypes item) =>
        TryGetCustomizationSkin(animal, out var skin) ? RemoveAndGet(animal, skin, type => type == item) : [];

    List<(ClothTypes Type, string Name)> RemoveAndGet(PombyType animal, Skin skin, Predicate<ClothTypes> isMeant)
    {
        var removed = GetSkinItems(animal).Where(worn => isMeant(worn.Key)).Select(static worn => (worn.Key, worn.Value)).ToList();
        removed.ForEach(worn => RemoveItemFromSkin(skin, worn.Key, worn.Value));
        return removed;
    }
}
