/*
 * Follows one butterfly between two blossoms for 3600 frames and checks that it moves in small
 * steps.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public class ButterflyTests
{
    [Fact]
    public void Butterflies_fly_and_never_leap()
    {
        using var game = new GameRun();
        var world = game.App.World;
        var insect = world.Create("Butterfly");
        insect.Add(new Butterfly { Blossoms = [Vector3.Zero, new(5, 0, 0)] });
        var (last, farthest) = (insect.Place.Position, 0f);
        for (var frames = 0; frames < 60 * 60; frames++)
        {
            game.Frames(1);
            Assert.InRange(Vector3.Distance(last, insect.Place.Position), 0, .4f);
            last = insect.Place.Position;
            farthest = Math.Max(farthest, last.X);
        }
        // The second blossom lies at x 5, so a farthest point within .1 of it shows that the
        // butterfly really got there.
        Assert.Equal(5, farthest, .1f);
    }
}
