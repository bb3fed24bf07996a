/*
 * Keeps a list of categories, each with its own list of items, both searched by index instead of
 * by position. GameData looks up and changes them here, and SaveDressUp writes the result. An item
 * or category may be missing, so lookups have to allow for that.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Which garments are still locked and which are new to the player, shelf by shelf.</summary>
public sealed class ClothesData : ObjectDataBase<ClothesData>
{
    List<DressUpCategoryData> categoryItemsData = [];
    bool isFormatted = true;

    public List<DressUpCategoryData> CategoryItemsData => categoryItemsData;

    public override void Describe(RecordFields fields)
    {
        fields.Always.List(ref categoryItemsData);
        fields.Field(ref isFormatted);
    }

    public override void ResetData() => (categoryItemsData, isFormatted) = ([], true);

    /// <summary>
    /// A record marked as unformatted loses all its categories; the reset also sets the mark, so
    /// the next pass leaves it alone.
    /// </summary>
    protected override void Repair()
    {
        if (!isFormatted)
            ResetData();
    }

    /// <summary>
    /// When the answer is false, category is null in spite of its type, so callers must test the
    /// answer first.
    /// </summary>
    public bool TryGetDressUpCategoryData(int categoryIndex, out DressUpCategoryData category)
    {
        category = categoryItemsData.Find(known => known.CategoryIndex == categoryIndex)!;
        return category is not null;
    }

    public void OverwriteDressUpCategoryData(DressUpCategoryData category)
    {
        // A known category keeps its object and takes over name and list. The list isn't copied,
        // so both objects share it from then on.
        if (TryGetDressUpCategoryData(category.CategoryIndex, out var known))
            (known.CategoryName, known.CategoryItemsData) = (category.CategoryName, category.CategoryItemsData);
        else
            categoryItemsData.Add(category);
    }

    public void ResetNewConditions()
    {
        foreach (var item in categoryItemsData.SelectMany(category => category.CategoryItemsData))
            item.isNew = false;
    }
}

/// <summary>
/// One category and its items, found by itemIndex.
/// </summary>
public sealed class DressUpCategoryData : IRecord
{
    string categoryName = "";
    int categoryIndex;
    List<DressUpItemData> categoryItemsData = [];

    public string CategoryName { get => categoryName; set => categoryName = value; }
    public int CategoryIndex { get => categoryIndex; set => categoryIndex = value; }
    public List<DressUpItemData> CategoryItemsData { get => categoryItemsData; set => categoryItemsData = value; }

    public DressUpItemData? GetItemData(int itemIndex) => categoryItemsData.Find(item => item.itemIndex == itemIndex);

    /// <summary>
    /// Adds the item if it isn't listed yet: locking item 4 in an empty list creates an entry with
    /// price 0 and isNew false.
    /// </summary>
    public void SetAdLockValue(bool isAdLocked, int itemIndex)
    {
        if (GetItemData(itemIndex) is { } item)
            item.isLocked = isAdLocked;
        else
            categoryItemsData.Add(new() { itemIndex = itemIndex, isLocked = isAdLocked });
    }

    public void Describe(RecordFields fields)
    {
        fields.Field(ref categoryName);
        fields.Field(ref categoryIndex);
        fields.List(ref categoryItemsData);
    }
}

public sealed class DressUpItemData : IRecord
{
    public int itemIndex;
    public bool isLocked;
    public int price;
    public bool isNew;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref itemIndex);
        fields.Field(ref isLocked);
        fields.Field(ref price);
        fields.Field(ref isNew);
    }
}
