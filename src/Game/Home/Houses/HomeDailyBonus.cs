namespace Zindle;

/// <summary>The house of a creature that comes as a present to those who return day after day.</summary>
public sealed class HomeDailyBonus(HomeParts parts) : Home(parts);
