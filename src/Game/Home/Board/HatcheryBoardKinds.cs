using Zindlewood.Engine;

namespace Zindle;

/// <summary>The kinds on the hatchery board: the first creature, then all others house by house. Those of the bonus area have no place.</summary>
public static class HatcheryBoardKinds
{
    public static List<HatcheryBoardAnimalData> All()
    {
        var eggs = SkeletonData.Load("egg");
        return
        [
            .. from house in HomeConfig.Assignments
               where house.Type != HomeType.DailyBonus
               orderby house.Type != HomeType.Main
               select new HatcheryBoardAnimalData(house.BabyType, eggs.FindSkin(house.BabySpineSkinName)?.Colours["fur"] ?? Tint.White),
        ];
    }
}
