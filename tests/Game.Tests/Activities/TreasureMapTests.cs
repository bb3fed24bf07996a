using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class TreasureMapTests : IDisposable
{
    const string Near = "rescue-main", Far = "rescue-sub1";
    static readonly Vector3 Before = new(0, 0, -3);

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    static bool IsMapShown => UIButtonsController.Instance!.Buttons[ButtonTypes.TreasureMap].Owner.IsActive;

    LineView Line => game.Find("Guide/Line").Need<LineView>();

    void Visit(bool knowsMaps, params string[] eggs)
    {
        TreasureIsland.AddTo(game, Island.Desert, eggs);
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub, TutorialTypes.Portal);
        GameData.GetPlayerData().worldSceneVisitCount = 3;
        GameData.SaveCharacter();
        if (knowsMaps)
        {
            game.Teach(TutorialTypes.TreasureMap);
            GeneralDataManager.Instance.SetUnlockedTreasureMapsCount(2);
        }
        game.Open(Scenes.Desert);
    }

    void DropMapOn(Vector2 at)
    {
        game.Press("Buttons/Treasure map");
        game.Move(at);
        game.Release();
    }

    void UseMap()
    {
        game.Run(.5f);
        DropMapOn(HomeRun.PointOfGround(game.Player.Position + Vector3.UnitY));
        game.RunUntil(() => Line.Points.Count > 1, atMost: 5);
        game.Run(1);
    }

    void AssertLeadsTo(string place) =>
        Assert.InRange(Vector3.Distance(BareIsland.PointOn(game, Island.Desert, place) + Before, Line.Points[^1]), 0, .01f);

    static int MapsLeft
    {
        get
        {
            var maps = 0;
            for (; GeneralDataManager.Instance.IsTreasureMapUnlocked; maps++)
                GeneralDataManager.Instance.IsTreasureMapUnlocked = false;
            GeneralDataManager.Instance.SetUnlockedTreasureMapsCount(maps);
            return maps;
        }
    }

    [Fact]
    public void The_first_map_comes_with_a_lesson_that_waits_for_the_child()
    {
        Visit(knowsMaps: false, Near, Far);
        game.RunUntil(() => IsMapShown, atMost: 20);
        game.Run(1);
        Assert.True(game.IsThere("finger"));
        Assert.False(game.IsThere("Buttons/Home"));
        Assert.Equal(5, MapsLeft);

        DropMapOn(new(1000, 150));
        game.Run(3);
        Assert.True(IsMapShown && game.IsThere("finger"));
        Assert.Equal(5, MapsLeft);
        Assert.Empty(Line.Points);

        UseMap();
        game.WaitForFreedom();
        Assert.Equal(4, MapsLeft);
        AssertLeadsTo(Near);
        Assert.False(IsMapShown || game.IsThere("finger"));

        game.Find(Near).Need<Activity>().Complete();
        game.RunUntil(() => IsMapShown && Line.Points.Count == 0, atMost: 8);
        game.Run(1);
        Assert.True(TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.TreasureMap));
        Assert.False(TutorialDataManager.Instance.IsAnyTutorialActive());
    }

    [Fact]
    public void The_way_is_there_again_after_a_restart_and_leads_to_the_same_egg()
    {
        Visit(knowsMaps: true, Far);
        game.WaitForFreedom();
        UseMap();
        AssertLeadsTo(Far);
        game.Run(2);

        game.Kill();
        Visit(knowsMaps: true, Near, Far);
        game.WaitForFreedom();
        game.Run(1);
        AssertLeadsTo(Far);
        Assert.False(IsMapShown);
        Assert.Equal(2, MapsLeft);
    }

    [Fact]
    public void A_map_is_kept_when_there_is_nothing_left_to_be_found()
    {
        Visit(knowsMaps: true, Near);
        game.WaitForFreedom();
        game.Run(.5f);
        game.Press("Buttons/Treasure map");
        game.Find(Near).Need<Activity>().Disable();
        game.Move(HomeRun.PointOfGround(game.Player.Position + Vector3.UnitY));
        game.Release();
        game.Run(1);
        Assert.Equal(2, MapsLeft);
        Assert.Empty(Line.Points);
    }

    [Fact]
    public void Without_maps_a_film_gives_one()
    {
        Visit(knowsMaps: true, Near);
        GeneralDataManager.Instance.SetUnlockedTreasureMapsCount(0);
        game.WaitForFreedom();
        game.Run(1);
        game.Tap("Buttons/Treasure map");
        game.WatchAd();
        game.Run(2);
        Assert.Equal(1, MapsLeft);
        UseMap();
        AssertLeadsTo(Near);
        Assert.Equal(0, MapsLeft);
    }

    [Fact]
    public void A_new_player_is_led_from_one_thing_in_the_jungle_to_the_next()
    {
        string[] tour = ["build-main", "match-main"];
        TreasureIsland.AddTo(game, Island.Jungle, tour, tour);
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub, TutorialTypes.Portal);
        GameData.GetPlayerData().worldSceneVisitCount = 1;
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        foreach (var station in tour)
        {
            game.RunUntil(() => Line.Points.Count > 1 && Vector3.Distance(Line.Points[^1], game.Find(station).Place.Position + Before) < .01f, atMost: 5);
            Assert.True(game.Find("Guide/End").IsActive);
            game.Find(station).Need<Activity>().Complete();
        }
        game.RunUntil(() => Line.Points.Count == 0, atMost: 5);
        game.Run(3);
        Assert.Empty(Line.Points);
        Assert.False(game.Find("Guide/End").IsActive);
    }
}
