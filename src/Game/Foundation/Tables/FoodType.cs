namespace Zindle;

/// <summary>What a creature can be offered. Saved by name and by number.</summary>
public enum FoodType
{
    Bottle = 0,
    Cake = 1,
    Chilli = 2,
    Cookie = 3,
    IceCream = 4,
    Jelly = 5,
    Lemon = 6,
    Lollipop = 7,
    Taco = 8,
    Waffle = 9,
    Watermelon = 10,
    Apple = 11,
    Pancakes = 12,
    Muffin = 13,
    Donut = 14,
    Pizza = 15,
}
