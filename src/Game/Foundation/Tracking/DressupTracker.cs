using Zindle;
using Zindlewood.Engine;

/// <summary>Counts how often clothes are chosen in this run. Callers have to report each time; nothing in the game does so.</summary>
public static class DressupTracker
{
    static readonly string[] slotNames = ["Dresses", "Pants", "Glasses", "Jackets", "Shoes", "Hats", "Balls"];
    static readonly PerGame<Tally> openedCount = new(static () => new());

    public static readonly Signal OnPopupOpened = new(isStatic: true);

    public static int PopupOpenedCount => openedCount.Value.Opened;

    [Asleep]
    public static void IncrementDressUpActivityVisitedCount()
    {
        openedCount.Value.Opened++;
        OnPopupOpened.Raise();
    }

    public static void TrackAfterClosingPopup(IReadOnlyList<CharacterDressUpData.SlotData> slots)
    {
        if (!Config.VERBOSE_LOGS)
            return;
        var name = "";
        foreach (var slot in slots)
        {
            name = slotNames.ElementAtOrDefault(slot.slotIndex) ?? name;
            Log.Info($"DressupTracker::TrackAfterClosingPopup Dressup, {name}, Item_{slot.itemIndexInSlot}");
        }
    }

    public static void TrackOnAppClose()
    {
        if (Config.VERBOSE_LOGS)
            Log.Info($"DressupTracker::TrackOnAppClose Dressup, DressupOpenedCount, null, {PopupOpenedCount}");
    }

    sealed class Tally
    {
        public int Opened;
    }
}
