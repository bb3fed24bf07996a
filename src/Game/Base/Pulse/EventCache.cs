namespace Lumoria.LumoPulsePackage;

/// <summary>Keeps the records that must arrive, in this run or a later one, just as they were at their first try.</summary>
static class EventCache
{
    static string KeyOf(LumoPulseEvent told) => "lumo_pulse_cached_event_" + told.eventName;

    /// <summary>The record of the first try; the given one if this is it.</summary>
    public static string TryGetCachedEvent(LumoPulseEvent told, string json)
    {
        if (SavedData.GetJSON(KeyOf(told)) is { Length: > 0 } first)
            return first;
        SavedData.SetJSON(KeyOf(told), json);
        return json;
    }

    public static void Forget(LumoPulseEvent told) => SavedData.DeleteKey(KeyOf(told));
}
