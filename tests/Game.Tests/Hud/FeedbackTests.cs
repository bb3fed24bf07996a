/*
 * Checks how scenery, tutorial fingers, contact events, scrolling, masks and small effects react,
 * by playing them in a simulated game and not by calling their internals. A test builds a small
 * scene in a GameRun, triggers something, lets frames or seconds pass, and then reads positions,
 * scales or counters. That passing of time matters: the effects unfold over frames, so an
 * assertion made too early or too late would see another phase. Small helpers build the bush, the
 * walking object and the pointing finger that several tests need.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Scenery, hints and contacts: what answers fingers and feet.</summary>
public class FeedbackTests
{
    /// <summary>
    /// Carries no behaviour; its type alone lets a typed trigger registration tell one mover from
    /// another.
    /// </summary>
    sealed class Bomb : Component;

    /// <summary>
    /// Starts 50 units away from the origin, where bushes and passages stand, so no contact exists
    /// until Walk brings the mover in.
    /// </summary>
    static SceneObject AddMover(GameRun game, string name)
    {
        var mover = game.App.World.Create(name);
        mover.Place.Position = new(50, 0, 0);
        mover.Add(new SphereCollider());
        mover.Add(new Body());
        return mover;
    }

    /// <summary>
    /// Returns the leaves as well, because the tests read the swing and the pulse from this child
    /// and not from the bush itself.
    /// </summary>
    static (SceneObject Bush, SceneObject Leaves) AddBush(GameRun game, AnimatableObject reaction)
    {
        var bush = game.App.World.Create("bush");
        var leaves = bush.AddChild("leaves");
        bush.Add(new SphereCollider());
        bush.Add(reaction);
        game.Frames(2);
        return (bush, leaves);
    }

    /// <summary>
    /// Places the mover in one step, without a path between. The three frames give the contact time
    /// to be noticed before the caller asserts.
    /// </summary>
    static void Walk(GameRun game, SceneObject mover, bool inside)
    {
        mover.Place.Position = inside ? Vector3.Zero : new(50, 0, 0);
        game.Frames(3);
    }

    /// <summary>
    /// The two flags tell which cause must move the leaves: Touch answers a mover only, Click a
    /// pointer only, and Both answers either.
    /// </summary>
    [Theory]
    [InlineData(AnimationTrigger.Touch, true, false)]
    [InlineData(AnimationTrigger.Click, false, true)]
    [InlineData(AnimationTrigger.Both, true, true)]
    public void A_bush_swings_for_feet_or_fingers_and_comes_to_rest(AnimationTrigger trigger, bool byFeet, bool byFinger)
    {
        using var game = new GameRun();
        var reaction = new AnimatableObject { TriggerType = trigger };
        var (_, leaves) = AddBush(game, reaction);
        var mover = AddMover(game, "mover");

        // The angle is read three frames after the contact, while a swing is still under way. The
        // mover then stays at the origin, so a later swing can't come from a new contact.
        Walk(game, mover, inside: true);
        Assert.Equal(byFeet, leaves.Place.LocalAngle != 0);
        game.Run(3);
        Assert.Equal(0, leaves.Place.LocalAngle, .01f);

        // The second tap comes in the middle of the first swing.
        reaction.OnPointerDown(new());
        // The angle is read 3 frames after the second tap, 15 after the first. Coming back to 0
        // afterwards shows that a swing begun from a tilted pose doesn't take that tilt for its
        // rest position.
        game.Frames(12);
        reaction.OnPointerDown(new());
        game.Frames(3);
        Assert.Equal(byFinger, leaves.Place.LocalAngle != 0);
        game.Run(3);
        Assert.Equal(0, leaves.Place.LocalAngle, .01f);
    }

    [Fact]
    public void A_pulse_grows_and_returns_to_the_very_size()
    {
        using var game = new GameRun();
        var reaction = new AnimatableObject { AnimationType = AnimationType.Pulsate, TargetScale = new(1.5f), PulsateCount = 2, AnimationSpeed = 4 };
        var (_, leaves) = AddBush(game, reaction);
        reaction.OnPointerDown(new());
        // The peak is sampled once a frame and may fall between two frames, so anything from 1.4
        // up to the target of 1.5 will do. The end is compared without tolerance: a rounding error
        // left by a pulse would add up over many taps.
        var largest = 0f;
        for (var i = 0; i < 120; i++)
        {
            game.Frames(1);
            largest = Math.Max(largest, leaves.Place.LocalScale.X);
        }
        Assert.InRange(largest, 1.4f, 1.5f);
        Assert.Equal(Vector3.One, leaves.Place.LocalScale);
    }

    /// <summary>
    /// The counter shows which handler ran: the typed one adds 1, the untyped one 10. The expected
    /// course is 0 for the child, 1 for the bomb, still 1 after the pause and the child's return,
    /// and 11 when the bomb comes again.
    /// </summary>
    [Fact]
    public void Contacts_are_told_by_kind_and_only_while_they_are_wanted()
    {
        using var game = new GameRun();
        var passage = game.App.World.Create("passage");
        passage.Add(new SphereCollider { IsTrigger = true });
        var events = passage.Add(new ColliderEvents());
        var (bomb, child) = (AddMover(game, "bomb"), AddMover(game, "child"));
        bomb.Add(new Bomb());
        var heard = 0;
        events.RegisterTriggerEvent<Bomb>(TriggerEvent.TriggerEnter, () => heard++);

        Walk(game, child, inside: true);
        Assert.Equal(0, heard);
        Walk(game, bomb, inside: true);
        Assert.Equal(1, heard);
        Walk(game, bomb, inside: false);
        // The bomb goes in and out during the pause and is outside again before it ends. An entry
        // that was heard, or kept for later, would make the count 2.
        events.PauseTriggerEvents();
        Walk(game, bomb, inside: true);
        Walk(game, bomb, inside: false);
        events.UnpauseEvents();
        // Drops the typed handler. If it survived, the bomb's last entry would add 1 and 10 and
        // give 12 instead of 11.
        events.ClearEvents();
        events.RegisterTriggerEvent(TriggerEvent.TriggerEnter, () => heard += 10);
        // The child has been inside since its first walk, so it must leave before it can enter
        // again. Its new entry isn't counted, even by the handler registered without a type.
        Walk(game, child, inside: false);
        Walk(game, child, inside: true);
        Assert.Equal(1, heard);
        Walk(game, bomb, inside: true);
        Assert.Equal(11, heard);
    }

    [Fact]
    public void A_hand_follows_its_target_keeps_its_size_and_leaves_after_its_last_tap()
    {
        using var game = new GameRun();
        var target = game.App.World.Create("egg");
        var hint = game.App.World.Spawn(new HandTemplate()).Need<Hint>();
        hint.Initialize(target, .5f);
        // The second call names no size, and the scale expected below is still .5: initializing
        // again keeps the size given before.
        hint.Initialize(target);
        hint.Appear(repeatCount: 2);
        // The target moves after the hand was set up, so a hand that had copied the place only
        // once would fail here.
        target.Place.Position = new(3, 0, 4);
        game.Run(.5f);
        Assert.Equal((new Vector3(3, 0, 4), new Vector3(.5f)), (hint.Place.Position, hint.Place.LocalScale));
        target.Place.Position = Vector3.One;
        game.Frames(1);
        Assert.Equal(Vector3.One, hint.Place.Position);

        // Counting starts at 1 because the hand is already in sight. Each rise of its scale from
        // below .1 to above it counts as one more appearance, so a repeatCount of 2 allows exactly
        // one such rise before the hand is gone.
        var (shown, wasShown) = (1, true);
        game.RunUntil(() =>
        {
            // The variable is never assigned again, so this turns true only because a component
            // that is gone compares equal to null.
            if (hint == null)
                return true;
            var isShown = hint.Place.LocalScale.X > .1f;
            shown += isShown && !wasShown ? 1 : 0;
            wasShown = isShown;
            return false;
        });
        Assert.Equal(2, shown);
    }

    /// <summary>
    /// Makes the hint calls of UIHintable available to the tests. The hint has to be initialized
    /// with its parent before a tap can be played on it.
    /// </summary>
    sealed class Teacher : UIHintable
    {
        public void PointAt(SceneObject target, SceneObject? parent)
        {
            InitializeHint(parent);
            PlayHintTap(target);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finger_keeps_its_size_and_place_whatever_it_belongs_to(bool onCanvas)
    {
        using var game = new GameRun();
        game.App.World.Create("camera").Add(new Camera());
        var target = game.App.World.Create("egg");
        target.Place.Position = new(1, 2, 20);
        var parent = game.App.World.Create("parent");
        if (onCanvas)
        {
            var canvas = game.App.World.CreateCanvasObject("canvas");
            canvas.Add(new Canvas());
            parent = canvas.AddChild("parent");
        }
        // A shifted, tripled and turned parent would distort a child that simply inherited its
        // transform. The finger must still have a world scale of 1 and lie within one pixel of the
        // target on the screen.
        parent.Place.LocalPosition = new(300, 50, 40);
        parent.Place.LocalScale = new(3);
        parent.Place.LocalAngle = 90;
        parent.Add(new Teacher()).PointAt(target, parent);
        game.Run(.5f);

        var finger = game.App.World.FindFirst<UIHintFinger>()!;
        Assert.Equal(Vector3.One, finger.Place.WorldScale);
        Assert.InRange(Vector2.Distance(game.PointOn(target), game.PointOn(finger.Owner)), 0, 1);
        // The finger lives no longer than the parent it was initialized with, although its target
        // is still there.
        parent.Destroy();
        game.Frames(2);
        Assert.True(finger.IsGone);
    }

    /// <summary>Lets a finger point at something, with a button in the middle of the right edge.</summary>
    static (SceneObject Target, SceneObject Button) PointPastButton(GameRun game, Vector3 place)
    {
        game.App.World.Create("camera").Add(new Camera());
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var button = canvas.AddChild("button");
        (button.Rect.AnchoredPosition, button.Rect.SizeDelta) = (new(600, 0), new(100, 100));
        button.Add(new Image());
        var (target, parent) = (game.App.World.Create("ship"), game.App.World.Create("parent"));
        target.Place.Position = place;
        parent.Add(new Teacher()).PointAt(target, parent);
        // Half a second lets the finger appear and settle before a test measures it.
        game.Run(.5f);
        return (target, button);
    }

    /// <summary>
    /// The target is far to the right, once in front of the camera and once behind it. A plain
    /// perspective division mirrors a point behind the camera to the left, so the second case would
    /// send the finger to the wrong edge.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(-20)]
    public void A_finger_points_from_the_edge_at_what_is_outside_of_the_picture_and_at_no_button(float ahead)
    {
        using var game = new GameRun();
        var (_, button) = PointPastButton(game, new(60, 0, ahead));
        var finger = game.App.World.FindFirst<UIHintFinger>()!.Owner;
        var tip = game.PointOn(finger);
        // The tip keeps 40 pixels from the right edge. A target straight to the right would bring
        // it to the middle of that edge, where the button is, so it also has to give way by at
        // least 60.
        Assert.Equal(40, game.App.Screen.Width - tip.X, 1f);
        Assert.InRange(Vector2.Distance(tip, game.PointOn(button)), 60, 150);
        // The cuff is to the left of the fingertip, so the hand points to the right, where the target is.
        Assert.True(finger.Place.ToWorld(new(50, -100, 0)).X < finger.Place.Position.X - 80);
    }

    [Fact]
    public void A_finger_neither_jumps_nor_flips_when_something_leaves_the_picture_passes_a_button_and_comes_back()
    {
        // The most that tip and cuff may change from one frame to the next while the finger is in
        // full view.
        const float MostPixels = 26, MostDegrees = 10;
        using var game = new GameRun();
        var (target, _) = PointPastButton(game, new(0, 0, 40));
        var finger = game.App.World.FindFirst<UIHintFinger>()!.Owner.Place;
        // IsWhole starts as false, so the first frame is not compared with the empty default
        // values.
        var (before, sights) = ((Tip: default(Vector3), Cuff: 0f, IsWhole: false), 0);
        for (var frame = 0; frame < 1200; frame++)
        {
            // The target swings through the middle of the picture, and leaves it over another edge each time.
            var (sin, cos) = MathF.SinCos(frame * MathF.Tau / 1200);
            // The sine of frame * .04 carries the target through the centre about every 79 frames,
            // while the slow circle turns its direction once in 1200 frames.
            target.Place.Position = new(cos * MathF.Sin(frame * .04f) * 60, sin * MathF.Sin(frame * .04f) * 40, 40);
            game.Frames(1);
            // The direction from fingertip to cuff gives the hand's angle on the screen, and so
            // shows a sudden flip even if the tip stays where it is.
            var cuff = finger.ToWorld(new(50, -100, 0)) - finger.Position;
            var now = (Tip: finger.Position, Cuff: float.RadiansToDegrees(MathF.Atan2(cuff.Y, cuff.X)), IsWhole: MathF.Abs(finger.LocalScale.X) > .9f);
            // Jumps are allowed while the finger is small, so only two full-sized frames in a row
            // are compared. The scale is taken without its sign because a mirrored hand has a
            // negative one.
            if (now.IsWhole && before.IsWhole)
            {
                sights++;
                Assert.InRange(Vector3.Distance(now.Tip, before.Tip), 0, MostPixels);
                // The remainder wraps the difference into -180 to 180: from 179 to -179 degrees is
                // -358, which becomes 2 and not a false jump.
                Assert.InRange(MathF.Abs(MathF.IEEERemainder(now.Cuff - before.Cuff, 360)), 0, MostDegrees);
            }
            before = now;
        }
        // Without a lower limit, a finger that hid all the time would pass with nothing compared.
        Assert.InRange(sights, 600, 1200);
    }

    [Fact]
    public void An_arrow_scrolls_the_way_it_points()
    {
        using var game = new GameRun();
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var window = canvas.AddChild("window");
        var content = window.AddChild("content");
        content.Rect.SizeDelta = new(100, 1000);
        var list = window.Add(new ScrollView { Content = content });
        var arrows = new[] { ScrollRectButton.MoveDirection.Down, ScrollRectButton.MoveDirection.Up }
            .Select(way => canvas.AddChild($"{way}").Add(new ScrollRectButton { ScrollRect = list, MoveDir = way })).ToArray();

        // The order counts: Down must reach the end at 1, and Up then starts from there and
        // returns to 0.
        Assert.Equal(1, After(arrows[0]), .01f);
        Assert.Equal(0, After(arrows[1]), .01f);

        // Holds the arrow for a second, then waits another one after letting go, so that the
        // position is read when the list has come to rest.
        float After(ScrollRectButton arrow)
        {
            arrow.OnPointerDown(new());
            game.Run(1);
            arrow.OnPointerUp(new());
            game.Run(1);
            return list.Position.Y;
        }
    }

    /// <summary>
    /// The hole takes the scale into account: 80 units at a scale of 2 make a width of 160. When
    /// its object is destroyed the hole closes, and the dark covers everything.
    /// </summary>
    [Fact]
    public void The_dark_leaves_one_thing_free()
    {
        using var game = new GameRun();
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var thing = canvas.AddChild("thing");
        thing.Rect.AnchoredPosition = new(200, -60);
        thing.Rect.SizeDelta = new(80, 80);
        thing.Place.LocalScale = new(2);
        var dark = canvas.AddChild("dark");
        dark.Rect.Stretch();
        var mask = dark.Add(new InvertedUiMask { Mask = thing });
        game.Frames(1);
        Assert.Equal((new Vector2(200, -60), 160), (mask.HoleCentre, mask.HoleWidth));
        thing.Destroy();
        game.Frames(2);
        Assert.Equal(0, mask.HoleWidth);
    }

    /// <summary>
    /// A finger can end in two ways. Hide only puts the figure to sleep, and the same hint can be
    /// played again; a hint that has done all its repeats destroys itself.
    /// </summary>
    [Fact]
    public void A_hidden_finger_sleeps_until_it_is_asked_again()
    {
        using var game = new GameRun();
        game.App.World.Create("camera").Add(new Camera());
        var target = game.App.World.Create("egg");
        target.Place.Position = new(0, 0, 20);
        var hint = game.App.World.Spawn(new UIHintTemplate()).Need<UIHint>();
        var figure = hint.UIHintFinger.SkeletonGraphic.Owner;
        hint.PlayTap(target, repeatCount: 1);
        game.Run(.5f);
        Assert.True(hint.HintIsPlaying && figure.IsActive);
        hint.Hide();
        game.Run(5);
        Assert.False(figure.IsActive);

        hint.PlayTap(target, repeatCount: 1, tapsPerAppearance: 1);
        game.Run(.5f);
        Assert.True(figure.IsActive);
        game.Run(5);
        Assert.True(hint == null);
    }

    [Fact]
    public void A_finger_that_has_gone_taps_no_more()
    {
        using var game = new HudRun();
        var target = game.App.World.Create("egg");
        target.Place.Position = new(0, 0, 20);
        var hint = game.App.World.Spawn(new UIHintTemplate()).Need<UIHint>();
        hint.PlayTap(target);
        // The finger has grown to its full size and begins to tap.
        game.Run(.3f);
        hint.Hide();
        game.Run(3);
        // The hint still exists after Hide, so its sound source can be asked whether a tap was
        // started after the finger had gone.
        Assert.Null(game.App.Sound.Of(hint.UIHintFinger.Owner).Clip);
    }

    /// <summary>
    /// The first taps are at full loudness. After 30 seconds without an answer they must be much
    /// softer but still audible, since silence would give 0 and miss the lower limit of .05. A new
    /// target brings back full loudness.
    /// </summary>
    [Fact]
    public void A_finger_that_nobody_follows_taps_softer_after_each_pause()
    {
        using var game = new HudRun();
        var finger = game.App.World.Spawn(new UIHintTemplate()).Need<UIHint>();
        finger.PlayTap(game.App.World.Create("egg"));
        Assert.Equal(1, Loudest(2));
        game.Run(30);
        Assert.InRange(Loudest(5), .05f, .3f);
        finger.PlayTap(game.App.World.Create("another egg"));
        Assert.Equal(1, Loudest(2));

        float Loudest(float seconds)
        {
            var loudest = 0f;
            for (var passed = 0f; passed < seconds; passed += .1f)
            {
                game.Run(.1f);
                // Other sounds of the HUD may be heard as well, so only clips whose names end in
                // the tap's name count.
                foreach (var (clip, loudness) in game.App.Sound.Heard)
                    if (clip.Name.EndsWith(nameof(ActionSounds.TutorialFingerTap)))
                        loudest = Math.Max(loudest, loudness);
            }
            return loudest;
        }
    }

    [Fact]
    public void A_finger_can_be_led_by_hand()
    {
        using var game = new GameRun();
        game.App.World.Create("camera").Add(new Camera());
        var finger = game.App.World.Spawn(new UIHintTemplate()).Need<UIHint>().UIHintFinger;
        var (goal, taps) = (new Vector3(3, 1, 20), 0);
        // The three calls are made without waiting, and all must take effect: the finger ends at
        // the goal, and two taps report back once, when both are done.
        finger.Appear();
        finger.PlayAnimation(UIHintFinger.UIHintFingerAnimations.Tap, 2, () => taps++);
        finger.PlayMove(goal);
        game.Run(5);
        Assert.Equal((finger.WorldToRectLocal(goal), 1), (finger.Owner.Rect.AnchoredPosition, taps));

        finger.PlayTap(1, () => taps++);
        // Stopping right after the start drops the pending tap with its callback, so the count
        // stays 1.
        finger.StopAnimations();
        game.Run(5);
        Assert.Equal((1, false), (taps, finger.IsPlaying));
    }

    [Fact]
    public void A_finger_that_was_darkened_in_the_middle_of_a_tap_still_comes_to_its_end()
    {
        using var game = new GameRun();
        game.App.World.Create("camera").Add(new Camera());
        var hint = game.App.World.Spawn(new UIHintTemplate()).Need<UIHint>();
        hint.PlayTap(game.App.World.Create("egg"), repeatCount: 1);
        game.Run(.5f);
        // Switches the hint off while it taps. Once it is active again it must go on to its end;
        // if the interruption lost its progress, it would stay in the scene for good.
        hint.Owner.SetActive(false);
        game.Run(1);
        hint.Owner.SetActive(true);
        game.Run(2);
        Assert.True(hint == null);
    }

    [Fact]
    public void Footprints_walk_to_their_target_and_point_ahead()
    {
        using var game = new GameRun();
        var (target, prints) = (game.App.World.Create("door"), game.App.World.Create("prints"));
        target.Place.Position = new(12, 0, 0);
        var path = prints.Add(new ParticlesPath
        {
            CurrentParticles = prints.Add(new ParticleView { Style = Effects.Puff }),
            ChildParticles = prints.AddChild("right").Add(new ParticleView { Style = Effects.Puff }),
            Rotator = prints.Add(new RotatorTowardsTarget()),
        });
        var hasArrived = false;
        path.ShowPath(target, Vector3.Zero, () => hasArrived = true);
        game.Run(.5f);
        // A distance of 4 in half a second means 8 units a second, so the 12 units to the door
        // take 1.5 seconds. The limit of 2 more seconds leaves room for that.
        Assert.Equal(4, prints.Place.Position.X, .3f);
        Assert.Equal(1, prints.Place.Forward.X, .01f);
        game.RunUntil(() => hasArrived, atMost: 2);
        Assert.False(path.IsShowing);
    }

    [Fact]
    public void Things_shake_around_their_place_and_beat_only_when_told()
    {
        using var game = new GameRun();
        var lamp = game.App.World.Create("lamp");
        lamp.Place.LocalPosition = new(5, 1, 2);
        lamp.Add(new Shake { PositionShakeAmount = .1f });
        var beat = lamp.Add(new Pulsate { Speed = 5 });
        game.Run(1);
        // The lower limit proves that the lamp moves at all. A shift of .1 on all three axes is
        // about .17 long, which stays below .2.
        Assert.InRange(Vector3.Distance(new(5, 1, 2), lamp.Place.LocalPosition), .0001f, .2f);
        Assert.Equal(Vector3.One, lamp.Place.LocalScale);
        beat.StartPulsating();
        game.Run(.2f);
        Assert.NotEqual(Vector3.One, lamp.Place.LocalScale);
        beat.StopPulsating();
        // No frame passes after the stop, so the size must be restored by the call itself.
        Assert.Equal(Vector3.One, lamp.Place.LocalScale);
    }
}
