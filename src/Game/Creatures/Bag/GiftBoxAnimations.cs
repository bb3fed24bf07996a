using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum GiftBoxAnimation
{
    CarryingIdle = 0, CarryingWalking = 1, ReadyToOpen = 2, Open = 3, OpenedIdle = 4, ShowItems1 = 5, ShowItems2 = 6,
    ShowItems3 = 7, ShowItems4 = 8, ShowItems5 = 9, WaitingToBeCollected = 10, IdleClosedPassive = 11, IdleClosedActive1 = 12,
    IdleClosedActive2 = 13, IdleClosedActive3 = 14, Hop = 15, Shine = 16,
}

/// <summary>Moves a gift box, in the world or on a canvas.</summary>
public sealed class GiftBoxAnimations : SpineAnimationBase
{
    static readonly ActionSounds[] ActiveSounds = [ActionSounds.GiftIdleClosedActive1, ActionSounds.GiftIdleClosedActive2, ActionSounds.GiftIdleClosedActive3];

    Routine? oneShot;

    /// <summary>The figure to move, if the box is on a canvas instead of in the world.</summary>
    public SkeletonGraphic? UiSpine { get => field.OrNull(); init; }

    Puppet Puppet => UiSpine?.Puppet ?? SkeletonAnimation.Puppet;

    /// <summary>The look of the box; an empty name changes nothing.</summary>
    public string Skin
    {
        get => Puppet.Skin.Name;
        set
        {
            if (value != "")
                Puppet.SetSkin(value);
        }
    }

    public void ResetRotation() => Place.Rotation = Quaternion.Identity;

    /// <summary>The movements have the names of the members, with a small first letter.</summary>
    public static string GetAnimationName(GiftBoxAnimation animation)
    {
        var name = animation.ToString();
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    public void PlayAnimationLoop(GiftBoxAnimation animation, int track = 0)
    {
        StopRoutine(oneShot);
        Puppet.Play(track, GetAnimationName(animation), true);
    }

    public void PlayAnimationOneShot(GiftBoxAnimation animation, Action? callback = null, int track = 0)
    {
        StopRoutine(oneShot);
        oneShot = StartRoutine(PlayOnce(animation, callback, track));
    }

    IEnumerator<Wait?> PlayOnce(GiftBoxAnimation animation, Action? callback, int track)
    {
        yield return Yielder.Wait(Puppet.Play(track, GetAnimationName(animation))?.Length ?? 0);
        oneShot = null;
        callback?.Invoke();
    }

    /// <summary>Lets the box ask for a tap: it hops, shines and shakes, again and again.</summary>
    public void PlayReadyToOpen()
    {
        StopRoutine(oneShot);
        oneShot = StartRoutine(AskForTap());
    }

    IEnumerator<Wait?> AskForTap()
    {
        // Of different length, so that boxes beside each other don't hop in step.
        const float ShortestShake = 1.4f, LongestShake = 3.4f;
        while (true)
        {
            foreach (var invitation in (GiftBoxAnimation[])[GiftBoxAnimation.Hop, GiftBoxAnimation.Shine])
            {
                yield return Yielder.Wait(Puppet.Play(0, GetAnimationName(invitation))?.Length ?? 0);
                Puppet.Play(0, GetAnimationName(GiftBoxAnimation.ReadyToOpen), true);
                yield return Wait.Seconds(App.Random.Range(ShortestShake, LongestShake));
            }
        }
    }

    public void PlayIdleOpen() => PlayAnimationLoop(GiftBoxAnimation.OpenedIdle);

    public void PlayRandomClosedIdleAnim(Action? callback)
    {
        var which = App.Random.Range(0, ActiveSounds.Length);
        SoundInterface.PlaySoundInterrupt(ActiveSounds[which], Owner);
        PlayAnimationOneShot(GiftBoxAnimation.IdleClosedActive1 + which, callback);
    }
}
