using System.Diagnostics.CodeAnalysis;

namespace Zindlewood.Engine;

/// <summary>Something under way that ends with its owner at the latest. Routines can wait for its end.</summary>
public abstract class Job : Wait
{
    // The jobs of one owner are a linked list, so that a job that ends leaves it without a search.
    internal Job? next;
    Job? previous;

    private protected Job(EngineObject? owner)
    {
        Owner = owner;
        if (owner is null)
            return;
        next = owner.jobs;
        if (next is not null)
            next.previous = this;
        owner.jobs = this;
    }

    [SuppressMessage("Life", "KeptObjects", Justification = "A job ends with its owner at the latest")]
    internal EngineObject? Owner { get; }

    /// <summary>True once it came to its end or was stopped.</summary>
    public bool IsDone { get; private set; }
    public override bool IsOver => IsDone;

    internal virtual void End()
    {
        if (IsDone)
            return;
        IsDone = true;
        if (next is not null)
            next.previous = previous;
        if (previous is not null)
            previous.next = next;
        else if (Owner is not null)
            Owner.jobs = next;
    }
}
