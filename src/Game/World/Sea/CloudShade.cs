using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The shade of a cloud, which drifts over land and sea. Far out it begins again on the other side.</summary>
public sealed class CloudShade : Component, IUpdate
{
    const float Speed = .8f, Apart = 46, FarOut = 60;

    static readonly Tint Shade = Tint.Hex("16357a").WithAlpha(.06f);

    /// <summary>On warm sand a cool shade looks like wet concrete, and a warm one soils the sea around it.</summary>
    static readonly Tint ShadeOnSand = Tint.Hex("040c26").WithAlpha(.05f);

    /// <summary>Where its round parts lie, and how wide they are.</summary>
    static readonly (Vector3 At, Vector2 Size)[] Parts = [(new(-6, 0, -.5f), new(17, 9)), (new(1.5f, 0, 1.5f), new(20, 12)), (new(8.5f, 0, -.6f), new(15, 8))];

    /// <summary>The x at which the shade's way begins and ends.</summary>
    public required (float West, float East) Sky { get; init; }

    /// <summary>Adds shades all over the map, so many that one is in sight now and then.</summary>
    public static void Spread(World world, Map map, bool isDesert = false)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var line in map.Walls)
            foreach (var corner in line)
                (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        var (west, east) = (min.X - FarOut, max.X + FarOut);
        var row = 0;
        // None beyond the island: on the far sea it would be a thin dark line.
        for (var z = min.Y - Apart / 2; z < max.Y; z += Apart / 2)
            for (var x = west + row++ % 3 * Apart * .7f; x < east; x += Apart * 2)
                Add(world, new(x, 0, z + 5 * MathF.Sin(x)), (west, east), isDesert ? ShadeOnSand : Shade);
    }

    static void Add(World world, Vector3 at, (float, float) sky, Tint shade)
    {
        var cloud = world.Create("Cloud shade");
        cloud.Place.Position = at;
        foreach (var part in Parts)
        {
            var child = cloud.AddChild("part");
            child.Place.LocalPosition = part.At;
            child.Add(new ShadowView { Size = part.Size, Tint = shade });
        }
        cloud.Add(new CloudShade { Sky = sky });
    }

    public void Update()
    {
        var at = Place.Position;
        at.X += Speed * Time.Delta;
        Place.Position = at.X > Sky.East ? at with { X = Sky.West } : at;
    }
}
