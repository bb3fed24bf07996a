using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Sends things down the river, in waves. At the end comes a diamond that waits in the middle.</summary>
public sealed class RaftObstacleSpawner : Component
{
    /// <summary>Just out of sight.</summary>
    const float Right = 12.5f;

    /// <summary>Only so many of the lanes are to choose from, those that were empty for longest: the raft has time to recover.</summary>
    const int LanesToChoose = 3;

    readonly List<float> lanes = [];
    int spawnedCount, spawnCount;
    float minSpawnInterval, maxSpawnInterval, currentTimer, targetTimer;

    public required RaftRide Ride { get; init; }
    public int SpawnedCount => spawnedCount;
    bool IsBatchComplete => spawnedCount >= spawnCount;

    protected override void OnCreated() => lanes.AddRange(Ride.Lanes);

    /// <summary>Orders some more as soon as the last ones are on their way.</summary>
    public void SpawnObstacles(int count, float minSpawnTime, float maxSpawnTime)
    {
        if (!IsBatchComplete)
            return;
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
        SpawnObstacle(Ride.Kinds[GetIndexBySpawnChance()], ChooseLane());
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

    public void SpawnFinalDiamond() => SpawnObstacle(ObstacleType.All.First(static type => type.Type == OptionalObstacleTypes.ObstacleDiamond), 0);

    void SpawnObstacle(ObstacleType type, float height) => App.World.Spawn(new RigidObstacleTemplate { Type = type }, Owner).Place.Position = new(Right, height, 0);
}
