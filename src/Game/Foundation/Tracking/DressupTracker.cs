/*
 * Holds a count for the running game and tells listeners when it rises. DressupOpenedCountTracker
 * listens to the signal, adds this count to the one it loaded at its start and saves the sum. The
 * other methods only write to the log.
 */
using Zindle;
using Zindlewood.Engine;

/// <summary>Counts how often clothes are chosen in this run. Callers have to report each time; nothing in the game does so.</summary>
public static class DressupTracker
{
    static readonly string[] SlotNames = ["Dresses", "Pants", "Glasses", "Jackets", "Shoes", "Hats", "Balls"];
    static readonly PerGame<int> openedCount = new(static () => 0);

    public static readonly Signal OnPopupOpened = new(isStatic: true);

    public static int PopupOpenedCount => openedCount.Value;

    [Asleep]
    public static void IncrementDressUpActivityVisitedCount()
    {
        openedCount.Value++;
        // Raised after the count has risen, because the listener reads PopupOpenedCount while it
        // is called.
        OnPopupOpened.Raise();
    }

    public static void TrackAfterClosingPopup(IReadOnlyList<CharacterDressUpData.SlotData> slots)
    {
        if (!Config.VERBOSE_LOGS)
            return;
        var name = "";
        foreach (var slot in slots)
        {
            // Index 2 gives "Glasses"; an index without a name keeps the name from the slot
            // before.
            name = SlotNames.ElementAtOrDefault(slot.slotIndex) ?? name;
            Log.Info($"DressupTracker::TrackAfterClosingPopup Dressup, {name}, Item_{slot.itemIndexInSlot}");
        }
    }

    public static void TrackOnAppClose()
    {
        if (Config.VERBOSE_LOGS)
            Log.Info($"DressupTracker::TrackOnAppClose Dressup, DressupOpenedCount, null, {PopupOpenedCount}");
    }
}
