namespace Zindlewood.Engine;

/// <summary>A call that waits for its time; it can be cancelled.</summary>
public sealed class DelayedCall : Job
{
    internal readonly Action action;

    internal DelayedCall(EngineObject owner, Action action) : base(owner) => this.action = action;

    public bool IsWaiting => !IsDone;
    public void Cancel() => End();
}
