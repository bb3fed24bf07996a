/*
 * Runs island scenes in a fresh HomeRun for each test and looks at what the player would see
 * there. One test builds a shelf with a picture by hand, lets AdjustRenderers set the picture on
 * the ground and then take that back. The other puts the creature on a crab, then moves it away,
 * and waits for the crab's scale to follow.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>What makes an island look alive, and what helps to dress it.</summary>
public sealed class DressingTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(-3, false)]
    [InlineData(4, false)]
    [InlineData(-30, true)]
    public void Pictures_are_set_on_the_ground(float height, bool isLost)
    {
        // At -30 the search finds no ground, so the message is expected and the picture keeps its
        // height; from -3 and 4 it must end at 0.
        if (isLost)
            game.Expect("Could not find ground above or below object picture");
        BareIsland.AddTo(game, Island.Jungle);
        game.Open(Scenes.Jungle);
        var shelf = game.App.World.Create("shelf");
        shelf.Place.Position = BareIsland.PointOn(game, Island.Jungle, "rescue-main") + new Vector3(0, height, 0);
        var picture = shelf.AddChild("picture");
        picture.Add(new SpriteView { Sprite = game.App.Resources.Sprite("world/rock") });
        picture.Add(new AdjustRenderer { DrawSearchRays = true });
        var dresser = shelf.Add(new AdjustRenderers());
        dresser.AdoptSprites();
        Assert.Equal(isLost ? height : 0, picture.Place.Position.Y, .01f);
        Assert.Equal(IslandScene.CameraTurn, picture.Place.Rotation);
        Assert.Equal(2, picture.GetAllInChildren<LineView>().Count);
        dresser.ResetSprites();
        Assert.Equal((Vector3.Zero, Quaternion.Identity), (picture.Place.LocalPosition, picture.Place.Rotation));
    }

    [Fact]
    public void Crabs_hide_from_whoever_comes_near()
    {
        game.Visit(Island.Desert, "start", Vector3.Zero);
        var crab = game.Find("Crab");
        game.Player.Place.Position = crab.Place.Position;
        game.RunUntil(() => crab.Place.LocalScale.X == 0, atMost: 2);
        // Growing past .3 is enough: the crab need not have its full size within three seconds.
        game.Player.Place.Position += new Vector3(20, 0, 0);
        game.RunUntil(() => crab.Place.LocalScale.X > .3f, atMost: 3);
    }
}
