using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The root of a piece of interface. Its rectangle covers the screen and is measured in design pixels.</summary>
public sealed class Canvas : Component
{
    /// <summary>The screen that the interface was drawn for.</summary>
    public static readonly Vector2 DesignSize = new(1280, 720);

    /// <summary>Canvases with a higher order lie on top.</summary>
    public int SortingOrder { get; set; }

    /// <summary>The camera that draws this canvas, over the world that it sees. Without a camera, the canvas lies over everything.</summary>
    public Camera? Camera { get => field.OrNull(); set; }

    /// <summary>Whether taps can meet anything on it.</summary>
    public bool CatchesTaps { get; set; } = true;

    /// <summary>0 keeps the design's width on every screen, 1 its height; in between it is a mixture. The outermost canvas decides.</summary>
    public float MatchHeight { get; set; } = 1;

    /// <summary>Width around the middle that every screen shows, in design pixels. On narrow screens, everything becomes smaller for that.</summary>
    public float LeastWidth { get; set; } = DesignSize.Y;

    /// <summary>True when the canvas covers the screen whatever its object is a child of. It is still hidden, and faded, together with its parent.</summary>
    public bool StandsAlone { get; init; }

    Canvas? Outer => StandsAlone ? null : Owner.Parent?.GetInParents<Canvas>();

    /// <summary>Screen pixels for one design pixel.</summary>
    public float Scale
    {
        get
        {
            if (Outer is { } outer)
                return outer.Scale;
            var shares = App.Screen.Size / DesignSize;
            var scale = MathF.Exp(float.Lerp(MathF.Log(shares.X), MathF.Log(shares.Y), MatchHeight));
            return Math.Min(scale, App.Screen.Width / LeastWidth);
        }
    }

    /// <summary>From canvas points, whose origin is the middle, to the screen.</summary>
    public Matrix4x4 ToScreen => Matrix4x4.CreateScale(2 * Scale / App.Screen.Width, 2 * Scale / App.Screen.Height, 0);

    public Vector2 FromScreenPoint(Vector2 screenPoint) => (screenPoint - App.Screen.Size / 2) / Scale;

    public Vector2 ToScreenPoint(Vector2 canvasPoint) => canvasPoint * Scale + App.Screen.Size / 2;

    /// <summary>Where a point of the world appears on this canvas. A point behind the camera appears far outside the canvas, on the side where the point is.</summary>
    public Vector2 FromWorld(Vector3 point, Camera camera)
    {
        var at = camera.WorldToScreen(point);
        var place = FromScreenPoint(new(at.X, at.Y));
        return at.Z > 0 ? place : place * -Owner.Rect.Size.Length() / MathF.Max(1, place.Length());
    }

    /// <summary>The canvas that an object is on.</summary>
    public static Canvas? Of(SceneObject thing) => thing.GetInParents<Canvas>();

    protected override void OnCreated() => Place.IgnoresParent = StandsAlone;

    internal void Fit()
    {
        // A canvas inside another one keeps the rectangle that it has there.
        if (Outer is not null)
            return;
        var rect = Owner.Rect;
        (rect.AnchoredPosition, rect.Pivot) = (Vector2.Zero, new(.5f));
        rect.SizeDelta = App.Screen.Size / Scale;
    }
}
