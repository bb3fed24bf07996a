/*
 * Finds the island other than home that shows the most skeletons and times a walk on it. Open
 * prepares an island and returns its count, so it serves both as the measure for the search and as
 * the setup for the timing.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>The exploration island with the most figures, when every gate is open and all that its visits offer is awake.</summary>
static class FullestIsland
{
    public static void Measure()
    {
        using var game = new HomeRun();
        game.Settle(Vector3.Zero, diamonds: 0);
        game.Teach(Enum.GetValues<TutorialTypes>());
        var fullest = Islands.All.Keys.Where(static island => island != Island.Home).MaxBy(island => Open(game, island));
        // The search leaves the last island open, which need not be the fullest, so the winner is
        // opened again.
        var figures = Open(game, fullest);
        WalkAbout.Measure(game.App, $"A frame of the fullest island, {fullest} with {figures} figures");
    }

    static int Open(HomeRun game, Island island)
    {
        // The zones are unlocked before the scene opens; the activities can only be woken once it
        // is there.
        foreach (var (zone, _) in Islands.All[island].Zones)
            GameData.GetIslandData(island)!.GetIslandZoneData(zone).Unlock();
        game.Open(Islands.All[island].Scene);
        foreach (var zone in ActivityManager.Instance!.IslandZones)
            foreach (var activity in zone.Activities)
                activity.SetToWaiting();
        game.WaitForFreedom();
        return game.App.World.FindAll<SkeletonView>().Count;
    }
}
