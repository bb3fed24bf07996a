using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Lets testers switch single services into their test mode and read what they log.</summary>
public static class SDKDebug
{
    public enum ServiceName
    {
        LumoAds = 0, Chartboost = 1, SuperAwesome = 2, Kidoz = 3, IronSourceMediation = 4, AdMobMediation = 5, StatsTracker = 6, HuaweiAds = 7,
        LumoTools = 9, IronSourceAnalytics = 12, DeepLinking = 13, GraviteMediation = 14, Mintegral = 16, OdeeoPlayOn = 17, Playwire = 18,
        LumoPulse = 19, Adverty = 20, Gadsme = 21, MetaMediation = 22,
    }

    // The oldest lines are dropped beyond this number, because the console that takes the lines may never be opened.
    const int MostLogs = 1000;

    static readonly PerGame<State> Current = new(() => new());

    /// <summary>Lines that no console has taken yet, newest first.</summary>
    public static LinkedList<SDKLog> logQueue => Current.Value.Logs;

    /// <summary>The services that have said they can be debugged, in that order.</summary>
    public static List<ServiceName> activated_debug_services => Current.Value.Services;

    public static string SwitchKey(ServiceName service) => $"SDKDebugging_{service}_enabled";

    public static void InitDebugService(ServiceName service)
    {
        DebugConsole.instance?.console.content_sdk_debugging.InitDebugEntry(service);
        activated_debug_services.Add(service);
    }

    public static void Log(ServiceName service, string message) => Add(service, message, null);

    public static void LogFormattedString(ServiceName service, FormattableString message) => Add(service, null, message);

    public static bool IsServiceInTestMode(ServiceName service) => SavedData.GetInt(SwitchKey(service)) == 1;

    static void Add(ServiceName service, string? message, FormattableString? formattedMessage)
    {
        logQueue.AddFirst(new SDKLog(service, App.Current.Time.LocalNow, message, formattedMessage));
        if (logQueue.Count > MostLogs)
            logQueue.RemoveLast();
    }

    sealed class State
    {
        public readonly LinkedList<SDKLog> Logs = [];
        public readonly List<ServiceName> Services = [];
    }
}
