/*
 * Describes each walkable island in one row: scene, music, look, home area, passage and zone
 * prices. All is built once from Describe and can be looked up by island, while Find searches it
 * by scene. EntrancesConfig takes its prices from these rows, and HomeConfig uses them to get from
 * a home area to its island.
 */
namespace Zindle;

/// <summary>The islands that a creature can walk on: a row for each.</summary>
public static class Islands
{
    /// <summary>
    /// Readers go through the rows without checking for null, so only islands that Describe has a
    /// row for may be in here.
    /// </summary>
    public static readonly IReadOnlyDictionary<Island, IslandSetup> All = Table.Of<Island, IslandSetup>(Describe);

    /// <summary>The island that a scene shows, if it shows one.</summary>
    public static IslandSetup? Find(Scenes scene)
    {
        // The first row with the scene wins, so each island needs a scene of its own.
        foreach (var (_, island) in All)
            if (island.Scene == scene)
                return island;
        return null;
    }

    /// <summary>
    /// The required members of IslandSetup make the compiler reject an incomplete row, but HomeArea
    /// and Passage can be left out unnoticed; Home and Jungle have no Passage because their areas
    /// are always open. A new island needs an arm here, even if only null. In Zones, the Main price
    /// is that of the island itself: Desert costs 20 to enter, and its Sub1 another 15.
    /// </summary>
    static IslandSetup? Describe(Island island) => island switch
    {
        Island.Home => new(island)
        {
            Scene = Scenes.Home, Music = BackgroundMusic.Home, Surface = FootstepSurface.Grass,
            Curtain = "overlays/jungle", Look = IslandLook.Jungle, Ball = "balls/beach-ball", SwimSound = ActionSounds.SwimFromHomeToJungle,
            HomeArea = HomeType.Main,
            Zones = [(IslandZoneId.Main, -1)],
        },
        Island.Jungle => new(island)
        {
            Scene = Scenes.Jungle, Music = BackgroundMusic.Jungle, Surface = FootstepSurface.Grass,
            Curtain = "overlays/jungle", Look = IslandLook.Jungle, Ball = "balls/coconut", SwimSound = ActionSounds.SwimFromJungleToHome,
            HomeArea = HomeType.Jungle,
            Zones = [(IslandZoneId.Main, -1), (IslandZoneId.Sub1, 2)],
        },
        Island.Desert => new(island)
        {
            Scene = Scenes.Desert, Music = BackgroundMusic.Desert, Surface = FootstepSurface.Sand,
            Curtain = "overlays/desert", Look = IslandLook.Desert, Ball = "balls/clay-ball", SwimSound = ActionSounds.SwimFromDesertToHome,
            HomeArea = HomeType.Desert, Passage = (HomeAreaAccessType.Desert, "world/bridge"),
            Zones = [(IslandZoneId.Main, 20), (IslandZoneId.Sub1, 15), (IslandZoneId.Sub2, 20)],
        },
        Island.Ice => new(island)
        {
            Scene = Scenes.Ice, Music = BackgroundMusic.Ice, Surface = FootstepSurface.Snow,
            Curtain = "overlays/ice", Look = IslandLook.Ice, Ball = "balls/snowball", SwimSound = ActionSounds.SwimFromDesertToHome,
            HomeArea = HomeType.Ice, Passage = (HomeAreaAccessType.Ice, "world/bridge-ice"),
            Zones = [(IslandZoneId.Main, 50), (IslandZoneId.Sub1, 25), (IslandZoneId.Sub2, 30)],
        },
        Island.Fairytale => new(island)
        {
            Scene = Scenes.Fairytale, Music = BackgroundMusic.FairyTale, Surface = FootstepSurface.Grass,
            Curtain = "overlays/fairytale", Look = IslandLook.Fairytale, Ball = "balls/star-ball", SwimSound = ActionSounds.SwimFromJungleToHome,
            HomeArea = HomeType.FairyTale, Passage = (HomeAreaAccessType.Fairytale, "world/bridge-fairytale"),
            Zones = [(IslandZoneId.Main, 200), (IslandZoneId.Sub1, 35), (IslandZoneId.Sub2, 40)],
        },
        // No creature walks on the world map.
        Island.Transition => null,
    };
}
