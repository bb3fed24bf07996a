using Zindlewood.Engine;

namespace Vestiro;

/// <summary>Dresses the figures of a scene in what their kinds wear.</summary>
public abstract class CustomizationSkinsManagerBase<TSkinType, TItemType, TItemData> : Component
    where TSkinType : struct, Enum where TItemType : struct, Enum where TItemData : SkinItemDataBase<TItemType>
{
    protected abstract SkeletonData Skeleton { get; }
    protected abstract SkinsManagerBase<TSkinType> SkinsManager { get; }
    protected abstract SkinsItemsManagerBase<TSkinType, TItemType, TItemData> ItemSkinsManager { get; }

    protected override void OnCreated() => SkinsManager.TrySetDataAsset(Skeleton);

    /// <summary>Shows a figure in its clothes, or as it is when its kind has never worn any; true in clothes.</summary>
    public bool SetCustomizationSkinOrDefault(TSkinType skinType, IFigure figure)
    {
        var isDressed = SkinsManager.IsCustomizationSkinUsed(skinType);
        if (!isDressed && !ItemSkinsManager.HasItems(skinType))
        {
            SkinsManager.SetSkin(skinType, figure);
            return false;
        }
        if (!isDressed)
            InitializeSkinItemSkins(skinType);
        SkinsManager.SetCustomizationSkin(skinType, figure);
        return true;
    }

    /// <summary>Gets clothes ready for kinds that will be seen, and lets go of all others.</summary>
    protected void InitializeSkinsItems(IEnumerable<TSkinType> skinsToLoad)
    {
        foreach (var skinType in skinsToLoad)
            InitializeSkinItemSkins(skinType);
        ItemSkinsManager.CleanUnusedItemSkinsCache();
    }

    void InitializeSkinItemSkins(TSkinType skinType)
    {
        if (ItemSkinsManager.HasItems(skinType))
            ItemSkinsManager.TryInitSkinItemSkins(SkinsManager.GetOrCreateCustomizationSkin(skinType), skinType);
    }
}
