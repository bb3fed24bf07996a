using Lumoria.Utils.Debug;

namespace Lumoria.LumoPulsePackage;

/// <summary>The analytics client's log for testers, with a colour for each kind of line.</summary>
static class Logger
{
    /// <summary>Logged only while the console is open.</summary>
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
