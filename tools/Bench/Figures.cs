using System.Numerics;
using Zindlewood.Engine;
using Zindlewood.Tests;

namespace Zindlewood.Bench;

/// <summary>Many moving figures, posed and written to vertices.</summary>
static class Figures
{
    const int Count = 1000, Bones = 30, Samples = 31, KeysPerBone = 3;

    static readonly TexturePage Page = new("bench", 1024, 1024);

    static readonly BoneData[] Joints = [.. Enumerable.Range(0, Bones).Select(i => new BoneData($"bone {i}", (i + 1) / 2 - 1, new(i % 5 * .2f, i * .1f)))];

    // Each joint moves to the side, up, and turns.
    static readonly int[] Channels = [.. Enumerable.Range(0, Bones).SelectMany(bone => new[] { 0, 1, 2 }.Select(which => bone * PoseChannels.PerBone + which))];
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
            figure.Place.Position = new(i % 40 * 2 - 40, i / 40 * 2 - 25, 0);
            figure.Add(new SkeletonView { Skeleton = data.Name }).Puppet.Play(0, "move", true);
        }
        game.Run(1);

        var flat = new FlatFigures();
        Comparison.Print($"{Count:n0} figures of {Bones} joints posed and written", () =>
        {
            app.Animations.Tick();
            app.Painter.Paint();
        }, flat.Run);
    }

    static SkeletonData Compose(App app)
    {
        var skin = new Skin("default");
        var sprite = new Sprite { Name = "part", Page = Page, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(50), TrimMin = Vector2.Zero, TrimMax = new(50) };
        for (var i = 0; i < Bones; i++)
            skin[i, "part"] = Attachment.Around(sprite, Vector2.Zero, new(.5f));
        var slots = Joints.Select((_, i) => new SlotData($"slot {i}", i, "part")).ToArray();
        return SkeletonData.Loaded.Value["bench"] = new("bench", Joints, slots, [skin], [new("move", 1, Channels, Rows)]);
    }

    /// <summary>The same figures as arrays of numbers. Poses last beyond the writing, as others hang on the joints.</summary>
    sealed class FlatFigures
    {
        static readonly int[] parents = [.. Joints.Select(joint => joint.Parent)];
        static readonly Vector2[] places = [.. Joints.Select(joint => joint.Parent < 0 ? joint.Place : joint.Place - Joints[joint.Parent].Place)];
        static readonly Vector2[] corners = [new(-.25f, -.25f), new(.25f, -.25f), new(.25f, .25f), new(-.25f, .25f)];
        static readonly Vector2[] uvs = [new(0, 1), new(1, 1), new(1, 0), new(0, 0)];

        readonly Vector3[] origins = [.. Enumerable.Range(0, Count).Select(i => new Vector3(i % 40 * 2 - 40, i / 40 * 2 - 25, 0))];
        readonly float[] times = new float[Count];
        readonly Joint[] joints = new Joint[Count * Bones];
        readonly float[] pose = new float[Bones * KeysPerBone];
        readonly Vertex[] vertices = new Vertex[Count * Bones * 4];

        struct Joint
        {
            public Vector2 Right, Up, Place;
        }

        public void Run()
        {
            for (var figure = 0; figure < Count; figure++)
            {
                times[figure] = (times[figure] + 1 / 60f) % 1;
                Pose(joints.AsSpan(figure * Bones, Bones), times[figure] * (Samples - 1));
            }
            for (var figure = 0; figure < Count; figure++)
                Write(vertices.AsSpan(figure * Bones * 4, Bones * 4), joints.AsSpan(figure * Bones, Bones), origins[figure]);
        }

        void Pose(Span<Joint> joints, float time)
        {
            var row = (int)time;
            var part = time - row;
            var from = Rows.AsSpan(row * pose.Length, pose.Length);
            var to = Rows.AsSpan((row + 1) * pose.Length, pose.Length);
            for (var i = 0; i < pose.Length; i++)
                pose[i] = from[i] + (to[i] - from[i]) * part;
            for (var i = 0; i < Bones; i++)
            {
                var (sin, cos) = MathF.SinCos(pose[i * KeysPerBone + 2] * (MathF.PI / 180));
                var place = places[i] + new Vector2(pose[i * KeysPerBone], pose[i * KeysPerBone + 1]);
                if (parents[i] < 0)
                {
                    joints[i] = new() { Right = new(cos, sin), Up = new(-sin, cos), Place = place };
                    continue;
                }
                ref var parent = ref joints[parents[i]];
                joints[i] = new()
                {
                    Right = parent.Right * cos + parent.Up * sin,
                    Up = parent.Up * cos - parent.Right * sin,
                    Place = parent.Place + parent.Right * place.X + parent.Up * place.Y,
                };
            }
        }

        static void Write(Span<Vertex> room, Span<Joint> joints, Vector3 origin)
        {
            for (var i = 0; i < Bones; i++)
            {
                ref var joint = ref joints[i];
                for (var corner = 0; corner < 4; corner++)
                {
                    var point = joint.Place + joint.Right * corners[corner].X + joint.Up * corners[corner].Y;
                    room[i * 4 + corner] = new(origin + new Vector3(point, 0), uvs[corner], uint.MaxValue);
                }
            }
        }
    }
}
