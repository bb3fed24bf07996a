using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows beside a grown-up creature which ball is its own, and sparkles wherever its clothes change.</summary>
public sealed class DressupMarks : Component
{
    /// <summary>On the floor in front of the platform, from the middle of its lower edge.</summary>
    static readonly Vector3 BallPlace = new(-4.2f, .8f, -.5f);

    /// <summary>Where clothes are worn, from the creature's feet, in the order of <see cref="ClothTypes"/>.</summary>
    static readonly Vector3[] Places = [new(0, 3.3f, 0), new(0, 2.1f, 0), new(0, .9f, 0), new(0, 1.1f, 0), new(0, .6f, 0), new(0, .15f, 0)];

    public required HoppingBall Ball { get; init; }

    /// <summary>In the order of <see cref="ClothTypes"/>.</summary>
    public required IReadOnlyList<IParticles> SlotParticles { get; init; }

    public static DressupMarks AddTo(SceneObject creature, SceneObject platform) => creature.Add(new DressupMarks
    {
        Ball = HoppingBall.AddTo(platform, BallPlace),
        SlotParticles = [.. Places.Select(place => AddBurst(creature, place)), AddBurst(platform, BallPlace)],
    });

    static ParticleView AddBurst(SceneObject thing, Vector3 place) =>
        thing.AddChild("Burst", place - Vector3.UnitZ).Add(new ParticleView { Style = Effects.Burst, SortingLayer = SortingLayers.Above });
}
