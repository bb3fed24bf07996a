/*
 * Drags a piece towards its goal with a simulated finger and checks when it stays there. The
 * constructor sets up a wall, a goal at x 5 and the piece at x -3; DragTo plays one drag and
 * returns where the piece ends. The drags in the test build on each other, since piece and counter
 * keep their state.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class DraggableObjectTests : IDisposable
{
    const float Far = 20;

    readonly HudRun game = new();
    readonly DraggableObject piece;
    int placed;

    public DraggableObjectTests()
    {
        // Half a unit further back and 1 thick, the wall has its front at z 20, level with piece
        // and goal.
        var wall = game.App.World.Create("Wall");
        (wall.Layer, wall.Place.Position) = (ObjectLayers.Ground, new(0, 0, Far + .5f));
        wall.Add(new BoxCollider { Size = new(100, 100, 1) });
        var goal = game.App.World.Create("Goal");
        goal.Place.Position = new(5, 0, Far);
        var thing = game.App.World.Create("Piece");
        thing.Place.Position = new(-3, 0, Far);
        thing.Add(new BoxCollider { Size = new(1, 1, 1), IsTrigger = true });
        piece = thing.Add(new DraggableObject
        {
            MinDistanceFromPlaceholder = 1, LockAfterPlacing = true, SequenceNumber = 2,
            Placeholder = goal.Add(new SpriteView { Tint = Tint.White.WithAlpha(.5f) }),
        });
        piece.TriggerAfterPlacing.Add(() => placed++);
        game.Frames(2);
    }

    public void Dispose() => game.Dispose();

    float DragTo(float x)
    {
        game.Press(piece.Owner);
        game.Move(HomeRun.PointOfGround(new(x, 0, Far)));
        game.Release();
        game.Run(1);
        return piece.Place.Position.X;
    }

    [Fact]
    public void A_piece_glides_to_its_place_once_that_is_shown_and_near()
    {
        // Tuple items are evaluated from left to right, so the drag is over before the tint is
        // read.
        Assert.Equal((-3f, 0f), (DragTo(5), piece.Placeholder.Tint.A));
        piece.SequenceNumber = 1;
        Assert.Equal((-3f, .5f), (DragTo(3.5f), piece.Placeholder.Tint.A));
        // 4.5 is .5 from the goal and within the limit of 1, so the piece snaps to 5; 3.5 was 1.5
        // away and sent it back. Once placed, it is locked.
        Assert.Equal((5f, 1), (DragTo(4.5f), placed));
        Assert.Equal((5f, 1), (DragTo(0), placed));
    }
}
