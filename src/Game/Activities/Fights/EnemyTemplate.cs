/*
 * Puts a raccoon together: figure, shadow, body and paw prints, then the Enemy that drives them,
 * and at last the ground it guards, if any.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A raccoon.</summary>
public sealed class EnemyTemplate : Template
{
    static readonly ParticleStyle PawPrints = Effects.Footprint with
    {
        Pictures = ["effects/paw"],
        Rate = 8,
        IsLooping = true,
        Area = new(.3f, 0, 0),
        Tints = [Tint.Hex("5b4a56").WithAlpha(.5f)],
    };

    static readonly Vector3 Head = new(0, 3, 0);

    /// <summary>
    /// With none, nothing makes the raccoon spot the creature, so it only strolls.
    /// </summary>
    public Defendable? Guarded { get => field.OrNull(); init; }

    public override string Name => "Raccoon";

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "raccoon" });
        root.Add(new ShadowView { Size = new(3.2f, 1.4f) });
        root.Add(new CapsuleCollider { Radius = 1.2f, Height = 4, Centre = new(0, 2, 0) });
        // A child of its own, so that Enemy can turn the prints along its flight and detach them
        // before it is destroyed.
        var paws = root.AddChild("Paws").Add(new ParticleView { Style = PawPrints, SortingLayer = SortingLayers.Flat });
        var enemy = root.Add(new Enemy { Animations = root.Add(new EnemyAnimations()), Head = root.AddChild("Head", Head), Paws = paws });
        if (Guarded is { } ground)
            enemy.SetDefendable(ground);
    }
}
