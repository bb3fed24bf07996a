using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What is seen of a mini-game on its island. A friend waves from it while it can be played; else it sleeps, and yawns when it is tapped.</summary>
public sealed class SpotFigure : SpineAnimationBase, IPointerDown
{
    const float YawnSeconds = .55f;
    static readonly Vector3 Stretched = new(.9f, 1.16f, 1);
    static readonly ParticleStyle Yawn = Effects.Dreams with { Burst = 5, Duration = .05f, IsLooping = false, Spread = .45f, Speed = (1.6f, 3.4f), Size = (1.4f, 2.2f) };

    public required string Waiting { get; init; }
    public required string Inactive { get; init; }
    public required SkeletonView Friend { get; init; }

    /// <summary>Name of the movement with which the friend calls the player.</summary>
    public required string Greeting { get; init; }

    /// <summary>Letters that it breathes out in its sleep.</summary>
    public required ParticleView Dreams { get; init; }

    public void PlayWaiting()
    {
        Play(Waiting);
        Dreams.Stop();
        Friend.Owner.SetActive(true);
        Friend.Puppet.Play(0, Greeting, true);
    }

    public void PlayInactive()
    {
        Play(Inactive);
        Dreams.Play();
        Friend.Owner.SetActive(false);
    }

    void Play(string movement)
    {
        // Each begins at a random moment, so that neighbours don't breathe in step.
        if (SkeletonAnimation.Puppet.Play(0, movement, true) is { } entry)
            entry.Time = App.Random.Range(0, entry.Length);
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (Friend.Owner.IsActive || Owner.HasTweens())
            return;
        SoundInterface.PlayCustomSound("spots/Yawn", Owner, 1, App.Random.Range(.92f, 1.08f));
        Yawn.PlayOnce(null, Dreams.Place.Position);
        Owner.TweenScale(Stretched, YawnSeconds).Ease(Ease.InOutSine).PingPong(2);
    }
}
