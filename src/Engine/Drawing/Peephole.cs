using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A round hole with a soft rim in an upright picture, through which the eye sees a point behind it.</summary>
/// <param name="Behind">The point in the world.</param>
/// <param name="Openness">0 is closed, 1 as clear as it gets.</param>
public readonly record struct Peephole(Vector3 Behind, float Openness)
{
    /// <summary>Units from its middle: up to the first it is quite clear, from the second on the picture is whole.</summary>
    const float ClearRadius = 2, Radius = 4.6f;

    /// <summary>What is left of the picture in the middle.</summary>
    const float Faintest = .12f;

    /// <summary>The picture is cut into so many strips in both directions, and each corner has its own alpha.</summary>
    const int Strips = 16;

    internal void Cut(ReadOnlySpan<Vertex> whole, DrawList list, TexturePage page, in ViewAxes view)
    {
        var middle = OnPicture(whole[0].Position, view);
        Span<Vertex> row = stackalloc Vertex[Strips + 1], above = stackalloc Vertex[Strips + 1];
        Fill(row, whole, 0, middle);
        for (var y = 1; y <= Strips; y++)
        {
            Fill(above, whole, y / (float)Strips, middle);
            var quads = list.Quads(page, Strips);
            for (var x = 0; x < Strips; x++)
                (quads[4 * x], quads[4 * x + 1], quads[4 * x + 2], quads[4 * x + 3]) = (row[x], row[x + 1], above[x + 1], above[x]);
            above.CopyTo(row);
        }
    }

    /// <summary>Where the way from the eye to the point goes through the picture.</summary>
    Vector3 OnPicture(Vector3 corner, in ViewAxes view) =>
        Vector3.Lerp(view.Position, Behind, Vector3.Dot(corner - view.Position, view.Forward) / Vector3.Dot(Behind - view.Position, view.Forward));

    void Fill(Span<Vertex> row, ReadOnlySpan<Vertex> whole, float height, Vector3 middle)
    {
        var (left, right) = (Vertex.Lerp(whole[0], whole[3], height), Vertex.Lerp(whole[1], whole[2], height));
        for (var x = 0; x <= Strips; x++)
        {
            row[x] = Vertex.Lerp(left, right, x / (float)Strips);
            var rim = Math.Clamp((Vector3.Distance(row[x].Position, middle) - ClearRadius) / (Radius - ClearRadius), 0, 1);
            var tint = Tint.Unpack(row[x].Tint);
            row[x].Tint = tint.WithAlpha(tint.A * float.Lerp(1, float.Lerp(Faintest, 1, rim * rim * (3 - 2 * rim)), Openness)).Packed;
        }
    }
}
