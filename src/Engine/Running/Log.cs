/*
 * Turns each message into one entry and hands it to the running game, or writes it to the error
 * stream when no game runs.
 */
namespace Zindlewood.Engine;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Text, Exception? Exception, string? Source)
{
    public override string ToString() => Source is null ? Text : $"{Text} [{Source}]";
}

/// <summary>The running game's log. Safe to use from any thread.</summary>
public static class Log
{
    public static void Info(string text, object? source = null) => Write(LogLevel.Info, text, null, source);
    public static void Warning(string text, object? source = null) => Write(LogLevel.Warning, text, null, source);
    public static void Error(string text, object? source = null) => Write(LogLevel.Error, text, null, source);
    public static void Error(Exception exception, object? source = null) => Write(LogLevel.Error, exception.Message, exception, source);

    static void Write(LogLevel level, string text, Exception? exception, object? source)
    {
        // Only the source's text is kept, made here on the calling thread, so the entry itself
        // doesn't hold the object.
        var entry = new LogEntry(level, text, exception, source?.ToString());
        // Without a running game only level and text are printed; the source and the exception's
        // stack trace are dropped.
        if (App.Running is { } app)
            app.Write(entry);
        else
            Console.Error.WriteLine($"{level}: {text}");
    }
}
