using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A round hole with a soft rim in something upright, through which the eye sees a point behind it.</summary>
/// <param name="Behind">The point in the world.</param>
/// <param name="Openness">0 is closed, 1 as clear as it gets.</param>
public readonly record struct Peephole(Vector3 Behind, float Openness)
{
    /// <summary>Units from its middle: up to the first it is quite clear, from the second on the picture is whole.</summary>
    const float ClearRadius = 2, Radius = 4.6f;

    /// <summary>What is left of the picture in the middle.</summary>
    const float Faintest = .09f;

    /// <summary>Pictures are cut into pieces of about so many units, but not into more strips than that; each corner has its own alpha.</summary>
    const float Piece = .6f;
    const int MostStrips = 16;

    /// <summary>Writes what a thing has painted once more, with the hole in it.</summary>
    internal void Cut(DrawList painted, DrawList list, in ViewAxes view)
    {
        foreach (var call in painted.Calls)
            for (var quad = call.FirstQuad; quad < call.FirstQuad + call.QuadCount; quad++)
                Cut(painted.Vertices.Slice(quad * 4, 4), call, list, OnPicture(painted.Vertices[quad * 4].Position, view));
    }

    void Cut(ReadOnlySpan<Vertex> whole, in DrawCall call, DrawList list, Vector3 middle)
    {
        var (width, height) = (Vector3.Distance(whole[0].Position, whole[1].Position), Vector3.Distance(whole[0].Position, whole[3].Position));
        if (Vector3.Distance((whole[0].Position + whole[2].Position) / 2, middle) > Radius + (width + height) / 2)
        {
            whole.CopyTo(list.Quads(call.Page, 1, call.Material));
            return;
        }
        var (columns, rows) = (StripsOf(width), StripsOf(height));
        Span<Vertex> row = stackalloc Vertex[columns + 1], above = stackalloc Vertex[columns + 1];
        Fill(row, whole, 0, middle);
        for (var y = 1; y <= rows; y++)
        {
            Fill(above, whole, y / (float)rows, middle);
            var quads = list.Quads(call.Page, columns, call.Material);
            for (var x = 0; x < columns; x++)
                (quads[4 * x], quads[4 * x + 1], quads[4 * x + 2], quads[4 * x + 3]) = (row[x], row[x + 1], above[x + 1], above[x]);
            above.CopyTo(row);
        }
    }

    static int StripsOf(float length) => Math.Clamp((int)MathF.Ceiling(length / Piece), 1, MostStrips);

    /// <summary>Where the way from the eye to the point goes through the picture.</summary>
    Vector3 OnPicture(Vector3 corner, in ViewAxes view) =>
        Vector3.Lerp(view.Position, Behind, Vector3.Dot(corner - view.Position, view.Forward) / Vector3.Dot(Behind - view.Position, view.Forward));

    void Fill(Span<Vertex> row, ReadOnlySpan<Vertex> whole, float height, Vector3 middle)
    {
        var (left, right) = (Vertex.Lerp(whole[0], whole[3], height), Vertex.Lerp(whole[1], whole[2], height));
        for (var x = 0; x < row.Length; x++)
        {
            row[x] = Vertex.Lerp(left, right, x / (row.Length - 1f));
            var rim = Math.Clamp((Vector3.Distance(row[x].Position, middle) - ClearRadius) / (Radius - ClearRadius), 0, 1);
            var tint = Tint.Unpack(row[x].Tint);
            row[x].Tint = tint.WithAlpha(tint.A * float.Lerp(1, float.Lerp(Faintest, 1, rim * rim * (3 - 2 * rim)), Openness)).Packed;
        }
    }
}
