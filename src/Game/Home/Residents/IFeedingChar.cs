using Zindlewood.Engine;

namespace Zindle;

/// <summary>A creature that can be fed.</summary>
public interface IFeedingChar
{
    SceneObject Owner { get; }

    /// <summary>How much it wants a food, when several creatures could get it; 0 for not at all.</summary>
    int LongingFor(FoodType food);

    /// <summary>True when the food was taken.</summary>
    bool TryFeed(FoodType food);
}
