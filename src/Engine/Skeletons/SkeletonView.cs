using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Something that lives from frame to frame after the updates: figures and particles.</summary>
interface IAnimated
{
    void Animate(float seconds);
}

/// <summary>A figure that stands in the world.</summary>
public sealed class SkeletonView : Drawn, IAnimated
{
    Puppet? puppet;
    bool hasPose;

    /// <summary>The name of the shared data, such as "adult".</summary>
    public required string Skeleton { get; init; }

    /// <summary>The skin to begin with.</summary>
    public string? SkinName { get; init; }

    /// <summary>How fast the figure lives, over and above its tracks.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Goes on moving while no camera sees it. Usually figures sleep then.</summary>
    public bool MovesUnseen { get; set; }

    /// <summary>Looks to the other side as a whole.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>The figure itself; it exists from the first question on, also on an inactive object.</summary>
    public Puppet Puppet
    {
        get
        {
            if (puppet is null)
            {
                puppet = new(SkeletonData.Load(Skeleton));
                if (SkinName is not null)
                    puppet.SetSkin(SkinName);
            }
            return puppet;
        }
    }

    public override (Vector3 Centre, float Radius) Bounds
    {
        get
        {
            var size = Puppet.Data.SheetSize * MathF.Abs(Place.WorldScale.X);
            return (Place.Position + Vector3.UnitY * (size.Y / 2), size.Length() / 2);
        }
    }

    void IAnimated.Animate(float seconds)
    {
        if (!IsVisible && !MovesUnseen && hasPose)
            return;
        hasPose = true;
        Puppet.Advance(seconds * TimeScale);
    }

    (Vector3 Right, Vector3 Up) Directions(in ViewAxes view)
    {
        var scale = Place.WorldScale;
        var (right, up) = (view.Right * (IsMirrored ? -scale.X : scale.X), view.Up * scale.Y);
        var turn = Place.Rotation;
        if (turn.Z == 0)
            return (right, up);
        var (sin, cos) = MathF.SinCos(2 * MathF.Atan2(turn.Z, turn.W));
        return (right * cos + view.Up * (scale.X * sin), up * cos - view.Right * (scale.Y * sin));
    }

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var (right, up) = Directions(view);
        Puppet.Draw(list, Place.Position, right, up, Tint, Effect);
    }

    /// <summary>Where a joint is in the world, as the main camera sees it.</summary>
    public Vector3 BonePosition(int bone)
    {
        if (bone < 0 || Camera.Main is not { } camera)
            return Place.Position;
        var (right, up) = Directions(camera.Axes);
        var at = Puppet.BonePlace(bone);
        return Place.Position + right * at.X + up * at.Y;
    }
}

/// <summary>A figure on a canvas. One unit of the figure is a number of design pixels.</summary>
public sealed class SkeletonGraphic : Graphic, IAnimated
{
    Puppet? puppet;

    public SkeletonGraphic() => CatchesTaps = false;

    public required string Skeleton { get; init; }
    public string? SkinName { get; init; }
    public float PixelsPerUnit { get; set; } = 50;
    public float TimeScale { get; set; } = 1;

    public Puppet Puppet
    {
        get
        {
            if (puppet is null)
            {
                puppet = new(SkeletonData.Load(Skeleton));
                if (SkinName is not null)
                    puppet.SetSkin(SkinName);
            }
            return puppet;
        }
    }

    void IAnimated.Animate(float seconds) => Puppet.Advance(seconds * TimeScale);

    public override void Paint(DrawList list, float alpha)
    {
        ref readonly var world = ref Place.World;
        var right = new Vector3(world.M11, world.M12, world.M13) * PixelsPerUnit;
        var up = new Vector3(world.M21, world.M22, world.M23) * PixelsPerUnit;
        Puppet.Draw(list, world.Translation, right, up, Tint.WithAlpha(Tint.A * alpha), Effect);
    }
}

/// <summary>Keeps its object at a joint of a figure.</summary>
public sealed class BoneFollower : Component, ILateUpdate
{
    int bone = -1;

    public required SkeletonView Target { get; init; }
    public required string Bone { get; init; }

    protected override void OnCreated() => bone = Target.Puppet.Data.BoneIndex(Bone);

    public void LateUpdate() => Place.Position = Target.BonePosition(bone);
}
