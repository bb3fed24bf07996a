using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>What a line of the game's log tells about. The numbers are places in the colours of a log view.</summary>
public enum LogType { Error, Assert, Warning, Log, Exception }

/// <summary>A line of the game's log, with where and when it came.</summary>
public sealed record DebugLog(string logString, string stackTrace, LogType type)
{
    public string sceneName { get; } = App.Current.Scenes.Active?.Name ?? "";
    public DateTime time { get; } = App.Current.Time.LocalNow;
}
