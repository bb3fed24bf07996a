using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Where an object is: x right, y up, z away from the camera; 1 unit is about a footstep.</summary>
public class Placement(SceneObject owner)
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 world;
    Vector3 worldScale;
    Quaternion worldRotation;
    bool stale = true;

    // The object's layer as a bit. It is kept here because painting reads the placement anyway.
    internal uint layerBit = 1;

    public SceneObject Owner { get; } = owner;

    /// <summary>Counts up whenever the world placement may have changed; compare it to skip work.</summary>
    public int Version { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            MarkMoved();
        }
    }

    /// <summary>The turn about the axis that points away from the viewer, in degrees, counter-clockwise.</summary>
    public float LocalAngle
    {
        get => float.RadiansToDegrees(2 * MathF.Atan2(localRotation.Z, localRotation.W));
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(value));
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = ParentPlace is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            Settle();
            return worldRotation;
        }
        set => LocalRotation = ParentPlace is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value;
    }

    /// <summary>The product of all scales from the root down.</summary>
    public Vector3 WorldScale
    {
        get
        {
            Settle();
            return worldScale;
        }
    }

    /// <summary>From local points to world points.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            Settle();
            return ref world;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>True when the object stands in the world as if it had no parent.</summary>
    internal bool IgnoresParent
    {
        get;
        set
        {
            field = value;
            MarkMoved();
        }
    }

    protected Placement? ParentPlace => IgnoresParent ? null : Owner.Parent?.Place;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : point - Position;

    internal void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Rotation = rotation;
        var above = ParentPlace?.WorldScale ?? Vector3.One;
        LocalScale = new(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
        Position = position;

        static float Divide(float a, float b) => b == 0 ? a : a / b;
    }

    /// <summary>Tells this placement and all below it that their world placement is out of date.</summary>
    protected internal virtual void MarkMoved()
    {
        Version++;
        if (stale)
            return;
        stale = true;
        foreach (var child in Owner.Children)
            child.Place.MarkMoved();
    }

    void Settle()
    {
        if (!stale)
            return;
        var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        local.Translation = LocalPosition;
        if (ParentPlace is { } parent)
        {
            world = local * parent.World;
            worldScale = localScale * parent.WorldScale;
            worldRotation = parent.Rotation * localRotation;
        }
        else
        {
            world = local;
            worldScale = localScale;
            worldRotation = localRotation;
        }
        stale = false;
    }
}
