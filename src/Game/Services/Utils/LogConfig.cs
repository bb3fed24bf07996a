namespace Lumoria.Logging;

/// <summary>The kinds of lines that a build wants in its log. The log itself writes every line, wanted or not; code that logs can check this first.</summary>
public sealed class LogConfig
{
    [Flags]
    public enum LogType { Info = 1, Warning = 2, Error = 4, Format = 8, Exception = 16 }

    public LogType selectedlogType = (LogType)(-1);

    /// <summary>For several types: whether all of them are wanted.</summary>
    public bool IsLogTypeEnabled(LogType type) => selectedlogType.HasFlag(type);
}
