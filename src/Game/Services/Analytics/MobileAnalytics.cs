using Zindlewood.Engine;

namespace Lumoria;

/// <summary>An event with named texts and numbers.</summary>
public sealed record AnalyticsEvent(string Name, params (string Name, object Value)[] Parameters)
{
    public override string ToString() => $"{Name} {string.Join(", ", Parameters.Select(parameter => $"{parameter.Name}={parameter.Value}"))}".TrimEnd();
}

/// <summary>
/// Stands in for the mobile analytics kit, which a desktop doesn't have. Events reach only the listeners of
/// <see cref="Logged"/>; nothing leaves the machine.
/// </summary>
public static class MobileAnalytics
{
    public enum DependencyStatus { Available, UnavailableOther }

    public static readonly Signal<AnalyticsEvent> Logged = new(isStatic: true);

    static readonly PerGame<Kit> Current = new(() => new());

    /// <summary>While it is off, events are dropped.</summary>
    public static bool IsCollecting { get => Current.Value.IsCollecting; set => Current.Value.IsCollecting = value; }

    /// <summary>Checks whether the kit has all that it needs. By default the answer is yes, since there is no real kit.</summary>
    public static Func<Task<DependencyStatus>> CheckDependencies { get => Current.Value.CheckDependencies; set => Current.Value.CheckDependencies = value; }

    public static void LogEvent(string name, params (string Name, object Value)[] parameters)
    {
        if (IsCollecting)
            Logged.Raise(new(name, parameters));
    }

    sealed class Kit
    {
        public bool IsCollecting = true;
        public Func<Task<DependencyStatus>> CheckDependencies = () => Task.FromResult(DependencyStatus.Available);
    }
}
