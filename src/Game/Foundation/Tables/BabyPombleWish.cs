namespace Zindle;

/// <summary>What a creature can wish for. The wishes for foods are named like the members of <see cref="FoodType"/>.</summary>
public enum BabyPombleWish
{
    None = 0, Bottle = 1, Grow = 2, Love = 3, Watermelon = 4, Lemon = 5, Taco = 6, Chilli = 7, Waffle = 8, IceCream = 9,
    Cookie = 10, Jelly = 11, Lollipop = 12, Cake = 13, Apple = 14, Muffin = 15, Pizza = 16, Donut = 17, Pancakes = 18,
    House = 19, Dialog = 20,
}
