using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's creature for all who only want to know where it is.</summary>
public static class Player
{
    /// <summary>How near the middle of the creature comes to a wall.</summary>
    public const float Radius = .75f;

    static readonly PerGame<SceneObject?> creature = new(static () => null);

    /// <summary>Null where nobody walks about: on maps, in menus and in some games.</summary>
    public static SceneObject? Creature
    {
        get => creature.Value.OrNull();
        set => creature.Value = value;
    }

    public static bool Is(SceneObject thing) => ReferenceEquals(thing, creature.Value);
}
