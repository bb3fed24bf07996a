using Lumoria;

namespace Zindle;

/// <summary>The padlock on a food.</summary>
public sealed class UIFoodItemAdLock : AnimatedAdLock
{
    public override AdLocationKeyword AdLocationKeyword => Config.AD_LOCATION_FOOD_ITEM;
}
