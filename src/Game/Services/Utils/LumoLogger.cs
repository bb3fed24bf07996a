/*
 * Passes messages on to the engine's log at a fixed level for each method, after Tagged has put
 * the tag in front. LogConfig is only offered to callers; nothing here filters by it.
 */
using Zindlewood.Engine;

namespace Lumoria.Logging;

/// <summary>The log of the base services. A message that has a tag begins with it.</summary>
public static class LumoLogger
{
    /// <summary>
    /// Without such a resource a new LogConfig is used, which has all types enabled.
    /// </summary>
    static readonly PerGame<LogConfig> logConfig = new(static () => App.Current.Resources.Get<LogConfig>(nameof(LogConfig)) ?? new());

    public static LogConfig LogConfig => logConfig.Value;

    public static void Log(object message, string? tag = null, object? context = null) => Zindlewood.Engine.Log.Info(Tagged(message, tag), context);

    public static void LogWarning(object message, string? tag = null, object? context = null) => Zindlewood.Engine.Log.Warning(Tagged(message, tag), context);

    public static void LogError(object message, string? tag = null, object? context = null) => Zindlewood.Engine.Log.Error(Tagged(message, tag), context);

    public static void LogException(Exception exception, object? context = null) => Zindlewood.Engine.Log.Error(exception, context);

    public static void LogFormat(LogLevel level, string format, params object?[] arguments)
    {
        // Throws a FormatException if the format names more arguments than were given. "{0}/{1}"
        // with 3 and 5 gives "3/5".
        var text = string.Format(format, arguments);
        if (level == LogLevel.Error)
            LogError(text);
        else if (level == LogLevel.Warning)
            LogWarning(text);
        else
            Log(text);
    }

    /// <summary>
    /// "saved" with the tag "Store" becomes "Store: saved". Only null means no tag; an empty one
    /// still adds the colon.
    /// </summary>
    static string Tagged(object message, string? tag) => tag is null ? $"{message}" : $"{tag}: {message}";
}
