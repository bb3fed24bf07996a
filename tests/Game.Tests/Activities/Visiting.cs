using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

static class Visiting
{
    public static readonly Vector3 InFront = new(0, 0, -4);

    /// <summary>Opens an island for a player who knows it and stood at one of its places.</summary>
    public static void Visit(this HomeRun game, Island island, string place, Vector3 beside, int diamonds = 0)
    {
        game.Settle(Vector3.Zero, diamonds);
        game.Teach(Enum.GetValues<TutorialTypes>());
        GameData.SetPlayerData(new() { lastScene = Islands.All[island].Scene.ToString(), lastSeenPosition = BareIsland.PointOn(game, island, place) + beside });
        GameData.SaveCharacter();
        game.Return(island);
    }

    /// <summary>Opens an island where the player was last.</summary>
    public static void Return(this HomeRun game, Island island)
    {
        game.StartPlaying(Islands.All[island].Scene);
        game.WaitForFreedom();
        game.Run(1);
    }

    /// <summary>Saves a game that goes on beside a place, on a visit that offers everything there, for a play in the real window.</summary>
    public static int SaveBeside(Island island, string place, string folder)
    {
        using var game = new HomeRun();
        game.Visit(island, place, new(-2, 0, -9));
        foreach (var zone in GameData.GetIslandData(island)!.Zones)
            zone.visitCount = 2;
        GameData.SaveIsland(island);
        game.HandOver(folder);
        return 0;
    }
}
