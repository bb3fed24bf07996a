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
}
