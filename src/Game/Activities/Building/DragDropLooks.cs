using Zindlewood.Engine;

namespace Zindle;

/// <summary>What is seen of a building site in one of its states.</summary>
public abstract class DragDropLook : Component
{
    public void Enable() => Owner.SetActive(true);
    public void Disable() => Owner.SetActive(false);
}

/// <summary>All batches of a building site.</summary>
public sealed class DragDropBatches : DragDropLook;

/// <summary>What is seen until the player begins to build.</summary>
public sealed class DragDropWaiting : DragDropLook;

/// <summary>The finished building.</summary>
public sealed class DragDropCompleted : DragDropLook
{
    const string Built = "built", Idle = "idle";

    public required SkeletonView Figure { get; init; }

    protected override void OnEnabled() => Figure.Puppet.Play(0, Idle, loop: true);

    /// <summary>Shows a part in the place where the player has put it: parts that fit each other's places may look unlike.</summary>
    public void Keep(string part, string place)
    {
        var puppet = Figure.Puppet;
        foreach (var (index, slot) in puppet.Data.Slots.Index())
            if (slot.Rest.EndsWith(place) && slot.Rest[..^place.Length] + part is var picture && puppet.Skin[index, picture] is not null)
                puppet.FixSlot(slot.Name, part == place ? null : picture);
    }

    /// <summary>Lets the building that has just been finished jump into shape.</summary>
    public void Celebrate()
    {
        Figure.Puppet.Play(0, Built, loop: false);
        Figure.Puppet.Queue(0, Idle, loop: true);
    }
}
