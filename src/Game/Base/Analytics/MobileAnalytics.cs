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
    public static readonly Signal<AnalyticsEvent> Logged = new(isStatic: true);

    public static void LogEvent(string name, params (string Name, object Value)[] parameters) => Logged.Raise(new(name, parameters));
}
