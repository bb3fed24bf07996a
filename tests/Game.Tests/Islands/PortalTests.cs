/*
 * Follows the portal from an island to home and back, and checks where the creature comes out, how
 * long the portal stays open and what may interrupt the trip. The constructor adds the jungle and
 * notes the clearing where most trips begin. GoHomeThroughThePortal opens the portal there and
 * ends at home; ComeBackThroughIt has to follow it, since it taps the same button for the way
 * back. What lasts between the two is in GameData.GetPortalData, which some tests read or change
 * while the creature is at home.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class PortalTests : IDisposable
{
    readonly HomeRun game = new();
    readonly Vector3 clearing;

    public PortalTests()
    {
        BareIsland.AddTo(game, Island.Jungle);
        clearing = BareIsland.PointOn(game, Island.Jungle, "rescue-main");
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub, TutorialTypes.Portal);
    }

    public void Dispose() => game.Dispose();

    string? Scene => game.App.Scenes.Active?.Name;

    /// <summary>
    /// Ends with the creature free at home and the portal's other end on the clearing, the state
    /// from which the tests of the way back start.
    /// </summary>
    void GoHomeThroughThePortal()
    {
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        game.Player.Place.Position = clearing;
        game.Run(1);
        game.Tap("Buttons/Portal");
        game.RunUntil(() => Scene == nameof(Scenes.Home), atMost: 30);
        game.WaitForFreedom();
    }

    void ComeBackThroughIt(Scenes island = Scenes.Jungle)
    {
        game.Tap("Buttons/Portal");
        game.RunUntil(() => Scene == $"{island}", atMost: 30);
        game.WaitForFreedom();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(13)] // the game lay asleep over night
    public void The_portal_leads_home_and_back_to_the_same_place(int hoursAtHome)
    {
        GoHomeThroughThePortal();
        Assert.True(game.Find("Portal").IsActive);

        // Thirteen hours are more than the portal's twelve, but neither a restart nor ComeBack
        // follows, so the tap must still lead back.
        game.SkipTime(TimeSpan.FromHours(hoursAtHome));
        ComeBackThroughIt();
        Assert.InRange(Vector3.Distance(game.Player.Position, clearing), 0, .1f);
        game.RunUntil(() => !game.Find("Portal").IsActive, atMost: 3);
        Assert.False(GameData.GetPortalData().IsPlacedInIsland);
    }

    [Theory]
    [InlineData(0, 4, true)]
    [InlineData(500, 0, false)]
    public void Whoever_left_it_in_the_air_or_in_the_sea_comes_out_ashore(float x, float y, bool isNearby)
    {
        GoHomeThroughThePortal();
        // The stored position is changed while the creature is at home. Four units up, it must
        // still come down on the clearing; 500 units to the side there is no land nearby, and the
        // island's start takes its place.
        GameData.GetPortalData().Position += new Vector3(x, y, 0);
        ComeBackThroughIt();
        Assert.InRange(Vector3.Distance(game.Player.Position, isNearby ? clearing : BareIsland.PointOn(game, Island.Jungle, "start")), 0, .1f);
    }

    [Fact]
    public void It_opens_beside_what_stands_in_its_place()
    {
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        // Looks for a place that is free itself while the portal's usual spot, one offset further,
        // is taken: adding the offset leads back to the very thing it was taken from. First throws
        // if the scenery has no such place.
        game.Player.Place.Position = game.Find("Scenery").Children
            .Select(static thing => thing.Place.Position - PortalController.PortalPosOffset)
            .First(static place => Beside.HasRoom(place) && !Beside.HasRoom(place + PortalController.PortalPosOffset));
        game.Run(1);
        game.Tap("Buttons/Portal");
        Assert.True(Beside.HasRoom(game.Find("Portal").Place.Position));
    }

    [Fact]
    public void Who_closes_the_game_before_he_is_out_of_it_finds_himself_there()
    {
        GoHomeThroughThePortal();
        game.Tap("Buttons/Portal");
        // Stops while the creature is still in the air over the jungle, so the game closes between
        // arriving and landing.
        game.RunUntil(() => Scene == nameof(Scenes.Jungle) && game.Player.Position.Y > 1, atMost: 30);
        game.Restart();
        BareIsland.AddTo(game, Island.Jungle);
        game.StartPlaying(Scenes.Jungle);
        game.WaitForFreedom();
        Assert.InRange(Vector3.Distance(game.Player.Position, clearing), 0, .1f);
    }

    [Fact]
    public void A_second_tap_while_the_creature_leaps_changes_nothing()
    {
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        game.Player.Place.Position = clearing;
        game.Run(1);
        UIButtonsController.Instance!.TeachButton(ButtonTypes.Portal, 0);
        game.Run(1);
        // The spot on the screen is kept, so the second tap lands there whatever has become of the
        // button in the meantime.
        var button = game.PointOn(game.Find("Buttons/Portal"));
        game.Tap(button);
        game.RunUntil(() => game.Player.Position.Y > 4);
        game.Tap(button);
        game.RunUntil(() => Scene == nameof(Scenes.Home), atMost: 30);
        game.WaitForFreedom();
        ComeBackThroughIt();
        Assert.InRange(Vector3.Distance(game.Player.Position, clearing), 0, .1f);
    }

    /// <summary>
    /// Leaves the player in the jungle with the finger in view, after picking on the hatchery's
    /// board a zebra that lives at home.
    /// </summary>
    void LookForFriendAtHome()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        GameData.GetPlayerData().worldSceneVisitCount = 2;
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        game.Tap("Buttons/Hatchery");
        game.Run(1.5f);
        game.Tap(HatcheryBoardController.Instance!.BoardChars.First(static place => place.Data?.ResidentType == PombyType.Zebra).Owner);
        game.Run(8);
        game.RunUntil(() => game.IsThere("finger"), atMost: 2);
    }

    [Fact]
    public void Who_looks_for_a_friend_on_another_island_is_shown_the_portal_until_he_goes()
    {
        LookForFriendAtHome();
        game.Tap("Buttons/Portal");
        game.RunUntil(() => Scene == nameof(Scenes.Home), atMost: 30);
        Assert.False(game.IsThere("finger"));
    }

    [Fact]
    public void Who_walks_on_instead_is_left_in_peace()
    {
        LookForFriendAtHome();
        game.Walk(game.Player.Position + new Vector3(6, 0, 0));
        // Looks ten times, half a second apart, so a hint that returns within five seconds is
        // caught too.
        for (var i = 0; i < 10; i++)
        {
            Assert.False(game.IsThere("UIHint"));
            game.Run(.5f);
        }
    }

    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void Nobody_gets_wet_feet_between_jetty_and_portal(Island island) => CheckWayBackFrom(island, static (game, map) => map.Point("ship-exit"));

    /// <summary>
    /// Picks, among the cells that can be reached on foot from the ship's exit, the one nearest to
    /// the ship.
    /// </summary>
    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void Nor_does_who_opens_it_right_beside_the_ship(Island island) => CheckWayBackFrom(island, static (game, map) =>
        game.Reach(map.Point("ship-exit")).Keys.Select(static cell => new Vector3(cell.X, 0, cell.Z)).MinBy(place => Vector3.Distance(place, map.Point("ship"))));

    /// <summary>
    /// Checks both ends of the trip: neither the opened portal nor the returned creature may be in
    /// the sea, and the creature must stand in a cell connected with the island's start, so that it
    /// isn't stranded.
    /// </summary>
    void CheckWayBackFrom(Island island, Func<HomeRun, Engine.Map, Vector3> place)
    {
        var (scene, map) = (Islands.All[island].Scene, game.App.Resources.Get<Engine.Map>($"maps/{island}".ToLowerInvariant())!);
        // The constructor has added the jungle already.
        if (island != Island.Jungle)
            BareIsland.AddTo(game, island);
        game.Open(scene);
        game.WaitForFreedom();
        game.Player.Place.Position = place(game, map);
        game.Run(1);
        game.Tap("Buttons/Portal");
        // Has to be asked right after the tap, while the island with its end of the portal is
        // still the open scene.
        Assert.False(map.IsSea(game.Find("Portal").Place.Position));
        game.RunUntil(() => Scene == nameof(Scenes.Home), atMost: 30);
        game.WaitForFreedom();
        ComeBackThroughIt(scene);
        Assert.False(map.IsSea(game.Player.Position));
        Assert.Contains(HomeRun.Cell(game.Player.Position), game.Reach(map.Point("start")));
    }

    /// <summary>
    /// Three sides of the ring, each a little over 12 units away, so the creature has to walk
    /// before it can go through.
    /// </summary>
    [Theory]
    [InlineData(-12, -4)]
    [InlineData(-2, -12)]
    [InlineData(12, -3)]
    public void A_tap_on_the_ring_leads_through_it(float x, float z)
    {
        GoHomeThroughThePortal();
        game.Player.Place.Position = game.Find("Portal").Place.Position + new Vector3(x, 0, z);
        game.Run(1);
        game.Tap(HomeRun.PointOfGround(game.Find("Portal/middle").Place.Position));
        game.RunUntil(() => Scene == nameof(Scenes.Jungle), atMost: 30);
    }

    [Fact]
    public void It_closes_in_time_also_when_the_clock_was_wrong()
    {
        GoHomeThroughThePortal();
        // Sets the clock back, so the portal seems to have been opened 300 days in the future. It
        // may stay open at first, but 13 hours later it must be closed, not after 300 days and
        // twelve hours.
        game.SkipTime(TimeSpan.FromDays(-300));
        game.ComeBack();
        Assert.True(game.IsThere("Portal/area"));
        game.ComeBack(TimeSpan.FromHours(13));
        Assert.False(game.IsThere("Portal/area"));
    }

    /// <summary>
    /// The limit itself counts as closed: 720 minutes are too many. The open case stays five
    /// minutes below it, which leaves room for the time that the test itself takes.
    /// </summary>
    [Theory]
    [InlineData(11 * 60 + 55, true)]
    [InlineData(12 * 60, false)]
    public void It_stands_open_for_half_a_day(int minutes, bool expected)
    {
        GoHomeThroughThePortal();
        game.Teach(TutorialTypes.Exploration, TutorialTypes.SpotCorrect);
        game.Restart();
        BareIsland.AddTo(game, Island.Jungle);
        game.SkipTime(TimeSpan.FromMinutes(minutes));
        game.StartPlaying();
        game.WaitForFreedom();
        Assert.Equal(expected, game.IsThere("Portal/area"));
        Assert.Equal(expected, game.IsThere("Buttons/Portal"));
        // Holds in both cases, so a missing portal button can't be put down to the buttons not
        // being shown at all.
        Assert.True(game.IsThere("Buttons/Games"));
        // Closing must also clear the stored mark, not just hide the ring and its button.
        Assert.Equal(expected, GameData.GetPortalData().IsPlacedInIsland);
    }
}
