using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>Raises a signal when its object is enabled or disabled.</summary>
[Asleep]
public sealed class EventTrigger : Component
{
    public readonly Signal EnabledEvent = new();
    public readonly Signal DisabledEvent = new();

    protected override void OnEnabled() => EnabledEvent.Raise();

    protected override void OnDisabled() => DisabledEvent.Raise();
}
