using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class FruitTests : IDisposable
{
    const string Plant = "fruit-main-3";

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    bool HasFruits => game.Find(Plant).GetInChildren<Growable>()!.Place.LocalScale.X > 0;

    [Fact]
    public void The_creature_eats_what_it_walks_into_and_the_diamond_that_falls_out_is_never_lost()
    {
        game.Visit(Island.Jungle, Plant, new(-6, 0, -2));
        Assert.True(HasFruits);
        game.Tap(Plant + "/Leaves");
        game.RunUntil(() => !HasFruits);
        Assert.Equal("banana", game.Player.SkeletonAnimation.Puppet.PictureIn("food"));
        Assert.Equal(1, game.Diamonds);

        // The diamond still lies on the grass, though it has been counted already.
        Assert.True(game.IsThere("Gem"));
        game.Kill();
        game.Return(Island.Jungle);
        Assert.Equal((1, false), (game.Diamonds, HasFruits));

        // On the next visit the fruits have grown again, also when the game was killed on the way there.
        TriggerAreaSceneLoader.OnLeavingIsland.Raise();
        game.Kill();
        game.Return(Island.Jungle);
        Assert.True(HasFruits);
    }

    [Fact]
    public void Crumbs_fall_from_a_mouth_that_eats()
    {
        game.Visit(Island.Jungle, Plant, new(-6, 0, -2));
        using var watch = game.Watch();
        game.Tap(Plant + "/Leaves");
        game.RunUntil(() => !HasFruits);
        game.Run(1.2f);
        watch.Saw("effects/crumb");
    }

    [Fact]
    public void A_tap_anywhere_on_the_plant_leads_to_it_and_a_finger_that_slides_on_leads_past_it()
    {
        game.Visit(Island.Desert, "fruit-main-3", new(-3.5f, 0, -3));
        var plant = game.Find("fruit-main-3").Place.Position;
        foreach (var crown in (Vector3[])[new(0, 5, 0), new(-1.5f, 4, 0), new(1, 1, 0)])
        {
            game.Tap(HomeRun.PointOfGround(plant + crown));
            game.Run(2);
            Assert.Equal(plant, game.Player.Position);
        }
        game.Walk(plant + new Vector3(0, 0, 6), near: 1);
    }

    [Theory]
    [InlineData(90, 1)]
    [InlineData(30, .5f)]
    public void Fruits_can_grow_again_by_the_clock(int secondsLater, float expected)
    {
        game.Visit(Island.Jungle, "start", Vector3.Zero);
        var plant = game.App.World.Spawn(new FruitPlantTemplate { Island = Islands.All[Island.Jungle] }).Need<GrowCollect>();
        var fruit = plant.GetInChildren<Growable>()!;
        var full = fruit.Place.LocalScale.X;
        var record = new IslandSideActivityData("plant", 60);
        record.SetTimeStamp();
        plant.Initialize(Island.Jungle, record);
        // A reset while nothing is left of the fruit must not make it forget its full size.
        fruit.Reset();
        game.SkipTime(TimeSpan.FromSeconds(secondsLater));
        plant.Enable();
        Assert.Equal(full * expected, fruit.Place.LocalScale.X, .02f);
        game.RunUntil(() => plant.IsActivityReady, atMost: 31);
        Assert.Equal(full, fruit.Place.LocalScale.X);
    }
}
