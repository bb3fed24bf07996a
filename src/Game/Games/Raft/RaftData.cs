using Zindlewood.Engine;

namespace Zindle;

/// <summary>What is known of the player's rides; never saved.</summary>
public sealed class RaftData
{
    /// <summary>After all rides, the player gets those from this index on, one after the other, again and again.</summary>
    const int FirstForExperts = 2;

    static readonly PerGame<RaftData> Current = new(() => new());

    int ridesOver;

    public static RaftData Instance => Current.Value;

    public RaftRide NextRide => RaftRide.All[ridesOver < RaftRide.All.Length ? ridesOver : FirstForExperts + (ridesOver - FirstForExperts) % (RaftRide.All.Length - FirstForExperts)];

    /// <summary>Kinds of things that the player has tapped at least once.</summary>
    public HashSet<OptionalObstacleTypes> Known { get; } = [];

    /// <summary>Counts a ride that was won or lost: the next one is another.</summary>
    public void CountRide() => ridesOver++;
}
