using Zindlewood.Engine;

namespace Zindle;

/// <summary>A garment as it lies in the wardrobe.</summary>
/// <param name="Name">Unique. Saved games store it.</param>
/// <param name="ItemCategory">Its shelf.</param>
/// <param name="ItemIndex">Its number on that shelf, under which saved games store whether it is unlocked.</param>
/// <param name="DiamondPrice">0 costs nothing.</param>
public sealed record DressUpClothData(string Name, ClothTypes Type, ClothingCategory ItemCategory, int ItemIndex, int DiamondPrice, bool IsLockedByAd)
{
    public Sprite Icon { get; } = App.Current.Resources.Sprite("clothes/" + Name);

    /// <summary>What it looks like on a grown-up creature, part by part.</summary>
    public Skin Skin => field ??= SkeletonData.Load("adult").FindSkin("clothes/" + Name) ?? new(Name);
}
