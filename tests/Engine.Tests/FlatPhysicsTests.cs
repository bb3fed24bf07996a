/*
 * Checks solid bodies, triggers and pushes in small scenes. xUnit makes a new instance for each
 * test, so game and heard start fresh, and Dispose ends the game. A test places its objects
 * through Make or MakeBody, lets time pass with Run or Frames, then compares places, contacts or
 * the lines that a Swimmer wrote to heard.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

/// <summary>What a flat mini-game needs: everything lies at z = 0 and moves in the picture's plane.</summary>
public sealed class FlatPhysicsTests : IDisposable
{
    const int Fish = 1, Weed = 2;

    readonly GameRun game = new();
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    /// <summary>Sets its speed anew in each step, as a swimmer does.</summary>
    sealed class Swimmer(Vector3 velocity, List<string> heard) : Component, IFixedStep, ICollisionEnter
    {
        /// <summary>
        /// Written anew in each step, the speed outlasts whatever a contact did to it, so the
        /// swimmer goes on pressing against a wall.
        /// </summary>
        public void FixedStep() => Get<Body>()!.Velocity = velocity;
        public void OnCollisionEnter(Collider other) => heard.Add($"{Owner.Name} hits {other.Owner.Name}");
    }

    SceneObject Make(string name, Vector3 at, Collider collider, int layer = 0)
    {
        var thing = game.App.World.Create(name);
        (thing.Place.Position, thing.Layer) = (at, layer);
        thing.Add(collider);
        return thing;
    }

    SceneObject MakeBody(string name, Vector3 at, int layer = 0)
    {
        var thing = Make(name, at, new SphereCollider(), layer);
        thing.Add(new Body { IsKinematic = false });
        return thing;
    }

    [Fact]
    public void A_swimmer_passes_what_its_layer_ignores_and_stops_at_walls()
    {
        game.App.Physics.IgnoreLayers(Fish, Weed);
        Make("weed", new(2, 0, 0), new BoxCollider(), Weed);
        Make("wall", new(6, 0, 0), new BoxCollider { Size = new(1, 4, 1) });
        var fish = MakeBody("fish", default, Fish);
        fish.Add(new Swimmer(new(3, 0, 0), heard));

        game.Run(1);
        // Three units in one second lead right through the weed at 2. The tolerance is a little
        // more than one step's way, 3 / 60 = .05.
        Assert.Equal(3, fish.Place.Position.X, .06f);
        game.Run(3);
        // The wall's face is at 6 - .5 and the fish has a radius of .5, so its middle stops at 5.
        Assert.Equal(5, fish.Place.Position.X, .06f);
        Assert.Equal(["fish hits wall"], heard);

        game.App.Physics.IgnoreLayers(Fish, Weed, ignore: false);
        fish.Place.Position = default;
        game.Run(2);
        // The weed's face at 1.5 now holds the fish at 1.
        Assert.Equal(1, fish.Place.Position.X, .06f);
    }

    [Fact]
    public void A_net_knows_what_is_inside()
    {
        var net = Make("net", default, new BoxCollider { Size = new(4), IsTrigger = true }).Get<Collider>()!;
        var (one, two, three) = (MakeBody("one", new(-1, 0, 0)), MakeBody("two", new(1, 0, 0)), MakeBody("three", new(9, 0, 0)));
        Assert.Equal("one two", Inside());
        three.Place.Position = default;
        two.Place.Position = new(0, 9, 0);
        Assert.Equal("one three", Inside());
        // Destruction waits for the end of a frame, which Inside runs before it asks.
        one.Destroy();
        three.Get<Collider>()!.Enabled = false;
        Assert.Equal("", Inside());

        string Inside()
        {
            game.Frames(1);
            var found = new List<Collider>();
            game.App.Physics.GetContacts(net, found);
            return string.Join(" ", found.Select(collider => collider.Owner.Name).Order(StringComparer.Ordinal));
        }
    }

    [Fact]
    public void A_push_drives_things_away_from_its_middle_the_near_ones_most()
    {
        var (near, far, outside) = (MakeBody("near", new(1, 0, 0)), MakeBody("far", new(0, -3, 0)), MakeBody("outside", new(5, 0, 0)));
        foreach (var thing in new[] { near, far, outside })
            thing.Get<Body>()!.PushFrom(default, strength: 8, radius: 4);
        game.Run(.5f);
        // The places fit a speed that falls evenly to 0 at the radius: near gets 8 * (1 - 1/4) = 6
        // and goes 3 in half a second, far gets 8 * (1 - 3/4) = 2 and goes 1, outside is beyond 4
        // and stays.
        Assert.Equal([new(4, 0, 0), new(0, -4, 0), new(5, 0, 0)], new[] { near, far, outside }.Select(thing => Vector3.Round(thing.Place.Position)));
    }
}
