/*
 * Gives the picture path for a house number from a fixed table.
 */
namespace Zindle;

/// <summary>The picture of each house.</summary>
public static class HouseLook
{
    /// <summary>
    /// The keys run from 1 to 24 and then jump to 43, so they can't be treated as an unbroken
    /// range. Of(19), for example, gives the cake house.
    /// </summary>
    static readonly Dictionary<int, string> Looks = new()
    {
        [1] = "world/house-flowerpot",
        [2] = "world/house-shell",
        [3] = "islands/house-tree",
        [4] = "islands/house-coconut",
        [5] = "islands/house-bamboo",
        [6] = "islands/house-melon",
        [7] = "islands/house-adobe",
        [8] = "islands/house-clay-dome",
        [9] = "islands/house-cloth",
        [10] = "islands/house-jug",
        [11] = "islands/house-cactus",
        [12] = "islands/house-teapot",
        [13] = "islands/house-igloo",
        [14] = "islands/house-hat",
        [15] = "islands/house-snow-globe",
        [16] = "islands/house-crystal",
        [17] = "islands/house-mitten",
        [18] = "islands/house-bauble",
        [19] = "islands/house-cake",
        [20] = "islands/house-cupcake",
        [21] = "islands/house-rose-tower",
        [22] = "islands/house-star-tower",
        [23] = "islands/house-tulip",
        [24] = "islands/house-cloud",
        [43] = "world/house-mushroom",
    };

    /// <summary>
    /// A number without an entry throws KeyNotFoundException, so a new house needs its line in the
    /// table before anything asks for its picture.
    /// </summary>
    public static string Of(int houseNumber) => Looks[houseNumber];
}
