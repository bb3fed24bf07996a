using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Where a joint is in its figure, and where its own right and up point there. Their lengths say how much the joint is stretched.</summary>
struct BonePlace
{
    public Vector2 Right, Up, Place;

    public readonly Vector2 Of(Vector2 point) => Place + Right * point.X + Up * point.Y;
}

/// <summary>The joints of one figure, now.</summary>
sealed class Pose(SkeletonData skeleton)
{
    public BonePlace[] Bones { get; } = new BonePlace[skeleton.Bones.Length];

    /// <summary>How much of each part shows, 0 to 1; holds only while <see cref="IsFaded"/>.</summary>
    public float[] Alphas { get; } = new float[skeleton.Slots.Length];

    /// <summary>Some part doesn't show fully, which is rare.</summary>
    public bool IsFaded { get; private set; }

    /// <summary>Computes where each joint is, parents first.</summary>
    /// <param name="values">See <see cref="PoseChannels"/>.</param>
    /// <param name="look">How far the face slides to the right, in units, because the figure looks there; below 0 to the left.</param>
    public void Take(ReadOnlySpan<float> values, float look)
    {
        var (bones, joints) = (Bones, skeleton.Joints);
        var alphas = values.Slice(joints.Length * PoseChannels.PerBone, skeleton.Slots.Length);
        IsFaded = alphas.ContainsAnyExcept(1);
        if (IsFaded)
            alphas.CopyTo(Alphas);
        for (var i = 0; i < joints.Length && i < bones.Length; i++)
        {
            ref readonly var joint = ref joints[i];
            var at = values.Slice(i * PoseChannels.PerBone, PoseChannels.PerBone);
            var place = joint.FromParent + new Vector2(at[PoseChannels.Right] + joint.Slide * look, at[PoseChannels.Up]);
            var turn = at[PoseChannels.Turn];
            var (sin, cos) = turn == 0 ? (0, 1) : MathF.SinCos(turn * (MathF.PI / 180));
            var (right, up) = (new Vector2(cos, sin) * at[PoseChannels.Width], new Vector2(-sin, cos) * at[PoseChannels.Height]);
            ref var bone = ref bones[i];
            if (joint.Parent < 0)
            {
                (bone.Right, bone.Up, bone.Place) = (right, up, place);
                continue;
            }
            ref readonly var parent = ref bones[joint.Parent];
            bone.Right = parent.Right * right.X + parent.Up * right.Y;
            bone.Up = parent.Right * up.X + parent.Up * up.Y;
            bone.Place = parent.Of(place);
        }
    }
}
