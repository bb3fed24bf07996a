/*
 * Plays the hatching robot's animations, chosen by enum value instead of by name. Of turns the
 * value into the puppet's animation, and the loop and one-shot methods play it. PlayMoveAnimation
 * first turns an angle into one of three movements, with down used for each direction but left and
 * right.
 */
using Zindlewood.Engine;

namespace Zindle;

public enum HatchBotAnimations
{
    CollectEgg = 0, Disappear = 1, IncubationInProgress = 2, IncubationComplete = 3, IncubationAfterAd = 4, OpenDoors = 5,
    OpenDoorsIdle = 6, MoveDown = 7, MoveLeft = 8, MoveRight = 9, PowerOn = 10,
}

/// <summary>Moves the hatching robot.</summary>
public sealed class HatchBot9000Animations : SpineAnimationBase
{
    Puppet Puppet => SkeletonAnimation.Puppet;

    /// <summary>
    /// The strings must match the names in the puppet's data, and some differ from the enum's, such
    /// as incubatingIdle for IncubationInProgress. A value without a case throws.
    /// </summary>
    Animation? Of(HatchBotAnimations anim) => Puppet.Data.FindAnimation(anim switch
    {
        HatchBotAnimations.CollectEgg => "collectEgg",
        HatchBotAnimations.Disappear => "disappear",
        HatchBotAnimations.IncubationInProgress => "incubatingIdle",
        HatchBotAnimations.IncubationComplete => "incubatingComplete",
        HatchBotAnimations.IncubationAfterAd => "incubationAfterAd",
        HatchBotAnimations.OpenDoors => "openDoors",
        HatchBotAnimations.OpenDoorsIdle => "openDoorsIdle",
        HatchBotAnimations.MoveDown => "moveDown",
        HatchBotAnimations.MoveLeft => "moveLeft",
        HatchBotAnimations.MoveRight => "moveRight",
        HatchBotAnimations.PowerOn => "powerOn",
    });

    public void PlayAnimationLoop(HatchBotAnimations anim) => Puppet.Play(TimedTrack, Of(anim), true);

    /// <returns>Over at the end of the movement.</returns>
    public Wait PlayAnimationOneShot(HatchBotAnimations anim)
    {
        // The callback doubles as the returned wait: the end of the animation calls it, so a
        // routine can yield until then.
        var done = new Callback();
        PlayAnimation(Of(anim), false, 1, done.Call);
        return done;
    }

    /// <param name="angle">Where it goes, in degrees; 90 is to the right.</param>
    public void PlayMoveAnimation(float angle) => PlayAnimationLoop(BabyPomble.GetFacingDirection(angle) switch
    {
        FacingDirection.Left => HatchBotAnimations.MoveLeft,
        FacingDirection.Right => HatchBotAnimations.MoveRight,
        _ => HatchBotAnimations.MoveDown,
    });
}
