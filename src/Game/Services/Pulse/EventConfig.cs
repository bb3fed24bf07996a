using System.Globalization;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>The service's rule for one kind of event: whether it wants the event, from which players, and how often.</summary>
public sealed class EventConfig : IRecord
{
    /// <summary>The name of the event.</summary>
    public string ev = "";
    public bool en;

    /// <summary>How often in one run; less than 0 for no limit.</summary>
    public int mts;

    /// <summary>How many parameters it may carry; less than 0 for no limit.</summary>
    public int mp;

    /// <summary>The share of all players, 0 to 1.</summary>
    public double p;

    /// <summary>Further settings, for the code that sends the event.</summary>
    public List<KeyValue> pr = [];

    // When it was sent lately, in seconds since the start.
    readonly Queue<double> lastEvents = new();
    int timesSent, throttlingWindow, throttlingThreshold;
    bool eventThrottlingEnabled, eventThrottlingReached;

    public string? GetString(string key, string? otherwise = null) => pr.Find(pair => pair.k == key)?.v ?? otherwise;

    public int GetInt(string key, int otherwise) => int.TryParse(GetString(key), CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    public float GetFloat(string key, float otherwise) => GetString(key) is { } text ? MathUtils.ParseFloat(text, otherwise) : otherwise;

    public bool GetBool(string key) => GetString(key)?.ToLowerInvariant() is "true" or "t" or "1";

    /// <param name="percentage">The installation's <see cref="LumoPulseWrapper.UserPercentage"/>.</param>
    public bool CanSend(double percentage, out SendResult reason)
    {
        reason = !en ? eventThrottlingReached ? SendResult.FailedThrottleLimitsReached : SendResult.FailedEventDisabled
            : !CheckPercentage(percentage) ? SendResult.FailedEventPercentage
            : !CheckEventTrackCount() ? SendResult.FailedEventTrackLimitsReached
            : SendResult.Success;
        return reason == SendResult.Success;
    }

    public bool CheckPercentage(double percentage) => percentage <= p;

    /// <summary>Whether the event may be sent once more in this run.</summary>
    public bool CheckEventTrackCount() => mts < 0 || timesSent < mts;

    /// <summary>Counts an event that is sent.</summary>
    public void UpdateStats(LumoPulseEvent sent)
    {
        timesSent++;
        if (eventThrottlingEnabled)
            UpdateThrottling(sent);
    }

    /// <summary>Sets a limit: when so many of these events are sent within so many seconds, no more are sent in this run.</summary>
    public void SetThrottlingParameters(int window, int threshold) =>
        (eventThrottlingEnabled, throttlingWindow, throttlingThreshold) = (true, window, threshold);

    public void UpdateThrottling(LumoPulseEvent sent)
    {
        lastEvents.Enqueue(sent.realtimeSinceStartup);
        while (lastEvents.TryPeek(out var oldest) && oldest + throttlingWindow < App.Current.Time.Uptime)
            lastEvents.Dequeue();
        if (lastEvents.Count < throttlingThreshold)
            return;
        (en, eventThrottlingReached) = (false, true);
        SDKDebug.Log(SDKDebug.ServiceName.LumoPulse, $"EventConfig::UpdateThrottling(LumoPulseEvent) - {ev} is banned for this session!");
    }

    public void Describe(RecordFields fields)
    {
        fields.Field(ref ev);
        fields.Field(ref en);
        fields.Field(ref mts);
        fields.Field(ref mp);
        fields.Field(ref p);
        fields.List(ref pr);
    }
}

public sealed class KeyValue : IRecord
{
    public string k = "", v = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(ref k);
        fields.Field(ref v);
    }
}
