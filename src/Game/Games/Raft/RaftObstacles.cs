using System.Collections.Immutable;

namespace Zindle;

public enum RaftGameDifficulty { Peaceful = 0, Easy = 1, Medium = 2, Hard = 3, Insane = 4 }

public enum OptionalObstacleTypes { ObstacleRock = 0, ObstacleEnemy = 1, ObstacleHeart = 2, ObstacleBomb = 3, ObstacleSpeedUp = 4, ObstacleSlowDown = 5, ObstacleDiamond = 6 }

/// <summary>How something leaves the river when it is tapped.</summary>
public enum DisappearTypes { RopeDrag = 0, Animate = 1 }

public enum ObstacleClickEffect { None = 0, Explode = 1, AddHealth = 2, DealDamage = 3, SpeedUp = 4, SlowDown = 5, AddDiamond = 6 }

/// <summary>Something that drifts down the river.</summary>
/// <param name="Movement">Of its figure, when it is tapped.</param>
/// <param name="Hurts">True if it costs the raft a heart to touch this thing.</param>
/// <param name="ChanceToSpawn">Relative to the chances of all others; each ride sets its own.</param>
public sealed record ObstacleType(
    OptionalObstacleTypes Type, string Figure, ObstacleClickEffect ObstacleEffects, string Movement, string Sound,
    bool Hurts = false, DisappearTypes DisappearType = DisappearTypes.Animate, float ChanceToSpawn = 0)
{
    public static readonly ImmutableArray<ObstacleType> All =
    [
        new(OptionalObstacleTypes.ObstacleRock, "raft-rock", ObstacleClickEffect.None, "caught", "raft/RopeThrow", Hurts: true, DisappearTypes.RopeDrag),
        new(OptionalObstacleTypes.ObstacleEnemy, "raft-croc", ObstacleClickEffect.None, "dive", "raft/CrocodileDive", Hurts: true),
        new(OptionalObstacleTypes.ObstacleHeart, "raft-heart", ObstacleClickEffect.AddHealth, "take", "raft/Heart"),
        new(OptionalObstacleTypes.ObstacleBomb, "raft-bomb", ObstacleClickEffect.Explode, "burst", "actions/BombExplode"),
        new(OptionalObstacleTypes.ObstacleSpeedUp, "raft-fast", ObstacleClickEffect.SpeedUp, "take", "raft/Faster"),
        new(OptionalObstacleTypes.ObstacleSlowDown, "raft-slow", ObstacleClickEffect.SlowDown, "take", "raft/Slower"),
        // The diamond comes only once, as the last thing of all.
        new(OptionalObstacleTypes.ObstacleDiamond, "raft-diamond", ObstacleClickEffect.AddDiamond, "take", "actions/DiamondCollect"),
    ];

    public static ObstacleType Of(OptionalObstacleTypes type) => All[(int)type];
}
