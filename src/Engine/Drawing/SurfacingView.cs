using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>An upright picture that dives: only what is above the water shows.</summary>
public sealed class SurfacingView : SpriteView
{
    /// <summary>A picture with one corner cut off has five.</summary>
    const int MostCorners = 5;

    /// <summary>The height of the water.</summary>
    public float WaterLevel { get; set; }

    public override void Draw(DrawList list, in ViewAxes view)
    {
        if (Sprite is not { } sprite || Tint.A <= 0)
            return;
        Span<Vertex> whole = stackalloc Vertex[4], above = stackalloc Vertex[MostCorners];
        Write(whole, sprite, view);
        var count = Cut(whole, above);
        for (var i = 1; i + 1 < count; i += 2)
        {
            var quad = list.Quads(sprite.Page, 1);
            (quad[0], quad[1], quad[2], quad[3]) = (above[0], above[i], above[i + 1], above[Math.Min(i + 2, count - 1)]);
        }
    }

    /// <summary>Fills in the corners of the part above the water, and answers how many there are.</summary>
    int Cut(ReadOnlySpan<Vertex> whole, Span<Vertex> above)
    {
        var count = 0;
        for (var i = 0; i < whole.Length; i++)
        {
            var (from, to) = (whole[i], whole[(i + 1) % whole.Length]);
            var (start, end) = (from.Position.Y - WaterLevel, to.Position.Y - WaterLevel);
            if (start >= 0)
                above[count++] = from;
            if (start >= 0 != end >= 0)
                above[count++] = Vertex.Lerp(from, to, start / (start - end));
        }
        return count;
    }
}
