namespace Zindle;

/// <summary>Where on a creature a garment is worn. Saved by name; every item name begins with one of them.</summary>
public enum ClothTypes { Hat = 0, Glasses = 1, Dress = 2, Jacket = 3, Pants = 4, Shoes = 5, Ball = 6 }

/// <summary>The shelves of the dress-up screens: one for each kind of garment and a mixed one for each island.</summary>
public enum ClothingCategory
{
    None = -1,
    Dresses = 0,
    Pants = 1,
    Glasses = 2,
    Jackets = 3,
    Shoes = 4,
    Hats = 5,
    Balls = 6,
    Jungle = 100,
    Desert = 101,
    Ice = 102,
    Fairytale = 103,
}
