using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A named place of a map: a dot is a point, a rectangle an area along the world's axes, a line a way from one point to another.</summary>
public sealed record MapPlace(string Name, Vector3 Centre, Vector2 Size, Vector3 From, Vector3 To);

/// <summary>Something that grows or stands on a map; the bake took its looks from the list of scenery.</summary>
public sealed record MapThing(string Kind, Vector3 Position, float Size)
{
    /// <summary>What it looks like, unless it is a figure.</summary>
    public Sprite? Sprite { get; init; }

    /// <summary>The skeleton of a thing that moves by itself; empty for a picture.</summary>
    public string Figure { get; init; } = "";

    /// <summary>The sound that it makes when it is touched; when this is empty, it rustles.</summary>
    public string Sound { get; init; } = "";

    /// <summary>Radius of the part that creatures can't walk through, in units; 0 if there is none.</summary>
    public float Solid { get; init; }

    /// <summary>Width of the shadow as a share of the picture's width; 0 is no shadow.</summary>
    public float Shadow { get; init; }
    public Tint Shade { get; init; }

    /// <summary>How far it bends in the wind, in degrees. For something flat on water: by how many percent the swell changes its size.</summary>
    public float Sway { get; init; }

    /// <summary>The scale to which something that is too stiff to sway grows for a moment when it is touched; 0 if it doesn't grow.</summary>
    public float Swell { get; init; }

    /// <summary>Lies on the ground.</summary>
    public bool IsFlat { get; init; }

    /// <summary>True for something that looks back at the player: after a tap on it, the creature stops next to it and doesn't hide it.</summary>
    public bool IsMetBeside { get; init; }
}

/// <summary>A place drawn as seen from above: its ground, where feet may go, what grows there, and its named points.</summary>
public sealed class Map
{
    readonly Dictionary<string, MapPlace> places;

    internal Map(string name, BinaryReader reader, Resources resources)
    {
        Name = name;
        Ground = GroundLayer.ReadAll(reader, resources);
        SeaBounds = GroundLayer.ReadPoints(reader);
        Sea = GroundLayer.ReadPoints(reader);
        Walls = ReadMany(reader, GroundLayer.ReadPoints);
        Scenery = ReadMany(reader, reader => ReadThing(reader, resources));
        places = ReadMany(reader, ReadPlace).ToDictionary(place => place.Name);
    }

    public string Name { get; }

    /// <summary>What <see cref="GroundView"/> paints, from the lowest layer up.</summary>
    public IReadOnlyList<GroundLayer> Ground { get; }

    /// <summary>Four corners for each piece of sea near the land, and the lower left and upper right corner of them all.</summary>
    internal Vector2[] Sea { get; }
    internal Vector2[] SeaBounds { get; }

    /// <summary>Closed lines, as x and z, around where feet may go; a line inside another one goes round something in the way.</summary>
    public IReadOnlyList<Vector2[]> Walls { get; }
    public IReadOnlyList<MapThing> Scenery { get; }

    /// <summary>Whether there is sea at a point of the ground, right up to the beach.</summary>
    public bool IsSea(Vector3 point)
    {
        var at = new Vector2(point.X, point.Z);
        if (at.X < SeaBounds[0].X || at.Y < SeaBounds[0].Y || at.X > SeaBounds[1].X || at.Y > SeaBounds[1].Y)
            return true;
        for (var i = 0; i < Sea.Length; i += 4)
            if (IsInside(Sea.AsSpan(i, 4), at))
                return true;
        return false;
    }

    /// <summary>Whether feet may go to a point of the ground: then a straight line from there to the edge of the world crosses an odd number of walls.</summary>
    public bool IsWithinWalls(Vector3 point)
    {
        var isWithin = false;
        foreach (var line in Walls)
            for (var i = 0; i < line.Length; i++)
            {
                var (from, to) = (line[i], line[(i + 1) % line.Length]);
                if (from.Y > point.Z != to.Y > point.Z && point.X < from.X + (to.X - from.X) * (point.Z - from.Y) / (to.Y - from.Y))
                    isWithin = !isWithin;
            }
        return isWithin;
    }

    /// <summary>Whether a point lies in a convex piece: then it is on the same side of all its edges.</summary>
    static bool IsInside(ReadOnlySpan<Vector2> corners, Vector2 at)
    {
        var (left, right) = (false, false);
        for (var i = 0; i < corners.Length; i++)
        {
            var (side, way) = (corners[(i + 1) % corners.Length] - corners[i], at - corners[i]);
            var turn = side.X * way.Y - side.Y * way.X;
            left |= turn > 0;
            right |= turn < 0;
        }
        return !(left && right);
    }

    public bool Has(string place) => places.ContainsKey(place);

    /// <summary>A place by name. The bake has checked that the map has what the game asks for, so a missing one is a mistake in the code.</summary>
    public MapPlace Place(string name) => places.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"The map \"{Name}\" has no place \"{name}\"");

    public Vector3 Point(string name) => Place(name).Centre;

    /// <summary>The places NAME-1, NAME-2 and so on, as far as they go.</summary>
    public List<MapPlace> Places(string name)
    {
        var row = new List<MapPlace>();
        while (places.TryGetValue($"{name}-{row.Count + 1}", out var place))
            row.Add(place);
        return row;
    }

    /// <summary>The points NAME-1, NAME-2 and so on.</summary>
    public List<Vector3> Row(string name) => Places(name).ConvertAll(static place => place.Centre);

    static MapPlace ReadPlace(BinaryReader reader) => new(reader.ReadString(), ReadPoint(reader), new(reader.ReadSingle(), reader.ReadSingle()), ReadPoint(reader), ReadPoint(reader));

    static MapThing ReadThing(BinaryReader reader, Resources resources) =>
        new(reader.ReadString(), ReadPoint(reader), reader.ReadSingle())
        {
            Sprite = reader.ReadString() is { Length: > 0 } picture ? resources.Sprite(picture) : null,
            Figure = reader.ReadString(),
            Sound = reader.ReadString(),
            Solid = reader.ReadSingle(),
            Shadow = reader.ReadSingle(),
            Shade = Tint.Hex(reader.ReadString()),
            Sway = reader.ReadSingle(),
            Swell = reader.ReadSingle(),
            IsFlat = reader.ReadBoolean(),
            IsMetBeside = reader.ReadBoolean(),
        };

    static Vector3 ReadPoint(BinaryReader reader) => new(reader.ReadSingle(), 0, reader.ReadSingle());

    static T[] ReadMany<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var many = new T[reader.ReadInt32()];
        for (var i = 0; i < many.Length; i++)
            many[i] = read(reader);
        return many;
    }
}
