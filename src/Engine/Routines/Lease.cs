namespace Zindlewood.Engine;

/// <summary>Something taken for a while. It is given back when it is disposed, and with its owner at the latest.</summary>
public abstract class Lease(Component owner) : Job(owner), IDisposable
{
    /// <summary>Gives it back; called once.</summary>
    protected abstract void OnEnded();

    internal override void End()
    {
        if (IsDone)
            return;
        base.End();
        OnEnded();
    }

    public void Dispose() => End();
}
