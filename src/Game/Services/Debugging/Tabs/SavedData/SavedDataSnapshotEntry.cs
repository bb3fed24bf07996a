using Lumoria.SavedDataManager;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A saved state in the list, to go back to or to delete.</summary>
public sealed class SavedDataSnapshotEntry(GameSnapshot snapshot, ConfirmationDialogPopup confirmation_popup) : Component
{
    public static void AddTo(SceneObject list, GameSnapshot snapshot, ConfirmationDialogPopup confirmation_popup)
    {
        var row = list.AddCard(snapshot.name);
        var entry = row.Add(new SavedDataSnapshotEntry(snapshot, confirmation_popup));
        row.AddLine($"{snapshot.creation_date:yyyy-MM-dd HH:mm:ss} {snapshot.name}");
        row.AddTool("Load", "console/load", entry.OnClickLoad);
        row.AddTool("Delete", "console/delete", entry.OnClickDelete);
    }

    public GameSnapshot GetSnapshot() => snapshot;

    public void OnClickLoad() => GameSnapshotController.Load(snapshot);

    public void OnClickDelete() => confirmation_popup.Present(
        $"Delete '{snapshot.name}' snapshot?", "Cancel", "Delete", null, () => GameSnapshotController.RemoveSnapshot(snapshot));
}
