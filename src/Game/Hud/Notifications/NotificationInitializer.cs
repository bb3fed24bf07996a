using Zindlewood.Engine;

namespace Zindle;

/// <summary>Notes for each installation that its badges are set up. So far no update has brought any.</summary>
public sealed class NotificationInitializer : Singleton<NotificationInitializer>
{
    const string InitKeyPrefix = "Notifications_initialized_";

    /// <summary>To be raised by 1 with each update that brings badges for all players.</summary>
    const int NotificationItteration = 0;

    static string InitKey => $"{InitKeyPrefix}{NotificationItteration}";

    protected override void OnStarted()
    {
        if (!SavedDataHelper.GetBool(InitKey))
            InitNotifications();
    }

    public static void InitNotifications() => SavedDataHelper.SetBool(InitKey, true);

    /// <summary>Does nothing: the badges of an update stay off, so that no player is sent to look for what is new.</summary>
    [Asleep]
    public static void QueueNotifications(NotificationData data) { }

    [Asleep]
    public static void QueueRuntimetification(NotificationLocation location, string key, NotificationType type) =>
        NotificationDataManager.Instance.AddPendingNotification($"{location}_{key}", type);
}
