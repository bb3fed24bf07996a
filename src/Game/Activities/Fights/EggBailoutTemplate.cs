/*
 * Builds one rescue around its root: ring, flags, egg, watched ground, raccoons and the area for
 * the fight. The pieces are made in the order in which they need each other: the watched ground
 * comes before the raccoons that receive it, and EggBailout comes last, since it takes the egg,
 * the reward's place and the first raccoon.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An egg in its cage, with the flags of its guards behind it.</summary>
public sealed class EggBailoutTemplate : Template
{
    /// <summary>Radii of the ground that belongs to the fight, and of that which the raccoons watch.</summary>
    const float FightRadius = 14, GuardedRadius = 12;
    const float EggScale = 1.25f;

    /// <summary>They stand in an arc behind the egg; in front they would hide the raccoons.</summary>
    const float FlagDistance = 5.6f;
    const int FlagCount = 5;

    /// <summary>
    /// Compose takes the first Raccoons of these, so a number above three would throw. They all lie
    /// within GuardedRadius: the farthest is about 10.9 units out.
    /// </summary>
    static readonly Vector3[] RaccoonPlaces = [new(-6, 0, 0), new(6, 0, 0), new(-10.5f, 0, -3)];
    static readonly Vector3 RewardHeight = new(0, 3, 0);

    public required IslandEggBailoutSetup Reward { get; init; }
    public required int Raccoons { get; init; }
    public required IslandSetup Island { get; init; }

    public override string Name => "EggBailout";

    public override void Compose(SceneObject root)
    {
        var (world, resources) = (root.App.World, root.App.Resources);
        var ring = root.AddChild("Ring");
        ring.Add(new SpriteView { Sprite = resources.Sprite($"rescue/flat-guard-ring-{Island.Skin.ToLowerInvariant()}"), IsFlat = true, SortingLayer = SortingLayers.Flat });
        // The half step keeps the arc even on both sides: five flags stand at 18, 54, 90, 126 and
        // 162 degrees, all with a positive Z and so behind the egg.
        for (var i = 0; i < FlagCount; i++)
            AddFlag(root, MathF.PI * (i + .5f) / FlagCount);

        var egg = world.Spawn(new IslandEggTemplate(), root);
        egg.Place.LocalScale = new(EggScale);
        egg.Add(new CapsuleCollider { Radius = 1, Height = 4, Centre = new(0, 2, 0) });
        var reward = root.AddChild("Reward");
        reward.Place.LocalPosition = RewardHeight;

        var ground = root.AddChild("Guarded");
        ground.Layer = ObjectLayers.Area;
        ground.Add(new SphereCollider { Radius = GuardedRadius, IsTrigger = true });
        var guarded = ground.Add(new Defendable());
        SceneObject? first = null;
        foreach (var place in RaccoonPlaces.AsSpan(0, Raccoons))
        {
            // Spawned under the root, because Enemy finds its Fighting by searching its parents.
            var raccoon = world.Spawn(new EnemyTemplate { Guarded = guarded }, root);
            raccoon.Place.LocalPosition = place;
            // Keeps the first raccoon for the hint; with Raccoons at 0, the hint gets null.
            first ??= raccoon;
        }

        world.Spawn(new ActiveAreaTemplate { Radius = FightRadius }, root);
        root.Add(new EggBailout
        {
            RewardData = Reward,
            Egg = egg.Need<IslandEgg>(),
            ActivityBeginType = Activity.BeginType.AreaEnter,
            RewardSpawnPosition = reward,
            HintTarget = first,
        });
    }

    static void AddFlag(SceneObject root, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var flag = root.AddChild("Flag");
        flag.Place.LocalPosition = new Vector3(cos, 0, sin) * FlagDistance;
        flag.Add(new SpriteView { Sprite = root.App.Resources.Sprite("rescue/guard-flag") });
    }
}
