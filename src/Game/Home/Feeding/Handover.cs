using Zindlewood.Engine;

namespace Zindle;

/// <summary>Keeps a food from being seen twice: the eater's paws stay empty until the food that the player gives has shrunk away.</summary>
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
