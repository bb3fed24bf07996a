/*
 * Tests how a scene is left: the LoadingCanvas that covers the screen, the sea that sweeps over
 * it, the ship, and the TriggerAreaSceneLoader that sets them going. AddDock, AddShip and
 * WalkToTheDock build the small stage for this in a HudRun, all around the shared point Dock.
 * Target scenes are mostly empty Beaches, registered by name before the loader needs them. Many
 * checks come in pairs, just before and just after the moment at which something is due, so a
 * changed duration in the game shows up here.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Ways out of a scene, and the overlay that hides the change.</summary>
public sealed class LeavingTests : IDisposable
{
    /// <summary>
    /// Exit, ship and walking creature all use this point, so whoever arrives here stands in the
    /// exit's area.
    /// </summary>
    static readonly Vector3 Dock = new(0, 0, 30);

    readonly HudRun game = new(hasGames: false);

    public void Dispose() => game.Dispose();

    string Scene => game.App.Scenes.Active?.Name ?? "";

    [Theory]
    [InlineData(0, 1.5f)]
    [InlineData(1, 2.5f)]
    public void The_overlay_tells_once_when_it_has_covered_the_screen(float delay, float seconds)
    {
        var told = 0;
        // The second call comes while the first is under way and must be refused. Its callback
        // would add 10, so a final count of 1 shows that only the first caller was told. Covering
        // takes 1.5 seconds on top of the delay, hence 2.5 for a delay of 1.
        Assert.True(LoadingCanvas.EnableOverlay(Island.Ice, () => told++, delay));
        Assert.False(LoadingCanvas.EnableOverlay(Island.Ice, () => told += 10, 0));
        // The overlay catches taps in the corner from the first moment, long before it has covered
        // the screen.
        Assert.NotNull(game.App.Canvases.FindAt(new(20, 20)));
        game.Run(seconds - .1f);
        Assert.Equal(0, told);
        game.Run(.2f);
        Assert.Equal(1, told);

        Assert.True(LoadingCanvas.DisableOverlay());
        Assert.False(LoadingCanvas.DisableOverlay());
        game.Run(2);
        Assert.Null(game.App.Canvases.FindAt(new(20, 20)));
        Assert.Equal(1, told);
    }

    /// <summary>
    /// On the way home the picture is that of the scene being left, so Desert to Home shows the
    /// desert; Transition is no island, and there it is the jungle. On any other way the target
    /// decides, so Desert to Ice shows the ice.
    /// </summary>
    [Theory]
    [InlineData(Scenes.Transition, Island.Home, "overlays/jungle")]
    [InlineData(Scenes.Desert, Island.Home, "overlays/desert")]
    [InlineData(Scenes.Desert, Island.Ice, "overlays/ice")]
    public void The_overlay_shows_where_the_way_leads_and_on_the_way_home_where_it_began(Scenes scene, Island target, string picture)
    {
        game.App.Scenes.Add(nameof(Scenes.Desert), () => new Beach());
        game.Open(scene);
        LoadingCanvas.EnableOverlay(target, () => { }, 0);
        Assert.Same(game.App.Resources.Sprite(picture), LoadingCanvas.Instance!.Curtain.Sprite);
    }

    [Fact]
    public void An_overlay_that_is_called_off_forgets_its_caller()
    {
        var told = "";
        LoadingCanvas.EnableOverlay(Island.Jungle, () => told += "first", 0);
        game.Run(.5f);
        // Comes after half a second, well before the 1.5 that covering takes, so the first
        // callback is still waiting. If it were kept, the text would end up holding "first" as
        // well.
        LoadingCanvas.DisableOverlay();
        game.Run(.5f);
        LoadingCanvas.EnableOverlay(Island.Desert, () => told += "second", 0);
        game.Run(3);
        Assert.Equal("second", told);
    }

    [Theory]
    [InlineData(ShipSwimDirection.Left)]
    [InlineData(ShipSwimDirection.Right)]
    public void A_sea_sweeps_over_the_screen_and_the_scene_changes_under_it(ShipSwimDirection direction)
    {
        var told = 0;
        var sea = game.App.World.Spawn(new TransitionCanvasTemplate()).Need<TransitionCanvas>();
        // The scene is to change halfway: of two seconds' sailing, nothing is told at .9 and the
        // callback has run at 1.1. At 2.1 the sea has been put away.
        sea.TransitBySailing(direction, 2, () => told++);
        game.Run(.9f);
        Assert.Equal(0, told);
        game.Run(.2f);
        Assert.Equal(1, told);
        game.Run(1);
        Assert.False(sea.FadeTexture.Owner.IsActive);
        Assert.Equal(1, told);
    }

    /// <summary>
    /// Nothing else here calls the loader's UpdateBehaviour, so a Ticker does it in every frame. It
    /// sits on an object named Entrances, which the test of the additive scene looks up by that
    /// name.
    /// </summary>
    TriggerAreaSceneLoader AddDock(TriggerAreaSceneLoader loader)
    {
        var world = game.App.World;
        world.Spawn(new ExitTemplate { Position = Dock, Loader = loader });
        world.Create("Entrances").Add(new Ticker { Exit = loader });
        return loader;
    }

    Ship AddShip()
    {
        var ship = game.App.World.Spawn(new ShipTemplate { ExitPoint = Dock });
        ship.Place.Position = Dock + new Vector3(8, 0, 0);
        return ship.Need<Ship>();
    }

    /// <summary>Switches the creature's collider on, as an arrival would: in this scene, nothing brings it ashore.</summary>
    static void LandTheCreature() => HudRun.Creature.Owner.Need<SphereCollider>().Enabled = true;

    void WalkToTheDock()
    {
        // Has to come before the walk, since the exit would not notice a creature whose collider
        // is off.
        LandTheCreature();
        HudRun.Creature.GoToPosition(Dock);
        game.RunUntil(() => Vector3.Distance(HudRun.Creature.Position, Dock) < 1);
        game.Run(.2f);
    }

    [Fact]
    public void The_ship_takes_the_player_to_another_island()
    {
        game.App.Scenes.Add(nameof(Scenes.Jungle), () => new Beach());
        var left = 0;
        TriggerAreaSceneLoader.OnLeavingIsland.Add(() => left++);
        AddDock(new() { TargetScene = Scenes.Jungle, Ship = AddShip(), JumpToShipPosition = Dock });
        // Lets the time pass in which the loader's collider sleeps. Loaders without a
        // CustomColliderSleepTime get 3.1 seconds, those that set it to .1 get .2.
        game.Run(3.1f);
        WalkToTheDock();
        Assert.Equal(1, left);
        Assert.True(HudRun.Buttons.IsHidden);

        // The creature jumps aboard, sails for two seconds, and the curtain closes.
        game.RunUntil(() => LoadingCanvas.Instance!.IsOverlayPresent);
        Assert.Equal(nameof(Scenes.Transition), Scene);
        game.RunUntil(() => Scene == nameof(Scenes.Jungle), atMost: 2);
        Assert.Equal(TransitionTypes.Boat, TempDataManager.Instance.LastTransitionType);
    }

    [Fact]
    public void A_ship_carries_somebody_to_another_place_of_the_island_and_rocks_as_long_as_it_is_told()
    {
        var ship = AddShip();
        // The ship lies at (8, 0, 30), so the goal is (-4, 0, 33).
        var (goal, calls) = (ship.Place.Position + new Vector3(-12, 0, 3), "");
        // The traveller must be aboard before the ship sets off, because the end of the voyage is
        // also checked by where the creature is.
        ship.AcceptTraveller(HudRun.Creature.Owner);
        ship.SwimToPosition(goal, 2, () => calls += "there ");
        game.Run(1.9f);
        Assert.Equal("", calls);
        game.Run(.2f);
        Assert.Equal("there ", calls);
        Assert.Equal(goal, ship.Place.Position);
        Assert.InRange(Vector3.Distance(ship.JumpInPosition, HudRun.Creature.Position), 0, .1f);

        var animations = ship.Animations;
        var length = animations.SkeletonAnimation.Puppet.Data.FindAnimation(ShipAnimations.GetAnimationString(ShipAnimation.Swim))!.Length;
        // Two rounds are asked for, so the callback is due after twice the animation's length: for
        // a length of 1.5 seconds, not yet at 2.9 but by 3.1. Track 1 of the hull must be busy
        // until then and empty afterwards.
        animations.PlayAnimation(ShipAnimation.Swim, 2, () => calls += "rocked");
        animations.PlayAdditionalAnimation(ShipAnimation.Idle);
        game.Run(2 * length - .1f);
        Assert.NotNull(animations.Hull.Puppet.Current(1)?.Animation);
        Assert.Equal("there ", calls);
        game.Run(.2f);
        Assert.Null(animations.Hull.Puppet.Current(1)?.Animation);
        Assert.Equal("there rocked", calls);
    }

    [Fact]
    public void Nobody_leaves_for_a_scene_that_is_not_there()
    {
        // The target scene isn't registered yet, so the loader has to let the creature go and
        // leave the buttons in view.
        AddDock(new() { TargetScene = Scenes.Raft, Ship = AddShip(), JumpToShipPosition = Dock });
        game.Run(3.1f);
        WalkToTheDock();
        game.Run(2);
        Assert.False(HudRun.Buttons.IsHidden);

        // Now the ship's target scene exists, and a creature that stands on the dock may leave.
        game.App.Scenes.Add(nameof(Scenes.Raft), () => new Beach());
        // One frame is enough, without a new walk: the loader looks again at each update and
        // doesn't need the creature to enter anew.
        game.Frames(1);
        Assert.True(HudRun.Buttons.IsHidden);
    }

    [Fact]
    public void A_spot_that_opens_its_scene_at_once_does_it_behind_black()
    {
        game.App.Scenes.Add(nameof(Scenes.Jumper), () => new Beach());
        AddDock(new()
        {
            TargetScene = Scenes.Jumper,
            TriggerType = TriggerAreaSceneLoader.LoaderTriggerType.Click,
            LoadingMode = LoadMode.Additive,
            CustomColliderSleepTime = .1f,
        });
        game.Run(.2f);
        LandTheCreature();
        HudRun.Creature.GoToPosition(Dock);
        game.RunUntil(() => Scene == nameof(Scenes.Jumper));
        // An additive scene leaves the old one in place but switches its objects off; closing it
        // must switch them on again.
        Assert.False(game.Find("Entrances").IsActive);
        Assert.False(LoadingCanvas.Instance!.IsOverlayPresent);

        SceneLoader.TryCloseLoadedScene();
        game.Frames(2);
        Assert.True(game.Find("Entrances").IsActive);
    }

    /// <summary>
    /// With Click, a tap from afar is enough. With ClickAndEnterArea the same tap does nothing
    /// unless the creature already stands in the area.
    /// </summary>
    [Theory]
    [InlineData(TriggerAreaSceneLoader.LoaderTriggerType.Click, false, true)]
    [InlineData(TriggerAreaSceneLoader.LoaderTriggerType.ClickAndEnterArea, false, false)]
    [InlineData(TriggerAreaSceneLoader.LoaderTriggerType.ClickAndEnterArea, true, true)]
    public void A_spot_that_waits_for_a_tap_gets_it(TriggerAreaSceneLoader.LoaderTriggerType type, bool isInside, bool leaves)
    {
        game.App.Scenes.Add(nameof(Scenes.Jumper), () => new Beach());
        AddDock(new() { TargetScene = Scenes.Jumper, TriggerType = type, CustomColliderSleepTime = .1f });
        game.Run(.2f);
        if (isInside)
            WalkToTheDock();
        // Matters for the case inside the area: arriving alone must not open the scene before the
        // tap.
        Assert.Equal(nameof(Scenes.Transition), Scene);
        game.Tap("Exit");
        game.Run(5);
        Assert.Equal(leaves ? nameof(Scenes.Jumper) : nameof(Scenes.Transition), Scene);
    }

    sealed class Ticker : Component, IUpdate
    {
        public required TriggerAreaSceneLoader Exit { get; init; }

        public void Update() => Exit.UpdateBehaviour();
    }

    /// <summary>
    /// Has a camera and nothing else, which is enough because the tests look only at which scene is
    /// active.
    /// </summary>
    sealed class Beach : SceneTemplate
    {
        public override void Compose(World world) => world.Create("Camera").Add(new Camera());
    }
}
