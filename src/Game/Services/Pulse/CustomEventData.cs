/*
 * Prepares one custom event for DefaultEvents.TrackCustomEvent, which passes its name, parameters,
 * callback and trimmed flag to LumoPulseWrapper. The constructor does all the work, adding each
 * value through AddEventParameter, which drops empty ones and cuts long ones.
 */
using Lumoria.Logging;

namespace Lumoria.LumoPulsePackage;

/// <summary>An event of the game's own, with up to four free values. Those that are too long are cut.</summary>
public sealed class CustomEventData
{
    /// <summary>
    /// A text of 80 characters stays whole; one of 81 loses its last.
    /// </summary>
    const int EventFieldsLengthLimit = 80;
    const int MaximumAllowedDoubleCharacters = 12;

    readonly List<(string Key, string? Value)> parameters = [];

    public CustomEventData(string eventName, string? category, string? action, string? label, double? value = null, Action<SendResult>? callback = null)
    {
        if (string.IsNullOrEmpty(eventName))
            throw new ArgumentException("Event name cannot be null or empty!");
        (EventName, Callback) = (eventName, callback);
        AddEventParameter("c", category);
        AddEventParameter("a", action);
        AddEventParameter("l", label);
        // The limit applies to the number's text, not its size. The last two arguments only change
        // the warning.
        AddEventParameter("v", value is { } number ? LumoPulseWrapper.ToText(number) : null, MaximumAllowedDoubleCharacters, "DoubleToString", "value");
    }

    public string EventName { get; }
    public Action<SendResult>? Callback { get; }
    public bool IsTrimmed { get; private set; }

    /// <summary>Only the values that aren't empty.</summary>
    public (string Key, string? Value)[] Parameters => [.. parameters];

    void AddEventParameter(string key, string? value, int longest = EventFieldsLengthLimit, string step = nameof(AddEventParameter), string? name = null)
    {
        // An empty value leaves out its key too, so the event carries no blank parameters.
        if (string.IsNullOrEmpty(value))
            return;
        if (value.Length > longest)
        {
            IsTrimmed = true;
            LumoLogger.LogWarning($"LumoPulseWrapper::{step} - {EventName}, Name '{name ?? key}' exceeds {longest} characters. Trimming...");
            value = value[..longest];
        }
        parameters.Add((key, value));
    }
}
