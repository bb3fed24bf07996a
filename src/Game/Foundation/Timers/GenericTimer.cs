/*
 * Counts down in steps of a second. Begin sets the count and the callback, Update gathers frame
 * time and takes a second off when a whole one has passed, and Complete stops the count and calls
 * back. A derived class supplies the label and decides how the count is begun. Appear and
 * Disappear only scale the object and leave the count alone.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Counts whole seconds down by itself and shows them. It forgets its count with its scene.</summary>
public abstract class SecondsTimer : Component, IUpdate
{
    const float animDuration = .5f;

    Vector3 initScale;
    float currentIntFrac;

    public bool StartHidden { get; init; }

    protected int SecondsLeft { get; set; }
    protected bool IsTracking { get; private set; }

    /// <summary>Raised once at the end, then cleared.</summary>
    public event Action? OnComplete;

    protected abstract ILettered Text { get; }

    protected override void OnCreated()
    {
        // Kept before the object is hidden, because Appear grows back to this scale.
        initScale = Place.LocalScale;
        if (StartHidden)
            Place.LocalScale = Vector3.Zero;
    }

    protected override void OnDestroyed() => OnComplete = null;

    protected void Begin(int seconds, Action? onComplete)
    {
        SecondsLeft = seconds;
        OnComplete += onComplete;
        IsTracking = true;
        UpdateTimerText();
    }

    public virtual void Update()
    {
        if (!IsTracking)
            return;
        currentIntFrac += Time.Delta;
        if (currentIntFrac < 1)
            return;
        currentIntFrac = 0;
        SecondsLeft--;
        UpdateTimerText();
        // Below zero counts as well: ReduceTimer can leave 0, and the next step then makes -1.
        if (SecondsLeft <= 0)
            Complete();
    }

    public int GetTimeLeft() => SecondsLeft;

    public void UpdateTimerText() => Text.Text = GetTimeString(SecondsLeft);

    public static string GetTimeString(int seconds) => TimeText.OfCountdown(seconds);

    public void Complete()
    {
        IsTracking = false;
        // The handlers are taken out and cleared before they run, so a callback may call Begin
        // with a new callback without losing it.
        var complete = OnComplete;
        OnComplete = null;
        complete?.Invoke();
    }

    public void Appear() => Owner.TweenScale(initScale, animDuration).Ease(Ease.OutBack);

    public void Disappear() => Owner.TweenScale(0, animDuration).Ease(Ease.InBack);
}

/// <summary>The countdown over a gift box.</summary>
public sealed class GenericTimer : SecondsTimer
{
    public required WorldLabel TimerText { get; init; }

    protected override ILettered Text => TimerText;

    public void BeginTracking(int duration, Action? onCompleteCallback) => Begin(duration, onCompleteCallback);

    /// <summary>Takes seconds off; the label follows at the next whole second.</summary>
    public void ReduceTimer(int seconds) => SecondsLeft = Math.Max(0, SecondsLeft - seconds);
}
