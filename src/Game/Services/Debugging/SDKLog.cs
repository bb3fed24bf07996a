namespace Lumoria.Utils.Debug;

/// <summary>A line that a service wrote for the testers. A formatted message is put together only when it is read.</summary>
public sealed record SDKLog(SDKDebug.ServiceName service_name, DateTime date, string? message, FormattableString? formattedMessage)
{
    public string Message => message ?? formattedMessage?.ToString() ?? "";
}
