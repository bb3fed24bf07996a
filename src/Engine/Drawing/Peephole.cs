namespace Zindlewood.Engine;

/// <summary>Something upright grows faint, as a whole, so that the eye sees who is behind it.</summary>
/// <param name="Openness">0 is closed, 1 as clear as it gets.</param>
public readonly record struct Peephole(float Openness)
{
    /// <summary>What is left of the picture.</summary>
    const float Faintest = .36f;

    /// <summary>Writes what a thing has painted once more, faint.</summary>
    internal void Cut(DrawList painted, DrawList list)
    {
        foreach (var call in painted.Calls)
        {
            var quads = list.Quads(call.Page, call.QuadCount, call.Material);
            painted.Vertices.Slice(call.FirstQuad * 4, quads.Length).CopyTo(quads);
            foreach (ref var corner in quads)
            {
                var tint = Tint.Unpack(corner.Tint);
                corner.Tint = tint.WithAlpha(tint.A * float.Lerp(1, Faintest, Openness)).Packed;
            }
        }
    }
}
