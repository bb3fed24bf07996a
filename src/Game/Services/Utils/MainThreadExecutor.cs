using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Takes actions from any thread and runs them on the main thread, in the order in which they came.</summary>
public sealed class MainThreadExecutor : Component, IUpdate
{
    static readonly LiveInstance<MainThreadExecutor> Live = new();

    readonly Queue<Action> actions = [];

    public static MainThreadExecutor? Instance => Live.Value;

    /// <summary>Makes the executor, once.</summary>
    public static void Init()
    {
        if (Instance is not null)
            return;
        var holder = App.Current.World.Create("[MainThreadExecutor]");
        holder.Persist();
        Live.Claim(holder.Add<MainThreadExecutor>());
    }

    /// <summary>Safe from any thread.</summary>
    public void Execute(Action action)
    {
        lock (actions)
            actions.Enqueue(action);
    }

    // An action that fails ends this frame's round; the others follow in the next one.
    public void Update()
    {
        while (TryTake(out var action))
            action();
    }

    bool TryTake(out Action action)
    {
        lock (actions)
            return actions.TryDequeue(out action!);
    }
}
