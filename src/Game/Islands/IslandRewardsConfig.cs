/*
 * Holds a fixed table of rewards for each island, written in a short form and unfolded into the
 * setup objects that the game reads. Describe lists the zones of an island, and On turns them into
 * one holder with a flat list of caged eggs and a flat list of gift boxes. The order of the boxes
 * matters beyond this table, since saved progress refers to them by index.
 */
namespace Zindle;

/// <summary>What can be won on the exploration islands: in each zone the egg that raccoons hold, and the boxes that mini-games give.</summary>
public static class IslandRewardsConfig
{
    /// <summary>With the egg, there is room for them where the box is unwrapped.</summary>
    const int DiamondsInBox = 2;

    public static readonly IReadOnlyDictionary<Island, IslandRewardsDataHolder> All = Table.Of<Island, IslandRewardsDataHolder>(Describe);

    /// <summary>
    /// Null means that nothing can be won there. There is no default arm, so a new Island value
    /// needs its own, or the switch throws.
    /// </summary>
    static IslandRewardsDataHolder? Describe(Island island) => island switch
    {
        Island.Jungle => On(island,
            new(IslandZoneId.Main, PombyType.Zebra,
            [
                new(PombyType.Giraffe, NonIslandActivityType.Fish_JungleJumper_1, Seconds: 60),
                new(PombyType.Koala, NonIslandActivityType.SpotCorrectHouse_1, 180),
            ]),
            new(IslandZoneId.Sub1, PombyType.JungleFlower, [new(PombyType.Elephant, NonIslandActivityType.Tree_JungleJumper_2, 300)])),
        Island.Desert => On(island,
            new(IslandZoneId.Main, PombyType.CactusFluff, [new(PombyType.Rhino, NonIslandActivityType.DesertJumper_1_Pyramid, 600)]),
            new(IslandZoneId.Sub1, PombyType.PinkyHeart, [new(PombyType.DesertFox, NonIslandActivityType.SpotCorrect_Sub1_1, 900)]),
            new(IslandZoneId.Sub2, PombyType.FluffyCloudybear, [new(PombyType.Leopard, NonIslandActivityType.SpotCorrect_Sub2_1, 1200)])),
        Island.Ice => On(island,
            new(IslandZoneId.Main, PombyType.FluffyFrost, [new(PombyType.NatureFluffyElf, NonIslandActivityType.IceJumper_1_Goat, 1800)]),
            new(IslandZoneId.Sub1, PombyType.CottonCandyfluff, [new(PombyType.Lynx, NonIslandActivityType.SpotCorrect_Sub1, 2700)]),
            new(IslandZoneId.Sub2, PombyType.FluffyDeer, [new(PombyType.GoldenSparkle, NonIslandActivityType.IceJumper_Sub2_Squirrel, 3600)])),
        Island.Fairytale => On(island,
            new(IslandZoneId.Main, PombyType.RainbowFairyPrismkit, [new(PombyType.PrincessFluffycrown, NonIslandActivityType.SpotCorrect_Fairytale_1, 3600)]),
            new(IslandZoneId.Sub1, PombyType.PrismkitStarlight, [new(PombyType.FluffyDragonfly, NonIslandActivityType.FairytaleJumper_Mouse_Sub1, 5400)]),
            new(IslandZoneId.Sub2, PombyType.Butterfly, [new(PombyType.AngelBear, NonIslandActivityType.FairytaleJumper_Mouse_Sub2, 7200)])),
        Island.Home or Island.Transition => null,
    };

    /// <summary>
    /// Boxes are numbered through all zones in the order written: in the jungle Giraffe is 0, Koala
    /// 1 and Elephant 2. A box put in before Elephant would make it 3, and a saved 2 would then
    /// mean another box. The skin comes from Islands.All, so the island needs an entry there.
    /// </summary>
    static IslandRewardsDataHolder On(Island island, params Rewards[] zones) => new()
    {
        Type = island,
        Bailouts = [.. from zone in zones select new IslandEggBailoutSetup { EggType = zone.CagedEgg, Zone = zone.Zone }],
        GiftBoxes =
        [
            .. from zone in zones
               from box in zone.Boxes
               select new IslandGiftBoxSetup
               {
                   // This is the egg inside the box, not the zone's caged one. The holder finds a
                   // box by its egg and takes the first match, so an egg should be in only one box
                   // per island.
                   EggType = box.Egg,
                   Zone = zone.Zone,
                   TargetMinigame = box.Spot,
                   GiftSkinName = Islands.All[island].Skin,
                   DiamondsCount = DiamondsInBox,
                   UnlockDuration = box.Seconds,
               },
        ],
    };

    /// <summary>
    /// Zone is written once here and copied to the caged egg and to each box.
    /// </summary>
    readonly record struct Rewards(IslandZoneId Zone, PombyType CagedEgg, Box[] Boxes);

    /// <param name="Seconds">Until it can be opened at home.</param>
    readonly record struct Box(PombyType Egg, NonIslandActivityType Spot, int Seconds);
}
