using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows how long the player still waits for something, as its saved record says. Its owner calls <see cref="UpdateTimer"/> every frame.</summary>
public abstract class TimerBase<TData> : Component where TData : ITimerData
{
    const float FadeSeconds = .5f;

    TData data = default!;
    DateTime finishAt;
    TimeSpan duration, remaining;
    int shownSeconds = -1;

    /// <summary>The label that shows the time left.</summary>
    public required WorldLabel Text { get; init; }

    public bool HasFinished { get; private set; }

    /// <summary>Called once when the wait is over; each <see cref="Initialize"/> sets its own.</summary>
    public Action? OnFinished { get; set; }

    /// <summary>The share of the wait that is over.</summary>
    public float Progress => duration <= TimeSpan.Zero ? 1 : Math.Min(1, (float)((duration - remaining) / duration));

    protected override void OnCreated() => HideImmediate();

    /// <summary>Begins a countdown. A running one stays hidden until its owner shows it.</summary>
    public void Initialize(TData data, Action? onFinished)
    {
        HasFinished = false;
        OnFinished = onFinished;
        Read(data);
        if (remaining <= TimeSpan.Zero)
            Finish();
        else
            Hide();
        UpdateVisuals();
    }

    /// <summary>Takes over a changed record, for example after a wait was shortened.</summary>
    public void DataChangedUpdateValues(TData data)
    {
        Read(data);
        // Also a finished countdown is seen for a moment.
        UpdateVisuals();
        if (remaining <= TimeSpan.Zero)
            Finish();
        else
            Show();
    }

    void Read(TData data)
    {
        this.data = data;
        duration = TimeSpan.FromSeconds(Math.Min(data.GetDuration(), int.MaxValue));
        remaining = data.GetRemaining();
        finishAt = RecordDate.Now + remaining;
    }

    /// <summary>Updates the time left. The countdown finishes one second after it has reached 0.</summary>
    public void UpdateTimer()
    {
        if (HasFinished)
            return;
        remaining = finishAt - RecordDate.Now;
        // The clock was set back, and the record begins anew.
        if (remaining > duration)
            Read(data);
        if (remaining.TotalSeconds <= -1)
            Finish();
        UpdateVisuals();
    }

    protected virtual void UpdateVisuals()
    {
        var seconds = (int)Math.Max(0, remaining.TotalSeconds);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        Text.Text = WaitText.Of(seconds);
    }

    public void Show()
    {
        UpdateVisuals();
        if (remaining > TimeSpan.Zero)
            Owner.TweenScale(1, FadeSeconds).Ease(Ease.OutBack);
    }

    public void Hide() => Owner.TweenScale(0, FadeSeconds).Ease(Ease.InBack);

    public void HideImmediate() => Place.LocalScale = Vector3.Zero;

    public void Finish()
    {
        if (HasFinished)
            return;
        HasFinished = true;
        Hide();
        var finished = OnFinished;
        OnFinished = null;
        finished?.Invoke();
    }
}
