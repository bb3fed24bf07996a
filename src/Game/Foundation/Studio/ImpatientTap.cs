using Zindlewood.Engine;

/// <summary>Who has seen the owl before may go on at once.</summary>
public sealed class ImpatientTap : Component, IPointerClick
{
    public required SkeletonGraphic Figure { get; init; }

    public void OnPointerClick(PointerEvent finger) => Figure.Puppet.Play(0, "idle", true);
}
