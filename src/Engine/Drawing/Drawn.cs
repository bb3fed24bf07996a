using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What lies under what, from the ground up. Within a layer the order counts, then the distance.</summary>
public static class SortingLayers
{
    public const int Sea = -40;
    public const int Ground = -30;

    /// <summary>Things that lie flat: rugs, planks, rings.</summary>
    public const int Flat = -20;
    public const int Shadows = -10;
    public const int Standing = 0;
    public const int Above = 10;
}

/// <summary>A camera's place, and the screen's directions in the world. Upright pictures stand along <see cref="Up"/>, so that the camera's tilt never squashes them.</summary>
public readonly record struct ViewAxes(Vector3 Position, Vector3 Right, Vector3 Up, Vector3 Forward);

/// <summary>Something in the world that cameras see. Painted by sorting layer, then order, then from far to near.</summary>
public abstract class Drawn : Component
{
    internal int paintSlot = -1;
    internal int paintSerial;
    internal int seenInFrame;

    public int SortingLayer { get; set; }
    public int Order { get; set; }
    public Tint Tint
    {
        get;
        set => (field, PackedTint) = (value, value.Packed);
    } = Tint.White;

    /// <summary>The tint as a vertex carries it.</summary>
    protected uint PackedTint { get; private set; } = uint.MaxValue;

    /// <summary>0 is the picture's own colours, 1 is grey.</summary>
    public float Greyness { get; set; }

    /// <summary>0 paints it fully, 1 so faintly that the player sees a creature behind it.</summary>
    public float Faintness { get; set; }

    /// <summary>True while a camera saw it in the last frame.</summary>
    public bool IsVisible { get; internal set; }

    /// <summary>The thing that this one belongs to, such as the figure that holds it. Both are then sorted by the same distance from the camera.</summary>
    public Drawn? PaintedWith { get => field.OrNull(); set; }

    /// <summary>Units that are added to its distance from the camera when things are sorted.</summary>
    public float SetBack { get; set; }

    /// <summary>The point whose distance from the camera counts when things are sorted from far to near.</summary>
    public virtual Vector3 DepthPoint => PaintedWith?.DepthPoint ?? Place.Position;

    /// <summary>Centre and radius of a ball around everything it paints, in the world.</summary>
    public abstract (Vector3 Centre, float Radius) Bounds { get; }

    /// <summary>Tells which pages it will need when it comes into sight.</summary>
    internal virtual void AskForPages(PageStore pages) { }

    /// <summary>Writes its quads, in world points.</summary>
    public abstract void Draw(DrawList list, in ViewAxes view);

    protected virtual void OnBecameVisible() { }
    protected virtual void OnBecameInvisible() { }

    protected uint Effect => (uint)(Math.Clamp(Greyness, 0, 1) * 255);

    /// <summary>Where an upright picture's right and up point in the world, turned with the object.</summary>
    protected (Vector3 Right, Vector3 Up) Upright(in ViewAxes view)
    {
        var turn = Place.Rotation;
        if (turn.Z == 0)
            return (view.Right, view.Up);
        var (sin, cos) = MathF.SinCos(2 * MathF.Atan2(turn.Z, turn.W));
        return (view.Right * cos + view.Up * sin, view.Up * cos - view.Right * sin);
    }

    internal void SetVisible(bool visible)
    {
        if (IsVisible == visible)
            return;
        IsVisible = visible;
        Guard.Call(visible ? static drawn => drawn.OnBecameVisible() : static drawn => drawn.OnBecameInvisible(), this);
    }
}
