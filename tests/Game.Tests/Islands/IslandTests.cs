using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class IslandTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    public static TheoryData<Island> AllButHome => [.. Islands.All.Keys.Where(island => island != Island.Home)];

    [Theory]
    [MemberData(nameof(AllButHome))]
    public void The_creature_lands_walks_is_heard_stays_and_sails_home(Island island)
    {
        var (scene, ground) = (Islands.All[island].Scene, Islands.All[island].Surface);
        BareIsland.AddTo(game, island);
        var (dock, start) = (Point("ship-exit"), Point("start"));
        game.Settle(Vector3.Zero, diamonds: 0);
        // Nobody can stand in the open sea, so the ship brings it.
        GameData.SetPlayerData(new() { lastScene = scene.ToString(), lastSeenPosition = new(500, 0, 500) });
        GameData.SaveCharacter();

        game.StartPlaying(scene);
        game.WaitForFreedom();
        Assert.False(LoadingCanvas.Instance!.IsOverlayPresent);
        Assert.Equal(island, TempDataManager.Instance.CurrentIsland);
        Assert.InRange(Vector3.Distance(game.Player.Position, dock), 0, .1f);

        game.Walk(start);
        Assert.StartsWith("actions/CharacterFootstep" + ground, game.App.Sound.Of(game.Player.Owner).Clip?.Name);
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        var here = game.Player.Position;

        game.Restart();
        BareIsland.AddTo(game, island);
        game.StartPlaying(scene);
        game.WaitForFreedom();
        Assert.Equal(here, game.Player.Position);

        // The ship takes nobody along who has only just come.
        game.Run(3);
        game.Walk(dock);
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home), atMost: 20);
        game.WaitForFreedom();
        Assert.InRange(Vector3.Distance(game.Player.Position, BareIsland.PointOn(game, Island.Home, "ship-exit")), 0, .1f);

        Vector3 Point(string place) => BareIsland.PointOn(game, island, place);
    }
}
