using System.Collections.Immutable;

namespace Zindle;

/// <summary>What a creature walks on, as far as one hears it.</summary>
public enum FootstepSurface { Grass, Sand, Snow }

/// <summary>What an island looks and sounds like. Several can share one; for a new one, the build names the tables that it is missing in.</summary>
public enum IslandLook { Jungle, Desert, Ice, Fairytale }

/// <summary>All that the game must know of an island beside its map.</summary>
public sealed record IslandSetup(Island Island)
{
    public required Scenes Scene { get; init; }

    /// <summary>Its drawing, seen from above.</summary>
    public string Map => "maps/" + Island.OnMap();
    public required BackgroundMusic Music { get; init; }
    public required FootstepSurface Surface { get; init; }

    /// <summary>The picture on the curtain while somebody travels here.</summary>
    public required string Curtain { get; init; }

    /// <summary>The area of the home island where its creatures live, if it has any.</summary>
    public HomeType? HomeArea { get; init; }

    /// <summary>The way to that area, and the planks of its bridge. Some areas are always open.</summary>
    public (HomeAreaAccessType Area, string Planks)? Passage { get; init; }

    public required IslandLook Look { get; init; }

    /// <summary>What portals, gift boxes, gates, tents, theatres and plants wear here, and what the tent offers.</summary>
    public string Skin => Look.ToString();

    /// <summary>What creatures throw here when they wear no ball of their own.</summary>
    public required string Ball { get; init; }

    public required ActionSounds SwimSound { get; init; }

    /// <summary>The zones with what it costs to open them, in diamonds; -1 is open from the start.</summary>
    public required ImmutableArray<(IslandZoneId Id, int Price)> Zones { get; init; }
}
