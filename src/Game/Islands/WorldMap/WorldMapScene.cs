/*
 * Composes the sea map from one Map resource, which places the islands, docks and camera views.
 * WorldSceneManager comes last because it is handed the ship, buttons and routes spawned before
 * it.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The sea between the islands, as on a map. The player taps an island, and the ship sails there.</summary>
public sealed class WorldMapScene : SceneTemplate
{
    public override void Compose(World world)
    {
        SceneParts.AddShared(world, BackgroundMusic.Ambience);
        SceneParts.AddHud(world);
        var map = App.Current.Resources.Get<Map>("maps/world")!;
        IslandGround.Build(world, map);
        // Spread looks up "Scenery" in the world, so that object has to exist by now.
        Cloud.Spread(world);
        Gull.Release(world);

        var camera = world.Create("Camera");
        // Must precede MapCamera on this object, whose first Update already sets this component's
        // field of view.
        camera.Add(new Camera());
        var ship = world.Spawn(new TransitionShipTemplate());
        world.Create("Ears").Add(new ListenerFollower { Target = ship });
        // ToList spawns each island once; a lazy sequence would spawn them again whenever the
        // manager or JoinAll enumerated it.
        var islands = Islands.All.Values.Select(island => AddIsland(world, map, island)).ToList();
        world.Create("Map").Add(new WorldSceneManager
        {
            Cam = camera.Add(new MapCamera { View = MapView.Of(map.Place("look")) }),
            TutorialView = MapView.Of(map.Place("look-first")),
            Ship = ship.Need<TransitionShipSpine>(),
            SceneButtons = islands,
            Routes = SeaRouteTemplate.JoinAll(world, islands),
        });
    }

    static IslandSelectionButton AddIsland(World world, Map map, IslandSetup island) =>
        world.Spawn(new IslandSelectionTemplate { Island = island, Map = map }).Need<IslandSelectionButton>();
}
