using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A button with a mark that says: something is new here.</summary>
public class NotificationButton : AnimatableButton
{
    const float ScaleAnimDuration = .5f, ShowDurationTreshold = .001f;
    const float MarkSize = .58f;

    static readonly Vector3 pulsateScale = new(1.05f);

    /// <summary>On the button's upper right rim.</summary>
    static readonly Vector2 MarkPlace = new(32, 36);

    SceneObject notificationMark = null!;

    Routine? routine;

    // Seconds that the mark still shows. A value up to ShowDurationTreshold means: without a limit.
    float duration = -1;
    bool notificationEnabled;

    /// <summary>Raised when the mark disappears. Each new mark has its own listener.</summary>
    public readonly Signal OnHidden = new(once: true);

    protected override void OnCreated()
    {
        var mark = Owner.AddPicture("ui/badge-exclaim", MarkPlace, MarkSize);
        // Players tap the mark first, and half of it lies outside the round button.
        (mark.CatchesTaps, mark.IsRound) = (true, true);
        notificationMark = mark.Owner;
        notificationMark.SetActive(false);
        base.OnCreated();
    }

    protected override void OnEnabled() => StartNotificationRoutine();

    protected override void OnDisabled() => StopNotificationRoutine();

    public void ShowNotification(float duration = 0, Action? onHidden = null)
    {
        if (duration < ShowDurationTreshold && notificationEnabled)
            return;
        (this.duration, notificationEnabled) = (duration, true);
        OnHidden.Only(onHidden);
        Icon?.IsCalling = true;
        notificationMark.CancelTweens();
        notificationMark.SetActive(true);
        notificationMark.Place.LocalScale = Vector3.Zero;
        notificationMark.TweenScale(1, ScaleAnimDuration).Ease(Ease.OutBack).OnComplete(() =>
            notificationMark.TweenScale(pulsateScale, ScaleAnimDuration).Ease(Ease.InOutSine).PingPong());
        StartNotificationRoutine();
    }

    public void StartNotificationRoutine()
    {
        if (duration <= ShowDurationTreshold || !Owner.IsActive)
            return;
        StopNotificationRoutine();
        routine = StartRoutine(CountDown());
    }

    public void StopNotificationRoutine()
    {
        StopRoutine(routine);
        routine = null;
    }

    IEnumerator<Wait?> CountDown()
    {
        while (duration >= ShowDurationTreshold)
        {
            yield return Yielder.Wait(1);
            duration--;
        }
        HideNotification();
        (duration, routine) = (-1, null);
    }

    public void HideNotification()
    {
        if (!notificationEnabled)
            return;
        notificationEnabled = false;
        Icon?.IsCalling = false;
        notificationMark.CancelTweens();
        notificationMark.ShrinkAway(ScaleAnimDuration / 2);
        OnHidden.Raise();
    }
}
