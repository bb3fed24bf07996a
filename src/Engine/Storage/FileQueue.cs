namespace Zindlewood.Engine;

/// <summary>Does file work off the main thread. Pieces of work for the same path run one after another, in the order in which they were queued.</summary>
public sealed class FileQueue
{
    // The last piece of work for each path; a path is in here exactly while it has any.
    readonly Dictionary<string, Task> tails = [];

    /// <summary>Queues work for a path. The task ends with the work; a failure stays in it and doesn't stop what comes after.</summary>
    public Task<T> Run<T>(string path, Func<T> work)
    {
        lock (tails)
        {
            var before = tails.GetValueOrDefault(path, Task.CompletedTask);
            var task = before.ContinueWith(_ => work(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
            tails[path] = task;
            task.ContinueWith(ended => Forget(path, ended), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
            return task;
        }
    }

    /// <summary>Queues work that answers nothing.</summary>
    public Task Run(string path, Action work) => Run(path, () =>
    {
        work();
        return true;
    });

    void Forget(string path, Task ended)
    {
        // Looked at here, so that a failure nobody awaits ends in the log instead of nowhere.
        if (ended.Exception is { } failure)
            Log.Error(failure.InnerException ?? failure, path);
        lock (tails)
            if (tails.GetValueOrDefault(path) == ended)
                tails.Remove(path);
    }

    /// <summary>Blocks until all work is done, for the end of the game; false when it took too long.</summary>
    public bool Finish(TimeSpan atMost)
    {
        Task[] open;
        lock (tails)
            open = [.. tails.Values];
        try
        {
            return Task.WaitAll(open, atMost);
        }
        catch (AggregateException)
        {
            return true;
        }
    }
}
