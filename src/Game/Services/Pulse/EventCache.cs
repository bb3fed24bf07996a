namespace Lumoria.LumoPulsePackage;

/// <summary>Keeps the records of events that must arrive, so that each later try, even in a later run, sends the same text as the first.</summary>
static class EventCache
{
    static string KeyOf(LumoPulseEvent told) => "lumo_pulse_cached_event_" + told.eventName;

    /// <summary>The record that was stored at the event's first try. If this is the first, the given record is stored and returned.</summary>
    public static string TryGetCachedEvent(LumoPulseEvent told, string json)
    {
        if (SavedData.GetJSON(KeyOf(told)) is { Length: > 0 } first)
            return first;
        SavedData.SetJSON(KeyOf(told), json);
        return json;
    }

    public static void Forget(LumoPulseEvent told) => SavedData.DeleteKey(KeyOf(told));
}
