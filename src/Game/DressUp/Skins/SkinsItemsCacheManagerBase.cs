using Zindlewood.Engine;

namespace Vestiro;

/// <summary>
/// Dresses skins in items. Each item is put together once and then shared; its pictures are let go when nobody needs them
/// any more.
/// </summary>
public abstract class SkinsItemsCacheManagerBase<TItemType, TItemData>
    where TItemType : struct, Enum where TItemData : SkinItemDataBase<TItemType>
{
    readonly Dictionary<string, SkinRef> itemSkinsCache = [];

    /// <summary>Types that can be chosen, but are never part of a skin.</summary>
    protected virtual IReadOnlyList<TItemType> IgnoredItemTypes => [];

    /// <summary>An item that the game knows, or null. Names come from saved games, so they may be anything.</summary>
    protected abstract TItemData? LoadItem(TItemType type, string name);

    /// <summary>An item's picture for one of the places of its type, or null when it leaves that out.</summary>
    protected abstract Sprite? GetItemSprite(int index, TItemData data);

    public bool IsAvailableItem(TItemType type) => !IgnoredItemTypes.Contains(type);

    /// <summary>Puts on all that belongs to a skin. What is on already stays; what the game doesn't know is left out.</summary>
    public void TryInitSkinItemSkins(Skin skin, IReadOnlyDictionary<TItemType, string> items, IReadOnlyDictionary<TItemType, ItemTemplate> templates)
    {
        foreach (var (type, name) in items)
        {
            if (!IsAvailableItem(type))
                continue;
            if (LoadItem(type, name) is not { } data)
                Log.Warning($"Item data not found: {name}. Skin: {skin.Name}. Ignoring.");
            else if (itemSkinsCache.TryGetValue(name, out var item))
                AddOnce(skin, item);
            else
                AddItem(skin, data, templates);
        }
    }

    /// <summary>The same for many skins, after which pictures that nobody needs are let go.</summary>
    public void TryInitSkinsItemSkins(IReadOnlyList<(Skin Skin, IReadOnlyDictionary<TItemType, string> Items)> skins, IReadOnlyDictionary<TItemType, ItemTemplate> templates)
    {
        foreach (var (skin, items) in skins)
            TryInitSkinItemSkins(skin, items, templates);
        if (skins.Count > 0)
            UnloadUnused();
    }

    static void AddOnce(Skin skin, SkinRef item)
    {
        item.UseRefsCount++;
        item.IsLoaded = true;
        if (item.IsPartOf(skin))
            return;
        item.SkinRefsCount++;
        skin.Add(item.Skin);
    }

    /// <summary>Puts an item on.</summary>
    public void AddItem(Skin skin, TItemData data, IReadOnlyDictionary<TItemType, ItemTemplate> templates)
    {
        if (itemSkinsCache.TryGetValue(data.Name, out var item))
        {
            item.SkinRefsCount++;
            item.UseRefsCount++;
            item.IsLoaded = true;
        }
        else
            itemSkinsCache[data.Name] = item = new(templates[data.Type].Cut(data.Name, index => GetItemSprite(index, data)));
        skin.Add(item.Skin);
    }

    /// <summary>Makes room for a new item, which may be on already.</summary>
    public void RemoveItemsBeforeAddingNew(Skin skin, string newName, IReadOnlyDictionary<TItemType, string> itemsToRemove, IReadOnlyDictionary<TItemType, ItemTemplate> templates)
    {
        foreach (var (type, name) in itemsToRemove)
        {
            if (name == newName)
                continue;
            TryRemoveItem(skin, templates[type], name);
            if (itemSkinsCache.TryGetValue(name, out var item) && item.SkinRefsCount + item.UseRefsCount <= 0)
                Forget(item);
        }
    }

    /// <summary>Takes an item off.</summary>
    public void TryRemoveItem(Skin skin, ItemTemplate template, string name)
    {
        skin.Remove(template.Skin);
        itemSkinsCache.GetValueOrDefault(name)?.Drop();
    }

    /// <summary>Says that nobody asks for an item's pictures any more. Whoever is in sight in it keeps them.</summary>
    public void TryResetItemAssetsRefs(string name)
    {
        if (itemSkinsCache.TryGetValue(name, out var item))
            item.UseRefsCount = 0;
    }

    /// <summary>Forgets the items that are part of no skin, and lets go of pictures that nobody needs.</summary>
    public void CleanUnusedItemSkinsCache()
    {
        foreach (var item in itemSkinsCache.Values.Where(item => item.SkinRefsCount < 1).ToList())
            Forget(item);
        UnloadUnused();
    }

    void UnloadUnused()
    {
        foreach (var item in itemSkinsCache.Values)
            if (item.UseRefsCount < 1)
                item.IsLoaded = false;
    }

    void Forget(SkinRef item)
    {
        item.IsLoaded = false;
        itemSkinsCache.Remove(item.Skin.Name);
    }
}
