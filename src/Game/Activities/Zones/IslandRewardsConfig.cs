namespace Zindle;

/// <summary>What can be won on the exploration islands: the eggs that raccoons hold, and the boxes that mini-games give.</summary>
public static class IslandRewardsConfig
{
    /// <summary>There is room for this many beside the egg where the box is unwrapped.</summary>
    const int DiamondsInBox = 2;

    public static readonly IReadOnlyDictionary<Island, IslandRewardsDataHolder> All =
        Islands.All.Values.Where(static island => island.Island != Island.Home).ToDictionary(static island => island.Island, static island => On(island, Stations.On(island.Island)));

    internal static IslandRewardsDataHolder On(IslandSetup island, IReadOnlyCollection<ZoneStations> zones) => new()
    {
        Type = island.Island,
        Bailouts = [.. from zone in zones where zone.Rescue is not null select new IslandEggBailoutSetup { EggType = zone.Rescue!.Value.Egg, Zone = zone.Zone }],
        GiftBoxes =
        [
            .. from zone in zones
               from game in zone.Games
               where game.Egg != PombyType.None
               // Saved games know a box by its place in this list, so new boxes must come last. New kinds of creatures have the highest house numbers.
               orderby HomeConfig.GetHouseNumber(game.Egg)
               select new IslandGiftBoxSetup
               {
                   EggType = game.Egg,
                   Zone = zone.Zone,
                   TargetMinigame = game.Game,
                   GiftSkinName = island.Skin,
                   DiamondsCount = DiamondsInBox,
                   UnlockDuration = game.BoxSeconds,
               },
        ],
    };
}
