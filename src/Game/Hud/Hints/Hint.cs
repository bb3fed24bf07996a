using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A hand in the world that shows where to tap: it grows, taps, shrinks, and comes back after a pause.</summary>
public sealed class Hint : Multiton<Hint>, IUpdate
{
    public enum HintState { DISABLED = 0, APPEARING = 1, IDLE = 2, TAP = 3, SWIPE = 4, DISAPPEARING = 5, WAITING = 6, PAUSED = 7 }

    const string Idle = "idle", Tap = "tap", Swipe = "swipe";
    const float AppearDuration = .2f, TapSoundAfter = .4f;

    HintState m_state, m_queuedState, m_cachedState;
    Vector3 m_initialScale, m_startScale;
    AnimationEntry? m_trackEntry;
    float m_waitDuration, m_timer;
    int m_repeatCount;

    public required SkeletonView SkeletonAnim { get; init; }

    SceneObject? Target { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_initialScale = Place.LocalScale;
    }

    /// <param name="target">What the hand stays at.</param>
    /// <param name="size">The size to grow to; one that was set before stays when it is 0.</param>
    public void Initialize(SceneObject? target, float size = 0)
    {
        Target = target;
        if (size > 0)
            m_initialScale = new(size);
        Place.LocalScale = Vector3.Zero;
        m_state = HintState.DISABLED;
    }

    /// <param name="stateAfterAppeared">What it does once it has grown.</param>
    /// <param name="waitTime">Seconds before each appearance.</param>
    /// <param name="repeatCount">-1 goes on without end.</param>
    public void Appear(HintState stateAfterAppeared = HintState.TAP, float waitTime = 0, int repeatCount = -1)
    {
        (m_waitDuration, m_queuedState, m_repeatCount) = (waitTime, stateAfterAppeared, repeatCount);
        WaitForTurn();
    }

    void WaitForTurn()
    {
        Play(Idle);
        Enter(HintState.WAITING);
    }

    void Enter(HintState state) => (m_state, m_timer) = (state, 0);

    void Play(string anim) => m_trackEntry = SkeletonAnim.Puppet.Play(0, anim, true);

    public void Disappear()
    {
        m_startScale = Place.LocalScale;
        Enter(HintState.DISAPPEARING);
    }

    public void Reset() => Disappear();

    /// <summary>Shrinks and is gone.</summary>
    public void End()
    {
        m_repeatCount = 0;
        Disappear();
    }

    public void Pause()
    {
        (m_cachedState, m_state) = (m_state, HintState.PAUSED);
        Place.LocalScale = Vector3.Zero;
    }

    public void Resume() => m_state = m_cachedState;

    public void Update()
    {
        m_timer += Time.Delta;
        switch (m_state)
        {
            case HintState.WAITING when m_timer >= m_waitDuration && !IsUnderButton:
                Enter(HintState.APPEARING);
                break;
            case HintState.APPEARING:
                Place.LocalScale = m_initialScale * Ease.OutBack.At(Math.Min(1, m_timer / AppearDuration));
                if (m_timer >= AppearDuration)
                    Begin();
                break;
            case HintState.IDLE or HintState.TAP or HintState.SWIPE when m_trackEntry is null || m_timer >= m_trackEntry.Length:
                CountDown();
                Disappear();
                break;
            case HintState.DISAPPEARING:
                Place.LocalScale = m_startScale * Math.Max(0, 1 - m_timer / AppearDuration);
                if (m_timer >= AppearDuration)
                    ComeBackOrEnd();
                break;
        }
        if (Target is { } target)
            Place.Position = target.Place.Position;
    }

    /// <summary>Who did what the hand shows would press the button.</summary>
    bool IsUnderButton => Camera.Main?.WorldToScreen(Place.Position) is { Z: > 0 } at && App.Canvases.FindAt(new(at.X, at.Y)) is not null;

    void Begin()
    {
        if (m_queuedState is HintState.SWIPE or HintState.TAP)
            Play(m_queuedState == HintState.TAP ? Tap : Swipe);
        if (m_queuedState == HintState.TAP)
            CallLater(TapSoundAfter, () => SoundInterface.PlaySoundInterrupt(ActionSounds.TutorialFingerTap, Owner));
        Enter(m_queuedState);
    }

    void CountDown()
    {
        if (m_repeatCount > 0)
            m_repeatCount--;
    }

    void ComeBackOrEnd()
    {
        if (m_repeatCount == 0)
            Owner.Destroy();
        else
            WaitForTurn();
    }
}
