/*
 * Pins down what happens within one frame and in which order, how long a frame lasts and what is
 * measured of it, where async methods go on, and how long per-game values live. Each test builds
 * its own GameRun, drives it frame by frame and disposes it at the end. Where order matters,
 * components and lambdas write to one shared list, so that a single comparison shows how they
 * interleave.
 */
namespace Zindlewood.Engine.Tests;

public class FrameTests
{
    sealed class Recorder(List<string> heard) : Component, IFixedStep, IUpdate, ILateUpdate, ITriggerEnter, IPointerDown
    {
        protected override void OnStarted() => heard.Add("start");
        protected override void OnDestroyed() => heard.Add("destroyed");
        public void FixedStep() => heard.Add("fixed step");
        public void OnTriggerEnter(Collider other) => heard.Add("contact");
        public void OnPointerDown(PointerEvent finger) => heard.Add("pointer");
        public void Update() => heard.Add("update");
        public void LateUpdate() => heard.Add("late update");
    }

    [Fact]
    public void The_phases_of_a_frame_follow_each_other_as_promised()
    {
        using var game = new GameRun();
        var heard = new List<string>();
        game.App.Scenes.Add("Next", () => new TestScene(_ => heard.Add("switch")));
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add<Canvas>();
        var button = canvas.AddChild("button");
        // The image goes with the press below, the body and collider with the neighbour's trigger:
        // without them "pointer" and "contact" would be missing from the list.
        button.Add<Image>();
        button.Add<Body>();
        button.Add<SphereCollider>();
        game.App.World.Create("neighbour").Add(new SphereCollider { IsTrigger = true });
        var recorder = button.Add(new Recorder(heard));

        game.App.Post(() => heard.Add("posted"));
        recorder.StartRoutine(Steps());
        button.TweenValue(0, 1, 0, _ => heard.Add("tween"));
        // Asked for before the first frame, yet the button still goes through all its phases,
        // because destruction and the scene switch wait for the frame's end.
        button.Destroy();
        game.App.Scenes.Load("Next");
        game.App.Pointer.Press(new(640, 360));
        game.Frames(1);

        Assert.Equal(["posted", "start", "fixed step", "contact", "pointer", "update", "routine", "tween", "late update", "end of frame", "destroyed", "switch"], heard);

        IEnumerator<Wait?> Steps()
        {
            // The button lives for one frame, so "routine" is heard only if the part up to this
            // yield is done before the frame's routines go on.
            yield return null;
            heard.Add("routine");
            yield return Wait.EndOfFrame;
            heard.Add("end of frame");
        }
    }

    /// <summary>
    /// Sleeps give each phase a least duration in milliseconds that the test can rely on, however
    /// fast the machine is.
    /// </summary>
    sealed class Sluggard : Component, IFixedStep, IUpdate
    {
        public void FixedStep() => Thread.Sleep(10);
        public void Update() => Thread.Sleep(20);
    }

    [Fact]
    public void A_frame_tells_what_its_time_was_spent_on()
    {
        using var game = new GameRun();
        var times = game.App.FrameTimes = new();
        game.App.Scenes.Add("Slow", () => new TestScene(world =>
        {
            // Runs inside the next frame and not in Load, so it counts as that frame's composing.
            Thread.Sleep(40);
            world.Create("sluggard").Add<Sluggard>();
        }));
        game.App.Scenes.Load("Slow");
        game.Frames(1);
        Assert.InRange(times[FramePhase.Composing], 40, times.Whole);

        // A frame right after a load is one step long, whatever it took.
        game.Frames(1);
        game.App.Frame(Clock.Step * 2);
        // Two steps of 10 ms make at least 20, and the one update takes another 20, so neither
        // phase can come closer to the whole than 20.
        Assert.InRange(times[FramePhase.FixedSteps], 20, times.Whole - 20);
        Assert.InRange(times[FramePhase.Updates], 20, times.Whole - 20);
        Assert.Equal(0, times[FramePhase.Composing]);
    }

    /// <summary>
    /// Real time is scaled, rounded to whole steps of 1/60 s and capped. 1/20 s gives 3 steps,
    /// 1/59.3 s still gives 1, 5 s gives 20 instead of 300, 1/30 s at half speed gives 1, and a
    /// scale of 0 gives none.
    /// </summary>
    [Theory]
    [InlineData(1 / 60.0, 1, 1)]
    [InlineData(1 / 59.3, 1, 1)]
    [InlineData(1 / 20.0, 1, 3)]
    [InlineData(5, 1, 20)]
    [InlineData(1 / 30.0, .5f, 1)]
    [InlineData(1 / 60.0, 0, 0)]
    public void Frames_last_whole_steps_and_never_too_long(double realSeconds, float scale, int steps)
    {
        using var game = new GameRun();
        var heard = new List<string>();
        game.App.World.Create("a").Add(new Witness("a", heard) { TellsFrames = true });
        game.App.Time.Scale = scale;
        game.App.Frame(realSeconds);

        Assert.Equal(steps, heard.Count(entry => entry == "a fixed"));
        Assert.Equal(steps * Clock.Step, game.App.Time.Delta, 1e-5f);
        // The real time is neither rounded, scaled nor capped: it stays 5 where the game moves on
        // by 20 steps.
        Assert.Equal((float)realSeconds, game.App.Time.RealDelta);
    }

    [Fact]
    public void Async_methods_go_on_in_the_main_thread_once_a_frame()
    {
        using var game = new GameRun();
        var frames = new List<int>();
        var thread = Environment.CurrentManagedThreadId;
        // Runs up to its first await at once, which is why the first entry is frame 0.
        var work = Work();
        game.WaitFor(() => work.IsCompleted);
        Assert.Equal([0, 1, 2], frames.Take(3));
        // The sleep on the thread pool may last several frames, so just a lower bound is sure.
        Assert.True(frames[3] > 2);

        async Task Work()
        {
            for (var i = 0; i < 3; i++)
            {
                frames.Add(game.App.Time.Frame);
                await Task.Yield();
            }
            await Task.Run(() => Thread.Sleep(1));
            frames.Add(game.App.Time.Frame);
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
        }
    }

    /// <summary>Each game makes its own values when it first asks for them, and they end with it. Making one may make many others.</summary>
    [Fact]
    public void What_static_services_remember_ends_with_the_game()
    {
        var many = Enumerable.Range(0, 200).Select(number => new PerGame<List<int>>(() => [number])).ToList();
        // Its factory asks for 200 other values while its own is still being made, so the store
        // has to bear growing in the middle of a creation. 0 + 1 + ... + 199 = 19900.
        var sum = new PerGame<List<int>>(() => [many.Sum(one => one.Value[0])]);
        using (new GameRun())
        {
            var first = sum.Value;
            Assert.Equal(19900, first[0]);
            Assert.Same(first, sum.Value);
            sum.Value.Add(5);
            Assert.Equal(2, sum.Value.Count);
        }
        // The second game makes the value anew, without the 5 that was added in the first.
        using (new GameRun())
            Assert.Single(sum.Value);
        Assert.Throws<InvalidOperationException>(() => sum.Value);
    }
}
