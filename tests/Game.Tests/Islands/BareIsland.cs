using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>An island with nothing special about it: its map, its row and this class are all that there is.</summary>
sealed class BareIsland(Island island) : IslandScene(island)
{
    protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances) => new BareStart { Entrances = entrances };

    public static void AddTo(GameRun game, Island island) => game.App.Scenes.Add(Islands.All[island].Scene.ToString(), () => new BareIsland(island));

    public static Vector3 PointOn(GameRun game, Island island, string place) => game.App.Resources.Get<Map>(Islands.All[island].Map)!.Point(place);
}

sealed class BareStart : IslandStart
{
    protected override void SetUp() => MainChar.Init();
}
