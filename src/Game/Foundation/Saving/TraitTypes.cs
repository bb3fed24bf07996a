namespace Zindle;

/// <summary>What a player may choose for a creature in its house.</summary>
public enum TraitTypes { Symbol = 0, Animal = 1, Color = 2, Name = 3 }
