using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's creature, for code that only needs to know where it is.</summary>
public static class Player
{
    /// <summary>Units from the middle of the creature to a wall that it touches.</summary>
    public const float Radius = .75f;

    static readonly PerGame<SceneObject?> creature = new(static () => null);

    /// <summary>Null in scenes where no creature walks about: on maps, in menus and in some mini-games.</summary>
    public static SceneObject? Creature
    {
        get => creature.Value.OrNull();
        set => creature.Value = value;
    }

    public static bool Is(SceneObject thing) => ReferenceEquals(thing, creature.Value);
}
