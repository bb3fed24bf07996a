/*
 * Compares a physics step of the engine with a sorted sweep over arrays. Both sides use PlaceOf
 * and WayOf, and the first indices are the movers in both, so they handle the same layout and
 * motion. Each side counts its own frames and moves its balls before looking for contacts.
 */
using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>Some colliders that move about among many that stand, and are told which ones they touch.</summary>
static class Contacts
{
    const int Standing = 1800, Moving = 200, Row = 50;
    /// <summary>
    /// Balls one unit wide stand two apart, so none touch until the movers drift.
    /// </summary>
    const float Radius = .5f;

    /// <summary>
    /// Ball 73 stands in column 23 of row 1, at (46, 0, 2).
    /// </summary>
    static Vector3 PlaceOf(int i) => new(i % Row * 2, 0, i / Row * 2);

    /// <summary>
    /// Each step is .05 long, in a direction that depends on the index.
    /// </summary>
    static Vector3 WayOf(int i) => new(MathF.Cos(i) * .05f, 0, MathF.Sin(i) * .05f);

    public static void Measure()
    {
        using var game = new GameRun();
        var app = game.App;
        var movers = new SceneObject[Moving];
        for (var i = 0; i < Standing + Moving; i++)
        {
            var thing = app.World.Create("thing");
            thing.Place.Position = PlaceOf(i);
            if (i < Moving)
            {
                thing.Add(new Body { IsKinematic = true });
                movers[i] = thing;
            }
            thing.Add(new SphereCollider { Radius = Radius, IsTrigger = true });
        }
        game.Run(1);

        var frame = 0;
        var flat = new FlatContacts();
        Comparison.Print($"{Standing + Moving:n0} colliders stepped, {Moving} of them moving", () =>
        {
            frame++;
            // The direction turns every 60 frames, so a mover swings to and fro and gets no
            // further than 3 units from its start.
            for (var i = 0; i < Moving; i++)
                movers[i].Place.Position += frame / 60 % 2 == 0 ? WayOf(i) : -WayOf(i);
            app.Physics.Step();
        }, flat.Run);
    }

    /// <summary>The same balls as arrays of numbers, kept in order from left to right.</summary>
    sealed class FlatContacts
    {
        readonly Vector3[] places = [.. Enumerable.Range(0, Standing + Moving).Select(PlaceOf)];
        readonly int[] order = [.. Enumerable.Range(0, Standing + Moving).OrderBy(i => PlaceOf(i).X)];
        readonly bool[] touched = new bool[Standing + Moving];
        int frame;

        public void Run()
        {
            frame++;
            for (var i = 0; i < Moving; i++)
                places[i] += frame / 60 % 2 == 0 ? WayOf(i) : -WayOf(i);
            // An insertion sort suits an order left over from the last run, where few balls have
            // overtaken a neighbour.
            for (var i = 1; i < order.Length; i++)
            {
                var (one, at) = (order[i], i);
                for (; at > 0 && places[order[at - 1]].X > places[one].X; at--)
                    order[at] = order[at - 1];
                order[at] = one;
            }
            Array.Clear(touched);
            // With the balls sorted by X, the inner loop can stop at the first one more than a
            // diameter to the right. Pairs that both stand still are skipped.
            for (var i = 0; i < order.Length; i++)
                for (var next = i + 1; next < order.Length && places[order[next]].X - places[order[i]].X <= 2 * Radius; next++)
                    if ((order[i] < Moving || order[next] < Moving) && Vector3.DistanceSquared(places[order[i]], places[order[next]]) <= 4 * Radius * Radius)
                        touched[order[i]] = touched[order[next]] = true;
        }
    }
}
