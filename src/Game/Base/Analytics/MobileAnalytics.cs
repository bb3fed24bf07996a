using Zindlewood.Engine;

namespace Lumoria;

/// <summary>An event with named texts and numbers.</summary>
public sealed record AnalyticsEvent(string Name, params (string Name, object Value)[] Parameters)
{
    public override string ToString() => $"{Name} {string.Join(", ", Parameters.Select(parameter => $"{parameter.Name}={parameter.Value}"))}".TrimEnd();
}

/// <summary>Where events of the mobile analytics kit go. A desktop has no such kit: they end in whoever listens here, and nothing leaves the machine.</summary>
public static class MobileAnalytics
{
    static readonly PerGame<Action<AnalyticsEvent>?> Listening = new(() => null);

    public static event Action<AnalyticsEvent>? Logged
    {
        add => Listening.Value += value;
        remove => Listening.Value -= value;
    }

    public static void LogEvent(string name, params (string Name, object Value)[] parameters) => Listeners.Call(Listening.Value, new AnalyticsEvent(name, parameters));
}
