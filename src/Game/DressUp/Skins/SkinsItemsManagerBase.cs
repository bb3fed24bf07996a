/*
 * Cuts out the lookup work once, at construction, by building an ItemTemplate per item type.
 * Dressing a skin then passes these templates and the names from the subclass's GetSkinItems to
 * the cache manager, which builds and shares the item skins.
 */
using Zindlewood.Engine;

namespace Vestiro;

/// <summary>Knows what each kind of creature wears, and puts it on.</summary>
public abstract class SkinsItemsManagerBase<TSkinType, TItemType, TItemData>
    where TSkinType : struct, Enum where TItemType : struct, Enum where TItemData : SkinItemDataBase<TItemType>
{
    protected SkinsItemsManagerBase(SkeletonData skeleton, SlotAttachmentsDataBase<TItemType> attachmentsData, SkinsItemsCacheManagerBase<TItemType, TItemData> skinsManager)
    {
        SkinsManager = skinsManager;
        // Ignored types and those without an attachment record get no template, so check
        // IsAvailableItem before looking one up. Two records with the same Type would make
        // ToDictionary throw.
        ItemTemplatesCache = Enum.GetValues<TItemType>()
            .Where(skinsManager.IsAvailableItem)
            .Select(attachmentsData.TryGetAttachment).OfType<SlotAttachmentBase<TItemType>>()
            .ToDictionary(static record => record.Type, record => new ItemTemplate(skeleton.FindSkin(record.SpineSkinTemplateName)!, record.SpineAttachments));
    }

    protected SkinsItemsCacheManagerBase<TItemType, TItemData> SkinsManager { get; }
    protected IReadOnlyDictionary<TItemType, ItemTemplate> ItemTemplatesCache { get; }

    /// <summary>What a kind wears, by name.</summary>
    public abstract IReadOnlyDictionary<TItemType, string> GetSkinItems(TSkinType skinType);

    public bool HasItems(TSkinType skinType) => GetSkinItems(skinType).Count > 0;

    public void TryInitSkinItemSkins(Skin skin, TSkinType skinType) => SkinsManager.TryInitSkinItemSkins(skin, GetSkinItems(skinType), ItemTemplatesCache);

    public void CleanUnusedItemSkinsCache() => SkinsManager.CleanUnusedItemSkinsCache();
}
