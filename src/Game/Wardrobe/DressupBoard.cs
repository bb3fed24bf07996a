using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The wardrobe as a board: its shelves, and beside them the clothes of the one that is open.</summary>
public sealed class DressupBoard : HidableUIElement
{
    public required IReadOnlyList<DressUpCategory> Categories { get; init; }
    public required ScrollView CategoryScrollRect { get; init; }
    public required ScrollView ItemsScrollRect { get; init; }

    /// <summary>The shelf that is open when the board comes. The mixed shelf of an island is hidden unless it is this one.</summary>
    public ClothingCategory FirstCategory { get; set; } = ClothingCategory.Dresses;

    public readonly Signal OnClosed = new();

    protected override void OnCreated()
    {
        foreach (var category in Categories)
            category.OnCategoryOpen.Add(SetActiveCategory);
    }

    public DressUpCategory this[ClothingCategory index] => Categories.First(category => category.CategoryIndex == index);

    public override void Show()
    {
        base.Show();
        CategoryScrollRect.Stop();
        CategoryScrollRect.Offset = Vector2.Zero;
        ShowFirstCategory();
    }

    public void ShowFirstCategory()
    {
        this[FirstCategory].Owner.SetActive(true);
        this[FirstCategory].ShowCategoryItems();
    }

    public override void Hide()
    {
        base.Hide();
        OnClosed.Raise();
    }

    public void SetActiveCategory(DressUpCategory opened)
    {
        foreach (var other in Categories)
            if (other != opened)
                other.HideCategoryItems();
        ItemsScrollRect.Content = opened.ItemsRect;
        ResetScrollRect();
    }

    /// <summary>Rolls the clothes back to the first ones.</summary>
    public void ResetScrollRect()
    {
        ItemsScrollRect.Stop();
        ItemsScrollRect.Offset = Vector2.Zero;
    }
}
