using Zindlewood.Engine;

namespace Vestiro;

/// <summary>Changes the clothes of one kind at a time. Whoever is of that kind changes with it.</summary>
public abstract class CustomizationSkinItemsManagerBase<TSkinType, TItemType, TItemData> : CustomizationSkinsManagerBase<TSkinType, TItemType, TItemData>
    where TSkinType : struct, Enum where TItemType : struct, Enum where TItemData : SkinItemDataBase<TItemType>
{
    TSkinType currentSkin;

    protected sealed override SkinsItemsManagerBase<TSkinType, TItemType, TItemData> ItemSkinsManager => Editor;
    protected abstract SkinItemsManagerBase<TSkinType, TItemType, TItemData> Editor { get; }

    /// <summary>Begins with a figure, which gets its clothes on.</summary>
    public void InitAndSetSkin(TSkinType skinType, IFigure figure)
    {
        SkinsManager.SetCustomizationSkin(skinType, figure);
        Init(skinType);
    }

    /// <summary>Begins with a kind that nobody sees yet.</summary>
    public void Init(TSkinType skinType)
    {
        currentSkin = skinType;
        Editor.Init(SkinsManager.GetOrCreateCustomizationSkin(skinType), skinType);
    }

    /// <summary>What the kind wears now, by name.</summary>
    public IReadOnlyDictionary<TItemType, string> GetCurrentItems() => Editor.CurrentItems;

    protected void AddItem(TItemData itemData)
    {
        Editor.AddItem(itemData);
        Editor.SaveSkinData(currentSkin);
    }

    /// <summary>Takes off what is worn of one type; false when that is nothing.</summary>
    public bool TryRemoveItem(TItemType itemType)
    {
        var isRemoved = Editor.TryRemoveItem(itemType);
        Editor.SaveSkinData(currentSkin);
        return isRemoved;
    }

    public void RemoveAllItems()
    {
        Editor.RemoveAllItems();
        Editor.SaveSkinData(currentSkin);
    }

    /// <summary>Ends with this kind for now, and lets go of all that was only tried on.</summary>
    public void SaveAndClearAssets()
    {
        Editor.SaveSkinData(currentSkin);
        Editor.CleanUnusedItemSkinsCache();
        Editor.ResetReferences();
    }
}
