using Lumoria.Utils.Debug;

namespace Lumoria.LumoPulsePackage;

/// <summary>What the analytics client tells the testers, each kind of line in its colour.</summary>
static class Logger
{
    /// <summary>For those who are looking just now.</summary>
    public static void LogInfo(FormattableString message)
    {
        if (DebugConsole.console_open)
            Log("808080", message);
    }

    public static void LogRequest(FormattableString message) => Log("00FF00", message);

    public static void LogError(FormattableString message) => Log("FF0000", message);

    static void Log(string colour, FormattableString message) =>
        SDKDebug.LogFormattedString(SDKDebug.ServiceName.LumoPulse, $"<color=#{colour}>{message}</color>");
}
