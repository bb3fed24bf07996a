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

    [Fact]
    public void The_portal_leads_home_and_back_to_the_same_place()
    {
        GoHomeThroughThePortal();
        Assert.True(game.Find("Portal").IsActive);

        game.Tap("Buttons/Portal");
        game.RunUntil(() => Scene == nameof(Scenes.Jungle), atMost: 30);
        game.WaitForFreedom();
        Assert.InRange(Vector3.Distance(game.Player.Position, clearing), 0, .1f);
        game.RunUntil(() => !game.Find("Portal").IsActive, atMost: 3);
        Assert.False(GameData.GetPortalData().IsPlacedInIsland);
    }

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
        for (var i = 0; i < 10; i++)
        {
            Assert.False(game.IsThere("UIHint"));
            game.Run(.5f);
        }
    }

    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void Nobody_gets_wet_feet_between_jetty_and_portal(Island island)
    {
        var (scene, map) = (Islands.All[island].Scene, game.App.Resources.Get<Engine.Map>($"maps/{island}".ToLowerInvariant())!);
        if (island != Island.Jungle)
            BareIsland.AddTo(game, island);
        game.Open(scene);
        game.WaitForFreedom();
        game.Player.Place.Position = map.Point("ship-exit");
        game.Run(1);
        game.Tap("Buttons/Portal");
        Assert.False(map.IsSea(game.Find("Portal").Place.Position));
        game.RunUntil(() => Scene == nameof(Scenes.Home), atMost: 30);
        game.WaitForFreedom();
        game.Tap("Buttons/Portal");
        game.RunUntil(() => Scene == $"{scene}", atMost: 30);
        game.WaitForFreedom();
        Assert.False(map.IsSea(game.Player.Position));
    }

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
        Assert.True(game.IsThere("Buttons/Games"));
        Assert.Equal(expected, GameData.GetPortalData().IsPlacedInIsland);
    }
}
