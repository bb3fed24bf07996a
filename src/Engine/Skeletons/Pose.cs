using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zindlewood.Engine;

/// <summary>Where a joint is in its figure: its place, and what became of its directions.</summary>
struct BonePlace
{
    public float RightX, RightY, UpX, UpY;
    public Vector2 Place;

    public readonly Vector2 Of(Vector2 point) =>
        new(RightX * point.X + UpX * point.Y + Place.X, RightY * point.X + UpY * point.Y + Place.Y);
}

/// <summary>The joints of one figure, now.</summary>
sealed class Pose
{
    readonly BoneData[] data;
    readonly Vector2[] fromParent;

    public Pose(SkeletonData skeleton)
    {
        data = skeleton.Bones;
        fromParent = Array.ConvertAll(data, bone => bone.Parent < 0 ? bone.Place : bone.Place - data[bone.Parent].Place);
        Bones = new BonePlace[data.Length];
        Alphas = new float[skeleton.Slots.Length];
    }

    public BonePlace[] Bones { get; }

    /// <summary>How much of each part shows, 0 to 1.</summary>
    public float[] Alphas { get; }

    /// <summary>Computes where each joint is, parents first.</summary>
    /// <param name="values">See <see cref="PoseChannels"/>.</param>
    /// <param name="look">How far the figure looks to a side, in units of the face's way.</param>
    public void Take(Span<float> values, float look)
    {
        // What was just written in small pieces must not be read in large ones: the processor would wait for its memory.
        for (var i = 0; i < Alphas.Length; i++)
            Alphas[i] = values[Bones.Length * PoseChannels.PerBone + i];
        ref var at = ref values[0];
        for (var i = 0; i < Bones.Length; i++, at = ref Unsafe.Add(ref at, PoseChannels.PerBone))
        {
            ref readonly var rest = ref data[i];
            var x = fromParent[i].X + at + rest.Slide * look;
            var y = fromParent[i].Y + Unsafe.Add(ref at, PoseChannels.Up);
            var turn = Unsafe.Add(ref at, PoseChannels.Turn);
            var (sin, cos) = turn == 0 ? (0, 1) : MathF.SinCos(turn * (MathF.PI / 180));
            var (width, height) = (Unsafe.Add(ref at, PoseChannels.Width), Unsafe.Add(ref at, PoseChannels.Height));
            var (rightX, rightY, upX, upY) = (cos * width, sin * width, -sin * height, cos * height);
            ref var bone = ref Bones[i];
            if (rest.Parent < 0)
            {
                (bone.RightX, bone.RightY, bone.UpX, bone.UpY, bone.Place) = (rightX, rightY, upX, upY, new(x, y));
                continue;
            }
            ref readonly var parent = ref Bones[rest.Parent];
            bone.RightX = parent.RightX * rightX + parent.UpX * rightY;
            bone.RightY = parent.RightY * rightX + parent.UpY * rightY;
            bone.UpX = parent.RightX * upX + parent.UpX * upY;
            bone.UpY = parent.RightY * upX + parent.UpY * upY;
            bone.Place = parent.Of(new(x, y));
        }
    }
}
