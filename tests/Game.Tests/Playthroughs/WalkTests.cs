/*
 * Steers the creature at the shore with taps, presses and drags, and checks where it goes, how
 * fast, and how the camera follows. Each test case has a HomeRun of its own, because xUnit makes a
 * new instance of the class for it; the constructor starts the game and Dispose ends it. The usual
 * course is to place the creature, let the game run a little, touch the screen, run until
 * IsResting, and compare positions.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public sealed class WalkTests : IDisposable
{
    // Free ground to the left of where the creature stands, and a point above the row of foods.
    static readonly Vector2 Left = new(200, 300), Right = new(1080, 300);

    readonly HomeRun game = new();

    public WalkTests() => game.StartAtTheShore();

    public void Dispose() => game.Dispose();

    bool IsResting => game.Player.CurrentState == Character.CharacterState.STATE_IDLE;

    /// <summary>
    /// Three and four taps both give 20, so the speed has a ceiling. The single tap after the rest
    /// must give 8 again: the haste of earlier taps isn't kept.
    /// </summary>
    [Theory]
    [InlineData(1, 8)]
    [InlineData(2, 15)]
    [InlineData(3, 20)]
    [InlineData(4, 20)]
    public void More_taps_make_it_faster(int taps, float speed)
    {
        for (var tap = 0; tap < taps; tap++)
        {
            game.Tap(Left);
            game.Run(.05f);
        }
        Assert.Equal(speed, Speed(), .1f);
        game.RunUntil(() => IsResting);

        game.Tap(Right);
        Assert.Equal(8, Speed(), .1f);
    }

    /// <summary>
    /// Measures the straight distance over .2 seconds, so 8 means 1.6 units. A bend in the way
    /// would make the result too low.
    /// </summary>
    float Speed()
    {
        const float Seconds = .2f;
        var from = game.Player.Position;
        game.Run(Seconds);
        return Vector3.Distance(from, game.Player.Position) / Seconds;
    }

    [Fact]
    public void It_stops_where_two_obstacles_hold_it()
    {
        game.StayAshore();
        // The ways lead in between the jetty's last post and the rock beside it.
        for (var height = 300; height <= 360; height += 5)
        {
            // The creature starts from the same spot for each of the 13 heights. Nothing is
            // asserted about where it ends; coming to rest within four seconds is the check.
            game.Player.Place.Position = new(22, 0, -4);
            game.Run(1);
            game.Tap(new Vector2(300, height));
            game.RunUntil(() => IsResting, atMost: 4);
        }
    }

    [Fact]
    public void It_finds_the_way_out_from_behind_the_sign()
    {
        // The creature has to arrive, not just stop: .1 is the largest distance from the goal that
        // passes.
        game.StayAshore();
        game.Player.Place.Position = new(19.5f, 0, -4.3f);
        game.Run(1);
        var goal = new Vector3(12.6f, 0, -.7f);
        game.Tap(HomeRun.PointOfGround(goal));
        game.RunUntil(() => IsResting);
        Assert.InRange(Vector3.Distance(game.Player.Position, goal), 0, .1f);
    }

    [Fact]
    public void However_close_to_the_water_it_stands_it_stays_ashore()
    {
        var (shore, map) = (new Vector3(-13.2f, 0, -24.3f), game.App.Resources.Get<Map>("maps/home")!);
        // The goals lie 4 units off the shore point, from 6 to one side to 6 to the other. The
        // creature needn't reach them, but where it rests must not be sea on the map.
        for (var x = -6; x <= 6; x += 3)
        {
            game.Player.Place.Position = shore;
            game.Run(1);
            game.Tap(HomeRun.PointOfGround(shore + new Vector3(x, 0, -4)));
            game.RunUntil(() => IsResting);
            Assert.False(map.IsSea(game.Player.Position), $"It stands in the sea at {game.Player.Position:0.0}");
        }
    }

    /// <summary>The foods have come back there, for one.</summary>
    [Fact]
    public void What_appears_under_the_finger_sends_it_nowhere()
    {
        var shore = new Vector3(-13.2f, 0, -24.3f);
        game.Player.Place.Position = shore;
        game.Run(1);
        // The finger goes down on ground 4 units away, and an image over the whole HUD appears
        // before it is lifted. Staying put and going as far as the pressed spot both pass; a walk
        // to somewhere farther fails.
        game.Press(HomeRun.PointOfGround(shore - new Vector3(0, 0, 4)));
        game.Run(.1f);
        var foods = game.Find("HUD").AddChild("foods");
        foods.Rect.Stretch();
        foods.Add(new Image());
        game.Run(.1f);
        game.Release();
        game.RunUntil(() => IsResting);
        Assert.InRange(Vector3.Distance(game.Player.Position, shore), 0, 4);
    }

    [Fact]
    public void What_the_camera_frames_fits_between_the_sides_of_a_narrow_screen()
    {
        // With an unchanged field of view, the narrow screen would show .6 / 1.78, about a third
        // of the usual width. The view must therefore widen to keep three quarters. The last line
        // checks that the way back restores the old value.
        var usual = WidthOfLook(1280, 720);
        Assert.InRange(WidthOfLook(720, 1200), usual * .75f, usual);
        Assert.Equal(usual, WidthOfLook(1280, 720), .001f);
    }

    [Fact]
    public void A_window_of_another_shape_shows_at_once_what_belongs_into_it()
    {
        game.App.Screen.Resize(720, 1200);
        // Read before the game runs another step, so a view that glides to its new value would
        // differ a second later.
        var view = Camera.Main!.FieldOfView;
        game.Run(1);
        Assert.Equal(view, Camera.Main.FieldOfView, .1f);
    }

    /// <summary>How much of the world the camera sees from side to side when it looks at something from near.</summary>
    float WidthOfLook(int width, int height)
    {
        game.App.Screen.Resize(width, height);
        // The look ends with the method, so the next measurement doesn't start under an older one.
        // Six seconds let the camera settle.
        using var look = game.Camera.LookAt(game.Player.Owner, ZoomFactors.Close);
        game.Run(6);
        // Half the visible width at distance 1, taking the field of view as the vertical angle. 60
        // degrees on a 16:9 screen give .577 * 1.78, about 1.03.
        return MathF.Tan(float.DegreesToRadians(Camera.Main!.FieldOfView / 2)) * game.App.Screen.Aspect;
    }

    [Fact]
    public void It_follows_the_finger_and_stops_where_the_finger_was_lifted()
    {
        game.Press(Left);
        game.Hold(1);
        Assert.True(game.Player.Heading.X < -.9f);
        game.Move(Right);
        game.Hold(.5f);
        Assert.True(game.Player.Heading.X > .9f);
        // Taken while the finger is still down, since this is the place where the creature has to
        // stop.
        var ground = InputManager.Instance!.GetInputPositionOnGroundLayer(false);
        game.Release();
        game.RunUntil(() => IsResting);
        Assert.True(Vector3.Distance(ground, game.Player.Position) < .3f, $"{game.Player.Position} is not {ground}");
    }

    [Fact]
    public void The_camera_comes_after_it_without_a_jerk()
    {
        var apart = game.Camera.Position - game.Player.Position;
        game.Tap(Left);
        game.Tap(Left);
        // Speed begins at 0, so a sudden start of the camera counts as a jerk too.
        var (before, speed, jerk) = (game.Camera.Position, 0f, 0f);
        game.RunUntil(() =>
        {
            // The speed since the last look. The tuple below is worked out in full before it is
            // assigned, so now is compared with the previous speed.
            var now = Vector3.Distance(game.Camera.Position, before) / Clock.Step;
            (jerk, speed, before) = (Math.Max(jerk, MathF.Abs(now - speed)), now, game.Camera.Position);
            return IsResting;
        });
        Assert.InRange(jerk, 0, 3);
        game.Run(2);
        // After two seconds of rest, the camera must have its old offset from the creature again.
        Assert.True(Vector3.Distance(apart, game.Camera.Position - game.Player.Position) < .05f);
    }

    [Fact]
    public void It_slides_past_what_is_in_its_way_and_never_into_it()
    {
        // The nearest piece of scenery with a capsule collider serves as the obstacle.
        var palm = game.App.World.Find("Scenery")!.Children
            .Where(thing => thing.Get<CapsuleCollider>() is not null)
            .MinBy(thing => Vector3.Distance(thing.Place.Position, game.Player.Position))!;
        var (inTheWay, met) = (palm.Place.Position, new List<Collider>());
        // A little beside the middle, so that it is clear which way is shorter.
        game.Player.Place.Position = inTheWay + new Vector3(-5, 0, .3f);
        game.Run(1);
        var goal = inTheWay + new Vector3(5, 0, .3f);
        // The finger stays down during the whole way; the test ends once the creature is 2 units
        // past the obstacle.
        game.Press(HomeRun.PointOfGround(goal));
        game.RunUntil(() =>
        {
            met.Clear();
            // The sphere reaches from .05 to 1.45 above the creature's position, so flat ground at
            // its feet isn't met. The check is repeated throughout the walk, not just at its end.
            game.App.Physics.OverlapSphere(game.Player.Position + new Vector3(0, .75f, 0), .7f, met, 1u << ObjectLayers.Default);
            Assert.DoesNotContain(met, collider => !collider.IsTrigger && collider.Owner != game.Player.Owner);
            return game.Player.Position.X > inTheWay.X + 2;
        }, atMost: 5);
    }

    [Fact]
    public void Buttons_are_no_places_to_go_to()
    {
        game.Tap("HUD/Buttons/Hatchery");
        game.Run(.2f);
        Assert.NotEqual(Character.CharacterState.STATE_WALK, game.Player.CurrentState);
    }

    [Fact]
    public void A_tap_on_a_counter_sends_nobody_away()
    {
        var before = game.Player.Position;
        game.Tap("Diamonds");
        game.Run(1);
        Assert.Equal(before, game.Player.Position);

        // Nor does such a tap turn a creature that is already on its way.
        game.Tap(HomeRun.PointOfGround(before - new Vector3(0, 0, 5)));
        game.Run(.3f);
        game.Tap("Diamonds");
        game.Run(3);
        // Shows that the creature kept to its direction, towards smaller Z; how far it came isn't
        // checked.
        Assert.True(game.Player.Position.Z < before.Z);
    }

    [Fact]
    public void A_diamond_waits_for_the_first_walk()
    {
        game.Walk(game.Find("InitialDiamond").Place.Position, near: 1);
        game.Run(1);
        Assert.Equal(1, game.Diamonds);
        // A diamond that was taken must not lie there again after coming back, nor be counted
        // twice.
        game.ComeBack();
        Assert.False(game.IsThere("InitialDiamond"));
        Assert.Equal(1, game.Diamonds);
    }
}
