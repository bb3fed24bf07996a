using Zindlewood.Engine;

namespace Zindle;

// Locks by the name of a type, for callers without a component that could take a Hold.
public sealed partial class Character
{
    Hold? ownHold;
    Type? lockedType;

    /// <summary>A <see cref="Hold"/> until <see cref="UnlockMovement"/>.</summary>
    [Asleep]
    public void LockMovement() => Lock(null);

    /// <summary>A <see cref="Hold"/> that only the same owner can end.</summary>
    [Asleep]
    public void LockMovementStrict<T>() => Lock(typeof(T));

    [Asleep]
    public void UnlockMovementStrict<T>() => TryEndLock(typeof(T));

    void Lock(Type? owner)
    {
        if (lockedType is not null && lockedType != owner)
        {
            var attempt = owner is null ? "simply lock movement" : $"strictly lock movement by {owner.Name}";
            Log.Warning($"Tried to {attempt} while it is already locked by {lockedType.Name}", this);
            return;
        }
        lockedType = owner;
        ownHold ??= new(this, Control.Creature);
    }

    bool TryEndLock(Type? owner)
    {
        if (lockedType != owner || ownHold is not { } hold)
            return false;
        (lockedType, ownHold) = (null, null);
        hold.Dispose();
        return true;
    }
}
