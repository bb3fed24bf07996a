using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Events and page views that the game itself wants to send to the studio's analytics.</summary>
[Asleep]
public static class LumoPulse
{
    public static void TrackEvent(string eventName, string category, string action, string label, double? value = null, Action<int>? actionOnSent = null) =>
        LumoPulseListener.TrackCustomEvent(eventName, category, action, label, value, actionOnSent);

    public static void TrackPageView(string label, int? timeSpent = null) => LumoPulseListener.TrackPageView(label, timeSpent);
}
