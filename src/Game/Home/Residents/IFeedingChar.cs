using Zindlewood.Engine;

namespace Zindle;

/// <summary>Somebody who can be fed.</summary>
public interface IFeedingChar
{
    SceneObject Owner { get; }

    /// <summary>How much it wants a food that is held out to nobody in particular; 0 for not at all.</summary>
    int LongingFor(FoodType food);

    /// <summary>True when the food was taken.</summary>
    bool TryFeed(FoodType food);
}
