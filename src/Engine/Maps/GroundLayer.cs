using System.Numerics;
using System.Runtime.InteropServices;

namespace Zindlewood.Engine;

/// <summary>One colour or texture of the ground, cut into squares of quads. Points are x and z.</summary>
public sealed class GroundLayer
{
    /// <summary>A picture that repeats without end, or null for the plain tint.</summary>
    public Sprite? Sprite { get; private init; }
    public Tint Tint { get; private init; }

    /// <summary>How large the picture is painted; 1 is its own size.</summary>
    public float Scale { get; private init; }

    /// <summary>Turns the picture a quarter.</summary>
    public bool IsTurned { get; private init; }

    /// <summary>Units over which the edge fades; 0 keeps it one pixel soft at any distance.</summary>
    public float Soft { get; private init; }

    /// <summary>Paints only a strip of this width along the edge; 0 paints the whole.</summary>
    public float Band { get; private init; }

    /// <summary>How far the edge comes and goes with the waves, in units.</summary>
    public float Wash { get; private init; }

    internal GroundCell[] Cells { get; private init; } = [];

    internal static GroundLayer[] ReadAll(BinaryReader reader, Resources resources)
    {
        var layers = new GroundLayer[reader.ReadInt32()];
        for (var i = 0; i < layers.Length; i++)
        {
            var picture = reader.ReadString();
            layers[i] = new()
            {
                Sprite = picture == "" ? null : resources.Sprite(picture),
                Tint = Tint.Unpack(reader.ReadUInt32()),
                Scale = reader.ReadSingle(),
                IsTurned = reader.ReadBoolean(),
                Soft = reader.ReadSingle(),
                Band = reader.ReadSingle(),
                Wash = reader.ReadSingle(),
                Cells = ReadCells(reader),
            };
        }
        return layers;
    }

    static GroundCell[] ReadCells(BinaryReader reader)
    {
        var cells = new GroundCell[reader.ReadInt32()];
        for (var i = 0; i < cells.Length; i++)
            cells[i] = new(ReadPoints(reader), ReadPoints(reader));
        return cells;
    }

    internal static Vector2[] ReadPoints(BinaryReader reader)
    {
        var points = new Vector2[reader.ReadInt32()];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(points.AsSpan()));
        return points;
    }
}

/// <summary>A square of a layer: four corners for each quad, and for each piece of edge its two ends, then the direction outward at each of them.</summary>
sealed class GroundCell
{
    /// <summary>How far edges can reach beyond their line where they fade or come and go with the waves, in units.</summary>
    const float RoomForEdges = 1;

    public readonly Vector2[] Quads, Edges;
    public readonly Vector3 Centre, HalfSize;

    public GroundCell(Vector2[] quads, Vector2[] edges)
    {
        (Quads, Edges) = (quads, edges);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in quads)
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        for (var i = 0; i < edges.Length; i++)
            if (i % 4 < 2)
                (min, max) = (Vector2.Min(min, edges[i]), Vector2.Max(max, edges[i]));
        var (middle, half) = ((min + max) / 2, (max - min) / 2 + new Vector2(RoomForEdges));
        Centre = new(middle.X, 0, middle.Y);
        HalfSize = new(half.X, 0, half.Y);
    }
}
