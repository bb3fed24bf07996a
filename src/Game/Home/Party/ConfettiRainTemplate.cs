/*
 * Puts a looping particle view on the root and hands it to a ParticleController there, through
 * which the rain is started and stopped.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Coloured paper that falls over a party as long as it lasts.</summary>
public sealed class ConfettiRainTemplate : Template
{
    /// <summary>
    /// Copies the shared confetti style, which stays unchanged; whatever isn't set here keeps its
    /// value from there.
    /// </summary>
    static readonly ParticleStyle rain = Effects.Confetti with
    {
        Burst = 50,
        Rate = 16,
        IsLooping = true,
        Duration = 100,
        Life = (3.5f, 5.5f),
        Area = new(11, .5f, 4),
        Direction = -Vector3.UnitY,
        Speed = (1, 3),
        Drag = .6f,
        Gravity = 1.2f,
    };

    public override string Name => "Confetti";

    public override void Compose(SceneObject root) =>
        root.Add(new ParticleController { Particles = [root.Add(new ParticleView { Style = rain, SortingLayer = SortingLayers.Above })] });
}
