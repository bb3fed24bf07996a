using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The home island: houses and their residents, nests for eggs, gift boxes, and the ways to its other areas.</summary>
public sealed class HomeScene() : IslandScene(Island.Home)
{
    const float AreaHeight = 4;

    static IEnumerable<(HomeType Type, IslandSetup Island)> Areas =>
        from island in Islands.All.Values where island.HomeArea is not null select (island.HomeArea!.Value, island);

    protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances)
    {
        world.Spawn(new FoodBarTemplate());
        world.Spawn(new InitialDiamondTemplate()).Place.Position = map.Point("spot-main");
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            AddFirstVisit(world, map, entrances);
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation))
            AddWayToShip(world, map, entrances);

        entrances.MainChar.Owner.Add(new Onlooker { Animations = entrances.MainChar.CharacterAnimations });

        world.Create("Passages").Add(new PassagesController());
        var hatchery = world.Create("Hatchery").Add(new EggHatchManager
        {
            EggPositions = map.Row("hatch").ConvertAll(at => AddHatchPosition(world, at)),
            FallbackPosition = map.Point("ship-exit"),
        });
        hatchery.Owner.Add(new HatchingHints());
        hatchery.Owner.Add(new FirstMealHints());
        var unwrapping = world.Spawn(new GiftOverlayTemplate()).Need<GiftBoxOverlay>();
        var caretaker = AddCaretaker(world, map, hatchery, unwrapping);
        return new HomeIslandManager
        {
            Entrances = entrances,
            HatchManager = hatchery,
            BirthdayController = AddParties(world, map, caretaker.BabyHolder),
            DressupHolder = AddTents(world, map),
            GiftsManager = world.Create("Gifts").Add(new HomeGiftsManager { HatchManager = hatchery, BoxTemplate = new HomeGiftBoxTemplate(), Overlay = unwrapping }),
            HomeCaretaker = caretaker,
        };
    }

    static HomeCaretaker AddCaretaker(World world, Map map, EggHatchManager hatchery, GiftBoxOverlay unwrapping)
    {
        var houses = new List<Home>();
        foreach (var house in HomeConfig.Assignments)
            if (map.Has($"house-{house.HouseNumber}"))
                houses.Add(world.Spawn(new HouseTemplate { House = house, Position = map.Point($"house-{house.HouseNumber}") }).Need<Home>());
        var registries = world.Create("Residents");
        return world.Create("Caretaker").Add(new HomeCaretaker
        {
            EggsHolder = registries.Add(new EggsHolder()),
            BabyHolder = registries.Add(new BabyHolder()),
            BabiesParent = registries,
            BabyPomblePrefab = new BabyPombleTemplate(),
            EggPrefab = new EggTemplate(),
            Houses = houses,
            HomeAreas = [.. Areas.Select(area => AddArea(world, map, area.Type, area.Island, unwrapping))],
            EggManager = hatchery,
        });
    }

    /// <summary>A tent for each island that has one. It comes here once the one on its island has been found.</summary>
    static HomeDressupHolder AddTents(World world, Map map)
    {
        var tents = new List<DressUpActivity>();
        foreach (var island in Islands.All.Values)
            if (map.Has("tent-" + island.Island.OnMap()))
            {
                var tent = world.Spawn(new TentTemplate { Island = island, IsAtHome = true }).Need<DressUpActivity>();
                tent.Place.Position = map.Point("tent-" + island.Island.OnMap());
                tents.Add(tent);
            }
        return world.Create("Tents").Add(new HomeDressupHolder { Activities = tents });
    }

    static IslandBirthdayController AddParties(World world, Map map, BabyHolder residents)
    {
        var party = world.Spawn(new PartyPropsTemplate { IsOutdoors = true });
        return party.Add(new IslandBirthdayController
        {
            BabyHolder = residents,
            Props = party.Need<PartyProps>(),
            BirthdayPositions = Areas.ToDictionary(static area => area.Type, area => SpotsFor(map, area.Type, area.Island)),
        });
    }

    /// <summary>Places for the birthday parties of an area. Areas that no passage closes off share all of theirs.</summary>
    static Vector3[] SpotsFor(Map map, HomeType area, IslandSetup island)
    {
        string[] places = island.Passage is null ? ["main", "village", "jungle", "grove"] : [area.OnMap()];
        return Array.ConvertAll(places, place => map.Point("spot-" + place));
    }

    /// <summary>Adds the area where the creatures of an island live. If a passage leads there, adds that, too, and a gift behind it.</summary>
    static HomeArea AddArea(World world, Map map, HomeType type, IslandSetup island, GiftBoxOverlay unwrapping)
    {
        var name = type.OnMap();
        var place = map.Place("area-" + name);
        var area = world.Create("Area " + name);
        area.Layer = ObjectLayers.Area;
        area.Place.Position = place.Centre;
        // The creature's middle has to enter, not only its edge: so it is never in two areas at once.
        var size = place.Size - new Vector2(2 * Player.Radius);
        area.Add(new BoxCollider { Size = new(size.X, AreaHeight, size.Y), IsTrigger = true });
        OneTimeGift? gift = null;
        if (island.Passage is not null)
        {
            world.Spawn(new HomePassage { Island = island, Map = map });
            gift = world.Spawn(new OneTimeGiftTemplate { Overlay = unwrapping, Skin = island.Skin }).Need<OneTimeGift>();
            gift.Owner.Name = "Gift " + name;
            gift.Place.Position = map.Point("gift-" + name);
        }
        return area.Add(new HomeArea { Type = type, OneTimeGift = gift, ColliderEvents = area.Add(new ColliderEvents { OnlyCharacter = true }) });
    }

    static EggHatchPosition AddHatchPosition(World world, Vector3 at)
    {
        var place = world.Create("Nest");
        place.Place.Position = at;
        return place.Add(new EggHatchPosition());
    }

    /// <summary>The ship that belongs to the dock isn't there yet: one comes, drops the creature and leaves again.</summary>
    static void AddFirstVisit(World world, Map map, EntrancesController entrances)
    {
        // The first egg is won only once. If it couldn't be saved on the way here, it comes along all the same.
        const PombyType First = EggHatchManager.FIRST_RESIDENT_TYPE;
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation) && !GameData.GetResidentData(First).IsKnown && GameData.GetCarryingEggData(First) is null)
            GameData.GetCarryingItemsData().AddItemsData(new PortableItemData_Egg { skinName = $"{First}", isVisible = true });
        var missing = entrances.EntranceShip!;
        missing.Owner.SetActive(false);
        var arriving = world.Spawn(new ShipTemplate { ExitPoint = missing.ExitPoint, Direction = ShipSwimDirection.Left });
        arriving.Place.Position = map.Point("ship") + FirstTimeVisitBehaviour.FarOut;
        var visit = world.Create("First visit");
        visit.Add(new FirstTimeVisitBehaviour { Visitor = entrances.MainChar, Exits = entrances, ArrivingShip = arriving.Need<Ship>(), ArrivePos = map.Point("ship") });
        visit.Add(new FirstVisitHints());
    }

    /// <summary>Shows the way to the ship, after the first visit, to a player who has never been at sea.</summary>
    static void AddWayToShip(World world, Map map, EntrancesController entrances)
    {
        var root = world.Create("Way to the ship");
        var path = root.Add(new TutorialHubPath { NavPointHolder = MapWays.Lay(map, root.AddChild("Ways")), Dock = map.Point("ship-exit") });
        // The line begins at the creature, and would follow the ship out to sea.
        TriggerAreaSceneLoader.OnLeavingIsland.Add(path.ClearPath);
        if (TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            entrances.MainChar.OnEnableAfterSpawn.Add(() =>
            {
                path.ShowPath();
                root.Add(new ShipHint { Ship = entrances.EntranceShip });
            });
    }
}
