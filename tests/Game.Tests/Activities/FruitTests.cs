using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests.Activities;

public sealed class FruitTests : IDisposable
{
    const string Plant = "fruit-main-2";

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

        // It still lies on the grass.
        Assert.True(game.IsThere("Gem"));
        game.Kill();
        game.Return(Island.Jungle);
        Assert.Equal((1, false), (game.Diamonds, HasFruits));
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
        // Whatever happens to a fruit that isn't there, it remembers its size.
        fruit.Reset();
        game.SkipTime(TimeSpan.FromSeconds(secondsLater));
        plant.Enable();
        Assert.Equal(full * expected, fruit.Place.LocalScale.X, .02f);
        game.RunUntil(() => plant.IsActivityReady, atMost: 31);
        Assert.Equal(full, fruit.Place.LocalScale.X);
    }
}
