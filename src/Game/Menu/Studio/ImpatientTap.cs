using Zindlewood.Engine;

/// <summary>Ends the owl's animation at a tap, so that players who have seen it before get to the start menu sooner.</summary>
public sealed class ImpatientTap : Component, IPointerDown
{
    public required SkeletonGraphic Figure { get; init; }

    // Not at the click: the menu may have come by the time the finger is up.
    public void OnPointerDown(PointerEvent finger) => Figure.Puppet.Play(0, "idle", true);
}
