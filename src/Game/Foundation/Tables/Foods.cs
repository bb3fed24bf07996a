using System.Collections.Immutable;

namespace Zindle;

/// <summary>A food, the wish for it, and the area of the home island whose creatures eat it.</summary>
public sealed record FoodSetup(FoodType Type, BabyPombleWish Wish, HomeType Area)
{
    // In the names of pictures and movements, every food is one word: "icecream".
    readonly string word = Type.ToString().ToLowerInvariant();

    /// <summary>The sound of a baby that eats this food.</summary>
    public ActionSounds Sound { get; init; } = ActionSounds.BabyEat;
    public string Picture => "ui/food-" + word;

    /// <summary>The name of the movement with which a grown creature eats this food.</summary>
    public string Movement => "eat" + char.ToUpperInvariant(word[0]) + word[1..];
}

/// <summary>All foods in the order in which their areas offer them. Babies know only the first two of an area, and the bottle.</summary>
public static class Foods
{
    public static readonly ImmutableArray<FoodSetup> All =
    [
        new(FoodType.Watermelon, BabyPombleWish.Watermelon, HomeType.Jungle),
        new(FoodType.Lemon, BabyPombleWish.Lemon, HomeType.Jungle) { Sound = ActionSounds.BabyEatLick },
        new(FoodType.Apple, BabyPombleWish.Apple, HomeType.Jungle),
        new(FoodType.Taco, BabyPombleWish.Taco, HomeType.Desert),
        new(FoodType.Chilli, BabyPombleWish.Chilli, HomeType.Desert),
        new(FoodType.Pizza, BabyPombleWish.Pizza, HomeType.Desert),
        new(FoodType.Waffle, BabyPombleWish.Waffle, HomeType.Ice),
        new(FoodType.IceCream, BabyPombleWish.IceCream, HomeType.Ice) { Sound = ActionSounds.BabyEatLick },
        new(FoodType.Donut, BabyPombleWish.Donut, HomeType.Ice),
        new(FoodType.Cookie, BabyPombleWish.Cookie, HomeType.FairyTale),
        new(FoodType.Jelly, BabyPombleWish.Jelly, HomeType.FairyTale) { Sound = ActionSounds.BabyEatLick },
        new(FoodType.Pancakes, BabyPombleWish.Pancakes, HomeType.FairyTale),
        new(FoodType.Lollipop, BabyPombleWish.Lollipop, HomeType.DailyBonus) { Sound = ActionSounds.BabyEatLick },
        new(FoodType.Cake, BabyPombleWish.Cake, HomeType.DailyBonus),
        new(FoodType.Muffin, BabyPombleWish.Muffin, HomeType.DailyBonus),
        new(FoodType.Bottle, BabyPombleWish.Bottle, HomeType.Any) { Sound = ActionSounds.FeedingDrink },
    ];

    /// <summary>What is offered in an area: its own foods and the bottle. Areas without foods of their own offer nothing.</summary>
    public static IReadOnlyList<FoodType> In(HomeType? area) =>
        All.Where(row => row.Area == area && row.Type != FoodType.Bottle).Select(row => row.Type).ToList() is { Count: > 0 } own ? [.. own, FoodType.Bottle] : [];

    public static FoodSetup Of(FoodType food) => All.First(row => row.Type == food);

    public static FoodSetup Of(BabyPombleWish wish) => All.First(row => row.Wish == wish);
}
