/*
 * Compares the engine's routines and tweens with the least work that could give the same result.
 * Measure fills a world with actors, each with one endless routine and one tween there and back,
 * and lets them run for a second. Then it hands two actions to Comparison.Print: a tick of the
 * engine's clock, routines and tweens, and FlatSequences.Run, which does one step of the same on
 * plain arrays.
 */
using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>Many routines that wait and go on, and many objects that move smoothly.</summary>
static class Sequences
{
    const int Count = 5000;
    const float Pause = .1f, Seconds = 2;

    sealed class Actor : Component
    {
        public int Steps;

        public IEnumerator<Wait?> Act()
        {
            // One Wait serves all rounds of the routine, so going on creates no new one.
            var pause = Wait.Seconds(Pause);
            while (true)
            {
                Steps++;
                yield return pause;
            }
        }
    }

    public static void Measure()
    {
        using var game = new GameRun();
        var app = game.App;
        for (var i = 0; i < Count; i++)
        {
            var actor = app.World.Create("actor").Add<Actor>();
            actor.StartRoutine(actor.Act());
            actor.Owner.TweenMoveLocal(new(i, 5, 0), Seconds).Ease(Ease.OutQuad).PingPong();
        }
        game.Run(1);

        var flat = new FlatSequences();
        Comparison.Print($"{Count:n0} routines and {Count:n0} tweens ticked", () =>
        {
            app.Time.Advance(Clock.Step);
            app.Routines.Tick();
            app.Tweens.Tick();
        }, flat.Run);
    }

    /// <summary>The same waits and ways as arrays of numbers.</summary>
    sealed class FlatSequences
    {
        readonly double[] wakeAt = new double[Count], elapsed = new double[Count];
        readonly int[] steps = new int[Count];
        readonly Vector3[] places = new Vector3[Count], ends = [.. Enumerable.Range(0, Count).Select(i => new Vector3(i, 5, 0))];
        double now;

        public void Run()
        {
            now += Clock.Step;
            // wakeAt begins at zero, so all entries step in the first run and stay in step
            // afterwards.
            for (var i = 0; i < Count; i++)
                if (now >= wakeAt[i])
                {
                    steps[i]++;
                    wakeAt[i] = now + Pause;
                }
            for (var i = 0; i < Count; i++)
            {
                elapsed[i] += Clock.Step;
                var turns = elapsed[i] / Seconds;
                // Odd turns go back. After 2.5 s turns is 1.25, so part .25 becomes .75, and
                // easing out gives 1 - .25 * .25 = .9375 of the way.
                var turn = (int)turns;
                var part = (float)(turns - turn);
                part = turn % 2 == 1 ? 1 - part : part;
                places[i] = Vector3.Lerp(Vector3.Zero, ends[i], 1 - (1 - part) * (1 - part));
            }
        }
    }
}
