/*
 * Plays an egg's movements by clip name on the timed track and reports the end of single plays.
 * The named Play methods with a callback go through Play, which stores the callback and then
 * starts the movement. A single play runs in a routine that waits for the clip's length and then
 * calls the stored callback; a loop goes straight to the puppet. Initialize reads the step and
 * jump lengths, which are 0 before it has run.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves an egg, and shows how far it has cracked.</summary>
public sealed class EggAnimations : SpineAnimationBase
{
    const string Escape = "escape", Idle = "idle", Caged = "caged", EggWalk = "eggWalk", Stop = "stop", Jump = "jump";
    const string IdleNoBasket = "idleNoBasket", ReadyBasket = "readyBasket", GlowFX = "glowFX";
    const string IncubationStart = "incubationStart", IncubationIdle = "incubationIdle", IncubationEnd = "incubationEnd";
    const string CracksSlot = "cracks";

    /// <summary>
    /// In order of hatching. SetCrack clamps its index to this array, so -1 shows crack1 and 7
    /// shows crack4.
    /// </summary>
    static readonly string[] crackAttachments = ["crack1", "crack2", "crack3", "crack4"];

    // One callback for all plays: a new play replaces the callback of the one before.
    Action? cachedAnimCallback;
    /// <summary>
    /// The wait of the single play in progress, or null once that wait is over.
    /// </summary>
    Routine? cachedCallbackRoutine;

    /// <summary>Seconds of one step of a walking egg.</summary>
    public float InitWalkStepDuration { get; private set; }

    /// <summary>Seconds of a jump.</summary>
    public float InitJumpDuration { get; private set; }

    /// <summary>The name of the creature kind that is in the egg.</summary>
    public string CurrentSkin
    {
        get => Puppet.Skin.Name;
        set => Puppet.SetSkin(value);
    }

    Puppet Puppet => SkeletonAnimation.Puppet;

    protected override void OnStarted() => Initialize();

    public void Initialize()
    {
        // Without a skeleton the method stops here, before Puppet is touched, and the two
        // durations keep their values.
        if (CacheSkeleton() is null)
        {
            Log.Error("EggAnimations::Initialize() failed: the object has no skeleton component", this);
            return;
        }
        // A clip that is not found gives 0, so a caller that divides by a duration must allow for
        // that.
        InitWalkStepDuration = Puppet.Data.FindAnimation(EggWalk)?.Length ?? 0;
        InitJumpDuration = Puppet.Data.FindAnimation(Jump)?.Length ?? 0;
    }

    /// <summary>Shows one of the four stages of hatching, from 0.</summary>
    public void SetCrack(int crackIndex) => Puppet.FixSlot(CracksSlot, crackAttachments[Math.Clamp(crackIndex, 0, crackAttachments.Length - 1)]);

    /// <summary>Turns the egg by three angles in degrees; zero sets it upright.</summary>
    [Asleep]
    public void SetRotation(Vector3 eulers) => Place.Rotation = MathHelper.Turn(eulers);

    public void PlayAnimationSimple(int track, string animName, bool loop)
    {
        // A loop has no end to report, so it starts no wait.
        if (loop)
        {
            Puppet.Play(track, animName, true);
            return;
        }
        // Play has already swapped the callback, so the old wait, if left running, would call the
        // new one too early.
        StopRoutine(cachedCallbackRoutine);
        cachedCallbackRoutine = StartRoutine(PlayAnimationCallback(track, animName));
    }

    IEnumerator<Wait?> PlayAnimationCallback(int track, string animName)
    {
        // If Play returns null, the length counts as 0 and the callback still comes.
        var length = Puppet.Play(track, animName)?.Length ?? 0;
        // A clip of 2 seconds at time scale 2 waits 1 second. The scale is read once, so a later
        // change does not move the callback.
        yield return Yielder.Wait(length / TimeScaleOf(SkeletonAnimation));
        // Cleared before the call, because the callback may start another play, whose routine
        // would otherwise be wiped from the field.
        cachedCallbackRoutine = null;
        cachedAnimCallback?.Invoke();
    }

    /// <summary>Plays a movement once; a loop that it interrupts goes on after it.</summary>
    public void PlayAnimationOneShot(int track, string anim, bool loop)
    {
        // Read before the new play takes the track, or it would be the new entry. Play passes
        // TimedTrack as the track too, so the loop returns to where it ran.
        var before = Puppet.Current(TimedTrack);
        PlayAnimationSimple(track, anim, loop);
        // If incubationIdle loops when incubationStart is played, incubationIdle is queued behind
        // it. An interrupted single play is not resumed.
        if (!loop && before is { Loop: true, Animation: { } resumed })
            Puppet.Queue(track, resumed, true);
    }

    public void PlayIncubationStart(Action? onAnimationComplete = null) => Play(IncubationStart, onAnimationComplete, false, true);
    /// <summary>
    /// Goes past Play, so the stored callback stays as it is.
    /// </summary>
    public void PlayIncubationIdle() => PlayAnimationSimple(TimedTrack, IncubationIdle, true);
    public void PlayIncubationEnd(Action? onAnimationComplete = null) => Play(IncubationEnd, onAnimationComplete, false, false);
    [Asleep] public void PlayGlowAnimation() => PlayAnimationSimple(TimedTrack, GlowFX, true);

    public void PlayCaged(Action? onAnimationComplete, bool loop, bool resumeLoop) => Play(Caged, onAnimationComplete, loop, resumeLoop);
    public void PlayEscape(Action? onAnimationComplete, bool loop, bool resumeLoop) => Play(Escape, onAnimationComplete, loop, resumeLoop);
    public void PlayIdle(Action? onAnimationComplete, bool loop, bool resumeLoop) => Play(Idle, onAnimationComplete, loop, resumeLoop);
    public void PlayWalk(Action? onAnimationComplete, bool loop, bool resumeLoop) => Play(EggWalk, onAnimationComplete, loop, resumeLoop);
    [Asleep] public void PlayStop(Action? onAnimationComplete, bool loop, bool resumeLoop) => Play(Stop, onAnimationComplete, loop, resumeLoop);
    public void PlayJump(Action? onAnimationComplete, bool loop, bool resumeLoop) => Play(Jump, onAnimationComplete, loop, resumeLoop);
    public void PlayReadyBasket(Action? onAnimationComplete, bool loop, bool resumeLoop) => Play(ReadyBasket, onAnimationComplete, loop, resumeLoop);

    public void PlayIdleNoBasket(Action? onAnimationComplete, bool loop, bool resumeLoop)
    {
        Log.Info("EggAnimations::PlayIdleNoBasket()");
        Play(IdleNoBasket, onAnimationComplete, loop, resumeLoop);
    }

    void Play(string anim, Action? onAnimationComplete, bool loop, bool resumeLoop)
    {
        // Stored even when null, so that an earlier play's callback is not called for this one.
        // resumeLoop matters only when loop is false.
        cachedAnimCallback = onAnimationComplete;
        if (resumeLoop)
            PlayAnimationOneShot(TimedTrack, anim, loop);
        else
            PlayAnimationSimple(TimedTrack, anim, loop);
    }
}
