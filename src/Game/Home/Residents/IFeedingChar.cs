namespace Zindle;

/// <summary>Somebody who can be fed.</summary>
public interface IFeedingChar
{
    /// <summary>True when the food was taken.</summary>
    bool TryFeed(FoodType food);
}
