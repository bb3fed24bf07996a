using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class BuildingTests
{
    [Theory]
    [InlineData(Island.Jungle, "build-main")]
    public void Try(Island island, string place)
    {
        using var game = new HomeRun();
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub, TutorialTypes.Portal);
        game.Open(Islands.All[island].Scene);
        game.WaitForFreedom();
        var site = game.Find(place);
        game.Player.Place.Position = site.Place.Position + new Vector3(-4, 0, -8);
        game.Run(.5f);
        game.Walk(site.Place.Position + new Vector3(-4, 0, -4));
        game.RunUntil(() => site.Need<DragDropActivity>().IsActivityInProgress);
        throw game.Failed("look");
    }
}
