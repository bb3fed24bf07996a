using Zindlewood.Engine;

namespace Zindle;

/// <summary>The picture of each house; where there are fewer pictures than houses, a colour tells neighbours apart.</summary>
public static class HouseLook
{
    static readonly Tint Rosy = Tint.Hex("ffd9e6"), Sunny = Tint.Hex("fff0b8"), Fresh = Tint.Hex("d6f5dc");

    static readonly Dictionary<int, (string Picture, Tint Tint)> Looks = new()
    {
        [1] = ("world/house-flowerpot", Tint.White),
        [2] = ("world/house-shell", Tint.White),
        [3] = ("islands/house-tree", Tint.White),
        [4] = ("islands/house-coconut", Tint.White),
        [5] = ("islands/house-bamboo", Tint.White),
        [6] = ("world/house-shell", Sunny),
        [7] = ("islands/house-adobe", Tint.White),
        [8] = ("islands/house-clay-dome", Tint.White),
        [9] = ("islands/house-cloth", Tint.White),
        [10] = ("islands/house-jug", Tint.White),
        [11] = ("islands/house-adobe", Rosy),
        [12] = ("islands/house-clay-dome", Fresh),
        [13] = ("islands/house-igloo", Tint.White),
        [14] = ("islands/house-hat", Tint.White),
        [15] = ("islands/house-snow-globe", Tint.White),
        [16] = ("islands/house-crystal", Tint.White),
        [17] = ("islands/house-igloo", Rosy),
        [18] = ("islands/house-hat", Fresh),
        [19] = ("islands/house-cake", Tint.White),
        [20] = ("islands/house-cupcake", Tint.White),
        [21] = ("islands/house-rose-tower", Tint.White),
        [22] = ("islands/house-star-tower", Tint.White),
        [23] = ("islands/house-cupcake", Sunny),
        [24] = ("islands/house-cake", Fresh),
        [43] = ("world/house-mushroom", Tint.White),
    };

    public static (string Picture, Tint Tint) Of(int houseNumber) => Looks[houseNumber];
}
