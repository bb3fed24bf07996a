/*
 * Turns a component's protected enable and disable callbacks into public signals, so that other
 * objects can react to them.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Tells when its object comes and goes.</summary>
[Asleep]
public sealed class EventTrigger : Component
{
    public readonly Signal EnabledEvent = new();
    public readonly Signal DisabledEvent = new();

    protected override void OnEnabled() => EnabledEvent.Raise();

    protected override void OnDisabled() => DisabledEvent.Raise();
}
