using Lumoria.SavedDataManager;
using Zindlewood.Engine;
using static Lumoria.SavedDataManager.GameSnapshotController;

namespace Lumoria.Utils.Debug;

/// <summary>Lists saved states, and shows how the tester's last command ended.</summary>
public sealed class ContentSavedData : Component
{
    public enum SortByParameter { Name, Date }
    public enum SortByOrder { ASC, DSC }

    /// <summary>Seconds to wait for a new state to reach the service.</summary>
    const float UploadTime = 1;

    IReadOnlyList<GameSnapshot> snapshots = [];

    public required SnapshotStorageType storage_type { get; init; }
    public required ConfirmationDialogPopup popup { get; init; }
    public required CreateSnapshotPopup create_snapshot_popup { get; init; }

    /// <summary>Null where no login is needed: for states on this machine.</summary>
    public required LoginForm? login_screen { get => field.OrNull(); init; }
    public required Label info_text { get; init; }
    public required SceneObject snapshots_group { get; init; }
    public required Dropdown sort_parameter_dropdown { get; init; }
    public required Dropdown sort_order_dropdown { get; init; }

    protected override void OnCreated()
    {
        // The newest first.
        sort_parameter_dropdown.Choose((int)SortByParameter.Date);
        sort_order_dropdown.Choose((int)SortByOrder.DSC);
        sort_parameter_dropdown.Changed.Add(_ => Sort());
        sort_order_dropdown.Changed.Add(_ => Sort());
        create_snapshot_popup.ConfirmedEvent.Add(OnNamed);
        if (login_screen is null)
            return;
        login_screen.Show();
        login_screen.LoggedInEvent.Add(OnRefreshEntriesClicked);
        FailedCommunicatingWithServerEvent.Add(() => Say("Failed communicating with server.", Message.Type.Error));
    }

    protected override void OnEnabled()
    {
        MessageEvent.Add(message => Say(message.text, message.type));
        OnSnapshotDeletedEvent.Add(OnSnapshotDeleted);
        if (login_screen is null || HasSessionToken())
            CreateSnapshotEntries();
    }

    void CreateSnapshotEntries() => GetSnapshots(storage_type, found =>
    {
        snapshots = found;
        Sort();
    });

    void Sort()
    {
        IEnumerable<GameSnapshot> sorted = sort_parameter_dropdown.Value == (int)SortByParameter.Name
            ? snapshots.OrderBy(static snapshot => snapshot.name, StringComparer.CurrentCultureIgnoreCase)
            : snapshots.OrderBy(static snapshot => snapshot.creation_date);
        if (sort_order_dropdown.Value == (int)SortByOrder.DSC)
            sorted = sorted.Reverse();
        snapshots_group.Clear();
        foreach (var snapshot in sorted)
            SavedDataSnapshotEntry.AddTo(snapshots_group, snapshot, popup);
    }

    void OnNamed(string name)
    {
        // For some systems, names that differ only in upper and lower case are the same.
        if (snapshots.Any(snapshot => snapshot.name.Equals(name.Trim(), StringComparison.OrdinalIgnoreCase)))
            popup.Present($"Replace '{name.Trim()}' snapshot?", "Cancel", "Replace", null, () => OnSaveSnapshot(name));
        else
            OnSaveSnapshot(name);
    }

    public void OnSaveSnapshot(string name)
    {
        info_text.Text = "";
        CreateSnapshot(name.Trim(), storage_type);
        if (storage_type == SnapshotStorageType.Online)
            CallLater(UploadTime, CreateSnapshotEntries);
        else
            CreateSnapshotEntries();
    }

    public void OnResetClicked()
    {
        info_text.Text = "";
        popup.Present("Reset all saved data?", "Cancel", "Reset", null, ResetSavedData);
    }

    public void OnRefreshEntriesClicked()
    {
        info_text.Text = "";
        CreateSnapshotEntries();
    }

    void OnSnapshotDeleted(GameSnapshot snapshot)
    {
        if (snapshot.storage_type != storage_type)
            return;
        Say($"Deleted '{snapshot.name}' snapshot", Message.Type.Success);
        CreateSnapshotEntries();
    }

    void Say(string text, Message.Type type) => info_text.Show(new(text, type));
}
