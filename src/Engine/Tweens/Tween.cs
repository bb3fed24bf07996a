using System.Diagnostics.CodeAnalysis;

namespace Zindlewood.Engine;

/// <summary>A change under way. Settings are made right after it was started, before its first tick; routines can wait for its end.</summary>
public abstract class Tween : Job
{
    // Seconds. The sum of many frames is a hair off the round numbers that durations mostly are.
    const double Tolerance = 1e-5;

    [SuppressMessage("Life", "KeptObjects", Justification = "Only a target that is gone ends the tween, not a missing one")]
    readonly EngineObject? target;
    readonly float duration;
    Ease ease = Engine.Ease.Linear;
    float overshoot = 1, period = Easing.UsualPeriod;
    float delay;
    int loops = 1;
    bool isPingPong, usesRealTime, hasBegun;
    double elapsed;
    Action? onStart, onComplete;

    private protected Tween(SceneObject? owner, EngineObject? target, float duration) : base(owner) =>
        (this.target, this.duration) = (target, duration);

    public bool IsPaused { get; private set; }

    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Chooses the curve; see <see cref="Easing.At"/> for the settings.</summary>
    public Tween Ease(Ease kind, float overshoot = 1, float period = Easing.UsualPeriod)
    {
        (ease, this.overshoot, this.period) = (kind, overshoot, period);
        return this;
    }

    /// <summary>Makes the change this many times; 0 repeats it without end.</summary>
    public Tween Loop(int times = 0)
    {
        loops = times;
        return this;
    }

    /// <summary>Goes there and back. The way there counts as one time, the way back as another.</summary>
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

    /// <summary>Calls back when the delay is over and the start value is known.</summary>
    public Tween OnStart(Action action)
    {
        onStart += action;
        return this;
    }

    /// <summary>Calls back after the last value was set, but not when the tween is cancelled or its object destroyed.</summary>
    public Tween OnComplete(Action action)
    {
        onComplete += action;
        return this;
    }

    public void Pause() => IsPaused = true;
    public void Resume() => IsPaused = false;

    /// <summary>Ends it where it is, without its completion.</summary>
    public void Cancel() => End();

    /// <summary>Reads the start value.</summary>
    private protected virtual void Begin() { }

    /// <summary>Sets the value at an eased share of the way, which may lie below 0 or above 1.</summary>
    private protected abstract void Apply(float share);

    internal void Tick(float step, float realStep)
    {
        if (IsPaused || IsDone)
            return;
        if (target is { IsGone: true })
        {
            Cancel();
            return;
        }
        elapsed += usesRealTime ? realStep : step;
        if (elapsed + Tolerance < delay)
            return;
        if (!hasBegun)
        {
            hasBegun = true;
            Begin();
            onStart?.Invoke();
            if (IsDone)
                return;
        }
        var turns = duration > 0 ? (elapsed - delay + Tolerance) / duration : Math.Max(1, loops);
        var isOver = duration <= 0 || loops > 0 && turns >= loops;
        var turn = isOver ? Math.Max(1, loops) - 1 : (long)turns;
        var part = isOver ? 1 : (float)(turns - turn);
        Apply(ease.At(isPingPong && turn % 2 == 1 ? 1 - part : part, overshoot, period));
        if (!isOver || IsDone)
            return;
        Cancel();
        onComplete?.Invoke();
    }
}
