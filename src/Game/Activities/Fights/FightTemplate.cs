using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A camp of raccoons: their ring on the ground, with flags behind it.</summary>
public class FightTemplate : Template
{
    /// <summary>Radii of the ground that belongs to the fight, and of that which the raccoons watch.</summary>
    const float FightRadius = 13, GuardedRadius = 9;

    /// <summary>
    /// The middle of the fight's ground. It lies behind the camp's middle, so that a creature that was shoved behind the flags is
    /// still in the fight, and the camera goes on showing the raccoons. In front, the ground just reaches a creature that stands
    /// where a tap on the cage leads.
    /// </summary>
    static readonly Vector3 FightCentre = new(0, 0, 3.5f);

    /// <summary>The flags stand in an arc behind the middle; in front they would hide the raccoons.</summary>
    const float FlagDistance = 5.6f;
    const int FlagCount = 5;

    static readonly Vector3[] RaccoonPlaces = [new(-6, 0, 0), new(6, 0, 0), new(-10.5f, 0, -3)];

    /// <summary>What the camera looks at in a fight. It shows the whole camp, and enough ground around it for the player to send the creature out.</summary>
    static readonly Vector3 Overlook = new(0, 0, -6);
    protected const float Zoom = 1.2f;

    public required int Raccoons { get; init; }
    public required IslandSetup Island { get; init; }

    public override string Name => "Fight";

    public sealed override void Compose(SceneObject root)
    {
        var ring = root.AddChild("Ring");
        ring.Add(new SpriteView { Sprite = Picture(root, $"flat-guard-ring-{Island.Skin.ToLowerInvariant()}"), IsFlat = true, SortingLayer = SortingLayers.Flat });
        for (var i = 0; i < FlagCount; i++)
            AddFlag(root, MathF.PI * (i + .5f) / FlagCount);
        AddRaccoons(root);
        root.App.World.Spawn(new ActiveAreaTemplate { Radius = FightRadius, Centre = FightCentre }, root);
        AddFight(root, root.AddChild("Reward"), root.AddChild("Overlook", Overlook));
    }

    static Sprite Picture(SceneObject root, string name) => root.App.Resources.Sprite("rescue/" + name);

    static void AddFlag(SceneObject root, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var flag = root.AddChild("Flag", new Vector3(cos, 0, sin) * FlagDistance);
        var view = flag.Add(new SpriteView { Sprite = Picture(root, "guard-flag") });
        flag.Add(new SeeThrough { Views = [view] });
    }

    void AddRaccoons(SceneObject root)
    {
        var ground = root.AddChild("Guarded");
        ground.Layer = ObjectLayers.Area;
        ground.Add(new SphereCollider { Radius = GuardedRadius, IsTrigger = true });
        var guarded = ground.Add(new Defendable());
        foreach (var place in RaccoonPlaces.AsSpan(0, Raccoons))
            root.App.World.Spawn(new EnemyTemplate { Guarded = guarded }, root).Place.LocalPosition = place;
    }

    /// <param name="root">The camp.</param>
    /// <param name="reward">Where its diamonds come from.</param>
    /// <param name="overlook">What the camera looks at.</param>
    protected virtual void AddFight(SceneObject root, SceneObject reward, SceneObject overlook) =>
        root.Add(new Fighting { ActivityBeginType = Activity.BeginType.AreaEnter, RewardSpawnPosition = reward, CamFocusTarget = overlook, ZoomFactor = Zoom });
}

/// <summary>A camp with an egg in a cage.</summary>
public sealed class EggBailoutTemplate : FightTemplate
{
    const float EggScale = 1.25f;

    public required IslandEggBailoutSetup Reward { get; init; }

    public override string Name => "EggBailout";

    protected override void AddFight(SceneObject root, SceneObject reward, SceneObject overlook)
    {
        var egg = root.App.World.Spawn(new IslandEggTemplate(), root);
        egg.Place.LocalScale = new(EggScale);
        egg.Add(new CapsuleCollider { Radius = 1, Height = 4, Centre = new(0, 2, 0) });
        var front = root.AddChild("Front", EggBailout.InFrontOfCamp);
        egg.Add(new LeadsTo { Goal = front });
        egg.Add(new SeeThrough { Views = [egg.Need<SkeletonView>()] });
        reward.Place.LocalPosition = Fighting.RewardHeight;
        root.Add(new EggBailout
        {
            RewardData = Reward,
            Egg = egg.Need<IslandEgg>(),
            Front = front,
            RewardBomb = Reward.Zone == IslandZoneId.Main,
            ActivityBeginType = Activity.BeginType.AreaEnter,
            RewardSpawnPosition = reward,
            CamFocusTarget = overlook,
            ZoomFactor = Zoom,
        });
    }
}
