using Zindlewood.Engine;

namespace Zindle;

/// <summary>Several effects that play as one.</summary>
public sealed class ParticleController : Component
{
    public required IReadOnlyList<IParticles> Particles { get; init; }

    public bool IsAnyPlaying => Particles.Any(static effect => effect.IsPlaying);

    public int GetParticlesCount() => Particles.Sum(static effect => effect.LiveCount);

    public void Play()
    {
        foreach (var effect in Particles)
        {
            effect.Owner.SetActive(true);
            effect.Play();
        }
    }

    public void Stop()
    {
        foreach (var effect in Particles)
            effect.Stop();
    }
}
