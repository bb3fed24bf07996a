using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A countdown of whole seconds. It isn't saved, and ends with its scene.</summary>
public abstract class CountingTimer : Component, IUpdate
{
    const float AnimDuration = .5f;

    Vector3 initScale;
    bool isTracking;
    Func<int>? measure;

    public bool StartHidden { get; init; }

    /// <summary>Raised at the end.</summary>
    public readonly Signal OnComplete = new(once: true);

    protected int SecondsLeft { get; set; }

    /// <summary>The part of the present second that is over.</summary>
    protected float CurrentIntFrac { get; private set; }

    protected override void OnCreated()
    {
        initScale = Place.LocalScale;
        if (StartHidden)
            Place.LocalScale = Vector3.Zero;
    }

    /// <param name="seconds">How long it counts.</param>
    /// <param name="onCompleteCallback">Called once when it is over.</param>
    /// <param name="measure">Answers the seconds left by the clock, which goes on while the game stands still. Null lets the timer count by itself.</param>
    protected void Begin(int seconds, Action? onCompleteCallback, Func<int>? measure)
    {
        (SecondsLeft, CurrentIntFrac, isTracking, this.measure) = (seconds, 0, true, measure);
        OnComplete.Add(onCompleteCallback);
        UpdateTimerText();
    }

    public virtual void Update()
    {
        if (!isTracking)
            return;
        CurrentIntFrac += Time.Delta;
        if (CurrentIntFrac < 1)
            return;
        CurrentIntFrac--;
        SecondsLeft = measure?.Invoke() ?? SecondsLeft - 1;
        UpdateTimerText();
        if (SecondsLeft <= 0)
            Complete();
    }

    public abstract void UpdateTimerText();

    /// <summary>Minutes and seconds, from an hour on with hours: "05:07", "01:05:07".</summary>
    public static string GetTimeString(int seconds)
    {
        seconds = Math.Max(0, seconds);
        return seconds < 3600 ? $"{seconds / 60:00}:{seconds % 60:00}" : $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }

    public void Complete()
    {
        isTracking = false;
        OnComplete.Raise();
    }

    public void Appear() => Owner.TweenScale(initScale, AnimDuration).Ease(Ease.OutBack);

    public void Disappear() => Owner.TweenScale(0, AnimDuration).Ease(Ease.InBack);
}
