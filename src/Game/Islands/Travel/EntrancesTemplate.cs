using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The ways into an island and out of it: the ship at its dock, and the portal.</summary>
public sealed class EntrancesTemplate : Template
{
    /// <summary>The parts of the ship's picture that can be tapped, hull and sails: the middle of each, from the ship's place on the water, and its size.</summary>
    static readonly (Vector3 Middle, Vector3 Size)[] ShipParts = [(new(-.2f, 2.4f, 0), new(9.4f, 4.2f, .1f)), (new(-.2f, 6.8f, 0), new(6.4f, 4.8f, .1f))];

    public override string Name => "Entrances";

    public required IslandSetup Island { get; init; }
    public required Map Map { get; init; }
    public required Character MainChar { get; init; }

    bool IsHome => Island.Scene == Scenes.Home;

    public override void Compose(SceneObject root)
    {
        // Only at home does the portal have a place of its own. Elsewhere it opens beside the creature, and later lets it out where it stood.
        var outside = IsHome ? Map.Point("portal-exit") - Map.Point("portal") : -PortalController.PortalPosOffset;
        var portal = root.App.World.Spawn(new PortalTemplate { Skin = Island.Skin, Exit = outside }, root);
        portal.Need<Portal>().ExitPoint.Add(new IslandEnterPoint());
        var exit = portal.GetInChildren<TriggerAreaSceneLoader>(includeInactive: true)!;
        root.Add(new EntrancesController
        {
            MainChar = MainChar,
            PortalController = root.Add(IsHome
                ? new HomePortalController { Map = Map, Portal = portal.Need<Portal>(), Exit = exit, SpawnPoint = Map.Point("portal") }
                : new PortalController { Map = Map, Portal = portal.Need<Portal>(), Exit = exit }),
            SceneLoaders = [AddDock(root, AddShip(root)), exit, .. AddRaft(root)],
        });
    }

    Ship AddShip(SceneObject root)
    {
        var (place, ashore) = (Map.Point("ship"), Map.Point("ship-exit"));
        var seawards = place.X < ashore.X ? ShipSwimDirection.Left : ShipSwimDirection.Right;
        var ship = root.App.World.Spawn(new ShipTemplate { ExitPoint = ashore, Direction = seawards, SwimSound = Island.SwimSound }, root);
        ship.Place.Position = place;
        return ship.Need<Ship>();
    }

    /// <summary>Here the ship takes the creature along to the sea map. A tap on the ship leads here too.</summary>
    TriggerAreaSceneLoader AddDock(SceneObject root, Ship ship)
    {
        var dock = root.App.World.Spawn(new ExitTemplate
        {
            Position = Map.Point("ship-exit"),
            Loader = new()
            {
                TargetScene = Scenes.Transition,
                TransitionType = TransitionTypes.Boat,
                Ship = ship,
                JumpToShipPosition = Map.Point("ship-exit"),
                IgnoreFirstEnter = true,
                EnableLoadingAfterTriggerExit = true,
            },
        }, root);
        var exit = dock.Need<TriggerAreaSceneLoader>();
        var body = ship.Owner.AddChild("Touched");
        body.Place.Rotation = IslandScene.CameraTurn;
        foreach (var (middle, size) in ShipParts)
            body.Add(new BoxCollider { Centre = middle, Size = size, IsTrigger = true });
        exit.ExpectAfter(body.Add(new LeadsTo { Goal = dock }));
        dock.Add(new IslandEnterPoint { UseShip = true });
        return exit;
    }

    /// <summary>On some islands a raft lies at a jetty. Its ride is a scene that lies over the island's, so a player who doesn't make it home is back here at once.</summary>
    IEnumerable<TriggerAreaSceneLoader> AddRaft(SceneObject root)
    {
        if (!Map.Has("raft"))
            return [];
        var raft = root.App.World.Spawn(new ExitTemplate
        {
            Position = Map.Point("raft"),
            Loader = new()
            {
                TargetScene = Scenes.Raft,
                TriggerType = TriggerAreaSceneLoader.LoaderTriggerType.Click,
                LoadingMode = LoadMode.Additive,
                SaveEnterPosition = true,
                EnableLoadingAfterTriggerExit = true,
                // A hasty player may stand on the jetty already when the exit wakes up.
                IgnoreFirstEnter = true,
                CustomColliderSleepTime = .5f,
            },
        }, root);
        // A tap on the raft or its sail leads onto the jetty.
        var body = raft.AddChild("Raft", new(3, 0, 2));
        body.Add(new CapsuleCollider { Radius = 3.2f, Height = 9, Centre = new(0, 4, 0), IsTrigger = true });
        var exit = raft.Need<TriggerAreaSceneLoader>();
        exit.ExpectAfter(body.Add(new LeadsTo { Goal = raft }));
        return [exit];
    }
}
