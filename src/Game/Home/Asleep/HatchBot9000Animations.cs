/*
 * Plays the hatching robot's movements on its skeleton. Callers pass an enum value, which
 * GetAnimationString turns into the figure's own name for it. Loops go straight to the puppet,
 * while one-shots go through the base class, which takes a callback. For travel, an angle is first
 * turned into a movement to the left, to the right or down.
 */
using Zindlewood.Engine;

namespace Zindle;

[Asleep]
public enum HatchBotAnimations
{
    CollectEgg = 0, Disappear = 1, IncubationInProgress = 2, IncubationComplete = 3, IncubationAfterAd = 4, OpenDoors = 5,
    OpenDoorsIdle = 6, MoveDown = 7, MoveLeft = 8, MoveRight = 9, PowerOn = 10,
}

/// <summary>Moves the hatching robot.</summary>
[Asleep]
public sealed class HatchBot9000Animations : SpineAnimationBase
{
    public float TimeScale { get => SkeletonAnimation.TimeScale; set => SetTimeScale(value); }

    Puppet Puppet => SkeletonAnimation.Puppet;

    /// <summary>What the figure calls a movement.</summary>
    public string GetAnimationString(HatchBotAnimations anim)
    {
        switch (anim)
        {
            case HatchBotAnimations.CollectEgg: return "collectEgg";
            case HatchBotAnimations.Disappear: return "disappear";
            // The figure's names don't always follow the enum's, so they can't be derived from it.
            case HatchBotAnimations.IncubationInProgress: return "incubatingIdle";
            case HatchBotAnimations.IncubationComplete: return "incubatingComplete";
            case HatchBotAnimations.IncubationAfterAd: return "incubationAfterAd";
            case HatchBotAnimations.OpenDoors: return "openDoors";
            case HatchBotAnimations.OpenDoorsIdle: return "openDoorsIdle";
            case HatchBotAnimations.MoveDown: return "moveDown";
            case HatchBotAnimations.MoveLeft: return "moveLeft";
            case HatchBotAnimations.MoveRight: return "moveRight";
            case HatchBotAnimations.PowerOn: return "powerOn";
            // A value outside the enum is logged instead of thrown, and the caller carries on with
            // an empty name.
            default:
                Log.Error($"Animation \" {anim} \" was not found.", this);
                return "";
        }
    }

    public void PlayAnimationLoop(HatchBotAnimations anim, int track = TimedTrack) => Puppet.Play(track, GetAnimationString(anim), true);

    /// <summary>
    /// The base class takes the animation itself, so it is looked up by name in the skeleton's data
    /// first.
    /// </summary>
    public void PlayAnimationOneShot(HatchBotAnimations anim, Action? callback) =>
        PlayAnimation(Puppet.Data.FindAnimation(GetAnimationString(anim)), false, 1, callback);

    /// <summary>
    /// The idle loop is started by the callback of the opening, not together with it, as it would
    /// replace it.
    /// </summary>
    public void OpenDoors() => PlayAnimationOneShot(HatchBotAnimations.OpenDoors, () => PlayAnimationLoop(HatchBotAnimations.OpenDoorsIdle));

    /// <param name="angle">Where it goes, in degrees; 90 is to the right.</param>
    public void PlayMoveAnimation(float angle)
    {
        var movement = GetMoveAnimationByAngle(angle);
        // Playing the same loop again would restart it. With 90 passed twice in a row, the second
        // call finds "moveRight" on the track and does nothing.
        if (Puppet.Current(TimedTrack)?.Animation?.Name != GetAnimationString(movement))
            PlayAnimationLoop(movement);
    }

    /// <summary>
    /// Left is tested before right, and whatever is neither counts as down, even an angle that
    /// leads up, as there is no movement for that.
    /// </summary>
    public static HatchBotAnimations GetMoveAnimationByAngle(float angle) =>
        IsFacingLeft(angle) ? HatchBotAnimations.MoveLeft : IsFacingRight(angle) ? HatchBotAnimations.MoveRight : HatchBotAnimations.MoveDown;

    public static bool IsFacingLeft(float angle) => CharacterAnimations.IsFacingLeft(angle);
    public static bool IsFacingRight(float angle) => CharacterAnimations.IsFacingRight(angle);
}
