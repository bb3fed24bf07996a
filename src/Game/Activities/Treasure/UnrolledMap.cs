using Zindlewood.Engine;

namespace Zindle;

/// <summary>A treasure map that opens over the creature, shows its cross, and flies to the ground.</summary>
public sealed class UnrolledMap : Component
{
    /// <summary>Seconds for which the open map can be looked at.</summary>
    const float OpenSeconds = .5f;

    public required SkeletonView Figure { get; init; }

    /// <returns>Over when it has reached the ground.</returns>
    public Routine Show() => StartRoutine(Play());

    IEnumerator<Wait?> Play()
    {
        SoundInterface.PlayCustomSound("treasure/MapUnroll", null, 1);
        yield return Yielder.Wait(Figure.Puppet.Play(0, "unroll")?.Length ?? 0);
        Figure.Puppet.Play(0, "open", true);
        yield return Yielder.Wait(OpenSeconds);
        yield return Yielder.Wait(Figure.Puppet.Play(0, "use")?.Length ?? 0);
        Owner.Destroy();
    }
}

/// <summary>Composes the map over the head of the creature whose child it is.</summary>
public sealed class UnrolledMapTemplate : Template
{
    const float Height = 6.2f;

    public override void Compose(SceneObject root)
    {
        root.Place.LocalPosition = new(0, Height, 0);
        root.Add(new UnrolledMap { Figure = root.Add(new SkeletonView { Skeleton = "treasure-map", SortingLayer = SortingLayers.Above }) });
    }
}
