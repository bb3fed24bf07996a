using Zindlewood.Engine;

namespace Zindle;

// Changes of clothes that the game itself never makes this way.
partial class CustomizationSkinsManager
{
    /// <summary>Dresses these kinds before a creature needs them, and loads their clothes.</summary>
    [Asleep]
    public void InitializeAnimalsItemSkins(IEnumerable<PombyType> animalsToLoad) =>
        TryInitAnimalsItemSkins(animalsToLoad.Where(HasItems).Select(animal => (GetOrCreateCustomizationSkin(animal), GetSkinItems(animal))));

    /// <summary>Puts clothes on several skins, and keeps their pictures.</summary>
    [Asleep]
    public void TryInitAnimalsItemSkins(IEnumerable<(Skin Skin, IReadOnlyDictionary<ClothTypes, string> Items)> skinsWithItems)
    {
        foreach (var (skin, items) in skinsWithItems)
            TryInitSkinItemSkins(skin, items);
    }

    /// <summary>Puts clothes on a skin, and keeps their pictures, also while no figure shows them, until <see cref="TryRemoveItem"/> has taken them off as often.</summary>
    [Asleep]
    public void TryInitSkinItemSkins(Skin skin, IReadOnlyDictionary<ClothTypes, string> skinItems)
    {
        foreach (var (type, name) in skinItems)
        {
            AddItemToSkin(skin, type, name);
            Skeleton.LoadSkin(FindItemSkin(type, name));
        }
    }

    /// <summary>Takes a garment off a skin; false for a ball, which isn't worn.</summary>
    /// <param name="ignoreCache">True to keep its pictures for putting it on again.</param>
    [Asleep]
    public bool TryRemoveItem(Skin skin, ClothTypes itemType, string itemName, bool ignoreCache)
    {
        if (itemType == ClothTypes.Ball)
            return false;
        RemoveItemFromSkin(skin, itemType, itemName);
        if (!ignoreCache)
            Skeleton.TryUnloadSkin(FindItemSkin(itemType, itemName));
        return true;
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
    public IReadOnlyList<(ClothTypes Type, string Name)> RemoveAndGetClothSlotItems(PombyType animal, ClothSlots slot, bool ignoreCache = false) =>
        TryGetAnySkin(animal, out var skin) ? RemoveAndGetSlotItems(skin, GetSkinItems(animal), slot, ignoreCache) : [];

    /// <summary>Shows a kind without its garment of one type, and answers which that was. Its special look keeps the garment, and its saved clothes stay as they are.</summary>
    [Asleep]
    public IReadOnlyList<(ClothTypes Type, string Name)> RemoveAndGetItems(PombyType animal, ClothTypes item, bool ignoreCache = false) =>
        TryGetCustomizationSkin(animal, out var skin) ? RemoveAndGetItems(skin, GetSkinItems(animal), item, ignoreCache) : [];

    /// <summary>Takes those of some garments off a skin that are worn in one place on the body, and answers which these were.</summary>
    [Asleep]
    public IReadOnlyList<(ClothTypes Type, string Name)> RemoveAndGetSlotItems(Skin skin, IReadOnlyDictionary<ClothTypes, string> currentItems, ClothSlots slot, bool ignoreCache) =>
        [.. CustomizationSkinItemsManager.Slots.Where(places => places.Value.Contains(slot)).SelectMany(places => RemoveAndGetItems(skin, currentItems, places.Key, ignoreCache))];

    /// <summary>Takes that of some garments off a skin that is of one type, and answers which it was.</summary>
    [Asleep]
    public IReadOnlyList<(ClothTypes Type, string Name)> RemoveAndGetItems(Skin skin, IReadOnlyDictionary<ClothTypes, string> currentItems, ClothTypes item, bool ignoreCache) =>
        currentItems.TryGetValue(item, out var name) && TryRemoveItem(skin, item, name, ignoreCache) ? [(item, name)] : [];

    /// <summary>Lets the pictures of a garment go that were kept for one skin. They stay while others keep or show them.</summary>
    [Asleep]
    public void TryUnloadItemAssets(string itemName) => Skeleton.TryUnloadSkin(DressUpCategoryDataHolder.All.Find(itemName)?.Skin);

    /// <summary>Lets the pictures of a garment go for however many skins they were kept. They stay while a figure shows them.</summary>
    [Asleep]
    public void TryResetItemAssetsRefs(string itemName) => Skeleton.UnloadSkin(DressUpCategoryDataHolder.All.Find(itemName)?.Skin);

    /// <summary>Lets the pictures of all worn clothes go, once for each kind that wears them.</summary>
    [Asleep]
    public void TryUnloadAllAnimalsItemAssets()
    {
        foreach (var name in DressupDataManager.GetAnimalsDressUpData().Values.SelectMany(static worn => worn.Values))
            TryUnloadItemAssets(name);
    }

    /// <summary>Lets the pictures of all clothes go that no kind wears.</summary>
    [Asleep]
    public void CleanUnusedItemSkinsCache()
    {
        var worn = DressupDataManager.GetAnimalsDressUpData().Values.SelectMany(static worn => worn.Values).ToHashSet();
        foreach (var garment in DressUpCategoryDataHolder.All.Garments)
            if (!worn.Contains(garment.Name))
                TryResetItemAssetsRefs(garment.Name);
    }
}
