using Vestiro;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Where on the body a garment is worn.</summary>
public enum ClothSlots { Head = 0, Face = 1, Body1 = 2, Body2 = 3, Legs = 4, Shoes = 5, Misc = 6 }

/// <summary>Lets the player choose what a kind of creature wears.</summary>
public sealed class CustomizationSkinItemsManager : CustomizationSkinItemsManagerBase<PombyType, ClothTypes, ClothSlots>
{
    /// <summary>The places on the body that each type takes.</summary>
    public static readonly IReadOnlyDictionary<ClothTypes, ClothSlots[]> Slots = Table.Of<ClothTypes, ClothSlots[]>(static type => type switch
    {
        ClothTypes.Hat => [ClothSlots.Head],
        ClothTypes.Glasses => [ClothSlots.Face],
        // The seat of trousers is drawn where dresses are.
        ClothTypes.Dress or ClothTypes.Pants => [ClothSlots.Body1, ClothSlots.Legs],
        ClothTypes.Jacket => [ClothSlots.Body2],
        ClothTypes.Shoes => [ClothSlots.Shoes],
        ClothTypes.Ball => [ClothSlots.Misc],
    });

    protected override CustomizationSkinsManagerBase<PombyType, ClothTypes> SkinsManager => CustomizationSkinsManager.Instance;
    protected override IReadOnlyDictionary<ClothTypes, ClothSlots[]> SlotsInfo => Slots;

    static IEnumerable<TexturePage> Pages => DressUpCategoryDataHolder.All.Garments.SelectMany(static garment => garment.Skin.Pages).Distinct();

    // Loads the pictures of all garments beforehand: one that the player taps must be on the creature in the same frame.
    protected override void OnEnabled()
    {
        foreach (var page in Pages)
        {
            page.Use();
            App.Pages.Ask(page);
        }
    }

    protected override void OnDisabled()
    {
        foreach (var page in Pages)
            page.Release();
    }

    public void AddClothItem(DressUpClothData itemData) => AddItem(itemData.Type, itemData.Name);

    protected override void SaveSkinData(PombyType skinType, Dictionary<ClothTypes, string> items) => DressupDataManager.SetAnimalDressUpData(skinType, items);
}
