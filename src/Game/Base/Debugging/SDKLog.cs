namespace Lumoria.Utils.Debug;

/// <summary>A line that a service wrote for the testers. A format with its arguments is put together only when somebody reads it.</summary>
public sealed record SDKLog(SDKDebug.ServiceName service_name, DateTime date, string? message, FormattableString? formattedMessage)
{
    public string Message => message ?? formattedMessage?.ToString() ?? "";
}
