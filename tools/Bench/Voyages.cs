/*
 * Sails to each island several times in one game and prints two different things. The wait is game
 * time, counted in frames, while the opening is the measured time of the engine's work. SailTo
 * does one trip, starting from the sea map each time.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>From a tap on the sea map to the first frame of the island: how long the player waits, and how long the machine works on the opening.</summary>
static class Voyages
{
    const int Rounds = 8;

    public static void Measure()
    {
        using var game = new HomeRun();
        game.Settle(Vector3.Zero, diamonds: 0);
        GameData.GetPlayerData().worldSceneVisitCount = 2;
        game.App.FrameTimes = new();
        foreach (var island in Islands.All.Values)
        {
            // An island without data is passed over here, but it is sailed to all the same.
            GameData.GetIslandData(island.Island)?.GetIslandZoneData(IslandZoneId.Main).Unlock();
            var trips = new List<(float Seconds, double Opening)>();
            while (trips.Count < Rounds)
                trips.Add(SailTo(game, island));
            // The wait comes from the first trip alone, the opening from both the fastest and the
            // first.
            Console.WriteLine($"{$"From a tap on the sea map to {island.Island}",-62}{trips[0].Seconds,9:0.0} s; opening it {trips.Min(trip => trip.Opening):0.000} ms, the first time {trips[0].Opening:0} ms");
        }
    }

    static (float Seconds, double Opening) SailTo(GameRun game, IslandSetup island)
    {
        game.Open(Scenes.Transition);
        game.Run(3);
        game.Tap($"island-{island.Island}".ToLowerInvariant());
        // The count begins at 1 for the island's first frame, which runs after the loop.
        var (frames, times) = (1, game.App.FrameTimes!);
        for (; game.App.Scenes.Active?.Name != island.Scene.ToString(); frames++)
            game.Frames(1);
        var opening = times[FramePhase.Composing] + times[FramePhase.WakingUp];
        game.Frames(1);
        return (frames * Clock.Step, opening + times.Whole);
    }
}
