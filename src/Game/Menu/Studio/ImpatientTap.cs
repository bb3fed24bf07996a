using Zindlewood.Engine;

/// <summary>Whoever has seen the owl before may go on at once.</summary>
public sealed class ImpatientTap : Component, IPointerDown
{
    public required SkeletonGraphic Figure { get; init; }

    // Not at the click: the menu may have come by the time the finger is up.
    public void OnPointerDown(PointerEvent finger) => Figure.Puppet.Play(0, "idle", true);
}
