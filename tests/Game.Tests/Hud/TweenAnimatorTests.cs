/*
 * Tests the animator that plays numbered steps of movement, and the tween that moves a single
 * number. Make builds an animator and lets every step write its begin and end into a shared list,
 * so a test can compare the order of events with the time it has let pass. A step has two kinds of
 * events: OnBegin and OnComplete follow its duration, while BeginEvent and CompleteEvent belong to
 * the movement itself.
 */
using System.Numerics;

namespace Zindlewood.Game.Tests;

public class TweenAnimatorTests : IDisposable
{
    readonly GameRun game = new();
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    TweenAnimator Make(params TweenData[] steps)
    {
        // The animator holds the same step objects as the caller, so a test may still change a
        // step after this.
        var animator = game.App.World.Create("thing").Add(new TweenAnimator { Data = [.. steps] });
        for (var i = 0; i < steps.Length; i++)
        {
            // The callbacks need a copy for each round; with the loop variable they would all
            // write its last value.
            var name = i;
            steps[i].OnBegin.Add(() => heard.Add($"{name} begins"));
            steps[i].OnComplete.Add(() => heard.Add($"{name} ends"));
        }
        return animator;
    }

    [Fact]
    public void A_step_waits_for_nobody_only_when_it_may()
    {
        var animator = Make(
            new() { Scale = new(2), Duration = 1 },
            new() { Scale = new(3), Duration = .5f },
            new() { Scale = Vector3.Zero, Duration = .5f, DoNotWaitForComplete = true });

        animator.PerformTween(0);
        // Step 0 is still running and step 1 may not cut in, so it is dropped, not put off:
        // nothing is ever heard of it.
        animator.PerformTween(1);
        game.Run(.5f);
        animator.PerformTween(2);
        game.Run(.6f);

        Assert.Equal(Vector3.Zero, animator.Place.LocalScale);
        // The first step was cut off, yet its OnComplete is still raised.
        Assert.Equal(["0 begins", "2 begins", "0 ends", "2 ends"], heard);
    }

    [Fact]
    public void Bound_events_follow_the_movement_and_callbacks_the_duration()
    {
        var step = new TweenData { Position = new(5, 0, 0), Duration = 1, Delay = .5f };
        step.BeginEvent = () => heard.Add("moves");
        step.CompleteEvent = () => heard.Add("arrived");
        var animator = Make(step);

        animator.PerformTween(0);
        // The movement lasts from .5 to 1.5 seconds because of the delay. OnComplete comes after
        // the duration of 1, so at 1.2 it has been heard and the arrival has not.
        game.Run(1.2f);
        Assert.Equal(["0 begins", "moves", "0 ends"], heard);
        game.Run(.4f);
        Assert.Equal("arrived", heard[^1]);
        Assert.Equal(new(5, 0, 0), animator.Place.LocalPosition);

        // Where nothing moves, nothing begins or arrives.
        heard.Clear();
        // The thing is at its goal already, so the bound events stay silent while OnBegin and
        // OnComplete are raised as usual.
        animator.PerformTween(0);
        game.Run(2);
        Assert.Equal(["0 begins", "0 ends"], heard);
    }

    [Fact]
    public void A_cancelled_step_drops_its_bound_events()
    {
        var step = new TweenData { Scale = new(2), Duration = 1 };
        step.CompleteEvent = () => heard.Add("arrived");
        var animator = Make(step);
        animator.PerformTween(0);
        game.Run(.5f);
        // Cancelling drops the arrival, but OnComplete still comes.
        animator.CancelTween();
        game.Run(1);
        Assert.False(animator.IsObjectTweening());
        Assert.Equal(["0 begins", "0 ends"], heard);
    }

    [Fact]
    public void A_scene_can_read_and_set_how_a_thing_looks_and_change_its_pace()
    {
        var step = new TweenData { Position = new(5, 0, 0), Scale = new(2), Duration = 1 };
        var animator = Make(step);
        animator.AddCustomCompleteEvent(0, () => heard.Add("arrived"));
        // A modifier of 2 halves the time: the step of one second is over within the .6 that
        // follow.
        step.SetDurationModifier(2);
        animator.PerformTween(0);
        game.Run(.6f);
        // The arrival and the end may come in either order. Sorting the list, and then moving the
        // end to its back, makes the comparison independent of that.
        Assert.Equal(["0 begins", "arrived", "0 ends"], heard.Order().OrderBy(static what => what == "0 ends"));
        Assert.Equal(0, animator.GetCurrentTweenState());

        animator.Place.LocalPosition = new(3, 0, 0);
        animator.ApplyCurrentData(0);
        Assert.Equal((new(5, 0, 0), new Vector3(2)), (animator.Place.LocalPosition, animator.Place.LocalScale));

        (animator.Place.LocalPosition, animator.Place.LocalScale) = (Vector3.Zero, Vector3.One);
        // This is the way back: the thing's present place and size are written into the step, and
        // an alpha that was not set stays null.
        Assert.Same(step, animator.CollectCurrentData(0));
        Assert.Equal((Vector3.Zero, Vector3.One, null), (step.Position, step.Scale, step.Alpha));
    }

    [Fact]
    public void A_number_arrives_exactly_and_can_be_hurried()
    {
        var tween = new ManualTween(Ease.InOutQuad, 0, onComplete: () => heard.Add("arrived"));
        tween.SetTarget(8, 1);
        Assert.Equal(4, tween.UpdateTween(.5f), .001f);
        Assert.Equal(4, ManualTween.GetEaseFunc(Ease.InOutQuad)(0, 8, .5f), .001f);
        // Half a second has passed already, so a duration of .5 ends the change at the next look.
        tween.ChangeDuration = .5f;
        tween.UpdateIsChanging();
        Assert.False(tween.IsChanging);
        tween.SetTarget(8, 1);
        // A time beyond the end must give the target itself, not a value past it.
        Assert.Equal(8, tween.UpdateTween(1.5f));
        Assert.Equal(["arrived"], heard);
    }
}
