using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shows beside a grown-up creature which ball is its own, and sparkles wherever its clothes change.</summary>
public sealed class DressupMarks : Component
{
    /// <summary>On the floor in front of the platform, from the middle of its lower edge.</summary>
    static readonly Vector3 BallPlace = new(-4.2f, .8f, -.5f);

    public required HoppingBall Ball { get; init; }

    /// <summary>In the order of <see cref="ClothTypes"/>.</summary>
    public required IReadOnlyList<IParticles> SlotParticles { get; init; }

    public static DressupMarks AddTo(SceneObject creature, SceneObject platform) => creature.Add(new DressupMarks
    {
        Ball = HoppingBall.AddTo(platform, BallPlace),
        SlotParticles = [.. Enum.GetValues<ClothTypes>().Select(type => HeightOf(type) is { } height ? AddBurst(creature, new(0, height, 0)) : AddBurst(platform, BallPlace))],
    });

    /// <summary>How high above the creature's feet a garment is worn, in units, or null for the ball, which lies before the platform.</summary>
    static float? HeightOf(ClothTypes type) => type switch
    {
        ClothTypes.Hat => 3.3f,
        ClothTypes.Glasses => 2.1f,
        ClothTypes.Dress => .9f,
        ClothTypes.Jacket => 1.1f,
        ClothTypes.Pants => .6f,
        ClothTypes.Shoes => .15f,
        ClothTypes.Ball => null,
    };

    static ParticleView AddBurst(SceneObject thing, Vector3 place) =>
        thing.AddChild("Burst", place - Vector3.UnitZ).Add(new ParticleView { Style = Effects.Burst, SortingLayer = SortingLayers.Above });
}
