using Zindlewood.Engine;

namespace Zindle;

/// <summary>One of the looks of a building site.</summary>
public abstract class DragDropLook : Component
{
    public void Enable() => Owner.SetActive(true);
    public void Disable() => Owner.SetActive(false);
}

/// <summary>All batches of a building site.</summary>
public sealed class DragDropBatches : DragDropLook;

/// <summary>What waits to be built.</summary>
public sealed class DragDropWaiting : DragDropLook;

/// <summary>What it looks like when it is built.</summary>
public sealed class DragDropCompleted : DragDropLook
{
    const string Built = "built", Idle = "idle";

    public required SkeletonView Figure { get; init; }

    protected override void OnEnabled() => Figure.Puppet.Play(0, Idle, loop: true);

    /// <summary>It jumps into shape before the eyes of its builder.</summary>
    public void Celebrate()
    {
        Figure.Puppet.Play(0, Built, loop: false);
        Figure.Puppet.Queue(0, Idle, loop: true);
    }
}
