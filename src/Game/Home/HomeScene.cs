using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The home island.</summary>
public sealed class HomeScene : SceneTemplate
{
    /// <summary>Looks down at this angle, from this far away.</summary>
    const float Tilt = 37, Distance = 32;

    public override void Compose(World world)
    {
        var map = App.Current.Resources.Get<Map>("maps/home")!;
        IslandGround.Build(world, map);
        foreach (var number in HomeConfig.Assignments.Select(house => house.HouseNumber))
            if (map.Has($"house-{number}"))
                AddHouse(world, number, map.Point($"house-{number}"));
        AddPassage(world, map, "desert", "islands/gate-desert", "world/sandstone");
        AddPassage(world, map, "ice", "islands/gate-ice", "world/ice-crystal");
        AddPassage(world, map, "fairytale", "islands/gate-fairytale", "islands/cloud-bush");
        AddShip(world, map.Point("ship"));
        AddCamera(world, map.Point("start"));
    }

    /// <summary>A house's place with the plot that awaits it.</summary>
    static void AddHouse(World world, int number, Vector3 at)
    {
        var house = world.Create($"House {number}");
        house.Place.Position = at;
        var plot = house.AddChild("Plot");
        plot.Add(new SpriteView { Sprite = house.App.Resources.Sprite("world/plot"), IsFlat = true, SortingLayer = SortingLayers.Flat });
    }

    static void AddPassage(World world, Map map, string area, string gate, string rocks) => world.Spawn(new HomePassage
    {
        Area = area,
        Bridge = map.Place("bridge-" + area),
        Lock = map.Point("lock-" + area),
        Gate = gate,
        Rocks = rocks,
    });

    static void AddShip(World world, Vector3 at)
    {
        var ship = world.Create("Ship");
        ship.Place.Position = at;
        ship.Add(new SceneryView { Sprite = ship.App.Resources.Sprite("world/ship"), Sway = 1.5f });
    }

    static void AddCamera(World world, Vector3 target)
    {
        var camera = world.Create("Camera");
        camera.Add(new Camera());
        camera.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(Tilt));
        camera.Place.Position = target - camera.Place.Forward * Distance;
    }
}
