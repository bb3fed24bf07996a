using Zindlewood.Engine;

namespace Lumoria.SavedDataManager;

/// <summary>
/// Lets testers keep the whole saved state of a player under a name, on this machine or on the studio's service, and go back
/// to it. The signals report how each operation ended.
/// </summary>
public static class GameSnapshotController
{
    static readonly PerGame<LocalSnapshots> Local = new(() => new(App.Current));
    static readonly PerGame<OnlineSnapshots> Online = new(() => new(App.Current, Local.Value));

    /// <summary>Raised when the service gave no usable answer.</summary>
    public static readonly Signal FailedCommunicatingWithServerEvent = new(isStatic: true);

    /// <summary>Raised when an online operation needs a login first.</summary>
    public static readonly Signal<Message> NotAuthenticatedActionEvent = new(isStatic: true);
    public static readonly Signal<Message> MessageEvent = new(isStatic: true);
    public static readonly Signal<GameSnapshot> OnSnapshotDeletedEvent = new(isStatic: true);

    /// <summary>There is a service for online snapshots.</summary>
    public static bool HasService => OnlineSnapshots.HasService;

    public static bool HasSessionToken() => Online.Value.HasSessionToken;

    public static bool IsValidName(string name) => LocalSnapshots.IsValidName(name);

    public static void CreateSnapshot(string name, SnapshotStorageType storage_type)
    {
        if (storage_type == SnapshotStorageType.Online)
            Online.Value.Create(name);
        else
            Local.Value.Create(name);
    }

    /// <summary>Starts the game again with this state.</summary>
    public static void Load(GameSnapshot snapshot)
    {
        if (snapshot.storage_type == SnapshotStorageType.Online)
            Online.Value.Load(snapshot);
        else
            Local.Value.Load(snapshot);
    }

    public static void RemoveSnapshot(GameSnapshot snapshot)
    {
        if (snapshot.storage_type == SnapshotStorageType.Online)
            Online.Value.Remove(snapshot);
        else
            Local.Value.Remove(snapshot);
    }

    public static void GetSnapshots(SnapshotStorageType storage_type, Action<IReadOnlyList<GameSnapshot>> found)
    {
        if (storage_type == SnapshotStorageType.Online)
            Online.Value.List(found);
        else
            found(Local.Value.List());
    }

    /// <summary>Logs in; the answer is null when the service gave none.</summary>
    public static void Authenticate(string user_name, string password, Action<LoginResponse?> answered) => Online.Value.Authenticate(user_name, password, answered);

    /// <summary>Deletes all that is saved of the player, but not the snapshots, and starts the game again.</summary>
    public static void ResetSavedData() => Local.Value.Reset();

    internal static void Say(string text, Message.Type type) => MessageEvent.Raise(new(text, type));

    public readonly record struct Message(string text, Message.Type type)
    {
        public enum Type { Info, Success, Warning, Error }

        public Tint GetTextColor() => type switch
        {
            Type.Success => new(0, 1, 0),
            Type.Warning => new(1, .92156863f, .015686275f),
            Type.Error => new(1, 0, 0),
            _ => Tint.White,
        };
    }
}
