using Zindlewood.Engine;

namespace Vestiro;

/// <summary>Something to wear.</summary>
public abstract class SkinItemDataBase<TItemType> where TItemType : struct, Enum
{
    /// <summary>No two items share a name. Saved games hold it.</summary>
    public required string Name { get; init; }
    public required TItemType Type { get; init; }
}

/// <summary>A garment. It has a picture for each part that its type has, or null where it leaves one out.</summary>
public abstract class ClothDataBase<TClothType> : SkinItemDataBase<TClothType> where TClothType : struct, Enum
{
    public required IReadOnlyList<Sprite?> ClothParts { get; init; }
}
