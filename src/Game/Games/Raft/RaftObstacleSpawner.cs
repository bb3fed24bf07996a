using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Sends things down the river, in waves. At the end comes a diamond that waits in the middle.</summary>
public sealed class RaftObstacleSpawner : Component
{
    /// <summary>Just out of sight.</summary>
    const float Right = 12.5f;

    /// <summary>Where things set out, between the two banks.</summary>
    static readonly Vector3[] SpawnPoints = Spread.Between(new(Right, -4.35f, 0), new(Right, 3.4f, 0), 5);

    int spawnedCount, spawnCount, lastLane;
    float minSpawnInterval, maxSpawnInterval, currentTimer, targetTimer;

    public int SpawnedCount => spawnedCount;
    bool IsBatchComplete => spawnedCount >= spawnCount;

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
        // Two in a row never come in the same lane.
        lastLane = (lastLane + App.Random.Range(1, SpawnPoints.Length)) % SpawnPoints.Length;
        SpawnObstacle(ObstacleType.All[GetIndexBySpawnChance()], SpawnPoints[lastLane]);
    }

    public void ResetTimer() => (currentTimer, targetTimer) = (0, App.Random.Range(minSpawnInterval, maxSpawnInterval));

    int GetIndexBySpawnChance()
    {
        var drawn = App.Random.Range(0, ObstacleType.All.Sum(static type => type.ChanceToSpawn));
        for (var i = 0; i < ObstacleType.All.Length; i++)
            if ((drawn -= ObstacleType.All[i].ChanceToSpawn) <= 0)
                return i;
        return 0;
    }

    public void SpawnFinalDiamond() => SpawnObstacle(ObstacleType.All.First(static type => type.Type == OptionalObstacleTypes.ObstacleDiamond), new(Right, 0, 0));

    void SpawnObstacle(ObstacleType type, Vector3 position) => App.World.Spawn(new RigidObstacleTemplate { Type = type }, Owner).Place.Position = position;
}
