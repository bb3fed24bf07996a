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

    /// <summary>Parts that fit each other's places may look unlike: each stays where its builder has put it.</summary>
    public void Keep(string part, string place)
    {
        var puppet = Figure.Puppet;
        foreach (var (index, slot) in puppet.Data.Slots.Index())
            if (slot.Rest.EndsWith(place) && slot.Rest[..^place.Length] + part is var picture && puppet.Skin[index, picture] is not null)
                puppet.FixSlot(slot.Name, part == place ? null : picture);
    }

    /// <summary>It jumps into shape before the eyes of its builder.</summary>
    public void Celebrate()
    {
        Figure.Puppet.Play(0, Built, loop: false);
        Figure.Puppet.Queue(0, Idle, loop: true);
    }
}
