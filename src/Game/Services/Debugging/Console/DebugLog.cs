using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The kinds of lines in the game's log. Their numbers are the indices of their colours in <see cref="ContentText.log_colors"/>.</summary>
public enum LogType { Error, Assert, Warning, Log, Exception }

/// <summary>A line of the game's log, with the scene that was open and the time.</summary>
public sealed record DebugLog(string logString, string stackTrace, LogType type)
{
    public string sceneName { get; } = App.Current.Scenes.Active?.Name ?? "";
    public DateTime time { get; } = App.Current.Time.LocalNow;
}
