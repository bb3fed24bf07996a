using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The way to another area: a gate, rocks that keep everybody out, and the pieces of a bridge, which are not there until the
/// way is open.
/// </summary>
public sealed class HomePassage : Template
{
    const int BridgePieces = 3;

    /// <summary>How far the bridge reaches onto the beach at both ends.</summary>
    const float OnLand = 1;

    /// <summary>Units of wall across the bridge's near end. It needs no more, because the land ends there.</summary>
    const float BarLength = 8;

    /// <summary>From the middle of the gate to where the rocks end.</summary>
    const float HalfRow = 3.4f;

    /// <summary>Places of the rocks, measured from the gate, and their sizes, in the order in which they give way.</summary>
    static readonly (Vector3 At, float Size)[] RockPlaces = [(new(-2.9f, 0, -.3f), .7f), (new(2.9f, 0, -.3f), .7f), (new(0, 0, .5f), .9f)];

    /// <summary>From the gate to where the creature looks on while the way opens: there it hides nothing.</summary>
    static readonly Vector3 Onlooker = new(-3.6f, 0, -4.2f);

    /// <summary>Where the rocks can be tapped; the gate in front of them gets its own taps.</summary>
    static readonly Vector3 Touched = new(4, 2.6f, .5f), BehindGate = new(0, 1.3f, .9f);

    public required IslandSetup Island { get; init; }
    public required Map Map { get; init; }

    string Suffix => Island.HomeArea!.Value.OnMap();

    public override string Name => "Passage " + Suffix;

    public override void Compose(SceneObject root)
    {
        var (area, planks) = Island.Passage!.Value;
        var bridge = Map.Place("bridge-" + Suffix);
        root.Place.Position = Map.Point("lock-" + Suffix);
        // The creature looks on from the side where the bridge won't be.
        var side = new Vector3(bridge.To.X > bridge.From.X ? 1 : -1, 1, 1);
        var gate = root.App.World.Spawn(new ZoneLockTemplate { Island = Island, Zone = IslandZoneId.Main, Map = Map, Suffix = Suffix, Front = ZoneLockTemplate.InFront * side }, root);
        var front = root.AddChild("Front", Onlooker * side);
        ComposeBlockers(root, bridge, front);
        for (var i = 0; i < BridgePieces; i++)
            ComposePiece(root, bridge, i, planks);

        var trigger = root.AddChild("Near");
        trigger.Layer = ObjectLayers.Area;
        trigger.Add(new SphereCollider { Radius = ZoneLockTemplate.NearRadius, IsTrigger = true });
        var view = root.AddChild("View");
        view.Place.Position = Vector3.Lerp(bridge.From, bridge.To, .3f);
        root.Add(new Passages
        {
            AllowsAccessToArea = area,
            UnlockToPass = [gate.Need<DiamondLock>()],
            ColliderEvents = [trigger.Add(new ColliderEvents { OnlyCharacter = true })],
            Invitation = front.Add(new ParticleView { Style = Effects.Ring }),
            Front = front,
            View = view,
            Sounds = BuildingSounds.Of(Island),
        });
    }

    void ComposeBlockers(SceneObject root, MapPlace bridge, SceneObject front)
    {
        var blockers = root.AddChild("Blockers");
        blockers.Add(new Blockers());
        foreach (var (at, size) in RockPlaces)
        {
            var rocks = blockers.AddChild("Boulders", at);
            rocks.Place.LocalScale = new(size);
            rocks.Add(new SkeletonView { Skeleton = "boulders", SkinName = Island.Skin });
            rocks.Add(new ShadowView { Size = new(4.6f, 1.8f) });
            rocks.Add(new BoxCollider { Size = Touched, Centre = BehindGate, IsTrigger = true });
            rocks.Add(new LeadsTo { Goal = front });
            rocks.Add(new Boulders());
        }
        var (end, along) = (new Vector2(bridge.From.X, bridge.From.Z), bridge.To - bridge.From);
        var across = Vector2.Normalize(new(-along.Z, along.X)) * (BarLength / 2);
        IslandGround.AddWall(blockers, end - across, end + across);
        var (middle, halfRow) = (new Vector2(root.Place.Position.X, root.Place.Position.Z), new Vector2(HalfRow, 0));
        IslandGround.AddWall(blockers, middle - halfRow, middle + halfRow);
    }

    static void ComposePiece(SceneObject root, MapPlace bridge, int index, string planks)
    {
        var piece = root.AddChild("Bridge " + (index + 1));
        piece.Add(new MiniBridge());
        piece.Add(new BridgePiece { Planks = root.App.Resources.Sprite(planks), Beam = root.App.Resources.Sprite(planks + "-beam"), From = PointOn(bridge, index), To = PointOn(bridge, index + 1) });
        piece.SetActive(false);
    }

    static Vector3 PointOn(MapPlace bridge, int piece)
    {
        var length = Vector3.Distance(bridge.From, bridge.To);
        return Vector3.Lerp(bridge.From, bridge.To, (piece * (length + 2 * OnLand) / BridgePieces - OnLand) / length);
    }
}
