using Lumoria.Utils;
using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

/// <summary>The events that wait for the service, and those that are on their way. What doesn't get through goes out again with the next event.</summary>
sealed class PulseEvents
{
    const int ObjectPoolMaxSize = 100;

    /// <summary>The most events that one request carries, so no more are kept.</summary>
    const int CacheElementsLimit = 100;

    readonly App app = App.Current;
    readonly ObjectPool<LumoPulseEvent> eventObjectsPool = new(() => new(), _onRelease: told => told.Dispose(), _maxCount: ObjectPoolMaxSize);
    readonly List<(WebRequest Request, List<LumoPulseEvent> Events)> underWay = [];

    // Oldest first.
    List<LumoPulseEvent> cachedEvents = [];

    /// <summary>Null until the service has answered.</summary>
    public PulseSession? Session { get; set; }

    public LumoPulseEvent Create(string eventName, ReadOnlySpan<(string Key, string? Value)> parameters)
    {
        var told = eventObjectsPool.Get();
        (told.eventName, told.realtimeSinceStartup) = (eventName, app.Time.Uptime);
        told.SetEventParameters(parameters);
        return told;
    }

    /// <summary>Keeps an event until the next one is sent.</summary>
    public void Keep(LumoPulseEvent told)
    {
        cachedEvents.Add(told);
        if (cachedEvents.Count <= CacheElementsLimit)
            return;
        eventObjectsPool.Release(cachedEvents[0]);
        cachedEvents.RemoveAt(0);
    }

    /// <summary>Sends an event with all that wait, if the service wants it.</summary>
    public void SendEvent(LumoPulseEvent told)
    {
        if (!MaySend(told))
            return;
        Keep(told);
        var events = TakeCachedEvents();
        // Events that were only kept to be sent together haven't been checked against the rules yet.
        events.RemoveAll(waiting => waiting.json == "" && !MaySend(waiting));
        Logger.LogInfo($"LumoPulseWrapper::SendEvent(LumoPulseEvent) - {told.eventName}, {(events.Count == 1 ? "event sent." : "sending event with cached events.")}");
        SendMultipleEvents(events);
    }

    /// <summary>Asks the rules about all events that wait, the newest first, and sends those that pass.</summary>
    public void TrySendCachedEvents()
    {
        // The list is taken first, because the callback of a refused event may create another event.
        var events = TakeCachedEvents();
        events.Reverse();
        events.RemoveAll(told => !MaySend(told));
        events.Reverse();
        Logger.LogInfo($"LumoPulseWrapper::TrySendCachedEvents() - sending {events.Count} events");
        SendMultipleEvents(events);
    }

    bool MaySend(LumoPulseEvent told)
    {
        if (Session!.CanSendEvent(told))
        {
            Session.PopulateEvent(told);
            return true;
        }
        eventObjectsPool.Release(told);
        return false;
    }

    List<LumoPulseEvent> TakeCachedEvents()
    {
        var events = cachedEvents;
        cachedEvents = [];
        return events;
    }

    void SendMultipleEvents(List<LumoPulseEvent> events)
    {
        if (events.Count == 0)
            return;
        var body = GeneratePostParam(events, Session!.ValueSchema);
        Logger.LogRequest($"LumoPulseWrapper::RequestAsync(String)\n{body}");
        underWay.Add((app.Web.Post(Session.Config.trackingEndpoint, body), events));
    }

    static string GeneratePostParam(List<LumoPulseEvent> events, string schema) =>
        (schema == "" ? "{" : $"{{\"value_schema\": \"{schema}\",")
        + $"\"records\": [{string.Join(',', events.Select(told => $"{{\"value\":{told.json}}}"))}]}}";

    /// <summary>Handles the requests that have been answered.</summary>
    public void Update()
    {
        while (underWay.FindIndex(static sent => sent.Request.IsDone) is var i and >= 0)
        {
            var (request, events) = underWay[i];
            underWay.RemoveAt(i);
            Logger.LogInfo($"LumoPulseWrapper::RequestAsync(String) Response:\n{request.Text}");
            foreach (var told in events)
                CheckEventResult(told, request.IsSuccess);
        }
    }

    void CheckEventResult(LumoPulseEvent told, bool success)
    {
        told.InvokeResultAction(success ? SendResult.Success : SendResult.FailedServerError);
        if (success && told.mandatoryEvent)
            EventCache.Forget(told);
        if (success || !Session!.Config.sessionEventCachingEnabled)
        {
            eventObjectsPool.Release(told);
            return;
        }
        // The callback of an event that must arrive is called after every try; for all others, this was the only call.
        if (!told.mandatoryEvent)
            told.RemoveEvents();
        Keep(told);
    }

    /// <summary>For the end of the game, when no more frames follow: gives the last request a moment to arrive.</summary>
    public void Finish(float atMost)
    {
        if (underWay is not [.., var last])
            return;
        last.Request.Finish(atMost);
        Update();
    }
}
