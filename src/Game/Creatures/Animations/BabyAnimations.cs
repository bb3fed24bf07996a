/*
 * Lists a baby's animations as plain numbers; BabyCharAnimationsData turns them into the
 * skeleton's movements.
 */
namespace Zindle;

/// <summary>What a baby can do. Tables hold the numbers, so the order never changes.</summary>
public enum BabyAnimations
{
    /// <summary>
    /// Numbers count up from 0: Hatch is 11 and EatWithBed 12. A member put in between would shift
    /// those after it, so new ones go at the end.
    /// </summary>
    HappyLaugh, HappyJump, Love, SadGuilty, Sad, WalkFront, WalkRight, WalkLeft, Idle, PointRight, PointLeft, Hatch,
    EatWithBed, EatWithBedEnd, HappyWithBed, IdleWithBed, JumpStart, FallDown, LandOnGround, Eat, EatEnd, EatHappy, EatUnhappy,
    EatWatermelon, EatLemon, EatTaco, EatChilli, EatWaffle, EatIceCream, EatCookie, EatJelly, EatLollipop, EatCake,
    EatHappyWithBed, EatUnhappyWithBed, EatWatermelonWithBed, EatLemonWithBed, EatTacoWithBed, EatChilliWithBed,
    EatWaffleWithBed, EatIceCreamWithBed, EatCookieWithBed, EatJellyWithBed, EatLollipopWithBed, EatCakeWithBed, EatPancakes,
    EatPancakesWithBed, EatApple, EatAppleWithBed, EatMuffin, EatMuffinWithBed, EatDonut, EatDonutWithBed, EatPizza,
    EatPizzaWithBed, TalkLeft, TalkRight,
}
