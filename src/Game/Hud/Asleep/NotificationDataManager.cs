using Zindlewood.Engine;

namespace Zindle;

/// <summary>What can be new to the player. Saved by name.</summary>
[Asleep]
public enum NotificationType { Misc = 0, Clothes = 1, AnimalsPopup = 2 }

/// <summary>Where a badge stands; its key begins with this name.</summary>
[Asleep]
public enum NotificationLocation { ClothItem = 0, AnimalsPopupButton = 1, AnimalsPopupAnimal = 2 }

/// <summary>The badges that wait for the player to look, by key. The mark of a <see cref="NotificationButton"/> needs none of them.</summary>
[Asleep]
public sealed class NotificationDataManager
{
    const string NotificationSavePrefix = "Notifications";

    static readonly PerGame<NotificationDataManager> Current = new(() => new());

    // The numbers say nothing: a key that is there is pending.
    readonly Dictionary<NotificationType, Dictionary<string, int>> pending = Enum.GetValues<NotificationType>()
        .ToDictionary(type => type, type => SavedDataHelper.GetFromJson<Dictionary<string, int>>(GetSaveKey(type)));

    public static NotificationDataManager Instance => Current.Value;

    public static string GetSaveKey(NotificationType type) => $"{NotificationSavePrefix}_{type}";

    public IReadOnlyDictionary<string, int> GetCollectionFromType(NotificationType type) => pending[type];

    public bool PendingNotificationExists(string? notificationKey, NotificationType type) =>
        notificationKey is not null && GetCollectionFromType(type).ContainsKey(notificationKey);

    public void AddPendingNotification(string notificationKey, NotificationType type)
    {
        pending[type][notificationKey] = 0;
        Save(type);
    }

    public void ClearNotification(string notificationKey, NotificationType type)
    {
        pending[type].Remove(notificationKey);
        Save(type);
    }

    void Save(NotificationType type) => SavedDataHelper.SetAsJson(GetSaveKey(type), pending[type]);
}
