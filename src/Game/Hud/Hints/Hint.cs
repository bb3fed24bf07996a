using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A hand in the world that shows where to tap: it grows, taps, shrinks, and comes back after a pause.</summary>
public sealed class Hint : Multiton<Hint>, IUpdate
{
    public enum HintState { DISABLED = 0, APPEARING = 1, IDLE = 2, TAP = 3, SWIPE = 4, DISAPPEARING = 5, WAITING = 6, PAUSED = 7 }

    const string Idle = "idle", Tap = "tap", Swipe = "swipe";
    const float AppearDuration = .2f, TapSoundAfter = .4f;

    HintState state, queuedState, cachedState;
    Vector3 initialScale, startScale;
    AnimationEntry? trackEntry;
    float waitDuration, timer;
    int repeatsLeft;

    public required SkeletonView SkeletonAnim { get; init; }

    SceneObject? Target { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        initialScale = Place.LocalScale;
    }

    /// <param name="target">The object that the hand follows, if any.</param>
    /// <param name="size">The size to grow to; 0 keeps the present one.</param>
    public void Initialize(SceneObject? target, float size = 0)
    {
        Target = target;
        if (size > 0)
            initialScale = new(size);
        Place.LocalScale = Vector3.Zero;
        state = HintState.DISABLED;
    }

    /// <param name="stateAfterAppeared">What it does once it has grown.</param>
    /// <param name="waitTime">Seconds before each appearance.</param>
    /// <param name="repeatCount">-1 goes on without end.</param>
    public void Appear(HintState stateAfterAppeared = HintState.TAP, float waitTime = 0, int repeatCount = -1)
    {
        (waitDuration, queuedState, repeatsLeft) = (waitTime, stateAfterAppeared, repeatCount);
        WaitForTurn();
    }

    void WaitForTurn()
    {
        Play(Idle);
        Enter(HintState.WAITING);
    }

    void Enter(HintState next) => (state, timer) = (next, 0);

    void Play(string anim) => trackEntry = SkeletonAnim.Puppet.Play(0, anim, true);

    public void Disappear()
    {
        startScale = Place.LocalScale;
        Enter(HintState.DISAPPEARING);
    }

    public void Reset() => Disappear();

    /// <summary>Lets the hand shrink, then destroys it. A hand that is switched off can't shrink and is destroyed at once.</summary>
    public void End()
    {
        repeatsLeft = 0;
        Disappear();
        if (!Owner.IsActive)
            Owner.Destroy();
    }

    public void Pause()
    {
        (cachedState, state) = (state, HintState.PAUSED);
        Place.LocalScale = Vector3.Zero;
    }

    public void Resume() => state = cachedState;

    public void Update()
    {
        timer += Time.Delta;
        switch (state)
        {
            case HintState.WAITING when timer >= waitDuration && !IsUnderButton(App, Place.Position):
                Enter(HintState.APPEARING);
                break;
            case HintState.APPEARING:
                Place.LocalScale = initialScale * Ease.OutBack.At(Math.Min(1, timer / AppearDuration));
                if (timer >= AppearDuration)
                    Begin();
                break;
            case HintState.IDLE or HintState.TAP or HintState.SWIPE when trackEntry is null || timer >= trackEntry.Length:
                CountDown();
                Disappear();
                break;
            case HintState.DISAPPEARING:
                Place.LocalScale = startScale * Math.Max(0, 1 - timer / AppearDuration);
                if (timer >= AppearDuration)
                    ComeBackOrEnd();
                break;
        }
        if (Target is { } target)
            Place.Position = target.Place.Position;
    }

    /// <summary>Whether a button covers this place on the screen. A player who tapped where the hand points would press that.</summary>
    static bool IsUnderButton(App app, Vector3 place) =>
        Camera.Main?.WorldToScreen(place) is { Z: > 0 } at && app.Canvases.FindAt(new(at.X, at.Y)) is not null;

    void Begin()
    {
        if (queuedState is HintState.SWIPE or HintState.TAP)
            Play(queuedState == HintState.TAP ? Tap : Swipe);
        if (queuedState == HintState.TAP)
            CallLater(TapSoundAfter, () => SoundInterface.PlaySoundInterrupt(ActionSounds.TutorialFingerTap, Owner));
        Enter(queuedState);
    }

    void CountDown()
    {
        if (repeatsLeft > 0)
            repeatsLeft--;
    }

    void ComeBackOrEnd()
    {
        if (repeatsLeft == 0)
            Owner.Destroy();
        else
            WaitForTurn();
    }
}
