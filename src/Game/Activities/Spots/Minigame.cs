namespace Zindle;

/// <summary>A place on an island where a game in another scene begins.</summary>
public abstract class Minigame : Activity
{
    public required NonIslandActivityType ActivityType { get; init; }
}
