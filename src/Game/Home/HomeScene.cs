using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The home island.</summary>
public sealed class HomeScene : SceneTemplate
{
    /// <summary>The camera looks down at this angle, from this far away.</summary>
    const float Tilt = 37, Distance = 32;

    /// <summary>The camera looks a little past the creature, so that the houses behind it are whole.</summary>
    static readonly Vector3 LookAhead = new(0, 0, 2.4f);

    /// <summary>From where the first ship comes, against the dock.</summary>
    static readonly Vector3 FarOut = new(45, 0, 0);

    const float AreaHeight = 4;

    public override void Compose(World world)
    {
        SceneParts.AddIsland(world, BackgroundMusic.Home);
        world.Spawn(new FoodBarTemplate());
        var map = App.Current.Resources.Get<Map>("maps/home")!;
        IslandGround.Build(world, map);
        Butterfly.Release(world, map);
        AddPassage(world, map, "desert", "islands/gate-desert", "world/sandstone");
        AddPassage(world, map, "ice", "islands/gate-ice", "world/ice-crystal");
        AddPassage(world, map, "fairytale", "islands/gate-fairytale", "islands/cloud-bush");

        var houses = new List<Home>();
        foreach (var house in HomeConfig.Assignments)
            if (map.Has($"house-{house.HouseNumber}"))
                houses.Add(world.Spawn(new HouseTemplate { Number = house.HouseNumber, Area = house.Type, Position = map.Point($"house-{house.HouseNumber}") }).Need<Home>());
        var unwrapping = world.Spawn(new GiftOverlayTemplate()).Need<GiftBoxOverlay>();
        HomeArea[] areas =
        [
            AddArea(world, map, "main", HomeType.Main),
            AddArea(world, map, "jungle", HomeType.Jungle),
            AddArea(world, map, "desert", HomeType.Desert, AddGift("desert", "Desert")),
            AddArea(world, map, "ice", HomeType.Ice, AddGift("ice", "Ice")),
            AddArea(world, map, "fairytale", HomeType.FairyTale, AddGift("fairytale", "Fairytale")),
        ];

        OneTimeGift AddGift(string area, string skin)
        {
            var gift = world.Spawn(new OneTimeGiftTemplate { Overlay = unwrapping, Skin = skin });
            gift.Name = "Gift " + area;
            gift.Place.Position = map.Point("gift-" + area);
            return gift.Need<OneTimeGift>();
        }

        var hatchery = world.Create("Hatchery").Add(new EggHatchManager
        {
            EggPositions = map.Row("hatch").ConvertAll(at => AddHatchPosition(world, at)),
            FallbackPosition = map.Point("ship-exit"),
        });
        var registries = world.Create("Residents");
        var caretaker = world.Create("Caretaker").Add(new HomeCaretaker
        {
            EggsHolder = registries.Add(new EggsHolder()),
            BabyHolder = registries.Add(new BabyHolder()),
            BabiesParent = registries,
            BabyPomblePrefab = new BabyPombleTemplate(),
            EggPrefab = new EggTemplate(),
            Houses = houses,
            HomeAreas = areas,
            EggManager = hatchery,
        });

        var character = world.Spawn(new CharacterTemplate()).Need<Character>();
        character.Place.Position = map.Point("start");
        AddCamera(world, character.Owner);
        var ship = AddShip(world, map);
        var dock = AddDock(world, map, ship);
        world.Spawn(new InitialDiamondTemplate()).Place.Position = map.Point("spot-main");
        var portal = world.Spawn(new PortalTemplate());
        var portalExit = portal.GetInChildren<TriggerAreaSceneLoader>()!;
        portal.Place.Position = map.Point("portal");
        portal.Need<Portal>().ExitPoint.Place.Position = map.Point("portal-exit");
        portal.SetActive(false);
        world.Create("HomeIslandManager").Add(new HomeIslandManager
        {
            HomeCaretaker = caretaker,
            HatchManager = hatchery,
            GiftsManager = world.Create("Gifts").Add(new HomeGiftsManager { HatchManager = hatchery, BoxTemplate = new HomeGiftBoxTemplate(), Overlay = unwrapping }),
            MainChar = character,
            Entrances = world.Create("Entrances").Add(new EntrancesController
            {
                PortalController = world.Create("Portals").Add(new HomePortalController { Portal = portal.Need<Portal>(), Exit = portalExit, SpawnPoint = map.Point("portal") }),
                SceneLoaders = [dock, portalExit],
            }),
        });
    }

    static void AddPassage(World world, Map map, string area, string gate, string rocks) => world.Spawn(new HomePassage
    {
        Area = area,
        Bridge = map.Place("bridge-" + area),
        Lock = map.Point("lock-" + area),
        Gate = gate,
        Rocks = rocks,
    });

    static HomeArea AddArea(World world, Map map, string name, HomeType type, OneTimeGift? gift = null)
    {
        var place = map.Place("area-" + name);
        var area = world.Create("Area " + name);
        area.Layer = ObjectLayers.Area;
        area.Place.Position = place.Centre;
        area.Add(new BoxCollider { Size = new(place.Size.X, AreaHeight, place.Size.Y), IsTrigger = true });
        return area.Add(new HomeArea { Type = type, OneTimeGift = gift, ColliderEvents = area.Add(new ColliderEvents { OnlyCharacter = true }) });
    }

    static EggHatchPosition AddHatchPosition(World world, Vector3 at)
    {
        var place = world.Create("Nest");
        place.Place.Position = at;
        return place.Add(new EggHatchPosition());
    }

    /// <summary>The ship at the dock. On the first visit it is still at sea, and leaves again.</summary>
    static Ship AddShip(World world, Map map)
    {
        var dock = map.Point("ship");
        var template = new ShipTemplate { ExitPoint = map.Point("ship-exit") };
        var ship = world.Spawn(template);
        ship.Place.Position = dock;
        var sails = ship.Need<Ship>();
        if (TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            return sails;
        var arriving = world.Spawn(template);
        arriving.Place.Position = dock + FarOut;
        ship.SetActive(false);
        var visit = world.Create("First visit");
        visit.Add(new FirstTimeVisitBehaviour { ArrivingShip = arriving.Need<Ship>(), ArrivePos = dock });
        visit.Add(new FirstVisitHints());
        return sails;
    }

    /// <summary>Here the ship takes the creature to the world map.</summary>
    static TriggerAreaSceneLoader AddDock(World world, Map map, Ship ship) => world.Spawn(new ExitTemplate
    {
        Position = map.Point("ship-exit"),
        Loader = new()
        {
            TargetScene = Scenes.Transition,
            TransitionType = TransitionTypes.Boat,
            Ship = ship,
            JumpToShipPosition = map.Point("ship-exit"),
            IgnoreFirstEnter = true,
            EnableLoadingAfterTriggerExit = true,
        },
    }).Need<TriggerAreaSceneLoader>();

    static void AddCamera(World world, SceneObject target)
    {
        var camera = world.Create("Camera");
        camera.Add(new Camera());
        camera.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(Tilt));
        camera.Place.Position = target.Place.Position + LookAhead - camera.Place.Forward * Distance;
        camera.Add(new CameraController { FollowTarget = target });
    }
}
