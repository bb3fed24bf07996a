using System.Collections.Immutable;

namespace Zindle;

/// <summary>The ground of an island, for the sound of footsteps.</summary>
public enum FootstepSurface { Grass, Sand, Snow }

/// <summary>What an island looks and sounds like. Several islands can share a look. When a new look is added, the build names the tables that lack it.</summary>
public enum IslandLook { Jungle, Desert, Ice, Fairytale }

/// <summary>All that the game must know of an island beside its map.</summary>
public sealed record IslandSetup(Island Island)
{
    public required Scenes Scene { get; init; }

    /// <summary>The name of the island's drawing, seen from above.</summary>
    public string Map => "maps/" + Island.OnMap();
    public required BackgroundMusic Music { get; init; }
    public required FootstepSurface Surface { get; init; }

    /// <summary>The picture on the curtain while the player travels to this island.</summary>
    public required string Curtain { get; init; }

    /// <summary>The area of the home island where its creatures live, if it has any.</summary>
    public HomeType? HomeArea { get; init; }

    /// <summary>The passage into that area, and the picture of its bridge's planks. Null for areas that are always open.</summary>
    public (HomeAreaAccessType Area, string Planks)? Passage { get; init; }

    public required IslandLook Look { get; init; }

    /// <summary>The skin of this island's portals, gift boxes, gates, tents, theatres and plants. The tent also offers the clothes of this name.</summary>
    public string Skin => Look.ToString();

    /// <summary>What creatures throw here when they wear no ball of their own.</summary>
    public required string Ball { get; init; }

    public required ActionSounds SwimSound { get; init; }

    /// <summary>The zones with what it costs to open them, in diamonds; -1 is open from the start. 1000 can't be a price: in saved games it means an open zone.</summary>
    public required ImmutableArray<(IslandZoneId Id, int Price)> Zones { get; init; }
}
