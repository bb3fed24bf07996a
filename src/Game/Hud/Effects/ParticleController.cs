/*
 * Starts and stops a group of particle effects together and, on request, switches its own object
 * off after a countdown that Play sets and Update runs down.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Several effects that play as one.</summary>
public sealed class ParticleController : Component, IUpdate
{
    float duration;

    /// <summary>Switches its object off once the longest effect is over.</summary>
    public bool DisableOnComplete { get; init; }
    public required IReadOnlyList<IParticles> Particles { get; init; }

    public bool IsAnyPlaying => Particles.Any(static effect => effect.IsPlaying);

    public int GetParticlesCount() => Particles.Sum(static effect => effect.LiveCount);

    public void Play()
    {
        foreach (var effect in Particles)
        {
            effect.Owner.SetActive(true);
            effect.Play();
            // The longest Duration wins: styles of .05, .6 and 1.2 give 1.2 seconds. A larger rest
            // of an earlier countdown is kept.
            duration = Math.Max(duration, effect.Cloud.Style.Duration);
        }
    }

    public void Stop()
    {
        foreach (var effect in Particles)
            effect.Stop();
    }

    public void Update()
    {
        if (DisableOnComplete && (duration -= Time.Delta) <= 0)
            Owner.SetActive(false);
    }
}
