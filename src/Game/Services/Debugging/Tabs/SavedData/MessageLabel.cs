using Lumoria.SavedDataManager;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

static class MessageLabel
{
    /// <summary>Shows a message in the colour of its kind.</summary>
    public static void Show(this Label label, GameSnapshotController.Message message) =>
        (label.Text, label.Style) = (message.text, label.Style with { Tint = message.GetTextColor() });
}
