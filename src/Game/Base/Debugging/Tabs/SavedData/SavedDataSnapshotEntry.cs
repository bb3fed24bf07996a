/*
 * Builds one row for a saved state, with its creation time, its name and two tools that act on
 * that same snapshot.
 */
using Lumoria.SavedDataManager;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A saved state in the list, to go back to or to delete.</summary>
public static class SavedDataSnapshotEntry
{
    public static void AddTo(SceneObject list, GameSnapshot snapshot, ConfirmationDialogPopup confirmation_popup)
    {
        var row = list.AddCard(snapshot.name);
        row.AddLine($"{snapshot.creation_date:yyyy-MM-dd HH:mm:ss} {snapshot.name}");
        row.AddTool("Load", "console/load", () => GameSnapshotController.Load(snapshot));
        // Loading starts at once, but deletion is only handed to the popup as an action.
        row.AddTool("Delete", "console/delete", () => confirmation_popup.Present(
            $"Delete '{snapshot.name}' snapshot?", "Cancel", "Delete", null, () => GameSnapshotController.RemoveSnapshot(snapshot)));
    }
}
