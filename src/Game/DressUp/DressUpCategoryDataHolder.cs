namespace Zindle;

/// <summary>The shelves of a dress-up screen, each kind of shelf once.</summary>
public sealed class DressUpCategoryDataHolder
{
    public required IReadOnlyList<DressupCategorySetupData> DataList { get; init; }

    /// <summary>The wardrobe with all that the game has.</summary>
    public static DressUpCategoryDataHolder All { get; } = new()
    {
        DataList = [.. Enum.GetValues<ClothingCategory>().Where(category => category != ClothingCategory.None).Select(category => new DressupCategorySetupData(category))],
    };
}

/// <summary>A shelf and the garments on it, by name, in their order.</summary>
public sealed record DressupCategorySetupData(ClothingCategory Category)
{
    public IReadOnlyList<string> ItemData => Wardrobe.On(Category);
}
