using Zindlewood.Engine;

namespace Lumoria.LumoPulsePackage;

public enum EventType { defaultEvent = 0, customEvent = 1 }

/// <summary>An event on its way to the analytics service.</summary>
public sealed class LumoPulseEvent : IDisposable
{
    static readonly PerGame<StaticJsonBuilder> Json = new(static () => new());

    public string eventName = "";
    public EventType eventType;

    /// <summary>When it happened, in seconds since the start of the game.</summary>
    public double realtimeSinceStartup;

    public string? eventParametersJson;
    public int eventParametersCount;

    /// <summary>A value in it was too long and has been cut.</summary>
    public bool isTrimmed;

    /// <summary>True when the event must arrive. Its text is stored until the service has received it: if a later run tracks the event again, it sends the same text.</summary>
    public bool mandatoryEvent;

    /// <summary>The whole record, once the service's rules have let the event pass.</summary>
    public string json = "";

    /// <summary>Called with the result when the event has been sent or refused.</summary>
    public Action<SendResult>? SendResultAction;

    public void SetEventParameters(ReadOnlySpan<(string Key, string? Value)> dictionary)
    {
        eventParametersCount = dictionary.Length;
        eventParametersJson = dictionary.IsEmpty ? null : Json.Value.CreateFromDictionary(dictionary);
    }

    public void InvokeResultAction(SendResult result)
    {
        if (result == SendResult.Success && isTrimmed)
            result = SendResult.SuccessTrimmed;
        if (SendResultAction is { } tell)
            Guard.Call(() => tell(result), tell.Target);
    }

    /// <summary>Removes the callback, so that later results aren't reported.</summary>
    public void RemoveEvents() => SendResultAction = null;

    /// <summary>Makes it ready for its next use.</summary>
    public void Dispose()
    {
        (eventName, eventType, realtimeSinceStartup) = ("", EventType.defaultEvent, 0);
        (eventParametersJson, eventParametersCount, json) = (null, 0, "");
        (isTrimmed, mandatoryEvent, SendResultAction) = (false, false, null);
    }
}
