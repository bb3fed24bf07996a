/*
 * Finds a baby's movements in its skeleton by name and groups them into lists. NameOf translates
 * an enum member into the skeleton's name, and the dictionary pairs each named member with the
 * movement found; numbered reactions and the two talking movements are looked up directly. The
 * mixed lists draw on both sources. Everything is built at first use and then kept in the shared
 * instance, so babies use the same lists.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>One thing that a baby can do, and the movement that shows it.</summary>
public sealed record BabyAnimation(BabyAnimations Animation, Animation? RefAsset);

/// <summary>The movements of babies, and the lists from which the game draws.</summary>
public sealed class BabyCharAnimationsData(SkeletonData skeleton)
{
    /// <summary>
    /// The skeleton is loaded by the factory, not when the class is first touched.
    /// </summary>
    static readonly PerGame<BabyCharAnimationsData> SharedData = new(() => new(SkeletonData.Load("baby")));

    /// <summary>The one that all babies use.</summary>
    public static BabyCharAnimationsData Shared => SharedData.Value;

    /// <summary>Everything but the talking.</summary>
    public IReadOnlyDictionary<BabyAnimations, BabyAnimation> BabyAnimationDict =>
        field ??= Table.Of<BabyAnimations, BabyAnimation>(animation => NameOf(animation) is { } name ? new(animation, skeleton.FindAnimation(name)) : null);

    /// <summary>
    /// The lists start at index 0 but the names at 1, so index 0 is "eatBad1".
    /// </summary>
    public Animation? EatBad1 => BadEatReactions[0];
    /// <summary>
    /// Talking has no name in NameOf and so no use in the dictionary; it is looked up here instead.
    /// A movement that isn't found is null, which isn't remembered, so the next read searches
    /// again.
    /// </summary>
    public Animation? TalkLeft => field ??= skeleton.FindAnimation("talkLeft");
    public Animation? TalkRight => field ??= skeleton.FindAnimation("talkRight");

    /// <summary>
    /// Holds "eatGood1" to "eatGood11" at indexes 0 to 10.
    /// </summary>
    public IReadOnlyList<Animation?> GoodEatReactions => field ??= Numbered("eatGood", 11);
    public IReadOnlyList<Animation?> BadEatReactions => field ??= Numbered("eatBad", 2);
    /// <summary>
    /// One shorter than the list without a bed: index 10 is valid there but out of range here, so
    /// an index drawn for one list can't simply be used in the other.
    /// </summary>
    public IReadOnlyList<Animation?> GoodEatReactionsBed => field ??= Numbered("eatGoodBed", 10);
    public IReadOnlyList<Animation?> BadEatReactionsBed => field ??= Numbered("eatBadBed", 2);

    /// <summary>
    /// Indexes 5 and 6 are "eatGood6" and "eatGood7". Reading this list builds the dictionary and
    /// the good reactions first, if they aren't there yet.
    /// </summary>
    public IReadOnlyList<Animation?> HouseInteriorReactionAnimations =>
        field ??= [Of(BabyAnimations.HappyJump), Of(BabyAnimations.HappyLaugh), GoodEatReactions[5], GoodEatReactions[6]];

    /// <summary>
    /// Starts like the house list but ends with "eatGood1" and "eatGood2".
    /// </summary>
    public IReadOnlyList<Animation?> BirthdayAnimations =>
        field ??= [Of(BabyAnimations.HappyJump), Of(BabyAnimations.HappyLaugh), GoodEatReactions[0], GoodEatReactions[1]];

    /// <summary>
    /// Takes all its movements from the dictionary, so it needs no numbered reactions.
    /// </summary>
    public IReadOnlyList<Animation?> IdleLoopAnimations =>
        field ??= [Of(BabyAnimations.Idle), Of(BabyAnimations.HappyJump), Of(BabyAnimations.HappyLaugh), Of(BabyAnimations.Hatch)];

    /// <summary>
    /// Meant for members that NameOf names; the talking ones have their own properties. The result
    /// is null when the skeleton lacks the movement.
    /// </summary>
    Animation? Of(BabyAnimations animation) => BabyAnimationDict[animation].RefAsset;

    /// <summary>
    /// With "eatBad" and 2 it looks up "eatBad1" and "eatBad2". A missing movement stays in the
    /// array as null, so the others keep their positions and the length is always the count;
    /// whoever draws from a list must expect null.
    /// </summary>
    Animation?[] Numbered(string name, int count) => [.. Enumerable.Range(1, count).Select(number => skeleton.FindAnimation(name + number))];

    /// <summary>
    /// The names must match the skeleton's exactly and can't be derived from the members: FallDown
    /// is "inAir", Eat is "eatGrown" and EatWithBed is "eatBottleInBed". There is no default case,
    /// so a new member without a line here throws when the dictionary is built, which stops the
    /// lists that depend on it as well. Null marks a member that is left without a movement on
    /// purpose.
    /// </summary>
    static string? NameOf(BabyAnimations animation) => animation switch
    {
        BabyAnimations.HappyLaugh => "happyLaugh",
        BabyAnimations.Love => "love",
        BabyAnimations.SadGuilty => "sadGuilty",
        BabyAnimations.Sad => "sadFace",
        BabyAnimations.HappyJump => "happyJump",
        BabyAnimations.WalkFront => "walkFront",
        BabyAnimations.WalkRight => "walkRight",
        BabyAnimations.WalkLeft => "walkLeft",
        BabyAnimations.Idle => "idle",
        BabyAnimations.JumpStart => "jumpStart",
        BabyAnimations.FallDown => "inAir",
        BabyAnimations.LandOnGround => "jumpEnd",
        BabyAnimations.HappyWithBed => "happyWithBed",
        BabyAnimations.IdleWithBed => "idleWithBed",
        BabyAnimations.EatHappyWithBed => "eatHappyInBed",
        BabyAnimations.EatUnhappyWithBed => "eatUnhappyInBed",
        BabyAnimations.EatWithBedEnd => "eatBottleEndInBed",
        BabyAnimations.EatWithBed => "eatBottleInBed",
        BabyAnimations.EatWatermelonWithBed => "eatWatermelonInBed",
        BabyAnimations.EatLemonWithBed => "eatLemonInBed",
        BabyAnimations.EatTacoWithBed => "eatTacoInBed",
        BabyAnimations.EatChilliWithBed => "eatChilliInBed",
        BabyAnimations.EatWaffleWithBed => "eatWaffleInBed",
        BabyAnimations.EatIceCreamWithBed => "eatIcecreamInBed",
        BabyAnimations.EatCookieWithBed => "eatCookieInBed",
        BabyAnimations.EatJellyWithBed => "eatJellyInBed",
        BabyAnimations.EatLollipopWithBed => "eatLollipopInBed",
        BabyAnimations.EatCakeWithBed => "eatCakeInBed",
        BabyAnimations.EatAppleWithBed => "eatAppleInBed",
        BabyAnimations.EatPizzaWithBed => "eatPizzaInBed",
        BabyAnimations.EatDonutWithBed => "eatDonutInBed",
        BabyAnimations.EatPancakesWithBed => "eatPancakesInBed",
        BabyAnimations.EatMuffinWithBed => "eatMuffinInBed",
        BabyAnimations.Eat => "eatGrown",
        BabyAnimations.EatEnd => "eatEndGrown",
        BabyAnimations.EatHappy => "eatHappy",
        BabyAnimations.EatUnhappy => "eatUnhappy",
        BabyAnimations.EatWatermelon => "eatWatermelon",
        BabyAnimations.EatLemon => "eatLemon",
        BabyAnimations.EatTaco => "eatTaco",
        BabyAnimations.EatChilli => "eatChilli",
        BabyAnimations.EatWaffle => "eatWaffle",
        BabyAnimations.EatIceCream => "eatIcecream",
        BabyAnimations.EatCookie => "eatCookie",
        BabyAnimations.EatJelly => "eatJelly",
        BabyAnimations.EatLollipop => "eatLollipop",
        BabyAnimations.EatCake => "eatCake",
        BabyAnimations.EatApple => "eatApple",
        BabyAnimations.EatPizza => "eatPizza",
        BabyAnimations.EatDonut => "eatDonut",
        BabyAnimations.EatPancakes => "eatPancakes",
        BabyAnimations.EatMuffin => "eatMuffin",
        BabyAnimations.PointLeft => "pointLeft",
        BabyAnimations.PointRight => "pointRight",
        BabyAnimations.Hatch => "hatch",
        BabyAnimations.TalkLeft or BabyAnimations.TalkRight => null,
    };
}
