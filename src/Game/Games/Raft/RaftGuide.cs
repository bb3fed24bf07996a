namespace Zindle;

/// <summary>
/// Decides what the hand points at on the river: a danger to the raft, a heart that it needs, or the diamond. The hand shows each
/// kind until the player has tapped one, and again if he tries to steer the raft itself, was hit, or only looks on.
/// </summary>
public sealed class RaftGuide(RaftGameController game)
{
    /// <summary>Seconds for which the hand helps the player after he has touched the raft.</summary>
    const float HelpSeconds = 6;

    /// <summary>Seconds without a tap after which the hand helps the player.</summary>
    const float LongestIdle = 10;

    readonly List<RigidObstacle> asking = [];
    float helpLeft, idle;

    /// <summary>True after a touch of the raft, and until the player has first tapped a danger: he must see how that goes before one is near.</summary>
    bool IsHelping => helpLeft > 0 || !ObstacleType.All.Any(static type => type.Hurts && RaftData.Instance.Known.Contains(type.Type));

    public void Help() => helpLeft = HelpSeconds;

    /// <summary>Called when the player has tapped something: he has understood, and the hand can go.</summary>
    public void StopHelping() => helpLeft = idle = 0;

    /// <summary>The raft was hit: the hand comes back until the next tap.</summary>
    public void Remind() => idle = LongestIdle;

    /// <summary>Finds what the player should tap now, the nearest first. Called once a frame.</summary>
    public IReadOnlyCollection<RigidObstacle> FindAsking(float seconds)
    {
        helpLeft -= seconds;
        idle += seconds;
        Collect(AsksForTap);
        // While nothing threatens the raft, any other danger shows as well what to do.
        if (IsHelping && asking.Count == 0)
            Collect(static thing => thing.Type.Hurts);
        asking.Sort(static (one, other) => one.Place.Position.X.CompareTo(other.Place.Position.X));
        return asking;
    }

    void Collect(Predicate<RigidObstacle> isWanted)
    {
        asking.Clear();
        foreach (var thing in game.Obstacles)
            if (IsInReach(thing) && isWanted(thing))
                asking.Add(thing);
    }

    /// <summary>True if the thing wasn't tapped yet, and floats where there is room for the hand beside it.</summary>
    bool IsInReach(RigidObstacle thing)
    {
        const float FromBow = 1, FromEdge = 3.4f;
        var x = thing.Place.Position.X;
        return !thing.IsClicked && x > game.PlayerRef.Bow + FromBow && x < game.HalfWidth - FromEdge;
    }

    bool AsksForTap(RigidObstacle thing) => (IsHelping || idle > LongestIdle || !RaftData.Instance.Known.Contains(thing.Type.Type)) && thing.Type.ObstacleEffects switch
    {
        ObstacleClickEffect.AddHealth => game.PlayerRef.IsHurt,
        ObstacleClickEffect.AddDiamond => true,
        _ => thing.Type.Hurts && game.PlayerRef.IsInWayOf(thing.Place.Position),
    };
}
