using System.Numerics;
using Zindle;
using static Zindle.Enemy;

namespace Zindlewood.Game.Tests.Activities;

/// <summary>An egg that raccoons hold, on the real island.</summary>
public sealed class RescueTests : IDisposable
{
    const string Rescue = "rescue-main";

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    EggBailout Fight => game.Find(Rescue).Need<EggBailout>();

    IEnumerable<Enemy> Raccoons => game.Find(Rescue).GetAllInChildren<Enemy>();

    /// <summary>Opens an island with the creature at some place near the egg.</summary>
    void Open(Vector3 fromEgg, Island island = Island.Jungle)
    {
        var setup = Islands.All[island];
        var egg = game.App.Resources.Get<Map>(setup.Map)!.Point(Rescue);
        game.Settle(egg + fromEgg, diamonds: 0);
        game.Teach(TutorialTypes.Exploration, TutorialTypes.Portal, TutorialTypes.TreasureMap);
        GameData.SetPlayerData(new() { lastScene = setup.Scene.ToString(), lastSeenPosition = egg + fromEgg });
        game.Open(setup.Scene);
        game.WaitForFreedom();
    }

    void DriveOff(Enemy raccoon)
    {
        for (var tries = 0; !raccoon.IsDefeated; tries++)
        {
            Assert.True(tries < 6, "The balls never meet");
            game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
            game.Tap(raccoon.Owner);
            game.Run(1.5f);
        }
    }

    [Theory]
    [InlineData(Island.Jungle)]
    [InlineData(Island.Fairytale)]
    public void A_ball_for_each_raccoon_and_the_egg_comes_along(Island island)
    {
        Open(new(0, 0, -13), island);
        var egg = Fight.Egg;
        foreach (var raccoon in Raccoons.ToList())
            DriveOff(raccoon);
        game.RunUntil(() => Fight.IsActivityCompleted);
        Assert.NotNull(GameData.GetCarryingEggData(egg.Skin));
        game.WaitForFreedom();
        Assert.Equal("Slot", egg.Owner.Parent!.Name);
        game.RunUntil(() => UIDiamondBar.Instance!.Text.Text == "1");
    }
}
