namespace Zindle;

/// <summary>The rules of all meals, at home on the island and inside of the houses.</summary>
public static class Appetite
{
    /// <summary>Everything that isn't the bottle is welcome; the bottle only when it was wished for.</summary>
    public static bool IsWelcome(FoodType food, BabyPombleWish wish) => food != FoodType.Bottle || wish == BabyPombleWish.Bottle;

    /// <summary>How much a creature wants a food: most of all what it wishes for, less when it wishes for nothing, and not at all what it doesn't eat.</summary>
    public static int Longing(PombyType creature, BabyPombleWish wish, FoodType food) =>
        !Eats(creature, food) ? 0 : wish == BabyPombleWish.None ? 1 : Foods.Of(food).Wish == wish ? 3 : 2;

    /// <summary>How much a meal lets a creature grow.</summary>
    public static int GrowProgress(FoodType food, bool isWelcome) => (food == FoodType.Bottle ? 10 : 20) / (isWelcome ? 1 : 2);

    /// <summary>Whether a creature eats a food: one of its own area or the bottle, or any if it lives in the middle of the island.</summary>
    public static bool Eats(PombyType creature, FoodType food) =>
        HomeConfig.GetHomeTypeFromPombyType(creature) is var area and not HomeType.Any
        && (area == HomeType.Main || food == FoodType.Bottle || Foods.Of(food).Area == area);
}
