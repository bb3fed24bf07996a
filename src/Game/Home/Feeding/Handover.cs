using Zindlewood.Engine;

namespace Zindle;

/// <summary>A food that is given away is seen once: it shrinks in the player's hand, and only then it is in the eater's paws.</summary>
static class Handover
{
    const string Paws = "food";

    /// <summary>Call it when the eater's movement has begun.</summary>
    public static void Begin(Component eater, Puppet puppet)
    {
        puppet.FixSlot(Paws, "none");
        eater.CallLater(UIDraggableItem.ANIM_DURATION, () => puppet.FixSlot(Paws, null));
    }
}
