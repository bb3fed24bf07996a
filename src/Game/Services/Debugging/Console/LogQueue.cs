namespace Lumoria.Utils.Debug;

/// <summary>Keeps the newest lines of the log until the console shows them. Any thread may write into it.</summary>
sealed class LogQueue
{
    const int MostLogs = 300;

    readonly Queue<DebugLog> logs = [];
    int showingThread;

    public void Add(DebugLog log)
    {
        lock (logs)
        {
            // What this thread logs while it shows a line isn't kept: showing that could log the next line, and so on for ever.
            if (showingThread == Environment.CurrentManagedThreadId)
                return;
            if (logs.Count == MostLogs)
                logs.Dequeue();
            logs.Enqueue(log);
        }
    }

    /// <summary>Hands over all lines, the oldest first.</summary>
    public void Empty(Action<DebugLog> show)
    {
        showingThread = Environment.CurrentManagedThreadId;
        try
        {
            while (TryTake(out var log))
                show(log!);
        }
        finally
        {
            showingThread = 0;
        }
    }

    bool TryTake(out DebugLog? log)
    {
        lock (logs)
            return logs.TryDequeue(out log);
    }
}
