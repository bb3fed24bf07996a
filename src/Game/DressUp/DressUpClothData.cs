using Vestiro;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A garment as it hangs in the wardrobe.</summary>
public sealed class DressUpClothData : ClothDataBase<ClothTypes>
{
    /// <summary>The shelf that it lies on.</summary>
    public required ClothingCategory ItemCategory { get; init; }

    /// <summary>Its number on that shelf. Saved games know it by this.</summary>
    public required int ItemIndex { get; init; }

    /// <summary>0 costs nothing.</summary>
    public required int DiamondPrice { get; init; }
    public required bool IsLockedByAd { get; init; }

    public required Sprite Icon { get; init; }

    public override string ToString() => Name;
}
