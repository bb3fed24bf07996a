using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The countdown over a gift box. It counts whole seconds and forgets them with its scene.</summary>
public sealed class GenericTimer : Component, IUpdate
{
    const float animDuration = .5f;

    Vector3 initScale;
    int initSeconds;
    bool isTracking;
    Func<int>? measure;

    /// <summary>The part of the present second that is over.</summary>
    float currentIntFrac;

    public required WorldLabel TimerText { get; init; }
    public bool StartHidden { get; init; }

    /// <summary>Raised at the end.</summary>
    public readonly Signal OnComplete = new(once: true);

    protected override void OnCreated()
    {
        initScale = Place.LocalScale;
        if (StartHidden)
            Place.LocalScale = Vector3.Zero;
    }

    /// <param name="measure">Tells the seconds left, where a record knows them; time goes on while the game stands still.</param>
    public void BeginTracking(int duration, Action? onCompleteCallback, Func<int>? measure = null)
    {
        (initSeconds, this.measure) = (duration, measure);
        OnComplete.Add(onCompleteCallback);
        isTracking = true;
        UpdateTimerText();
    }

    public void Update()
    {
        if (!isTracking)
            return;
        currentIntFrac += Time.Delta;
        if (currentIntFrac < 1)
            return;
        currentIntFrac = 0;
        initSeconds = measure?.Invoke() ?? initSeconds - 1;
        UpdateTimerText();
        if (initSeconds <= 0)
            Complete();
    }

    public int GetTimeLeft() => initSeconds;

    /// <summary>Takes seconds off; the label follows at the next whole second.</summary>
    public void ReduceTimer(int seconds) => initSeconds = Math.Max(0, initSeconds - seconds);

    void UpdateTimerText() => TimerText.Text = TimeText.OfCountdown(initSeconds);

    public void Complete()
    {
        isTracking = false;
        OnComplete.Raise();
    }

    public void Appear() => Owner.TweenScale(initScale, animDuration).Ease(Ease.OutBack);

    public void Disappear() => Owner.TweenScale(0, animDuration).Ease(Ease.InBack);
}
