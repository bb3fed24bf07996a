/*
 * Sends the player home through an island's portal and checks the way back and how long it stays
 * open. AddIsland registers Clearings, a bare scene, under the jungle's name; it has to run before
 * that scene opens, so the constructor calls it, and a test calls it again after a restart.
 * GoHomeThroughThePortal is the shared first half of both tests. Within Clearings, the Begin
 * component starts the entrances and the character.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class PortalTests : IDisposable
{
    /// <summary>
    /// Well away from the ship and the dock at negative x, so that coming back here can't be
    /// mistaken for landing by ship.
    /// </summary>
    static readonly Vector3 Clearing = new(12, 0, 7);

    readonly HomeRun game = new();

    public PortalTests()
    {
        AddIsland();
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub, TutorialTypes.Portal);
    }

    public void Dispose() => game.Dispose();

    void AddIsland() => game.App.Scenes.Add(nameof(Scenes.Jungle), static () => new Clearings());

    string? Scene => game.App.Scenes.Active?.Name;

    void GoHomeThroughThePortal()
    {
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        game.Player.Place.Position = Clearing;
        game.Run(1);
        game.Tap("Buttons/Portal");
        game.RunUntil(() => Scene == nameof(Scenes.Home), atMost: 30);
        game.WaitForFreedom();
    }

    [Fact]
    public void The_portal_leads_home_and_back_to_the_same_place()
    {
        GoHomeThroughThePortal();
        Assert.True(game.Find("Portal").IsActive);

        game.Tap("Buttons/Portal");
        game.RunUntil(() => Scene == nameof(Scenes.Jungle), atMost: 30);
        game.WaitForFreedom();
        Assert.InRange(Vector3.Distance(game.Player.Position, Clearing), 0, 5);
        // After the return, the portal has to vanish within 3 s and be struck from the saved data:
        // it serves for one round trip.
        game.RunUntil(() => !game.Find("Portal").IsActive, atMost: 3);
        Assert.False(GameData.GetPortalData().IsPlacedInIsland);
    }

    /// <summary>
    /// After 11 hours and 55 minutes, or 715 minutes, the portal still stands; after 720, it is
    /// gone from the scene, the buttons and the saved data.
    /// </summary>
    [Theory]
    [InlineData(11 * 60 + 55, true)]
    [InlineData(12 * 60, false)]
    public void It_stands_open_for_half_a_day(int minutes, bool expected)
    {
        GoHomeThroughThePortal();
        game.Restart();
        AddIsland();
        // The clock jumps before StartPlaying, so that the game meets an aged portal when it
        // starts.
        game.SkipTime(TimeSpan.FromMinutes(minutes));
        game.StartPlaying();
        game.WaitForFreedom();
        Assert.Equal(expected, game.IsThere("Portal/area"));
        Assert.Equal(expected, game.IsThere("Buttons/Portal"));
        Assert.Equal(expected, GameData.GetPortalData().IsPlacedInIsland);
    }

    /// <summary>An island with nothing on it but the ways out.</summary>
    sealed class Clearings : SceneTemplate
    {
        public override void Compose(World world)
        {
            SceneParts.AddIsland(world, BackgroundMusic.Home);
            var creature = world.Spawn(new CharacterTemplate());
            var camera = world.Create("Camera");
            camera.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, .65f);
            // Forward follows from the rotation, so that is set first. The camera then moves 32
            // back along its own line of sight and looks at the centre of the island.
            camera.Place.Position = camera.Place.Forward * -32;
            camera.Add(new Camera());
            camera.Add(new CameraController { FollowTarget = creature });
            var ship = world.Spawn(new ShipTemplate { ExitPoint = new(-4, 0, 0) });
            ship.Place.Position = new(-12, 0, 0);
            var dock = world.Spawn(new ExitTemplate
            {
                Position = new(-4, 0, 0),
                Loader = new() { TargetScene = Scenes.Transition, Ship = ship.Need<Ship>(), IgnoreFirstEnter = true },
            });
            var portal = world.Spawn(new PortalTemplate());
            var exit = portal.GetInChildren<TriggerAreaSceneLoader>()!;
            portal.SetActive(false);
            world.Create("Start").Add(new Begin
            {
                Entrances = world.Create("Entrances").Add(new EntrancesController
                {
                    PortalController = world.Create("Portals").Add(new PortalController { Portal = portal.Need<Portal>(), Exit = exit }),
                    SceneLoaders = [dock.Need<TriggerAreaSceneLoader>(), exit],
                }),
            });
        }
    }

    sealed class Begin : Component
    {
        public required EntrancesController Entrances { get; init; }

        protected override void OnStarted()
        {
            // The island is set before the entrances and the character start, so that they find it
            // in place. The overlay is lifted last, once both are ready.
            TempDataManager.Instance.CurrentIsland = Island.Jungle;
            Entrances.Init();
            Character.Instance!.Init();
            Character.Instance.FinishUnboarding();
            LoadingCanvas.DisableOverlay();
        }
    }
}
