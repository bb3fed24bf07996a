using Zindlewood.Engine;

namespace Zindle;

/// <summary>A finger on a canvas of its own that taps something or drags it to its place.</summary>
public sealed class UIHint : Multiton<UIHint>, ILateUpdate
{
    public enum UIHintState { DISABLED = 0, APPEARING = 1, IDLE = 2, TAP = 3, SWIPE = 4, DESTROYING = 5, HIDING = 6, WAITING = 7 }

    const float AppearDuration = .2f;

    /// <summary>By this factor, the taps get softer with each pause: a player who doesn't follow the hint for minutes has heard it.</summary>
    const float Softer = .85f;

    UIHintState state, queuedState;
    float timer, waitDuration, timeScale = 1, scale = 1;
    int repeatCount, tapsPerAppearance = 3;
    bool flipX;

    public required Canvas Canvas { get; init; }
    public required UIHintFinger UIHintFinger { get; init; }
    public bool HintIsPlaying => UIHintFinger.IsPlaying;

    /// <summary>True while the finger is hidden and has no hint to show.</summary>
    public bool IsAsleep => state == UIHintState.DISABLED;

    SceneObject? Target { get => field.OrNull(); set; }
    SceneObject? From { get => field.OrNull(); set; }
    SceneObject? To { get => field.OrNull(); set; }

    public void SetCanvasRenderOrder(int newOrder) => Canvas.SortingOrder = newOrder;

    public void PlayTap(SceneObject target, float waitTime = 0, int repeatCount = -1, int tapsPerAppearance = 3, float timeScale = 1, float scale = 1, bool flipX = false)
    {
        (Target, this.tapsPerAppearance, this.timeScale) = (target, tapsPerAppearance, timeScale);
        Appear(UIHintState.TAP, waitTime, repeatCount, scale, flipX);
    }

    public void PlaySwipe(SceneObject from, SceneObject to, float waitTime = 0, int repeatCount = -1, float scale = 1, bool flipX = false)
    {
        (Target, From, To) = (null, from, to);
        Appear(UIHintState.SWIPE, waitTime, repeatCount, scale, flipX);
    }

    /// <param name="stateAfterAppeared">What it does once it has grown.</param>
    /// <param name="waitTime">Seconds before each appearance.</param>
    /// <param name="repeatCount">-1 goes on without end.</param>
    /// <param name="scale">1 is the usual size.</param>
    /// <param name="flipX">The hand comes from the left.</param>
    public void Appear(UIHintState stateAfterAppeared = UIHintState.TAP, float waitTime = 0, int repeatCount = -1, float scale = 1, bool flipX = false)
    {
        (queuedState, waitDuration, this.repeatCount, this.scale, this.flipX) = (stateAfterAppeared, waitTime, repeatCount, scale, flipX);
        UIHintFinger.TapVolume = 1;
        Enter(UIHintState.WAITING);
    }

    void Enter(UIHintState next) => (state, timer) = (next, 0);

    /// <summary>Hides the finger, but keeps it for the next hint.</summary>
    public void Hide()
    {
        repeatCount = 0;
        Leave(UIHintState.HIDING);
    }

    public void Disappear() => Leave(UIHintState.DESTROYING);

    public void Reset() => Disappear();

    /// <summary>Lets the finger shrink, then destroys it.</summary>
    public void End()
    {
        repeatCount = 0;
        Disappear();
    }

    void Leave(UIHintState next)
    {
        UIHintFinger.Disappear();
        Enter(next);
    }

    public void LateUpdate()
    {
        if (Target is { } followed)
            UIHintFinger.Follow(followed);
        timer += Time.Delta;
        switch (state)
        {
            case UIHintState.WAITING when timer >= waitDuration:
                Enter(UIHintState.APPEARING);
                if ((Target ?? From) is { } start)
                    UIHintFinger.SetPosition(start);
                UIHintFinger.Appear(scale, flipX);
                break;
            case UIHintState.APPEARING when timer > AppearDuration:
                Begin();
                break;
            case UIHintState.IDLE or UIHintState.TAP or UIHintState.SWIPE when !HintIsPlaying:
                if (repeatCount > 0)
                    repeatCount--;
                Disappear();
                break;
            case UIHintState.DESTROYING when timer > AppearDuration && repeatCount != 0:
                UIHintFinger.TapVolume *= Softer;
                Enter(UIHintState.WAITING);
                break;
            case UIHintState.DESTROYING when timer > AppearDuration:
                Owner.Destroy();
                break;
            case UIHintState.HIDING when timer > AppearDuration:
                SoundInterface.StopSoundAt(UIHintFinger.Owner);
                Enter(UIHintState.DISABLED);
                break;
        }
    }

    void Begin()
    {
        if (queuedState == UIHintState.SWIPE && To is { } end)
            UIHintFinger.PlaySwipe(end);
        else if (queuedState == UIHintState.TAP)
            UIHintFinger.PlayTap(tapsPerAppearance, timeScale: timeScale);
        Enter(queuedState);
    }
}
