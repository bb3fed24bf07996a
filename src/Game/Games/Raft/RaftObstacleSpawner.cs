using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Sends things down the river, in waves. At the end comes a diamond that waits in front of the raft.</summary>
public sealed class RaftObstacleSpawner : Component
{
    /// <summary>Each thing comes in one of this many lanes, those that were empty for longest: so the raft has time to recover.</summary>
    const int LanesToChoose = 3;

    const float Gap = .5f;

    readonly List<float> lanes = [];
    int spawnedCount, spawnCount;
    float minSpawnInterval, maxSpawnInterval, currentTimer, targetTimer;

    /// <summary>What comes next; null leaves it to chance.</summary>
    OptionalObstacleTypes? currentType;

    public required RaftRide Ride { get; init; }
    public int SpawnedCount => spawnedCount;
    static RaftGameController Game => RaftGameController.GetInstance!;
    bool IsBatchComplete => spawnedCount >= spawnCount;

    protected override void OnCreated() => lanes.AddRange(Ride.Lanes);

    /// <summary>Orders more things, but only when all that were ordered before are on their way.</summary>
    public void SpawnObstacles(int count, float minSpawnTime, float maxSpawnTime)
    {
        if (IsBatchComplete)
            SetSpawnObstacles(count, minSpawnTime, maxSpawnTime);
    }

    /// <summary>The same with things of one kind.</summary>
    public void SpawnObstacles(int count, OptionalObstacleTypes type, float minSpawnTime, float maxSpawnTime)
    {
        if (!IsBatchComplete)
            return;
        currentType = type;
        SetSpawnObstacles(count, minSpawnTime, maxSpawnTime);
    }

    /// <summary>Orders more things in any case, in addition to those that are still to come.</summary>
    public void SetSpawnObstacles(int count, float minSpawnTime, float maxSpawnTime)
    {
        spawnCount += count;
        (minSpawnInterval, maxSpawnInterval) = (minSpawnTime, maxSpawnTime);
    }

    /// <summary>Called in each frame of play.</summary>
    public void UpdateTimer(float seconds)
    {
        currentTimer += seconds;
        if (currentTimer < targetTimer || IsBatchComplete)
            return;
        spawnedCount++;
        ResetTimer();
        SpawnObstacle(currentType is { } type ? ObstacleType.Of(type) : Ride.Kinds[GetIndexBySpawnChance()], ChooseLane());
        if (IsBatchComplete)
            currentType = null;
    }

    float ChooseLane()
    {
        var chosen = App.Random.Range(0, LanesToChoose);
        var lane = lanes[chosen];
        lanes.RemoveAt(chosen);
        lanes.Add(lane);
        return lane;
    }

    public void ResetTimer() => (currentTimer, targetTimer) = (0, App.Random.Range(minSpawnInterval, maxSpawnInterval));

    int GetIndexBySpawnChance()
    {
        var drawn = App.Random.Range(0, Ride.Kinds.Sum(static type => type.ChanceToSpawn));
        for (var i = 0; i < Ride.Kinds.Length; i++)
            if ((drawn -= Ride.Kinds[i].ChanceToSpawn) <= 0)
                return i;
        return 0;
    }

    public void SpawnFinalDiamond(Action onClick)
    {
        var diamond = SpawnObstacle(ObstacleType.Of(OptionalObstacleTypes.ObstacleDiamond), 0);
        diamond.SetTargetPosition(new((Game.PlayerRef.Bow + Game.HalfWidth) / 2, 0));
        diamond.SetupOnClick(onClick);
    }

    RigidObstacle SpawnObstacle(ObstacleType type, float height)
    {
        var thing = App.World.Spawn(new RigidObstacleTemplate { Type = type }, Owner).Need<RigidObstacle>();
        var place = new Vector3(thing.OutOfSight, height, 0);
        // The new thing lines up behind those that are still at the start.
        while (Game.Obstacles.Exists(other => other != thing && other.Body.Touches(place)))
            place.X += Gap;
        thing.Place.Position = place;
        return thing;
    }
}
