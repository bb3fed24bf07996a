using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A place on a new player's first tour of the jungle.</summary>
public sealed class ExplorationPoint
{
    bool isCompleted;

    public required string Name { get; init; }
    public required SceneObject Point { get; init; }

    /// <summary>What the player is to do there. A point without an activity is never completed, so the tour ends there.</summary>
    public Activity? Activity { get => field.OrNull(); init; }

    public Vector3 Position => Point.Place.Position;

    public bool IsCompleted => isCompleted |= Activity is DressUpActivity ? DressupDataManager.AnyActivityUnlocked : Activity?.Data is { completed: true };

    [Asleep]
    public void SetCompleted(bool isCompleted) => this.isCompleted = isCompleted;
}
