using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>Tells how much of a figure the main camera can't see, because other pictures are painted over it. It judges by the pictures' shapes.</summary>
public sealed class Lookout
{
    /// <summary>How many points are checked from the oval's middle to each side.</summary>
    const int Reach = 4;

    /// <summary>The checked points of an oval, -1 to 1 in both directions.</summary>
    static readonly Vector2[] places =
    [
        .. from y in Enumerable.Range(-Reach, 2 * Reach + 1)
           from x in Enumerable.Range(-Reach, 2 * Reach + 1)
           let place = new Vector2(x, y) / Reach
           where place.Length() <= 1
           select place,
    ];

    readonly Painter painter;
    readonly DrawList list = new();
    readonly Vector2[] points = new Vector2[places.Length];
    readonly bool[] isHidden = new bool[places.Length];

    internal Lookout(Painter painter) => this.painter = painter;

    /// <summary>The hidden share of an oval in a figure, 0 to 1.</summary>
    /// <param name="figure">The figure that the player should see.</param>
    /// <param name="middle">Of the oval, in units from the figure's foot.</param>
    /// <param name="half">Half the oval's width and height, in units.</param>
    /// <param name="things">What may hide it. How faint they are at present doesn't count.</param>
    public float HiddenShare(Drawn figure, Vector2 middle, Vector2 half, IReadOnlyList<Drawn> things)
    {
        if (painter.MainCamera is not { } camera)
            return 0;
        var view = camera.Axes;
        var centre = figure.Place.Position + view.Right * middle.X + view.Up * middle.Y;
        list.Clear();
        list.Time = painter.List.Time;
        list.BeginView(camera.ToScreen);
        for (var i = 0; i < things.Count; i++)
            if (things[i].IsVisible && IsInFront(things[i], centre, half.Length(), view) && painter.IsOver(things[i], figure))
                things[i].Draw(list, view);
        if (list.Calls.Count == 0)
            return 0;
        for (var i = 0; i < places.Length; i++)
            points[i] = OnScreen(centre + view.Right * (places[i].X * half.X) + view.Up * (places[i].Y * half.Y));
        Array.Clear(isHidden);
        foreach (var call in list.Calls)
            if (call is { Material: Material.Picture, Page.Shape: { } shape })
                for (var quad = call.FirstQuad; quad < call.FirstQuad + call.QuadCount; quad++)
                    Hide(list.Vertices.Slice(quad * 4, 4), shape);
        return isHidden.AsSpan().Count(true) / (float)places.Length;
    }

    /// <summary>Whether the camera's line of sight to a point passes a thing so closely that it may hide something within the radius of that point.</summary>
    static bool IsInFront(Drawn thing, Vector3 point, float radius, in ViewAxes view)
    {
        var (middle, reach) = thing.Bounds;
        var (way, sight) = (middle - view.Position, Vector3.Normalize(point - view.Position));
        return Vector3.DistanceSquared(way, sight * Vector3.Dot(way, sight)) < (reach + radius) * (reach + radius);
    }

    Vector2 OnScreen(Vector3 point)
    {
        var at = Vector4.Transform(point, list.Views[0]);
        return new Vector2(at.X, at.Y) / at.W;
    }

    void Hide(ReadOnlySpan<Vertex> quad, PageShape shape)
    {
        var (a, b, c, d) = (OnScreen(quad[0].Position), OnScreen(quad[1].Position), OnScreen(quad[2].Position), OnScreen(quad[3].Position));
        var (min, max) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        for (var i = 0; i < points.Length; i++)
        {
            var point = points[i];
            if (!isHidden[i] && point.X >= min.X && point.X <= max.X && point.Y >= min.Y && point.Y <= max.Y)
                isHidden[i] = Meets(point, a, b, c, quad[0].Uv, quad[1].Uv, quad[2].Uv, shape) || Meets(point, a, c, d, quad[0].Uv, quad[2].Uv, quad[3].Uv, shape);
        }
    }

    /// <summary>Whether a point lies in a triangle, and its picture is opaque there.</summary>
    static bool Meets(Vector2 point, Vector2 a, Vector2 b, Vector2 c, Vector2 atA, Vector2 atB, Vector2 atC, PageShape shape)
    {
        var (ab, ac, way) = (b - a, c - a, point - a);
        var area = ab.X * ac.Y - ab.Y * ac.X;
        var (v, w) = ((way.X * ac.Y - way.Y * ac.X) / area, (ab.X * way.Y - ab.Y * way.X) / area);
        return v >= 0 && w >= 0 && v + w <= 1 && shape.IsOpaqueAt(atA + (atB - atA) * v + (atC - atA) * w);
    }
}
