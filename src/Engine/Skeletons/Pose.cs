using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Where the joints of one figure are and what its slots show, now.</summary>
public sealed class Pose
{
    readonly SkeletonData data;

    internal Pose(SkeletonData data)
    {
        this.data = data;
        Bones = new BoneState[data.Bones.Length];
        Slots = new SlotState[data.Slots.Length];
        Reset();
    }

    internal BoneState[] Bones { get; }
    internal SlotState[] Slots { get; }

    internal void Reset()
    {
        foreach (ref var bone in Bones.AsSpan())
            (bone.Move, bone.Turn, bone.Size) = (default, 0, Vector2.One);
        for (var i = 0; i < Slots.Length; i++)
        {
            Slots[i].Alpha = 1;
            Show(i, Slots[i].Fixed ?? data.Slots[i].Rest);
        }
    }

    internal void Show(int slot, string picture)
    {
        ref var state = ref Slots[slot];
        picture = state.Fixed ?? picture;
        if (ReferenceEquals(state.Picture, picture))
            return;
        state.Picture = picture;
        state.IsResolved = false;
    }

    /// <summary>Computes where each joint is in the figure, parents first.</summary>
    internal void Settle()
    {
        var setup = data.Bones;
        var bones = Bones;
        for (var i = 0; i < bones.Length; i++)
        {
            ref var bone = ref bones[i];
            var (sin, cos) = bone.Turn == 0 ? (0, 1) : MathF.SinCos(bone.Turn * (MathF.PI / 180));
            var parent = setup[i].Parent;
            if (parent < 0)
            {
                (bone.A, bone.B, bone.C, bone.D) = (cos * bone.Size.X, -sin * bone.Size.Y, sin * bone.Size.X, cos * bone.Size.Y);
                bone.Place = setup[i].Place + bone.Move;
                continue;
            }
            ref readonly var above = ref bones[parent];
            var at = setup[i].Place - setup[parent].Place + bone.Move;
            var (a, b, c, d) = (cos * bone.Size.X, -sin * bone.Size.Y, sin * bone.Size.X, cos * bone.Size.Y);
            (bone.A, bone.B) = (above.A * a + above.B * c, above.A * b + above.B * d);
            (bone.C, bone.D) = (above.C * a + above.D * c, above.C * b + above.D * d);
            bone.Place = above.Place + new Vector2(above.A * at.X + above.B * at.Y, above.C * at.X + above.D * at.Y);
        }
    }

    internal struct BoneState
    {
        // Against the pose at rest.
        public Vector2 Move, Size;
        public float Turn;

        // In the figure: two directions and the place.
        public float A, B, C, D;
        public Vector2 Place;
    }

    internal struct SlotState
    {
        public string Picture;

        /// <summary>Set by code; movements don't change it.</summary>
        public string? Fixed;
        public float Alpha;
        public Attachment? Attachment;
        public bool IsResolved;
    }
}
