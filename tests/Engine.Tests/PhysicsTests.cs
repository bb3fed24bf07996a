/*
 * Checks contacts, sweeps, rays, overlaps and moving bodies of the physics. Make puts an Ear on
 * each object, which writes contacts to the shared list, and Heard runs one frame and returns what
 * was written. Questions to the physics are compared with distances worked out by hand or with a
 * plain search through the shapes. xUnit makes a new instance for each test, so game and list
 * start fresh.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public sealed class PhysicsTests : IDisposable
{
    readonly GameRun game = new();
    readonly List<string> heard = [];

    sealed class Ear(List<string> heard) : Component, ITriggerEnter, ITriggerStay, ITriggerExit, ICollisionEnter
    {
        public int Stays { get; private set; }
        /// <summary>
        /// Counted instead of written, since a lasting contact would otherwise add a line in each
        /// step.
        /// </summary>
        public void OnTriggerStay(Collider other) => Stays++;
        public void OnTriggerEnter(Collider other) => heard.Add($"{Owner.Name} in {other.Owner.Name}");
        public void OnTriggerExit(Collider other) => heard.Add($"{Owner.Name} out {other.Owner.Name}");
        public void OnCollisionEnter(Collider other) => heard.Add($"{Owner.Name} hits {other.Owner.Name}");
    }

    /// <summary>
    /// The collider comes last, when place, ear and body are there already. It is returned in its
    /// own type, so tests can change its size or radius. A mover's body stays kinematic unless the
    /// test changes that.
    /// </summary>
    T Make<T>(string name, T collider, Vector3 at = default, bool isMover = false) where T : Collider
    {
        var thing = game.App.World.Create(name);
        thing.Place.Position = at;
        thing.Add(new Ear(heard));
        if (isMover)
            thing.Add(new Body());
        return thing.Add(collider);
    }

    string Heard()
    {
        game.App.Frame(Clock.Step);
        var text = string.Join(", ", heard);
        heard.Clear();
        return text;
    }

    [Fact]
    public void A_trigger_hears_what_comes_in_and_goes_out_however_that_happens()
    {
        var gate = Make("gate", new BoxCollider { Size = new(2), IsTrigger = true });
        var child = Make("child", new SphereCollider(), new(5, 0, 0), isMover: true);
        Assert.Equal("", Heard());

        child.Place.Position = new(1.4f, 0, 0);
        // The gate reaches to 1 and the child's edge is at 1.4 - .5 = .9. Both sides hear of it;
        // sorting makes the test independent of who hears first.
        Assert.Equal("gate in child, child in gate", string.Join(", ", Heard().Split(", ").Order().Reverse()));

        var stays = gate.Get<Ear>()!.Stays;
        game.Frames(5);
        Assert.Equal(stays + 5, gate.Get<Ear>()!.Stays);

        gate.Enabled = false;
        // Switching a collider off ends its contacts without a word, and switching it on again
        // reports them as new.
        Assert.Equal("", Heard());
        gate.Enabled = true;
        Assert.Contains("child in gate", Heard());

        // The gate now ends at .5, short of the child's edge at .9. The larger radius below closes
        // the gap again.
        gate.Size = new(1);
        Assert.Contains("child out gate", Heard());
        child.Radius = 2;
        Assert.Contains("child in gate", Heard());

        // A contact that lasts while the trigger turns solid is reported anew, as a collision.
        gate.IsTrigger = false;
        Assert.Contains("child hits gate", Heard());

        gate.Owner.Destroy();
        // The gate lives to the end of this frame, so the next one is checked as well.
        Assert.Equal("", Heard());
        Assert.Equal("", Heard());
    }

    [Fact]
    public void Contacts_follow_an_object_to_its_new_carrier()
    {
        Make("gate", new BoxCollider { Size = new(2), IsTrigger = true });
        var egg = Make("egg", new SphereCollider());
        // Neither of the two has a body, so they overlap without being told.
        Assert.Equal("", Heard());

        var ship = game.App.World.Create("ship");
        ship.Add(new Ear(heard));
        ship.Add(new Body());
        // The ship has a body but no collider of its own: the egg's contact is now told to the
        // ship's ear.
        egg.Owner.SetParent(ship);
        Assert.Contains("ship in gate", Heard());
    }

    [Theory]
    [InlineData(1.25f, "boat in rope, boat out rope")] // 75 units a second
    [InlineData(40, "")] // too far for a movement: the boat was put elsewhere
    public void A_fast_mover_misses_no_trigger_on_its_way(float step, string expected)
    {
        // The rope spans .575 to .625. The boat ends at 1.25 with a radius of .2 and touches it
        // neither before nor after the move, so the contact must come from the way between.
        Make("rope", new BoxCollider { Size = new(.05f, 2, 4), IsTrigger = true }, new(.6f, 0, 0));
        var boat = Make("boat", new SphereCollider { Radius = .2f }, isMover: true);
        Heard();
        boat.Place.Position = new(step, 0, 0);
        // Entering and leaving may fall into different frames, so two are joined. The rope has an
        // ear too, whose lines are left out.
        var steps = $"{Heard()}, {Heard()}".Split(", ").Where(text => text.StartsWith("boat", StringComparison.Ordinal));
        Assert.Equal(expected, string.Join(", ", steps));
    }

    [Fact]
    public void Shapes_touch_when_they_share_a_point()
    {
        // A fixed seed repeats the same 400 rounds, so a failure can be reproduced.
        var random = new SeededRandom(5);
        var ball = Make("ball", new SphereCollider());
        var post = Make("post", new CapsuleCollider());
        var crate = Make("crate", new BoxCollider());
        var wall = Make("wall", new BoxCollider { Size = new(6, 2, .4f) });
        Collider[] shapes = [ball, post, crate, wall];
        for (var round = 0; round < 400; round++)
        {
            foreach (var shape in shapes)
            {
                shape.Place.Position = new(Next(3), Next(1), Next(3));
                shape.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Next(3));
            }
            // The offset runs through 1, 2 and 3, so a shape never meets itself and 12 rounds
            // cover each ordered pair. Round 5 takes post and, with (5 + 1 + 1) % 4 = 3, wall.
            var (a, b) = (shapes[round % 4], shapes[(round + 1 + round / 4 % 3) % 4]);
            var (min, max) = a.Extent;
            var gap = float.MaxValue;
            // Going to and fro between the closest points of both shapes ends where these are closest, wherever it starts.
            foreach (var start in new[] { min, max })
            {
                var point = start;
                for (var turn = 0; turn < 500; turn++)
                    point = b.ClosestPoint(a.ClosestPoint(point));
                gap = Math.Min(gap, Vector3.Distance(point, a.ClosestPoint(point)));
            }
            // Gaps between the two limits are left out: there the search may not have come close
            // enough to tell touching from nearly touching.
            if (gap is < 1e-4f or > .02f)
                Assert.True(a.Touches(b) == gap < 1e-4f, $"{a.Owner} and {b.Owner} in round {round} are {gap} apart");
        }

        float Next(float reach) => random.Range(-reach, reach);
    }

    [Fact]
    public void Sweeps_find_everything_in_order()
    {
        Make("far", new SphereCollider(), new(8, 0, 0));
        Make("near", new BoxCollider { IsTrigger = true }, new(4, 0, 0));
        Make("here", new SphereCollider());
        Make("hidden", new SphereCollider(), new(6, 0, 0)).Owner.Layer = 3;
        Make("aside", new SphereCollider(), new(4, 0, 3));
        var hits = new Hit[8];

        // The mask has a bit for each layer and leaves out layer 3, where hidden lies.
        var count = game.App.Physics.SweepSphere(new(.6f, 0, 0), .25f, Vector3.UnitX, 20, hits, ~(1u << 3));

        // The sphere overlaps here from the start, so that distance is 0. near is met at 3.5 - .25
        // - .6 = 2.65, far at 7.5 - .25 - .6 = 6.65, and aside is 3 off the path.
        Assert.Equal(["here 0.00", "near 2.65", "far 6.65"], hits.Take(count).Select(hit => $"{hit.Object} {hit.Distance:0.00}"));
        Assert.Equal(-Vector3.UnitX, hits[1].Normal);
        // With room for one hit the nearest is kept.
        Assert.Equal(1, game.App.Physics.SweepSphere(new(.6f, 0, 0), .25f, Vector3.UnitX, 20, hits.AsSpan(0, 1)));
        Assert.Equal("here", hits[0].Object.Name);
    }

    [Fact]
    public void Questions_find_what_is_near_on_their_layers()
    {
        // Corners are given in x and z, relative to the place, and the shape is flat at its
        // height. The first closest point lies straight below, the second is a corner.
        var beach = Make("beach", new FlatCollider { Corners = [new(-2, -2), new(2, -2), new(0, 2)] }, new(10, 0, 0));
        var palm = Make("palm", new CapsuleCollider { Height = 4 }, new(10, 2, 0));
        palm.Owner.Layer = 3;
        Assert.Equal(new(10, 0, 0), beach.ClosestPoint(new(10, 5, 0)));
        Assert.Equal(new(8, 0, -2), beach.ClosestPoint(new(5, 0, -4)));
        Assert.Equal(new(10.5f, 2, 0), palm.ClosestPoint(new(13, 2, 0)));

        var physics = game.App.Physics;
        var down = new Ray(new(10, 9, 0), -Vector3.UnitY);
        var hits = new Hit[4];
        // The palm reaches from 0 to 4, so a ray from 9 meets it after 5 and the beach after 9. A
        // length of 8 is too short for the beach.
        Assert.Equal(["palm 5.0", "beach 9.0"], hits.Take(physics.Raycast(down, 20, hits)).Select(hit => $"{hit.Object} {hit.Distance:0.0}"));
        Assert.Equal(1, physics.Raycast(down, 8, hits));
        Assert.Equal(0, physics.Raycast(down, 8, hits, ~(1u << 3)));
        // Inside the triangle's bounding rectangle but outside the triangle, which at z = 1 is
        // just .5 wide to either side.
        Assert.Equal(0, physics.Raycast(down with { Origin = new(11.5f, 9, 1) }, 20, hits));

        var found = new List<Collider>();
        // The beach lies .5 below, and the palm's side is .9 - .5 = .4 away, both within .55.
        physics.OverlapSphere(new(10.9f, .5f, 0), .55f, found);
        Assert.Equal([beach, palm], found.OrderBy(collider => collider.Owner.Name));
        found.Clear();
        physics.OverlapSphere(new(10.9f, .5f, 0), .55f, found, ~(1u << 3));
        Assert.Equal([beach], found);
    }

    [Fact]
    public void Narrow_things_hide_no_wide_ones_wherever_they_go()
    {
        var random = game.App.Random;
        var boxes = Enumerable.Range(0, 200).Select(i => Make($"{i}", new BoxCollider())).ToList();
        for (var round = 0; round < 20; round++)
        {
            // About half of the boxes change in a round, so old and new places mix. No frame runs
            // before the question, which must see the changes at once.
            foreach (var box in boxes.Where(_ => random.Value < .5f))
            {
                box.Place.Position = new(random.Range(-40f, 40), 0, random.Range(-5f, 5));
                box.Size = new(random.Range(.1f, 16), 1, 1);
            }
            var (ball, found) = (new Vector3(random.Range(-40f, 40), 0, 0), new List<Collider>());
            game.App.Physics.OverlapSphere(ball, 1, found);
            // The expected set comes from asking each box for its distance. Order does not matter,
            // but a missing or extra box fails.
            Assert.Equivalent(boxes.Where(box => Vector3.Distance(box.ClosestPoint(ball), ball) <= 1), found, strict: true);
        }
    }

    [Fact]
    public void A_ball_that_slides_along_a_wall_meets_it_at_the_faintest_angle()
    {
        Make("wall", new BoxCollider { Size = new(100, 2, 1) }, new(0, 0, 1));
        var hits = new Hit[1];
        var direction = Vector3.Normalize(new(1, 0, .01f));
        Assert.Equal(1, game.App.Physics.SweepSphere(new(-40, 0, 0), .3f, direction, 60, hits));
        // The wall's face is at z = .5 and the ball's edge at .3. At .01 sideways per unit, the
        // gap of .2 closes after 20 units.
        Assert.Equal(20, hits[0].Distance, .2f);
        // Mirrored, the same path leads away from the wall.
        Assert.Equal(0, game.App.Physics.SweepSphere(new(-40, 0, 0), .3f, direction with { Z = -direction.Z }, 60, hits));
    }

    [Fact]
    public void What_falls_stops_on_solid_ground()
    {
        Make("ground", new BoxCollider { Size = new(4, 1, 4) }, new(0, -.5f, 0));
        var ball = Make("ball", new SphereCollider(), new(0, 4, 0), isMover: true);
        var body = ball.Get<Body>()!;
        (body.IsKinematic, body.HasGravity) = (false, true);

        game.Run(3);

        // The ground's top is at 0, so the ball rests at its own radius.
        Assert.Equal(.5f, ball.Place.Position.Y, .05f);
        Assert.Contains("ball hits ground", Heard());
    }

    /// <summary>Sets its speed anew in each step.</summary>
    sealed class Swimmer : Component, IFixedStep
    {
        public void FixedStep() => Get<Body>()!.Velocity = new(3, 0, 0);
    }

    [Fact]
    public void Who_swims_on_against_a_wall_stands_before_it_and_meets_it_once()
    {
        Make("wall", new BoxCollider { Size = new(1, 4, 1) }, new(6, 0, 0));
        var fish = Make("fish", new SphereCollider(), isMover: true);
        fish.Get<Body>()!.IsKinematic = false;
        fish.Owner.Add<Swimmer>();

        game.Run(1);
        Assert.Equal(3, fish.Place.Position.X, .06f);
        game.Run(3);
        Assert.Equal(5, fish.Place.Position.X, .06f);
        // Reads the list directly, over the whole run: pressing on for seconds must not report the
        // wall again.
        Assert.Single(heard, "fish hits wall");
    }

    [Fact]
    public void A_crowded_island_steps_without_allocation()
    {
        var random = new SeededRandom(1);
        var movers = new List<Placement>();
        for (var i = 0; i < 2000; i++)
        {
            var at = new Vector3(random.Range(0, 200f), 0, random.Range(0, 200f));
            var collider = Make<Collider>("", i % 2 == 0 ? new SphereCollider { IsTrigger = true } : new BoxCollider(), at, i < 200);
            // Ears build strings, which would count as allocations. The frame below lets their
            // destruction take effect.
            collider.Get<Ear>()!.Destroy();
            if (i < 200)
                movers.Add(collider.Place);
        }
        game.App.Frame(Clock.Step);
        // A first walk lets buffers grow to their size. 200 steps are two full circles, so the
        // movers are back where they began, but for rounding, and the measured walk meets much the
        // same contacts.
        Walk(200);
        Assert.Equal(0, Allocations.Of(() => Walk(200)));

        void Walk(int steps)
        {
            for (var step = 0; step < steps; step++)
            {
                // A circle of 100 steps, .1 each; i shifts the phase so that the movers head in
                // different directions.
                for (var i = 0; i < movers.Count; i++)
                    movers[i].Position += new Vector3(MathF.Sin(i + step * MathF.Tau / 100), 0, MathF.Cos(i + step * MathF.Tau / 100)) * .1f;
                game.App.Physics.Step();
            }
        }
    }

    public void Dispose() => game.Dispose();
}
