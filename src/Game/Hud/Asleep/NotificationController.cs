using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The badge on something new. It shows for as long as its key is pending.</summary>
[Asleep]
public sealed class NotificationController : Component
{
    const float PulseScale = 1.2f, PulseSeconds = 1;

    string? key;
    NotificationType type;

    /// <summary>What throbs while the badge shows, if anything does.</summary>
    public SceneObject? ContentParent { get => field.OrNull(); init; }

    public bool ShouldShow => NotificationDataManager.Instance.PendingNotificationExists(key, type);

    /// <param name="key">What is new.</param>
    /// <param name="type">What kind of thing it is.</param>
    /// <param name="customShowCondition">False hides the badge for now.</param>
    public void InitNotification(string key, NotificationType type, bool customShowCondition = true)
    {
        (this.key, this.type) = (key, type);
        ToggleNotificationState(customShowCondition && ShouldShow);
    }

    public void RefreshNotification() => ToggleNotificationState(ShouldShow);

    /// <summary>Hides the badge for good, because the player has seen what is new.</summary>
    public void TryRemoveNotification()
    {
        if (!ShouldShow)
            return;
        NotificationDataManager.Instance.ClearNotification(key!, type);
        ToggleNotificationState(false);
    }

    public void ToggleNotificationState(bool state)
    {
        Owner.SetActive(state);
        ContentParent?.CancelTweens();
        ContentParent?.Place.LocalScale = Vector3.One;
        if (state)
            ContentParent?.TweenScale(PulseScale, PulseSeconds).PingPong();
    }
}
