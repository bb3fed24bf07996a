/*
 * Finds the clips of one skeleton by the names of the properties that ask for them, and keeps each
 * result in the property's own field after the first read. Named does the search, and With pairs
 * its result with a voice. The lists and the food dictionary are built from these properties on
 * their first read and then stay the same, null clips included. The dictionary has no entry for
 * FoodType.Bottle, so indexing it with that key throws.
 */
using System.Runtime.CompilerServices;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The movements of grown creatures, by what they are for, and the lists from which the game draws.</summary>
public sealed class CharAnimationData(SkeletonData skeleton)
{
    /// <summary>
    /// Takes a factory and not a finished table, so the skeleton is loaded only when PerGame calls
    /// for it.
    /// </summary>
    static readonly PerGame<CharAnimationData> SharedData = new(() => new(SkeletonData.Load("adult")));

    /// <summary>The one that all grown creatures use.</summary>
    public static CharAnimationData Shared => SharedData.Value;

    /// <summary>
    /// The property's name is the key: WalkLeft looks for "walkLeft", so renaming a property
    /// changes which clip it finds. The small letter is made without regard to culture, or Idle
    /// would begin with a dotless i on a Turkish system. A null result does not fill the field, so
    /// a clip that is not found is searched for again at the next read.
    /// </summary>
    public Animation? Idle => field ??= Named();
    public Animation? Happy => field ??= Named();
    public Animation? PlayIdle => field ??= Named();
    /// <summary>
    /// Private, like Nod, Dance01 and Dance02: other classes get these clips only by way of the
    /// lists below.
    /// </summary>
    Animation? PlayCenter => field ??= Named();
    public Animation? Walk => field ??= Named();
    public Animation? WalkLeft => field ??= Named();
    public Animation? WalkRight => field ??= Named();
    public Animation? RunLeft => field ??= Named();
    public Animation? RunRight => field ??= Named();
    public Animation? ChargeJump => field ??= Named();
    public Animation? JumpLeft => field ??= Named();
    public Animation? JumpRight => field ??= Named();
    public Animation? AttackBallLeft => field ??= Named();
    public Animation? AttackBallRight => field ??= Named();
    public Animation? DefencePushLeft => field ??= Named();
    public Animation? DefencePushRight => field ??= Named();
    public Animation? EatFruitLeft => field ??= Named();
    public Animation? EatFruitMid => field ??= Named();
    public Animation? EatFruitRight => field ??= Named();
    Animation? Nod => field ??= Named();
    public Animation? HeadShake => field ??= Named();
    public Animation? Surprised => field ??= Named();
    public Animation? InAir => field ??= Named();
    Animation? Dance01 => field ??= Named();
    Animation? Dance02 => field ??= Named();
    public Animation? WhistleStart => field ??= Named();
    public Animation? WhistleUse => field ??= Named();
    public Animation? WhistleEnd => field ??= Named();
    public Animation? BlowOutCandles => field ??= Named();
    public Animation? EatBirthdayCake => field ??= Named();
    public Animation? Neutral => field ??= Named();
    public Animation? DigSand => field ??= Named();
    public Animation? DigSnow => field ??= Named();
    public Animation? WaveRight => field ??= Named();
    public Animation? WaveLeft => field ??= Named();
    public Animation? Talk => field ??= Named();
    public Animation? InLove => field ??= Named();
    public Animation? IdleLeftSit => field ??= Named();
    public Animation? IdleLeft => field ??= Named();
    public Animation? IdleRight => field ??= Named();

    /// <summary>
    /// Only the clip follows the property's name; the voice is given by hand. DressUpApprove2 finds
    /// "dressUpApprove2" but speaks DressupApprove02.
    /// </summary>
    public CharAnimAndSound DressUpApprove => field ??= With(VoiceSounds.DressupApprove);
    public CharAnimAndSound DressUpApprove2 => field ??= With(VoiceSounds.DressupApprove02);
    public CharAnimAndSound DressUpCool => field ??= With(VoiceSounds.DressupCool);
    public CharAnimAndSound DressUpNod => field ??= With(VoiceSounds.DressupNod);
    public CharAnimAndSound DressUpBye => field ??= With(VoiceSounds.DressupBye);
    public CharAnimAndSound DressUpHappy1 => field ??= With(VoiceSounds.DressupHappy01);
    public CharAnimAndSound DressUpHappy2 => field ??= With(VoiceSounds.DressupHappy02);
    public CharAnimAndSound DressUpHappy3 => field ??= With(VoiceSounds.DressupHappy03);
    public CharAnimAndSound DressUpHappy4 => field ??= With(VoiceSounds.DressupHappy04);
    /// <summary>
    /// The record needs a sound, so the idles carry Empty; the dress-up idle methods of
    /// CharacterAnimations read just AnimRef.
    /// </summary>
    public CharAnimAndSound DressUpIdle1 => field ??= With(VoiceSounds.Empty);
    public CharAnimAndSound DressUpIdle2 => field ??= With(VoiceSounds.Empty);
    public CharAnimAndSound DressUpIdle3 => field ??= With(VoiceSounds.Empty);
    public CharAnimAndSound DressUpIdle4 => field ??= With(VoiceSounds.Empty);
    public CharAnimAndSound DressUpIdle5 => field ??= With(VoiceSounds.Empty);
    public CharAnimAndSound DressUpIdle6 => field ??= With(VoiceSounds.Empty);
    public CharAnimAndSound DressUpIdle7 => field ??= With(VoiceSounds.Empty);

    /// <summary>
    /// DressUpApprove and DressUpBye are not among the reactions that can be drawn.
    /// </summary>
    public IReadOnlyList<CharAnimAndSound> DressUpReactionAnimations =>
        field ??= [DressUpHappy1, DressUpHappy2, DressUpHappy3, DressUpHappy4, DressUpNod, DressUpApprove2, DressUpCool];

    public IReadOnlyList<CharAnimAndSound> DressupIdleAnimations =>
        field ??= [DressUpIdle1, DressUpIdle2, DressUpIdle3, DressUpIdle4, DressUpIdle5, DressUpIdle6, DressUpIdle7];

    /// <summary>
    /// CharacterAnimations draws from this list both for a hit target and for a happy meal, so a
    /// change here shows in both.
    /// </summary>
    public IReadOnlyList<CharAnimAndSound> TargetHitAnimations => field ??= [DressUpApprove2, DressUpHappy1, DressUpCool];

    /// <summary>
    /// Holds bare clips, so the voice of DressUpHappy4 is dropped. A clip that is not found stays
    /// in as null and can be drawn.
    /// </summary>
    public IReadOnlyList<Animation?> DanceAnimations => field ??= [Dance01, Dance02, PlayCenter, DressUpHappy4.AnimRef];

    /// <summary>
    /// Nod and DressUpNod are two different clips, "nod" and "dressUpNod".
    /// </summary>
    public IReadOnlyList<Animation?> HouseInteriorReactionAnimations =>
        field ??= [DressUpNod.AnimRef, DressUpApprove2.AnimRef, DressUpCool.AnimRef, Nod];

    /// <summary>
    /// Differs from DressupIdleAnimations in two entries: Idle is in, DressUpIdle4 is out.
    /// </summary>
    public IReadOnlyList<Animation?> IdleLoopAnimations =>
        field ??= [Idle, DressUpIdle1.AnimRef, DressUpIdle2.AnimRef, DressUpIdle3.AnimRef, DressUpIdle5.AnimRef, DressUpIdle6.AnimRef, DressUpIdle7.AnimRef];

    /// <summary>How each food is eaten; a grown creature has no use for the bottle.</summary>
    public IReadOnlyDictionary<FoodType, Animation?> EatAnimations =>
        field ??= Foods.All.Where(food => food.Type != FoodType.Bottle).ToDictionary(food => food.Type, food => Named(food.Movement));

    /// <summary>Finds the movement that has the property's name, with a small first letter.</summary>
    Animation? Named([CallerMemberName] string name = "") => skeleton.FindAnimation(char.ToLowerInvariant(name[0]) + name[1..]);

    /// <summary>
    /// Takes the caller's name itself and hands it on, because a bare Named() here would receive
    /// "With" and look for "with". The record is made even when the clip is null.
    /// </summary>
    CharAnimAndSound With(VoiceSounds sound, [CallerMemberName] string name = "") => new(Named(name), sound);
}
