using Vestiro;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Dresses grown-up creatures in what the player chose for their kinds.</summary>
public sealed partial class CustomizationSkinsManager() : CustomizationSkinsManagerBase<PombyType, ClothTypes>(SkeletonData.Load("adult"))
{
    static readonly PerGame<CustomizationSkinsManager> Current = new(() => new());

    // Balls are thrown, not worn.
    static readonly Skin Nothing = new("");

    public static CustomizationSkinsManager Instance => Current.Value;

    /// <summary>Forgets the skins of all creatures, so that they are dressed anew from the saved clothes.</summary>
    public static void Reset() => Current.Value = new();

    /// <summary>Shows a figure as the creature that the player walks as.</summary>
    public static void SetMainCharSkin(IFigure figure) => Instance.SetCustomizationSkinOrDefault(GameData.GetPlayerData().MainCharType, figure);

    public override IReadOnlyDictionary<ClothTypes, string> GetSkinItems(PombyType skinType) => DressupDataManager.GetAnimalDressUpData(skinType);

    protected override Skin? FindItemSkin(ClothTypes type, string name) => type == ClothTypes.Ball ? Nothing : DressUpCategoryDataHolder.All.Find(type, name)?.Skin;
}
