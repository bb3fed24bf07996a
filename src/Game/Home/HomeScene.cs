using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The home island: houses and their residents, nests for eggs, gift boxes, and the ways to its other areas.</summary>
public sealed class HomeScene() : IslandScene(Island.Home)
{
    /// <summary>From where the first ship comes, against the dock.</summary>
    static readonly Vector3 FarOut = new(45, 0, 0);

    const float AreaHeight = 4;

    protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances)
    {
        world.Spawn(new FoodBarTemplate());
        world.Spawn(new InitialDiamondTemplate()).Place.Position = map.Point("spot-main");
        AddPassage(world, map, "desert", "islands/gate-desert", "world/sandstone");
        AddPassage(world, map, "ice", "islands/gate-ice", "world/ice-crystal");
        AddPassage(world, map, "fairytale", "islands/gate-fairytale", "islands/cloud-bush");
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            AddFirstVisit(world, map, entrances.EntranceShip!);

        var hatchery = world.Create("Hatchery").Add(new EggHatchManager
        {
            EggPositions = map.Row("hatch").ConvertAll(at => AddHatchPosition(world, at)),
            FallbackPosition = map.Point("ship-exit"),
        });
        var unwrapping = world.Spawn(new GiftOverlayTemplate()).Need<GiftBoxOverlay>();
        return new HomeIslandManager
        {
            Entrances = entrances,
            HatchManager = hatchery,
            GiftsManager = world.Create("Gifts").Add(new HomeGiftsManager { HatchManager = hatchery, BoxTemplate = new HomeGiftBoxTemplate(), Overlay = unwrapping }),
            HomeCaretaker = AddCaretaker(world, map, hatchery, unwrapping),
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
            HomeAreas =
            [
                AddArea(world, map, "main", HomeType.Main),
                AddArea(world, map, "jungle", HomeType.Jungle),
                AddArea(world, map, "desert", HomeType.Desert, AddGift("desert", "Desert")),
                AddArea(world, map, "ice", HomeType.Ice, AddGift("ice", "Ice")),
                AddArea(world, map, "fairytale", HomeType.FairyTale, AddGift("fairytale", "Fairytale")),
            ],
            EggManager = hatchery,
        });

        OneTimeGift AddGift(string area, string skin)
        {
            var gift = world.Spawn(new OneTimeGiftTemplate { Overlay = unwrapping, Skin = skin });
            gift.Name = "Gift " + area;
            gift.Place.Position = map.Point("gift-" + area);
            return gift.Need<OneTimeGift>();
        }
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

    /// <summary>The ship that belongs to the dock isn't there yet: one comes, drops the creature and leaves again.</summary>
    static void AddFirstVisit(World world, Map map, Ship missing)
    {
        missing.Owner.SetActive(false);
        var arriving = world.Spawn(new ShipTemplate { ExitPoint = missing.ExitPoint, Direction = ShipSwimDirection.Left });
        arriving.Place.Position = map.Point("ship") + FarOut;
        var visit = world.Create("First visit");
        visit.Add(new FirstTimeVisitBehaviour { ArrivingShip = arriving.Need<Ship>(), ArrivePos = map.Point("ship") });
        visit.Add(new FirstVisitHints());
    }
}
