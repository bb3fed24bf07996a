using Vestiro;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The skins of all creatures, the same in every scene.</summary>
public sealed class SkinManager : SkinsManagerBase<PombyType>
{
    static readonly PerGame<SkinManager> Current = new(() => new());

    public static SkinManager Instance => Current.Value;
}

/// <summary>Every garment that somebody wears, the same in every scene.</summary>
public sealed class DressUpSkinsCacheManager : SkinsItemsCacheManagerBase<ClothTypes, DressUpClothData>
{
    static readonly PerGame<DressUpSkinsCacheManager> Current = new(() => new());

    public static DressUpSkinsCacheManager Instance => Current.Value;

    /// <summary>Balls are thrown, not worn.</summary>
    protected override IReadOnlyList<ClothTypes> IgnoredItemTypes { get; } = [ClothTypes.Ball];

    protected override DressUpClothData? LoadItem(ClothTypes type, string name) => DressUpCategoryDataHolder.All.Find(type, name);

    protected override Sprite? GetItemSprite(int index, DressUpClothData data) => data.ClothParts[index];
}

/// <summary>Dresses creatures in what the player chose for their kinds.</summary>
public sealed class CustomizationSkinsManager : CustomizationSkinsManagerBase<PombyType, ClothTypes, DressUpClothData>
{
    protected override SkeletonData Skeleton => SkeletonData.Load("adult");
    protected override SkinsManagerBase<PombyType> SkinsManager => SkinManager.Instance;
    protected override SkinsItemsManagerBase<PombyType, ClothTypes, DressUpClothData> ItemSkinsManager => field ??= new DressUpSkinsManager(Skeleton);

    public void InitializeAnimalsItemSkins(IReadOnlyList<PombyType> animalsToLoad) => InitializeSkinsItems(animalsToLoad);
}

/// <summary>Lets the player choose what a kind of creature wears.</summary>
public sealed class CustomizationSkinItemsManager : CustomizationSkinItemsManagerBase<PombyType, ClothTypes, DressUpClothData>
{
    protected override SkeletonData Skeleton => SkeletonData.Load("adult");
    protected override SkinsManagerBase<PombyType> SkinsManager => SkinManager.Instance;
    protected override SkinItemsManagerBase<PombyType, ClothTypes, DressUpClothData> Editor => field ??= new AnimalDressUpItemsManager(Skeleton);

    public void AddClothItem(DressUpClothData itemData) => AddItem(itemData);
}

sealed class DressUpSkinsManager(SkeletonData skeleton)
    : SkinsItemsManagerBase<PombyType, ClothTypes, DressUpClothData>(skeleton, DressUpSlotAttachmentsData.Shared, DressUpSkinsCacheManager.Instance)
{
    public override IReadOnlyDictionary<ClothTypes, string> GetSkinItems(PombyType skinType) => DressupDataManager.GetAnimalDressUpData(skinType);
}

sealed class AnimalDressUpItemsManager(SkeletonData skeleton)
    : SkinClothesManagerBase<PombyType, ClothTypes, ClothSlots, DressUpClothData>(skeleton, DressUpSlotAttachmentsData.Shared, DressUpSkinsCacheManager.Instance)
{
    public override IReadOnlyDictionary<ClothTypes, string> GetSkinItems(PombyType skinType) => DressupDataManager.GetAnimalDressUpData(skinType);

    /// <summary>The record gets a copy, or later changes would be in it before they are meant to be.</summary>
    public override void SaveSkinData(PombyType skinType) => DressupDataManager.SetAnimalDressUpData(skinType, new(SelectedItems));
}
