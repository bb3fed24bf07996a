namespace Lumoria.Logging;

/// <summary>What a build wants to have in its log. The log itself writes everything; whoever adds to it can ask here first.</summary>
public sealed class LogConfig
{
    [Flags]
    public enum LogType { Info = 1, Warning = 2, Error = 4, Format = 8, Exception = 16 }

    public LogType selectedlogType = (LogType)(-1);

    /// <summary>For several types: whether all of them are wanted.</summary>
    public bool IsLogTypeEnabled(LogType type) => selectedlogType.HasFlag(type);
}
