/*
 * Plays a one-off show of particles and a sound where a cage bursts open. Burst takes the egg's
 * position, lifts it by 1.6 units to the middle of the cage and starts the shared styles there.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What flies off when an egg breaks out of its cage.</summary>
static class BrokenCage
{
    static readonly Vector3 Middle = new(0, 1.6f, 0), Behind = new(0, 0, .3f);

    static readonly ParticleStyle Bars = new()
    {
        Pictures = ["effects/cage-bar"],
        Burst = 6,
        Duration = .05f,
        Life = (.9f, 1.2f),
        Area = new(.8f, .6f, .2f),
        Direction = new(0, .7f, 0),
        Spread = 1,
        Speed = (6, 10),
        Drag = .6f,
        Gravity = 20,
        Size = (1, 1.3f),
        Growth = [1, 1, 1, 1, 0],
        Turn = (0, 360),
        Spin = (-500, 500),
    };

    /// <summary>
    /// Has to stay below Bars: static fields are set in the order of the text, and this copies
    /// Bars. Values not replaced here, such as Gravity and Spin, follow a change to Bars.
    /// </summary>
    static readonly ParticleStyle Ring = Bars with { Pictures = ["effects/cage-ring"], Burst = 1, Spread = .2f, Size = (.8f, .8f) };
    static readonly ParticleStyle Lock = Bars with { Pictures = ["effects/open-lock"], Burst = 1, Spread = .4f, Size = (1, 1) };

    static readonly ParticleStyle Light = new()
    {
        Pictures = ["effects/burst"],
        Burst = 1,
        Duration = .05f,
        Life = (.5f, .5f),
        Speed = (0, 0),
        Size = (8, 8),
        Growth = [.3f, .9f, 1, 1.05f],
        Alpha = [1, 1, .6f, 0],
        Spin = (40, 40),
        Tints = [Tint.Hex("fff2a8")],
    };

    /// <param name="egg">Where the cage stood.</param>
    public static void Burst(Vector3 egg)
    {
        // Positive Z leads away from the viewer, so the flash, .3 further back, shines behind the
        // flying pieces.
        Light.PlayOnce(null, egg + Middle + Behind);
        foreach (var parts in (ReadOnlySpan<ParticleStyle>)[Bars, Ring, Lock, Effects.Hooray])
            parts.PlayOnce(null, egg + Middle);
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyUnlockEgg);
    }
}
