using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How a building is put together, as buildings.txt has it. Places in units.</summary>
public sealed record BuildingPlan(float Zoom, float FocusHeight, IReadOnlyList<BuildingPart> Parts)
{
    public static BuildingPlan Load(Resources resources, string building)
    {
        using var reader = resources.Open("buildings/" + building) ?? throw new ArgumentException($"There is no building \"{building}\"");
        var (zoom, focus) = (reader.ReadSingle(), reader.ReadSingle());
        var parts = new BuildingPart[reader.ReadInt32()];
        for (var i = 0; i < parts.Length; i++)
            parts[i] = new(reader.ReadString(), reader.ReadInt32())
            {
                Place = new(reader.ReadSingle(), reader.ReadSingle()),
                Layer = reader.ReadInt32(),
                Spot = new(reader.ReadSingle(), 0, -reader.ReadSingle()),
                Height = reader.ReadSingle(),
                Angle = -reader.ReadSingle(),
                IsPole = reader.ReadBoolean(),
                Light = reader.ReadSingle(),
                Fits = ReadNames(reader),
            };
        return new(zoom, focus, parts);
    }

    static string[] ReadNames(BinaryReader reader)
    {
        var names = new string[reader.ReadInt32()];
        for (var i = 0; i < names.Length; i++)
            names[i] = reader.ReadString();
        return names;
    }
}

/// <summary>A part of a building, and the place that is drawn for it.</summary>
public sealed record BuildingPart(string Name, int Batch)
{
    /// <summary>Its middle in the building's picture, from the middle of the foot; y up.</summary>
    public required Vector2 Place { get; init; }

    /// <summary>Parts with a higher layer lie over those with a lower one.</summary>
    public required int Layer { get; init; }

    /// <summary>Where on the ground it waits, from the building's foot.</summary>
    public required Vector3 Spot { get; init; }

    /// <summary>How high its middle is over the spot.</summary>
    public required float Height { get; init; }

    /// <summary>How it leans while it waits, in degrees, counter-clockwise.</summary>
    public required float Angle { get; init; }

    /// <summary>True for a thin part that stands aslant in the building. On the ground it lies level.</summary>
    public required bool IsPole { get; init; }

    /// <summary>How wide it shines once it is in its place; 0 is not at all.</summary>
    public required float Light { get; init; }

    /// <summary>Names of all parts whose places it may be put in, its own among them.</summary>
    public required IReadOnlyList<string> Fits { get; init; }
}
