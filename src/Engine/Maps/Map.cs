using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A named place of a map: a dot is a point, a rectangle an area along the world's axes, a line a way from one point to another.</summary>
public sealed record MapPlace(string Name, Vector3 Centre, Vector2 Size, Vector3 From, Vector3 To);

/// <summary>Something that grows or stands on a map; the bake took its looks from the list of scenery.</summary>
public sealed record MapThing(string Kind, Sprite Sprite, Vector3 Position, float Size)
{
    /// <summary>Radius of what can't be walked through, in units; 0 lets everybody pass.</summary>
    public float Solid { get; init; }

    /// <summary>Width of the shadow against the picture's; 0 is none.</summary>
    public float Shadow { get; init; }
    public Tint Shade { get; init; }

    /// <summary>How far it bends in the wind, in degrees.</summary>
    public float Sway { get; init; }

    /// <summary>Lies on the ground.</summary>
    public bool IsFlat { get; init; }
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

    public bool Has(string place) => places.ContainsKey(place);

    /// <summary>A place by name. The bake has checked that the map has what the game asks for, so a missing one is a mistake in the code.</summary>
    public MapPlace Place(string name) => places.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"The map \"{Name}\" has no place \"{name}\"");

    public Vector3 Point(string name) => Place(name).Centre;

    /// <summary>The points NAME-1, NAME-2 and so on, as far as they go.</summary>
    public List<Vector3> Row(string name)
    {
        var row = new List<Vector3>();
        while (places.TryGetValue($"{name}-{row.Count + 1}", out var place))
            row.Add(place.Centre);
        return row;
    }

    static MapPlace ReadPlace(BinaryReader reader) => new(reader.ReadString(), ReadPoint(reader), new(reader.ReadSingle(), reader.ReadSingle()), ReadPoint(reader), ReadPoint(reader));

    static MapThing ReadThing(BinaryReader reader, Resources resources) =>
        new(reader.ReadString(), resources.Sprite(reader.ReadString()), ReadPoint(reader), reader.ReadSingle())
        {
            Solid = reader.ReadSingle(),
            Shadow = reader.ReadSingle(),
            Shade = Tint.Hex(reader.ReadString()),
            Sway = reader.ReadSingle(),
            IsFlat = reader.ReadBoolean(),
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
