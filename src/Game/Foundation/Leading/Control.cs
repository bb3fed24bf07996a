namespace Zindle;

/// <summary>What the player controls on an island, and what a sequence can take over.</summary>
[Flags]
public enum Control
{
    /// <summary>The creature goes where a finger points.</summary>
    Creature = 1,

    /// <summary>Eggs, houses, gifts and all else that waits for taps.</summary>
    Island = 2,

    /// <summary>The buttons and counters on the screen.</summary>
    Buttons = 4,

    /// <summary>The basket on the creature's back. A sequence that takes it over sets it down behind the creature, where it hides nothing.</summary>
    Basket = 8,

    All = Creature | Island | Buttons,
}
