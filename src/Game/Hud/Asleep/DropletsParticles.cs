/*
 * Moves the live particles of a view straight down each frame, at random speeds drawn once at the
 * start.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets drops fall, each at a speed of its own.</summary>
[Asleep]
public sealed class DropletsParticles : Component, IUpdate
{
    float[] velocities = [];

    public required ParticleView Ps { get; init; }

    /// <summary>Units per second.</summary>
    public float MinVel { get; init; } = 2;
    public float MaxVel { get; init; } = 4;

    protected override void OnStarted()
    {
        // A speed belongs to an index, not to a drop. Room for the style's Most keeps Update's
        // index in range while no more drops live.
        velocities = new float[Ps.Style.Most];
        for (var i = 0; i < velocities.Length; i++)
            velocities[i] = App.Random.Range(MinVel, MaxVel);
    }

    public void Update()
    {
        var drops = Ps.Cloud.Live;
        for (var i = 0; i < drops.Length; i++)
            drops[i].Position.Y -= velocities[i] * Time.Delta;
    }
}
