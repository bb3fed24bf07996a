using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Tests the rules of building with a few parts and places in front of a wall, whatever the finger does.</summary>
public sealed class DragDropTests : IDisposable
{
    const float Far = 20;

    readonly HudRun game = new();
    readonly SceneObject batch;

    public DragDropTests()
    {
        var wall = game.App.World.Create("Wall");
        (wall.Layer, wall.Place.Position) = (ObjectLayers.Ground, new(0, 0, Far + 5));
        wall.Add(new BoxCollider { Size = new(100, 100, 1) });
        batch = game.App.World.Create("Batch");
        batch.Place.Position = new(0, 0, Far);
    }

    public void Dispose() => game.Dispose();

    DragDropTarget AddPlace(float x)
    {
        var place = batch.AddChild("Place");
        place.Place.LocalPosition = new(x, 0, 0);
        return place.Add(new DragDropTarget { Outline = place.Add(new PieceView()), Light = place.AddChild("Light").Add(new PieceView()) });
    }

    DragDropPart AddPart(float x, params DragDropTarget[] targets)
    {
        var part = batch.AddChild("Part");
        part.Place.LocalPosition = new(x, -3, 0);
        return part.Add(new DragDropPart
        {
            Targets = targets, PartPickupSound = default, Picture = part.Add(new PieceView()), Spot = part.AddChild("Spot").Add(new ShadowView()),
            Grip = part.Add(new BoxCollider { Size = new(1, 1, .1f), IsTrigger = true }),
        });
    }

    DragDropBatch Begin(bool easy = false)
    {
        var site = batch.Add(new DragDropBatch { CorrectPlaceSound = default, WrongPlaceSound = default });
        site.Initialize(easy);
        site.SetToWaiting();
        game.Frames(2);
        return site;
    }

    static Vector2 PointAt(float x, float y = 0) => HomeRun.PointOfGround(new(x, y, Far));

    void Drag(DragDropPart part, float x)
    {
        game.Press(part.Owner);
        game.Move(PointAt(x));
        game.Release();
    }

    [Theory]
    [InlineData(4.9f, false, true)]
    [InlineData(5.1f, false, false)]
    [InlineData(9, true, true)]
    public void A_part_stays_only_near_its_place(float distance, bool easy, bool stays)
    {
        var part = AddPart(3, AddPlace(-6));
        Begin(easy);
        Drag(part, -6 + distance);
        game.Run(.5f);
        Assert.Equal((stays, !stays), (part.IsPartCompleted, part.IsPartEnabled));
    }

    [Fact]
    public void A_flick_within_one_frame_reaches_the_place()
    {
        var part = AddPart(6, AddPlace(-6));
        Begin();
        game.Press(part.Owner);
        game.App.Pointer.Move(PointAt(-6));
        game.Release();
        game.Run(.5f);
        Assert.True(part.IsPartCompleted);
    }

    [Fact]
    public void A_place_takes_one_part_and_is_free_again_when_that_is_caught_on_its_way()
    {
        var (left, right) = (AddPlace(-4), AddPlace(-2));
        var (first, second) = (AddPart(3, left, right), AddPart(6, left, right));
        Begin();
        Drag(first, -4.2f);
        Assert.True(left.IsOccupied);
        game.Press(first.Owner);
        Assert.False(left.IsOccupied);
        game.Move(PointAt(-1.8f));
        game.Release();
        game.Run(.5f);
        Drag(second, -1.8f);
        game.Run(.5f);
        Assert.Equal((-2, -4), (MathF.Round(first.Place.Position.X), MathF.Round(second.Place.Position.X)));
    }

    [Fact]
    public void A_part_that_fits_nowhere_holds_nobody_up_and_decorations_go_when_building_begins_anew()
    {
        game.Expect("target(s) have not been assigned");
        var place = AddPlace(0);
        var part = AddPart(3, place);
        AddPart(6);
        var flower = batch.AddChild("Flower");
        flower.Add(new DragDropBatchReward { Picture = flower.Add(new PieceView()) });
        var light = place.Owner.AddChild("Reward");
        light.Add(new DragDropPartReward { Picture = light.Add(new PieceView()) });
        var site = Begin();
        var completed = 0;
        site.OnBatchCompleted.Add(_ => completed++);

        Drag(part, 0);
        game.Run(1);
        Assert.Equal((1, true, true), (completed, flower.IsActive, light.IsActive));

        site.Reset();
        Assert.Equal((false, false), (flower.IsActive, light.IsActive));
        site.SetToWaiting();
        Drag(part, 0);
        game.Run(1);
        Assert.Equal((2, true), (completed, flower.IsActive));
    }
}
