using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The gate in front of a zone. On exploration islands, a wall keeps the creature out until the player has paid.</summary>
public sealed class ZoneLockTemplate : Template
{
    /// <summary>How near to the gate the creature must be for the player to pay.</summary>
    public const float NearRadius = 7;

    const float GateScale = .9f;

    // Higher than the gate's picture: that one faces the camera, but an upright box looks lower from above.
    static readonly Vector3 TapSize = new(6.6f, 6.4f, 1);

    /// <summary>From the gate to where the creature stands in front of it. Here, or as far to the right, it doesn't hide the padlock.</summary>
    public static readonly Vector3 InFront = new(-2.4f, 0, -3.4f);

    static readonly Vector3 OnPadlock = new(.3f, 2.4f, 0);
    static readonly Vector3 OverPadlock = new(0, 6.4f, -.2f);
    static readonly Vector3 BesideDiamond = new(.6f, 1.45f, 0);

    public required IslandSetup Island { get; init; }
    public required IslandZoneId Zone { get; init; }
    public required Map Map { get; init; }

    /// <summary>The end of the names that its places have on the map.</summary>
    public required string Suffix { get; init; }

    /// <summary>From the gate to where a tap on it leads the creature.</summary>
    public Vector3 Front { get; init; } = InFront;

    public override string Name => "lock-" + Suffix;

    public override void Compose(SceneObject root)
    {
        root.Place.Position = Map.Point(Name);
        var gate = root.AddChild("Gate");
        gate.Place.LocalScale = new(GateScale);
        gate.Add(new SkeletonView { Skeleton = "gate", SkinName = Island.Skin });
        gate.Add(new ShadowView { Size = new(8, 1.6f) });
        root.Add(new BoxCollider { Size = TapSize, Centre = new(0, TapSize.Y / 2, 0), IsTrigger = true });
        var front = root.AddChild("Front", Front);
        root.Add(new LeadsTo { Goal = front });
        var area = root.AddChild("Area");
        area.Layer = ObjectLayers.Area;
        area.Add(new SphereCollider { Radius = NearRadius, IsTrigger = true });
        var hint = root.AddChild("Hint", OnPadlock);
        var padlock = root.Add(new DiamondLock
        {
            LocksIsland = Island.Island,
            LocksZone = Zone,
            LockAnimations = gate.Add(new KeyLockAnimations()),
            LockPriceContainer = ComposePrice(root, front),
            ColliderEvents = area.Add(new ColliderEvents { OnlyCharacter = true }),
            PurchaseParticles = Effects.Burst,
            HintTarget = hint,
        });
        if (Map.Has("bar-" + Suffix))
            AddBar(root, padlock);
    }

    void AddBar(SceneObject root, DiamondLock padlock)
    {
        var bar = root.AddChild("Bar");
        var (from, to) = (Map.Place("bar-" + Suffix).From, Map.Place("bar-" + Suffix).To);
        IslandGround.AddWall(bar, new(from.X, from.Z), new(to.X, to.Z));
        padlock.OnUnlocked.Add(() => bar.Destroy());
    }

    static LockPriceContainer ComposePrice(SceneObject root, SceneObject front)
    {
        var tag = root.AddChild("Price", OverPadlock);
        var plate = tag.Add(new SpriteView { Sprite = root.App.Resources.Sprite("islands/price-tag"), SortingLayer = SortingLayers.Above });
        tag.Add(new SphereCollider { Radius = 1.6f, Centre = Vector3.UnitY, IsTrigger = true });
        tag.Add(new LeadsTo { Goal = front });
        var text = tag.AddChild("Text", BesideDiamond);
        return tag.Add(new LockPriceContainer
        {
            SpriteRenderer = plate,
            DiamondRenderer = tag.AddChild("Diamond").Add(new SpriteView { Sprite = root.App.Resources.Sprite("islands/price-diamond"), SortingLayer = SortingLayers.Above, Order = 1 }),
            PriceText = text.Add(new WorldLabel { Style = new() { Size = 1.15f, Tint = Pieces.OnCream }, Order = 1 }),
            Animator = tag.Add(new TweenAnimator { Data = TweenData.GrowAndShrink(.4f, .25f) }),
            // At the edge of the screen the tag would seem to be the price of a button.
            AlwaysVisible = false,
        });
    }
}
