/*
 * Relays a trigger's contacts as signals: an entering character lets the listening raccoons give
 * chase, a leaving one makes them forget the creature.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The ground that raccoons watch.</summary>
public sealed class Defendable : Component, ITriggerEnter, ITriggerExit
{
    public readonly Signal<Character> OnCharEntered = new();
    public readonly Signal OnCharExited = new();

    public Vector3 Position => Place.Position;
    /// <summary>
    /// Raccoons stroll between half and all of this distance from Position.
    /// </summary>
    public float Radius => Owner.Need<SphereCollider>().Radius;

    public void OnTriggerEnter(Collider other)
    {
        if (other.Get<Character>() is { } character)
            OnCharEntered.Raise(character);
    }

    public void OnTriggerExit(Collider other)
    {
        if (other.Get<Character>() is not null)
            OnCharExited.Raise();
    }
}
