using Zindlewood.Engine;

namespace Zindle;

/// <summary>For a thing that stands or hangs over the ground: a tap on it sends the creature to its goal, not to the ground far behind the thing.</summary>
public sealed class LeadsTo : Component
{
    const float There = 1.5f;

    public required SceneObject Goal { get; init; }

    /// <summary>Whether there is nothing to do at the goal. Then a tap means the ground behind after all, if the creature is at the goal already.</summary>
    public Func<bool> IsIdle { get; init; } = static () => false;

    /// <summary>Raised when a tap on it has sent the creature to the goal.</summary>
    public readonly Signal OnFollowed = new();

    public bool IsMeant =>
        !IsIdle() || Player.Creature is not { } creature || (creature.Place.Position - Goal.Place.Position).LengthSquared() > There * There;
}
