using Zindlewood.Engine;

namespace Vestiro;

/// <summary>Changes what one kind wears, one item of each type.</summary>
public abstract class SkinItemsManagerBase<TSkinType, TItemType, TItemData>(
    SkeletonData skeleton, SlotAttachmentsDataBase<TItemType> attachmentsData, SkinsItemsCacheManagerBase<TItemType, TItemData> skinsManager)
    : SkinsItemsManagerBase<TSkinType, TItemType, TItemData>(skeleton, attachmentsData, skinsManager)
    where TSkinType : struct, Enum where TItemType : struct, Enum where TItemData : SkinItemDataBase<TItemType>
{
    Skin? selectedSkin;

    protected OrderedDictionary<TItemType, string> SelectedItems { get; private set; } = [];

    /// <summary>What is on now.</summary>
    public IReadOnlyDictionary<TItemType, string> CurrentItems => SelectedItems;

    /// <summary>Begins with a skin, which gets all that its kind wears.</summary>
    public void Init(Skin skin, TSkinType skinType)
    {
        (selectedSkin, SelectedItems) = (skin, new(GetSkinItems(skinType)));
        TryInitSkinItemSkins(skin, skinType);
    }

    /// <summary>Writes down what is on as what the kind wears.</summary>
    public abstract void SaveSkinData(TSkinType skinType);

    /// <summary>Puts an item on. Whatever is in its way comes off.</summary>
    public void AddItem(TItemData data)
    {
        var removed = AddNewItemAndGetRemovedItems(data.Name, data.Type);
        if (selectedSkin is null || !SkinsManager.IsAvailableItem(data.Type))
            return;
        SkinsManager.RemoveItemsBeforeAddingNew(selectedSkin, data.Name, removed, ItemTemplatesCache);
        SkinsManager.AddItem(selectedSkin, data, ItemTemplatesCache);
    }

    Dictionary<TItemType, string> AddNewItemAndGetRemovedItems(string name, TItemType type)
    {
        var removed = new Dictionary<TItemType, string>();
        if (SelectedItems.TryGetValue(type, out var before))
            removed[type] = before;
        else
            OnProcessAddNewAndRemoveOldItem(type, removed);
        SelectedItems[type] = name;
        return removed;
    }

    /// <summary>Moves what is in the way of a new type from the selection to the removed items.</summary>
    protected abstract void OnProcessAddNewAndRemoveOldItem(TItemType newType, Dictionary<TItemType, string> itemsToRemove);

    /// <summary>Takes off what is worn of one type; false when that is nothing.</summary>
    public bool TryRemoveItem(TItemType type)
    {
        if (selectedSkin is null || !SelectedItems.Remove(type, out var name))
            return false;
        if (SkinsManager.IsAvailableItem(type))
            SkinsManager.TryRemoveItem(selectedSkin, ItemTemplatesCache[type], name);
        return true;
    }

    public void RemoveAllItems()
    {
        foreach (var type in SelectedItems.Keys.ToList())
            TryRemoveItem(type);
    }

    /// <summary>Lets the pictures go as soon as nobody shows them.</summary>
    public void ResetReferences()
    {
        foreach (var name in SelectedItems.Values)
            SkinsManager.TryResetItemAssetsRefs(name);
    }
}

/// <summary>Changes clothes: what would share room on the body with a new garment comes off.</summary>
public abstract class SkinClothesManagerBase<TSkinType, TClothType, TSlotType, TItemData>(
    SkeletonData skeleton, ClothAttachmentsDataBase<TClothType, TSlotType> attachmentsData, SkinsItemsCacheManagerBase<TClothType, TItemData> skinsManager)
    : SkinItemsManagerBase<TSkinType, TClothType, TItemData>(skeleton, attachmentsData, skinsManager)
    where TSkinType : struct, Enum where TClothType : struct, Enum where TSlotType : struct, Enum where TItemData : ClothDataBase<TClothType>
{
    protected override void OnProcessAddNewAndRemoveOldItem(TClothType newType, Dictionary<TClothType, string> itemsToRemove)
    {
        foreach (var (type, name) in SelectedItems.ToList())
            if (attachmentsData.ClothAttachments[type].Slots.Intersect(attachmentsData.ClothAttachments[newType].Slots).Any())
            {
                SelectedItems.Remove(type);
                itemsToRemove[type] = name;
            }
    }
}
