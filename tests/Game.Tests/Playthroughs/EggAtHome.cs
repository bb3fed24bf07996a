using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>
/// Prepares a saved game for a play in the real window: the creature stands some steps from an egg that is ready. It tells
/// where to tap for walking to the egg, and where the egg is then.
/// </summary>
static class EggAtHome
{
    static readonly Vector3 AwayFromEgg = new(-9, 0, -1), NextToEgg = new(-3, 0, -1.5f);

    public static int Write(string folder)
    {
        using var game = new HomeRun();
        var nest = game.App.Resources.Get<Map>("maps/home")!.Row("hatch")[0];
        game.Settle(nest + AwayFromEgg, diamonds: 7);
        HomeRun.MoveIn(PombyType.Tiger, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        game.HandOver(folder);

        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(2);
        var ground = HomeRun.PointOfGround(nest + NextToEgg);
        game.Tap(ground);
        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE);
        game.Run(2);
        var egg = game.PointOn(game.Find("Egg_Tiger"));
        Console.WriteLine(FormattableString.Invariant($"{ground.X:0} {game.App.Screen.Height - ground.Y:0} {egg.X:0} {game.App.Screen.Height - egg.Y:0}"));
        return 0;
    }
}
