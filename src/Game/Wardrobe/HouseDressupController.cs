/*
 * Dresses the resident that SetCharData names, and applies the clothes when the board closes
 * instead of waiting for a button.
 */
namespace Zindle;

/// <summary>The wardrobe in a friend's house.</summary>
public sealed class HouseDressupController : DressupControllerBase
{
    /// <summary>
    /// Holds a blank resident until SetCharData replaces it, so DressUpCharType can be read before
    /// then.
    /// </summary>
    ResidentData houseOwnerData = new();

    protected override PombyType DressUpCharType => houseOwnerData.ResidentType;

    /// <param name="data">Who lives here.</param>
    public void SetCharData(ResidentData data) => houseOwnerData = data;

    protected override void OnCreated()
    {
        base.OnCreated();
        Board.OnClosed.Add(OnDressupApplied);
        Board.FirstCategory = CategoryOf(TempDataManager.Instance.EnteredHouseType);
    }

    /// <summary>
    /// Ice opens the board at Ice, while Main, which has no category of its own, opens it at
    /// Dresses. A value not listed here throws.
    /// </summary>
    static ClothingCategory CategoryOf(HomeType area) => area switch
    {
        HomeType.Jungle => ClothingCategory.Jungle,
        HomeType.Desert => ClothingCategory.Desert,
        HomeType.Ice => ClothingCategory.Ice,
        HomeType.FairyTale => ClothingCategory.Fairytale,
        HomeType.Any or HomeType.DailyBonus or HomeType.Main => ClothingCategory.Dresses,
    };

    public override void InitSkin()
    {
        SetDefaultClothes();
        base.InitSkin();
    }
}
