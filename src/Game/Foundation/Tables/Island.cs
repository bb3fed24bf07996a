namespace Zindle;

/// <summary>The islands; <see cref="Transition"/> is the world map.</summary>
public enum Island { Jungle = 0, Desert = 1, Ice = 2, Fairytale = 3, Home = 4, Transition = 5 }

/// <summary>The zones of an island. The main zone's record stands for the island itself.</summary>
public enum IslandZoneId { Main = 0, Sub1 = 1, Sub2 = 2 }

/// <summary>The areas of the home island that houses stand in.</summary>
public enum HomeType { Any = 0, Jungle = 1, Desert = 2, Ice = 3, DailyBonus = 4, FairyTale = 5, Main = 6 }

/// <summary>Whether the passage into an area of the home island is closed, can be opened by the creature, or is open.</summary>
public enum HomeAreaAccessState { Disabled = 0, Enabled = 1, Open = 2 }

/// <summary>The areas of the home island that a passage can lead to.</summary>
public enum HomeAreaAccessType { None = 0, Desert = 1, Ice = 2, Fairytale = 3, DesertIce = 4, Jungle = 5 }

/// <summary>The words for zones, islands and areas with which the names of map places and pictures end: "sub1", "desert".</summary>
public static class MapNames
{
    public static string OnMap(this IslandZoneId zone) => zone.ToString().ToLowerInvariant();
    public static string OnMap(this Island island) => island.ToString().ToLowerInvariant();
    public static string OnMap(this HomeType area) => area.ToString().ToLowerInvariant();
}
