using Zindlewood.Engine;

namespace Zindle;

/// <summary>A figure among the scenery: it has a life of its own, and does something more when it is tapped or walked into.</summary>
public sealed class SceneryFigure : Component, IPointerDown, ITriggerEnter
{
    const string Resting = "idle", Answering = "tap";

    public required SkeletonView Figure { get; init; }

    /// <summary>What is heard when it answers.</summary>
    public required string Sound { get; init; }

    protected override void OnStarted()
    {
        // Neighbours don't move in step.
        if (Figure.Puppet.Play(0, Resting, true) is { } entry)
            entry.Time = App.Random.Range(0, entry.Length);
    }

    public void OnPointerDown(PointerEvent finger) => Answer();

    public void OnTriggerEnter(Collider other) => Answer();

    void Answer()
    {
        Figure.Puppet.Play(0, Answering);
        Figure.Puppet.Queue(0, Resting, true);
        SoundInterface.PlayCustomSound(Sound, Owner, 1);
    }
}
