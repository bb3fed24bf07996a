/*
 * Compares the engine's animation and painting of many skeletons with the same work on plain
 * arrays. Compose registers one skeleton with one looping animation, and Measure places the
 * figures that play it. FlatFigures takes its joints, channels and rows from the same static
 * tables, so a change there reaches both sides. Its Run blends a pose, places the joints and keeps
 * the alphas figure by figure, and only then writes the vertices.
 */
using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>Many moving figures, posed and written to vertices.</summary>
static class Figures
{
    const int Count = 1000, Bones = 30, Samples = 31, KeysPerBone = 3;

    static readonly TexturePage Page = new("bench", 1024, 1024);

    /// <summary>
    /// The parents form a binary tree: joint 0 has -1 and so no parent, 1 and 2 hang on 0, 3 and 4
    /// on 1. A parent thus comes before its children, which Place relies on.
    /// </summary>
    static readonly BoneData[] Joints = [.. Enumerable.Range(0, Bones).Select(i => new BoneData($"bone {i}", (i + 1) / 2 - 1, new(i % 5 * .2f, i * .1f)))];

    // Each joint moves to the side, up, and turns.
    static readonly int[] Channels = [.. Enumerable.Range(0, Bones).SelectMany(bone => new[] { 0, 1, 2 }.Select(which => bone * PoseChannels.PerBone + which))];
    /// <summary>
    /// One row per sample, with a value for each channel. Every third value is a turn of up to 20
    /// degrees, the others are shifts of up to .1.
    /// </summary>
    static readonly float[] Rows = [.. Enumerable.Range(0, Samples * Channels.Length).Select(i => MathF.Sin(i * .1f) * (i % KeysPerBone == 2 ? 20 : .1f))];

    public static void Measure()
    {
        using var game = new GameRun();
        var app = game.App;
        var data = Compose(app);
        var camera = app.World.Create("camera").Add(new Camera { IsOrthographic = true, OrthographicSize = 60 });
        camera.Place.Position = new(0, 0, -20);
        for (var i = 0; i < Count; i++)
        {
            var figure = app.World.Create("figure");
            // Forty figures to a row, two units apart: figure 41 stands at (-38, -23). The origins
            // in FlatFigures repeat this sum and must change with it.
            figure.Place.Position = new(i % 40 * 2 - 40, i / 40 * 2 - 25, 0);
            figure.Add(new SkeletonView { Skeleton = data.Name }).Puppet.Play(0, "move", true);
        }
        game.Run(1);

        var flat = new FlatFigures();
        Comparison.Print($"{Count:n0} figures of {Bones} joints posed and written", () =>
        {
            app.Animations.Tick();
            app.Painter.Paint(isShown: true);
        }, flat.Run);
    }

    static SkeletonData Compose(App app)
    {
        var skin = new Skin("default");
        var sprite = new Sprite { Name = "part", Page = Page, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(50), TrimMin = Vector2.Zero, TrimMax = new(50) };
        for (var i = 0; i < Bones; i++)
            skin[i, "part"] = Attachment.Around(sprite, Vector2.Zero, new(.5f));
        var slots = Joints.Select((_, i) => new SlotData($"slot {i}", i, "part")).ToArray();
        // The skeleton is stored under its name before it is returned, since the figures refer to
        // it by name only.
        return SkeletonData.Loaded.Value["bench"] = new("bench", Joints, slots, [skin], [new("move", 1, Channels, Rows)]);
    }

    /// <summary>
    /// The same figures as arrays of numbers, with all that a figure can do: joints that grow and slide, parts that fade,
    /// pictures of different shapes. Poses are kept after the writing, since in the game other objects hang on the joints.
    /// </summary>
    sealed class FlatFigures
    {
        const int PerBone = PoseChannels.PerBone;

        static readonly int[] parents = [.. Joints.Select(joint => joint.Parent)];
        /// <summary>
        /// Joints are given in the figure's space, but Place needs them relative to the parent:
        /// joint 3 at (.6, .3) under joint 1 at (.2, .1) becomes (.4, .2).
        /// </summary>
        static readonly Vector2[] places = [.. Joints.Select(joint => joint.Parent < 0 ? joint.Place : joint.Place - Joints[joint.Parent].Place)];
        static readonly float[] slides = [.. Joints.Select(joint => joint.Slide)];
        /// <summary>
        /// The corners run from bottom left to bottom right, top right and top left. The uvs keep
        /// the same order, with 1 at the bottom.
        /// </summary>
        static readonly Vector2[] corners = [.. Enumerable.Range(0, Bones).SelectMany(_ => new Vector2[] { new(-.25f, -.25f), new(.25f, -.25f), new(.25f, .25f), new(-.25f, .25f) })];
        static readonly Vector2[] uvs = [.. Enumerable.Range(0, Bones).SelectMany(_ => new Vector2[] { new(0, 1), new(1, 1), new(1, 0), new(0, 0) })];
        /// <summary>
        /// Shifts and turn rest at 0, the other values of a joint at 1; after all the joints
        /// follows one alpha for each part.
        /// </summary>
        static readonly float[] rest = [.. Enumerable.Range(0, Bones * PerBone).Select(i => i % PerBone < 3 ? 0f : 1f), .. Enumerable.Repeat(1f, Bones)];

        readonly Vector3[] origins = [.. Enumerable.Range(0, Count).Select(i => new Vector3(i % 40 * 2 - 40, i / 40 * 2 - 25, 0))];
        readonly float[] times = new float[Count], looks = new float[Count];
        readonly Joint[] joints = new Joint[Count * Bones];
        readonly float[] alphas = new float[Count * Bones];
        /// <summary>
        /// One buffer serves all figures, so its joints and alphas must be taken out before the
        /// next Blend overwrites it.
        /// </summary>
        readonly float[] pose = new float[rest.Length];
        readonly Vertex[] vertices = new Vertex[Count * Bones * 4];
        readonly Vector3 right = Vector3.UnitX, up = Vector3.UnitY;

        struct Joint
        {
            public Vector2 Right, Up, Place;
        }

        public void Run()
        {
            for (var figure = 0; figure < Count; figure++)
            {
                // The time wraps within one second and stays below 1, so Blend gets less than 30
                // and the row after the current one still exists.
                times[figure] = (times[figure] + 1 / 60f) % 1;
                Blend(times[figure] * (Samples - 1));
                Place(joints.AsSpan(figure * Bones, Bones), looks[figure]);
                pose.AsSpan(Bones * PerBone).CopyTo(alphas.AsSpan(figure * Bones));
            }
            for (var figure = 0; figure < Count; figure++)
                Write(figure);
        }

        void Blend(float time)
        {
            // A time of 16.5 mixes rows 16 and 17 half and half.
            var row = (int)time;
            var part = time - row;
            var from = Rows.AsSpan(row * Channels.Length, Channels.Length);
            var to = Rows.AsSpan((row + 1) * Channels.Length, Channels.Length);
            // The channels cover only part of the pose, so the rest comes back to its resting
            // values first.
            rest.CopyTo(pose, 0);
            for (var i = 0; i < from.Length; i++)
                pose[Channels[i]] = from[i] + (to[i] - from[i]) * part;
        }

        void Place(Span<Joint> joints, float look)
        {
            for (var i = 0; i < Bones; i++)
            {
                var at = pose.AsSpan(i * PerBone, PerBone);
                var (sin, cos) = MathF.SinCos(at[2] * (MathF.PI / 180));
                var place = places[i] + new Vector2(at[0] + slides[i] * look, at[1]);
                // The two axes of the joint, turned and then stretched by its own two sizes.
                var (across, along) = (new Vector2(cos, sin) * at[3], new Vector2(-sin, cos) * at[4]);
                if (parents[i] < 0)
                {
                    joints[i] = new() { Right = across, Up = along, Place = place };
                    continue;
                }
                // The parent was finished earlier in this loop, so its axes already hold the turns
                // and sizes of its ancestors.
                ref var parent = ref joints[parents[i]];
                joints[i] = new()
                {
                    Right = parent.Right * across.X + parent.Up * across.Y,
                    Up = parent.Right * along.X + parent.Up * along.Y,
                    Place = parent.Place + parent.Right * place.X + parent.Up * place.Y,
                };
            }
        }

        void Write(int figure)
        {
            var room = vertices.AsSpan(figure * Bones * 4, Bones * 4);
            for (var i = 0; i < Bones; i++)
            {
                ref var joint = ref joints[figure * Bones + i];
                var (across, along) = (right * joint.Right.X + up * joint.Right.Y, right * joint.Up.X + up * joint.Up.Y);
                var place = origins[figure] + right * joint.Place.X + up * joint.Place.Y;
                // Alpha goes into the top byte over white: 1 gives 0xFFFFFFFF, and .5 gives
                // 0x7FFFFFFF.
                var tint = (uint)(alphas[figure * Bones + i] * 255) << 24 | 0xFFFFFF;
                for (var corner = i * 4; corner < i * 4 + 4; corner++)
                    room[corner] = new(place + across * corners[corner].X + along * corners[corner].Y, uvs[corner], tint);
            }
        }
    }
}
