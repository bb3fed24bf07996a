namespace Zindlewood.Engine;

/// <summary>A change under way. Settings are made right after it was started, before its first tick.</summary>
public sealed class Tween
{
    readonly SceneObject? owner;
    readonly Action? begin;
    readonly Action<float> apply;
    readonly float duration;
    Ease ease = Engine.Ease.Linear;
    float easeSetting = 1;
    float delay;
    int loops = 1;
    bool isPingPong;
    bool usesRealTime;
    double elapsed;
    bool hasBegun;
    Action? onComplete;
    Action? onStart;

    internal Tween(SceneObject? owner, float duration, Action? begin, Action<float> apply) =>
        (this.owner, this.duration, this.begin, this.apply) = (owner, duration, begin, apply);

    internal SceneObject? Owner => owner;
    public bool IsDone { get; private set; }
    public bool IsPaused { get; private set; }

    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    public Tween Ease(Ease kind, float setting = 1)
    {
        (ease, easeSetting) = (kind, setting);
        return this;
    }

    /// <summary>Repeats; 0 repeats without end.</summary>
    public Tween Loop(int times = 0)
    {
        loops = times;
        return this;
    }

    /// <summary>Repeats there and back; there is one time, back is another.</summary>
    public Tween PingPong(int times = 0)
    {
        isPingPong = true;
        return Loop(times);
    }

    /// <summary>Goes on at its own pace whatever the time scale.</summary>
    public Tween InRealTime()
    {
        usesRealTime = true;
        return this;
    }

    public Tween OnStart(Action action)
    {
        onStart += action;
        return this;
    }

    public Tween OnComplete(Action action)
    {
        onComplete += action;
        return this;
    }

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;

    /// <summary>Ends it where it is, without its completion.</summary>
    public void Cancel() => IsDone = true;

    internal void Tick(Clock time)
    {
        if (IsDone || IsPaused)
            return;
        if (owner is { IsGone: true })
        {
            IsDone = true;
            return;
        }
        elapsed += usesRealTime ? time.CappedRealDelta : time.Delta;
        if (elapsed < delay)
            return;
        if (!hasBegun)
        {
            hasBegun = true;
            begin?.Invoke();
            onStart?.Invoke();
            if (IsDone)
                return;
        }
        // Sums of frames are a hair off the round numbers that changes last.
        const double Tolerance = 1e-5;
        var turns = duration <= 0 ? Math.Max(1, loops) : (elapsed - delay + Tolerance) / duration;
        var isOver = loops > 0 && turns >= loops;
        var turn = isOver ? loops - 1 : (int)turns;
        var part = isOver ? 1 : (float)(turns - turn);
        apply(ease.At(isPingPong && turn % 2 == 1 ? 1 - part : part, easeSetting));
        if (!isOver)
            return;
        IsDone = true;
        onComplete?.Invoke();
    }
}
