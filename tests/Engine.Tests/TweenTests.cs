/*
 * Runs tweens on objects of a real App in a GameRun, whose Run lets a given number of seconds
 * pass. A tween is started by a method of the object or component it changes, and the tests then
 * compare value, completion callback and IsDone at chosen moments. Most durations are multiples of
 * a tenth of a second, so a test can stop at the very end of a tween or halfway through it. The
 * last test needs no game: it samples the ease functions directly.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class TweenTests
{
    [Fact]
    public void A_change_starts_where_its_first_tick_finds_the_object_and_ends_exactly_at_its_target()
    {
        using var game = new GameRun();
        var thing = game.App.World.Create("thing");
        var ends = 0;
        thing.TweenMoveLocalX(10.1f, 1).Delay(.5f).OnComplete(() => ends++);
        // Set after the tween was made but before its first tick, so the way has to start at 6.1
        // and not at the place where the object was created.
        thing.Place.LocalPosition = new(6.1f, 3, 0);

        game.Run(1);
        // One second less the delay of .5 is half of the duration: 6.1 + (10.1 - 6.1) / 2 = 8.1.
        Assert.Equal(8.1f, thing.Place.LocalPosition.X, .1f);
        game.Run(.5f);

        // Compared without a tolerance: the last tick has to set the target itself, not a sum of
        // small steps. Y keeps its 3, because only X is changed.
        Assert.Equal(new Vector3(10.1f, 3, 0), thing.Place.LocalPosition);
        Assert.Equal(1, ends);
        Assert.False(thing.HasTweens());
    }

    [Fact]
    public void Everything_that_can_change_comes_to_its_own_end()
    {
        using var game = new GameRun();
        var (box, thing, walker) = (game.App.World.CreateCanvasObject("box"), game.App.World.Create("thing"), game.App.World.Create("walker"));
        var (image, group, drawn) = (box.Add(new Image()), box.Add(new CanvasGroup()), thing.Add(new SpriteView()));
        thing.SetParent(walker);
        // The parent stands at X = 10, which tells world from local moves: thing is sent to world
        // X 1 and so must end at local X 1 - 10 = -9. Y and Z are the same in both, as the parent
        // has 0 there.
        walker.Place.Position = new(10, 0, 0);
        var value = 0f;
        Tween[] all =
        [
            box.TweenAnchored(new(3, 4), .1f), box.TweenRectSize(new(7, 8), .1f), box.TweenAngle(90, .1f),
            image.TweenFill(.3f, .1f), image.TweenTint(new(1, 0, 0), .1f), group.TweenAlpha(.4f, .1f),
            thing.TweenMoveX(1, .1f), thing.TweenMoveLocalY(2, .1f), thing.TweenMoveZ(3, .1f), drawn.TweenAlpha(.6f, .1f),
            thing.TweenRotation(Quaternion.CreateFromYawPitchRoll(1, 0, 0), .1f), thing.TweenValue(5, 6, .1f, now => value = now),
        ];
        game.Run(.1f);

        Assert.All(all, tween => Assert.True(tween.IsDone));
        Assert.Equal((new(3, 4), new(7, 8), 90f), (box.Rect.AnchoredPosition, box.Rect.SizeDelta, MathF.Round(box.Place.LocalAngle, 3)));
        Assert.Equal((.3f, new Tint(1, 0, 0), .4f, .6f, 6f), (image.FillAmount, image.Tint, group.Alpha, drawn.Tint.A, value));
        Assert.Equal((new(1, 2, 3), new(-9, 2, 3)), (thing.Place.Position, thing.Place.LocalPosition));
        // A yaw of 1 radian turns the Z axis toward X, so the X part of the forward direction is
        // sin 1, about .84.
        Assert.Equal(MathF.Sin(1), thing.Place.Forward.X, .001f);
    }

    [Fact]
    public void Of_several_changes_of_one_value_the_last_started_wins()
    {
        using var game = new GameRun();
        var thing = game.App.World.Create("thing");
        // Both tweens run for the same time and would end in the same tick, so only the order in
        // which they were started can decide between 5 and 2.
        thing.TweenScale(5, .5f);
        thing.TweenScale(2, .5f);
        game.Run(.5f);
        Assert.Equal(new Vector3(2), thing.Place.LocalScale);
    }

    [Fact]
    public void Who_cancels_or_destroys_hears_no_completion_but_switching_off_changes_nothing()
    {
        using var game = new GameRun();
        var heard = new List<string>();
        SceneObject Start(string name)
        {
            var thing = game.App.World.Create(name);
            thing.TweenScale(3, .2f).OnComplete(() => heard.Add(name));
            return thing;
        }
        var (cancelled, destroyed, inactive, paused) = (Start("cancelled"), Start("destroyed"), Start("inactive"), Start("paused"));
        // Half of the .2 seconds, so each scale is now about 2, between 1 and 3. What happens next
        // catches each tween in the middle of its way.
        game.Run(.1f);
        cancelled.CancelTweens();
        destroyed.Destroy();
        inactive.SetActive(false);
        paused.PauseTweens();
        game.Run(.2f);

        // The .2 seconds are more than the .1 that was left, so a tween that still ran has been
        // heard by now. The paused one keeps its rest and is heard only after it is resumed.
        Assert.Equal(["inactive"], heard);
        Assert.Equal(2, cancelled.Place.LocalScale.X, .2f);
        Assert.True(paused.HasTweens() && paused.HasPausedTweens());
        paused.ResumeTweens();
        game.Run(.2f);
        Assert.Equal(["inactive", "paused"], heard);
    }

    /// <summary>
    /// One swing takes .25 seconds. Two ping-pong swings go to 10 and back to 0, three end at 10
    /// again, and a loop ends at its target.
    /// </summary>
    [Theory]
    [InlineData(false, 1, 10)]
    [InlineData(true, 2, 0)]
    [InlineData(true, 3, 10)]
    public void Swings_end_on_the_side_that_their_number_says(bool isPingPong, int times, float end)
    {
        using var game = new GameRun();
        var thing = game.App.World.Create("thing");
        var tween = thing.TweenMoveX(10, .25f);
        _ = isPingPong ? tween.PingPong(times) : tween.Loop(times);
        // Stops .1 seconds before the end of the last swing, for example at .65 of .75 seconds for
        // three swings. A tween that ends one swing too early is noticed here.
        game.Run(.25f * times - .1f);
        Assert.False(tween.IsDone);
        game.Run(.1f);
        Assert.True(tween.IsDone);
        Assert.Equal(end, thing.Place.Position.X);
    }

    [Fact]
    public void A_callback_may_start_and_cancel_tweens_and_may_fail()
    {
        using var game = new GameRun();
        // Announces the error that the callback throws below, so that it doesn't count as a
        // failure of the run.
        game.Expect("on purpose");
        var thing = game.App.World.Create("thing");
        var other = game.App.World.Create("other");
        thing.TweenScale(2, .1f).OnComplete(() =>
        {
            // Both scales are due in the same tick, and this callback runs first because thing's
            // tween was started first. The cancelled tween must not take its last step any more,
            // which is why other stays below 9.
            other.CancelTweens();
            thing.TweenMoveX(4, .1f);
            // Thrown after the new move has been started: the move still has to reach 4, so the
            // failure may stop neither the tick nor the tweens that follow.
            throw new InvalidOperationException("on purpose");
        });
        other.TweenScale(9, .1f);
        game.Run(.3f);
        Assert.Equal(4, thing.Place.Position.X);
        Assert.True(other.Place.LocalScale.X < 9);
    }

    /// <summary>Every ease begins at 0 and ends at 1 without a jump; Punch and Shake come back to 0.</summary>
    [Fact]
    public void Eases_run_without_jumps_from_start_to_end()
    {
        // Walks through each ease in 1000 steps, once with an overshoot of 1 and once with 1.5.
        // Two neighbours may differ by less than .1, which leaves room for steep eases but not for
        // a gap between two pieces of a formula. The first and last values are compared exactly.
        foreach (var ease in Enum.GetValues<Ease>())
            foreach (var overshoot in new[] { 1f, 1.5f })
            {
                var end = ease is Ease.Punch or Ease.Shake ? 0 : 1;
                var before = ease.At(0, overshoot);
                Assert.Equal(0, before);
                for (var t = 1; t <= 1000; t++)
                {
                    var at = ease.At(t / 1000f, overshoot);
                    Assert.True(MathF.Abs(at - before) < .1f, $"{ease} jumps from {before} to {at} at {t / 1000f}");
                    before = at;
                }
                Assert.Equal(end, before);
            }
        Assert.Equal(.5f, Ease.InOutQuad.At(.5f), 1e-5f);
        // The usual back formula with its constant 1.70158 gives 1 - 2.70158 * .125 + 1.70158 *
        // .25 = 1.0877 halfway, so the ease is already beyond its target there.
        Assert.Equal(1.0877f, Ease.OutBack.At(.5f), 1e-3f);
    }
}
