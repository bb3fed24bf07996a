/*
 * Checks when routines and delayed calls go on, and what ends them. xUnit builds the class anew
 * for each test, so each has its own game, actor and list. Routines and callbacks write to the
 * list through Say, which puts the frame number in front, and the tests compare the whole list;
 * this fixes both the frame and the order within it. A frame lasts Clock.Step, sixty of them a
 * second, so .05 s are 3 frames.
 */
namespace Zindlewood.Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    sealed class Actor : Component;

    readonly GameRun game = new();
    readonly List<string> heard = [];
    readonly Actor actor;

    public RoutineTests() => actor = game.App.World.Create("actor").Add<Actor>();

    public void Dispose() => game.Dispose();

    void Say(string what) => heard.Add($"{game.App.Time.Frame} {what}");

    /// <summary>
    /// Speaks once at the start and once after each wait, so n waits give n + 1 entries. The first
    /// comes from within StartRoutine, before any frame has run.
    /// </summary>
    IEnumerator<Wait?> SayAfter(string name, params Wait?[] waits)
    {
        Say(name);
        foreach (var wait in waits)
        {
            yield return wait;
            Say(name);
        }
    }

    /// <summary>
    /// A null lasts one frame, and so do waits of zero or negative seconds: "seconds" speaks in
    /// frame 6 and then in 7 and 8. One Wait may serve several routines, since each counts from its
    /// own beginning: the late sharer starts in frame 1 and goes on in 4, the other goes on in 3
    /// and 6. The condition turns true after frame 5 and is seen in 6. Within a frame the routines
    /// go on in the order in which they were started.
    /// </summary>
    [Fact]
    public void Each_wait_lasts_as_long_as_it_says()
    {
        var isOpen = false;
        var shared = Wait.Seconds(.05f);
        actor.StartRoutine(SayAfter("frames", null, null));
        actor.StartRoutine(SayAfter("seconds", Wait.Seconds(.1f), Wait.Seconds(0), Wait.Seconds(-1)));
        actor.StartRoutine(SayAfter("shared", shared, shared));
        actor.StartRoutine(SayAfter("condition", Wait.Until(() => isOpen)));
        game.Frames(1);
        actor.StartRoutine(SayAfter("late sharer", shared));
        game.Frames(4);
        isOpen = true;
        game.Frames(5);

        Assert.Equal(["0 frames", "0 seconds", "0 shared", "0 condition", "1 frames", "1 late sharer", "2 frames", "3 shared", "4 late sharer",
            "6 seconds", "6 shared", "6 condition", "7 seconds", "8 seconds"], heard);
    }

    [Fact]
    public void A_routine_goes_on_in_the_frame_in_which_the_one_it_waits_for_ends()
    {
        actor.StartRoutine(Outer());
        game.Frames(5);
        Assert.Equal(["0 inner", "2 inner", "2 outer", "3 outer, after a stopped one"], heard);

        IEnumerator<Wait?> Outer()
        {
            yield return actor.StartRoutine(SayAfter("inner", Wait.Seconds(2 * Clock.Step)));
            Say("outer");
            var stopped = actor.StartRoutine(SayAfter("", Wait.Seconds(100)));
            // SayAfter has already spoken once inside StartRoutine; the entry is taken out, as it
            // has no part in this test.
            heard.RemoveAt(heard.Count - 1);
            stopped.Stop();
            // Waiting for a routine that has already ended does not hang but costs one frame,
            // hence frame 3 after frame 2.
            yield return stopped;
            Say("outer, after a stopped one");
        }
    }

    [Fact]
    public void A_routine_can_wait_for_a_scene()
    {
        game.App.Scenes.Add("Next", () => new TestScene(_ => Say("composed")));
        // Loading "Next" replaces the old scene, and a routine ends with its object, so the actor
        // has to outlive the change. The scene is composed in frame 4, the first after activation
        // is allowed, and the routine goes on in frame 5.
        actor.Owner.Persist();
        var load = game.App.Scenes.Load("Next", allowActivation: false)!;
        actor.StartRoutine(SayAfter("traveller", load));
        game.Frames(3);
        load.AllowActivation = true;
        game.Frames(3);
        Assert.Equal(["0 traveller", "4 composed", "5 traveller"], heard);
    }

    [Fact]
    public void A_routine_ends_with_its_object_but_not_with_its_component_switched_off()
    {
        var switchedOff = game.App.World.Create("switched off").Add<Actor>();
        var (one, two) = (actor.StartRoutine(CleanUp("actor")), switchedOff.StartRoutine(CleanUp("switched off")));
        switchedOff.Enabled = false;
        game.Frames(2);
        Assert.False(two.IsDone);
        Assert.Empty(heard);

        // Switching the object off ends its routine at once, still in frame 2. Destroy takes
        // effect in the following frame, so the other one ends in frame 3.
        actor.Owner.SetActive(false);
        switchedOff.Owner.Destroy();
        game.Frames(1);
        Assert.Equal(["2 actor", "3 switched off"], heard);
        Assert.True(one.IsDone && two.IsDone);
        game.Expect("started on an inactive object");
        // On an inactive object the routine is refused with a log entry, and what comes back is
        // already done, not null.
        Assert.True(actor.StartRoutine(CleanUp("never begun")).IsDone);

        IEnumerator<Wait?> CleanUp(string name)
        {
            // Ending a routine disposes its enumerator, which runs the finally block; this is how
            // the test hears of the end.
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                Say(name);
            }
        }
    }

    /// <summary>
    /// Unlike routines, delayed calls go on when their object is inactive, and end when it is
    /// destroyed. They come by their time, not in the order of the calls: .1 s is frame 6 and .2 s
    /// frame 12. A delay of 0 still takes a frame, so a call made within a call comes in frame 2.
    /// The one at .5 s would be due after the object's end at .3 s.
    /// </summary>
    [Fact]
    public void Delayed_calls_come_in_time_even_to_inactive_objects_and_end_with_them()
    {
        actor.CallLater(.2f, () => Say("second"));
        actor.CallLater(.1f, () => Say("first"));
        actor.CallLater(0, () => actor.CallLater(0, () => Say("chained")));
        actor.CallLater(.15f, () => Say("cancelled")).Cancel();
        actor.CallLater(.5f, () => Say("after the end"));
        actor.Owner.SetActive(false);
        game.Run(.3f);
        actor.Owner.Destroy();
        game.Run(.3f);
        Assert.Equal(["2 chained", "6 first", "12 second"], heard);
    }

    [Fact]
    public void A_routine_may_stop_itself_and_others_and_may_fail()
    {
        game.Expect("on purpose");
        Routine? self = null;
        actor.StartRoutine(SayAfter("fails", Wait.Until(() => throw new InvalidOperationException("on purpose"))));
        self = actor.StartRoutine(StopsAll());
        actor.StartRoutine(SayAfter("stopped", null, null));
        game.Frames(3);
        Assert.Equal(["0 fails", "0 stopped", "1 stops all"], heard);
        Assert.True(self.IsDone);
        Assert.Single(game.Log, entry => entry.Exception is not null);

        IEnumerator<Wait?> StopsAll()
        {
            yield return null;
            actor.StopAllRoutines();
            // Stopping does not break off the code that is running: it goes on to the next yield
            // and is not resumed after that.
            Say("stops all");
            yield return null;
            Say("never");
        }
    }

    [Fact]
    public void Thousands_of_waiting_routines_and_tweens_allocate_nothing()
    {
        for (var i = 0; i < 1000; i++)
        {
            actor.StartRoutine(Endless());
            actor.Owner.TweenMoveX(i, 3).PingPong();
        }
        // Ten frames run first, so that what starting allocates is not counted. In the measured
        // 100 frames the routines wake about every third frame.
        game.Frames(10);
        Assert.Equal(0, Allocations.Of(() => game.Frames(100)));

        static IEnumerator<Wait?> Endless()
        {
            // One Wait is made before the loop and used again, since a new one in each round would
            // itself allocate.
            var wait = Wait.Seconds(.05f);
            while (true)
                yield return wait;
        }
    }
}
