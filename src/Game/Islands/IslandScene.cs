using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// An island: what its map shows, the creature with the camera over it, and the ways in and out. Whatever only one island
/// has is added by a class of its own.
/// </summary>
public abstract class IslandScene(Island island) : SceneTemplate
{
    protected Island Island => island;

    /// <summary>The camera looks down at this angle, from this far away.</summary>
    const float Tilt = 37, Distance = 32;

    /// <summary>How the camera is turned, and with it the plane of every upright picture.</summary>
    public static readonly Quaternion CameraTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(Tilt));

    /// <summary>The camera looks at a point a little behind the creature, so that the screen doesn't cut off what stands there.</summary>
    static readonly Vector3 BehindCreature = new(0, 0, 2.4f);

    public sealed override void Compose(World world)
    {
        var setup = Islands.All[island];
        TempDataManager.Instance.CurrentIsland = island;
        SceneParts.AddIsland(world, setup.Music);
        var map = App.Current.Resources.Get<Map>(setup.Map)!;
        IslandGround.Build(world, map);
        Butterfly.Release(world, map);
        SailingBoat.Launch(world, map);
        Dolphins.Release(world, map);
        CloudShade.Spread(world, map, isDesert: island == Island.Desert);
        var character = SceneParts.AddCreature(world);
        character.Place.Position = map.Point("start");
        AddCamera(world, character.Owner);
        var entrances = world.Spawn(new EntrancesTemplate { Island = setup, Map = map, MainChar = character }).Need<EntrancesController>();
        world.Create("Start").Add(AddSpecials(world, map, entrances));
    }

    /// <summary>Adds what only this island has, and returns the component that starts the island.</summary>
    protected abstract IslandStart AddSpecials(World world, Map map, EntrancesController entrances);

    static void AddCamera(World world, SceneObject target)
    {
        var camera = world.Create("Camera");
        camera.Add(new Camera());
        camera.Place.Rotation = CameraTurn;
        camera.Place.Position = target.Place.Position + BehindCreature - camera.Place.Forward * Distance;
        camera.Add(new CameraController { FollowTarget = target });
    }
}
