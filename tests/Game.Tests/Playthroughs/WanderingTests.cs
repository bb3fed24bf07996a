using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class WanderingTests : IDisposable
{
    const int Taps = 300;

    /// <summary>Pixels around the middle of the creature within which a tap meets it.</summary>
    const float CreatureSize = 70;

    /// <summary>Numbers of the houses on the island. Those with even numbers are being built, the others are finished.</summary>
    static readonly int[] houses = [1, 2, 3, 4, 5, 6, 43];

    readonly HomeRun game = new();
    readonly Random random = new(3);
    readonly Hit[] hits = new Hit[1];
    readonly List<Collider> met = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_creature_comes_to_free_places_that_are_tapped_and_never_into_what_is_solid()
    {
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        foreach (var house in houses)
            HomeRun.MoveIn(HomeConfig.GetBabyType(house), house: house % 2 == 0 ? HouseStatus.BeingBuilt : HouseStatus.UpgradeFinished);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.StayAshore();

        var missed = new List<string>();
        for (var tap = 0; tap < Taps; tap++)
        {
            // Now and then the creature is put back to a house, since not every place that it reaches has a way back.
            if (tap % 20 == 0)
            {
                game.Player.Place.Position = game.InFrontOf($"house-{houses[tap / 20 % houses.Length]}");
                game.Run(2);
            }
            var (finger, goal) = FindFreeGround();
            game.Tap(finger);
            game.RunUntil(() => IsFree(game.Player.Position, .7f)
                ? game.Player.CurrentState == Character.CharacterState.STATE_IDLE
                : throw game.Failed($"The creature is in {met[0].Owner.Path}"));
            if (Vector3.Distance(game.Player.Position, goal) > .3f)
                missed.Add($"{game.Player.Position:0.0} instead of {goal:0.0}");
        }
        Assert.True(missed.Count <= Taps / 100, string.Join('\n', missed));
    }

    (Vector2 Finger, Vector3 Goal) FindFreeGround()
    {
        while (true)
        {
            var finger = new Vector2(random.Next(150, 1130), random.Next(170, 600));
            var ray = Camera.Main!.ScreenToRay(finger);
            var goal = ray.Origin - ray.Direction * (ray.Origin.Y / ray.Direction.Y);
            var way = goal - game.Player.Position;
            var isAcrossWater = game.App.Physics.SweepSphere(game.Player.Position, .5f, Vector3.Normalize(way), way.Length(), hits, 1u << ObjectLayers.Wall) > 0;
            var meetsGround = game.App.Physics.Raycast(ray, 1000, hits, ObjectLayers.Tappable) > 0 && hits[0].Object.Layer == ObjectLayers.Ground;
            // A tap on the creature itself doesn't mean the ground behind it.
            var isOnCreature = Vector2.Distance(finger, HomeRun.PointOfGround(game.Player.Position + Camera.Main.Place.Up * 1.7f)) < CreatureSize;
            if (meetsGround && !isAcrossWater && !isOnCreature && IsFree(goal, .9f))
                return (finger, goal);
        }
    }

    bool IsFree(Vector3 place, float radius)
    {
        met.Clear();
        game.App.Physics.OverlapSphere(place, radius, met, ~(1u << ObjectLayers.Ground | 1u << ObjectLayers.Sea));
        met.RemoveAll(collider => collider.IsTrigger || collider.Owner == game.Player.Owner);
        return met.Count == 0;
    }
}
