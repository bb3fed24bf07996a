using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Something in the world that cameras see. Painted by sorting layer, then order, then from far to near.</summary>
public abstract class Drawn : Component
{
    public int SortingLayer { get; set; }
    public int Order { get; set; }
    public Tint Tint { get; set; } = Tint.White;

    /// <summary>0 is the picture's own colours, 1 is grey.</summary>
    public float Greyness { get; set; }

    /// <summary>True while a camera saw it in the last frame.</summary>
    public bool IsVisible { get; internal set; }

    /// <summary>Centre and radius of a ball around everything it paints, in the world.</summary>
    public abstract (Vector3 Centre, float Radius) Bounds { get; }

    /// <summary>Writes its quads, in world points. <paramref name="view"/> tells where right and up are on the screen.</summary>
    public abstract void Draw(DrawList list, in ViewAxes view);

    protected virtual void OnBecameVisible() { }
    protected virtual void OnBecameInvisible() { }
}

/// <summary>The screen's directions in the world. Upright pictures stand along <see cref="Up"/>, so that the tilt never squashes them.</summary>
public readonly record struct ViewAxes(Vector3 Position, Vector3 Right, Vector3 Up, Vector3 Forward);

/// <summary>Collects what the cameras see into one draw list.</summary>
public sealed class Painter(App app)
{
    public DrawList List { get; } = new();

    internal void Paint()
    {
        List.Clear();
        List.Time = (float)app.Time.Now;
    }
}
