using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>The analytics service's answer at the start: which events it wants, the address to send them to, and the time there.</summary>
public sealed class LumoPulseConfig : IRecord
{
    public string? country;
    public string trackingEndpoint = "";
    public bool defaultEventsEnabled;
    public bool customEventsEnabled;

    /// <summary>For how many seconds after this answer events are sent.</summary>
    public double maxSessionLength;
    public string value_schema = "";
    public int platformId;

    /// <summary>Milliseconds since 1970.</summary>
    public long timestamp;
    public bool eventThrottlingEnabled;

    /// <summary>In seconds.</summary>
    public int eventThrottlingWindow;
    public int eventThrottlingThreshold;

    /// <summary>Whether events that didn't get through are sent again.</summary>
    public bool sessionEventCachingEnabled = true;
    public List<EventConfig>? defaultEvents;
    public List<EventConfig> customEvents = [];

    /// <summary>False without rules for events, or with an unsafe address: children's events must travel encrypted, or stay on this machine.</summary>
    public bool IsUsable => defaultEvents is not null && WebClient.IsSafeAddress(trackingEndpoint);

    public EventConfig? GetConfigForEvent(string name) =>
        defaultEvents?.Find(rule => rule.ev == name) ?? customEvents.Find(rule => rule.ev == name);

    /// <summary>Hands the limits that hold for all events on to the rules.</summary>
    public void UpdateEventThrottling()
    {
        if (!eventThrottlingEnabled)
            return;
        foreach (var rule in customEvents.Concat(defaultEvents ?? []))
            rule.SetThrottlingParameters(eventThrottlingWindow, eventThrottlingThreshold);
    }

    public void Describe(RecordFields fields)
    {
        fields.Field(ref country!, nameof(country));
        fields.Field(ref trackingEndpoint);
        fields.Field(ref defaultEventsEnabled);
        fields.Field(ref customEventsEnabled);
        fields.Field(ref maxSessionLength);
        fields.Field(ref value_schema);
        fields.Field(ref platformId);
        fields.Field(ref timestamp);
        fields.Field(ref eventThrottlingEnabled);
        fields.Field(ref eventThrottlingWindow);
        fields.Field(ref eventThrottlingThreshold);
        fields.Field(ref sessionEventCachingEnabled);
        fields.List(ref defaultEvents!, nameof(defaultEvents));
        fields.List(ref customEvents);
    }
}
