namespace Zindle;

/// <summary>What can be won on the exploration islands. Eggs that take time to hatch are held by raccoons, the others lie in gift boxes.</summary>
public static class IslandRewardsConfig
{
    public static readonly IReadOnlyDictionary<Island, IslandRewardsDataHolder> All = new IslandRewardsDataHolder[]
    {
        On(Island.Jungle,
            new(PombyType.Giraffe, IslandZoneId.Main, NonIslandActivityType.Fish_JungleJumper_1, 3, 300),
            new(PombyType.Koala, IslandZoneId.Main, NonIslandActivityType.SpotCorrectHouse_1, 4, 600),
            new(PombyType.Elephant, IslandZoneId.Sub1, NonIslandActivityType.Tree_JungleJumper, 5, 900)),
        On(Island.Desert,
            new(PombyType.Rhino, IslandZoneId.Main, NonIslandActivityType.DesertJumper_1_Pyramid, 4, 1200),
            new(PombyType.DesertFox, IslandZoneId.Sub1, NonIslandActivityType.SpotCorrect_Sub1_1, 5, 1800),
            new(PombyType.Leopard, IslandZoneId.Sub2, NonIslandActivityType.SpotCorrect_Sub2_1, 6, 2400)),
        On(Island.Ice,
            new(PombyType.NatureFluffyElf, IslandZoneId.Main, NonIslandActivityType.IceJumper_1_Goat, 6, 3000),
            new(PombyType.Lynx, IslandZoneId.Sub1, NonIslandActivityType.SpotCorrect_Sub1, 7, 3600),
            new(PombyType.GoldenSparkle, IslandZoneId.Sub2, NonIslandActivityType.IceJumper_Sub2_Squirrel, 8, 4800)),
        On(Island.Fairytale,
            new(PombyType.PrincessFluffycrown, IslandZoneId.Main, NonIslandActivityType.SpotCorrect_Fairytale_1, 8, 5400),
            new(PombyType.FluffyDragonfly, IslandZoneId.Sub1, NonIslandActivityType.FairytaleJumper_Mouse_Sub1, 9, 6300),
            new(PombyType.AngelBear, IslandZoneId.Sub2, NonIslandActivityType.FairytaleJumper_Mouse_Sub2, 10, 7200)),
    }.ToDictionary(rewards => rewards.Type);

    static IslandRewardsDataHolder On(Island island, params ReadOnlySpan<Box> boxes)
    {
        var setups = new List<IslandGiftBoxSetup>();
        foreach (var box in boxes)
            setups.Add(new()
            {
                EggType = box.Egg,
                Zone = box.Zone,
                TargetMinigame = box.Minigame,
                GiftSkinName = Islands.All[island].Skin,
                DiamondsCount = box.Diamonds,
                UnlockDuration = box.Seconds,
            });
        return new() { Type = island, Bailouts = [.. HeldByRaccoons(island)], GiftBoxes = setups };
    }

    static IEnumerable<IslandEggBailoutSetup> HeldByRaccoons(Island island) =>
        from house in HomeConfig.Assignments
        where HomeConfig.ConvertHomeToIslandType(house.Type) == island && house.HatchDuration > 0
        select new IslandEggBailoutSetup { EggType = house.BabyType };

    readonly record struct Box(PombyType Egg, IslandZoneId Zone, NonIslandActivityType Minigame, int Diamonds, int Seconds);
}
