/*
 * Puts ToyIsland in place of the jungle scene, with three toys of which each belongs to a visit of
 * its own, and then plays, leaves and returns in many ways. The tests set up the saved data first,
 * because the toys on offer are settled while the scene opens; then Land opens it and waits until
 * the player may move. What they check is which toys wait and how far Zone.visitCount has come.
 * Killing or restarting the game makes a new App, so ToyIsland has to be added again before the
 * island is opened.
 */
using System.Numerics;
using Zindle;
using Visit = Zindle.IslandZone.Visit;

namespace Zindlewood.Game.Tests;

/// <summary>Tests what all activities of an island share, on an island that has only the simplest ones, here called toys.</summary>
public sealed class ActivityTests : IDisposable
{
    readonly HomeRun game = new();

    /// <summary>
    /// Runs before each test, as xUnit makes a new instance for each. The tutorials are marked as
    /// known so that they don't get in the way of walking and tapping.
    /// </summary>
    public ActivityTests()
    {
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        ToyIsland.AddTo(game);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up anew at each use, so that it also shows the data loaded after Restart or Kill and
    /// not an object from before.
    /// </summary>
    static IslandZoneData Zone => GameData.GetIslandData(Island.Jungle)!.GetIslandZoneData(IslandZoneId.Main);

    static ActivityManager Manager => ActivityManager.Instance!;

    /// <summary>
    /// Needs a loaded island. Single throws when no toy or more than one has the name, so a wrong
    /// name can't pass unnoticed.
    /// </summary>
    static Activity Toy(string name) => Manager.IslandZones[0].Activities.Single(toy => toy.Owner.Name == name);

    void Land()
    {
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
    }

    void WalkTo(string toy) => game.Walk(Toy(toy).Place.Position, near: 4);

    /// <summary>
    /// The number of finished visits chooses the toy: 0 gives first, 1 gives second, and 3 starts
    /// over with first, without the leftovers of the round before. A toy left undone in an earlier
    /// visit of the round is added, so 1 with nothing done offers first and second. A resumed visit
    /// doesn't offer anew what is done.
    /// </summary>
    [Theory]
    [InlineData(0, false, "", "first")]
    [InlineData(1, false, "first", "second")]
    [InlineData(1, false, "", "first second")]
    [InlineData(1, false, "second", "first second")] // done in an earlier round of visits, and offered anew
    [InlineData(1, true, "second", "first")] // the same visit goes on, as after a mini-game
    [InlineData(3, false, "", "first")]
    public void Each_visit_offers_its_own_toys_and_what_was_left_over(int visits, bool isResumed, string done, string offered)
    {
        Zone.visitCount = visits;
        GameData.GetIslandData(Island.Jungle)!.IsGamePaused = isResumed;
        // RemoveEmptyEntries matters for the rows with nothing done: an empty text would otherwise
        // give one toy with an empty name.
        foreach (var name in done.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Zone.AddActivityData(new(Island.Jungle, IslandZoneId.Main, name) { completed = true });
        Land();
        Assert.Equal(offered.Split(' '), Manager.IslandZones[0].Activities.Where(toy => toy.IsActivityWaiting).Select(toy => toy.Owner.Name));
    }

    [Fact]
    public void Who_stops_beside_a_toy_plays_and_wins()
    {
        Land();
        WalkTo("first");
        game.RunUntil(() => Toy("first").IsActivityInProgress, atMost: 8);
        Assert.True(HudRun.Buttons.IsHidden);
        Assert.True(PopupController.Instance!.PauseButton.Owner.IsActive);

        var before = game.Diamonds;
        Toy("first").Complete();
        // Killed right after the win, without a frame in between: diamond and completion must
        // already be saved when Complete returns, not only when the reward has been shown.
        game.Kill();
        ToyIsland.AddTo(game);
        Assert.Equal(before + 1, game.Diamonds);
        // The key is made of island, zone and toy name, joined by underscores.
        Assert.True(Zone.TryGetActivityData("Jungle_Main_first")!.completed);
        Land();
        Assert.False(Toy("first").IsActivityWaiting);
    }

    [Fact]
    public void Who_leaves_a_toy_is_free_and_may_begin_again()
    {
        Land();
        WalkTo("first");
        game.RunUntil(() => Toy("first").IsActivityInProgress, atMost: 8);
        game.Run(1);
        game.Tap(PopupController.Instance!.PauseButton.Owner);
        game.WaitForFreedom();
        Assert.True(Toy("first").IsActivityWaiting);
        Assert.False(Manager.IsAnyActivityInProgress);

        // The creature still stands beside the toy after leaving it. It walks off first, so that
        // the second beginning comes from a new arrival.
        game.Walk(game.Player.Position + new Vector3(-8, 0, -2));
        WalkTo("first");
        game.RunUntil(() => Toy("first").IsActivityInProgress, atMost: 8);
    }

    [Fact]
    public void Who_is_pushed_on_the_way_to_a_toy_is_free_again()
    {
        Land();
        WalkTo("first");
        // Catches the short state between arriving and playing, in which the creature is already
        // led by the activity but IsActivityInProgress isn't reached yet.
        game.RunUntil(() => Toy("first").State == ActivityState.STATE_PREPARING, atMost: 8);
        game.Player.GetPushed(Vector3.UnitX, 7);
        game.WaitForFreedom();
        Assert.True(Toy("first").IsActivityWaiting);
    }

    [Fact]
    public void A_visit_counts_when_the_player_sails_away_but_not_through_a_portal()
    {
        Land();
        TriggerAreaSceneLoader.OnLeavingIsland.Raise();
        Assert.Equal(1, Zone.visitCount);

        Land();
        // The portal has to be known before the event is raised, since it is what tells this
        // leaving from the one above. The count stays at the 1 from the first half of the test.
        GameData.SetPortalData(new() { Scene = nameof(Scenes.Jungle) });
        TriggerAreaSceneLoader.OnLeavingIsland.Raise();
        Assert.Equal(1, Zone.visitCount);
    }

    /// <summary>
    /// Close and Kill have no branch in Leave: the creature simply stays on the island until the
    /// game is shut. KillAtSea first sails off like Ship and is killed on the way. The enum is
    /// public because a public test method takes it as a parameter.
    /// </summary>
    public enum Leaving { Ship, Map, MapInFight, Portal, Raft, LostRaft, Title, Close, Kill, KillAtSea }

    /// <param name="hours">Hours for which the game is closed after the creature has left; null when it stays open.</param>
    /// <param name="back">What the player taps at home to get back to the island; empty where no tap at home is needed.</param>
    /// <param name="visits">Number of visits that are over when the creature is back on the island.</param>
    [Theory]
    [InlineData(Leaving.Ship, null, "", 1)]
    [InlineData(Leaving.Map, null, "", 1)]
    [InlineData(Leaving.MapInFight, null, "", 1)]
    [InlineData(Leaving.Portal, null, "Buttons/Portal", 0)]
    [InlineData(Leaving.Portal, 0, "Buttons/Portal", 0)]
    [InlineData(Leaving.Portal, 0, "Buttons/Map", 1)]
    [InlineData(Leaving.Portal, 13, "Buttons/Map", 1)] // no portal is open any more
    [InlineData(Leaving.Portal, 0, "Ship", 1)]
    [InlineData(Leaving.Raft, null, "Buttons/Map", 1)]
    [InlineData(Leaving.LostRaft, null, "", 0)]
    [InlineData(Leaving.Title, null, "", 0)]
    [InlineData(Leaving.Title, 11, "", 0)]
    [InlineData(Leaving.Title, 13, "Buttons/Map", 1)]
    [InlineData(Leaving.Close, 11, "", 0)]
    [InlineData(Leaving.Close, 13, "Buttons/Map", 1)]
    [InlineData(Leaving.Kill, 11, "", 0)]
    [InlineData(Leaving.Kill, 13, "Buttons/Map", 1)]
    [InlineData(Leaving.KillAtSea, 13, "Buttons/Map", 1)]
    public void Who_sails_to_an_island_begins_a_new_visit_and_who_only_went_away_goes_on_with_the_old_one(Leaving leaving, int? hours, string back, int visits)
    {
        game.Teach(TutorialTypes.Interior, TutorialTypes.Exploration, TutorialTypes.Portal, TutorialTypes.TreasureMap);
        GameData.GetPlayerData().worldSceneVisitCount = 2;
        // Makes the two outcomes differ in the toys as well. The old visit goes on with first
        // alone, since second is done; a new visit is the turn of second, which is offered anew
        // beside the first that was left over.
        Zone.AddActivityData(new(Island.Jungle, IslandZoneId.Main, "second") { completed = true });
        Land();
        Leave(leaving);
        // Zero hours also match: the game is then restarted without any time passing. Only null
        // keeps it open. The rows with 11 and 13 hours lie on either side of the limit after which
        // an interrupted visit is over.
        if (hours is { } closed)
        {
            if (leaving is Leaving.Kill or Leaving.KillAtSea)
                game.Kill();
            else
                game.Restart();
            ToyIsland.AddTo(game);
            game.SkipTime(TimeSpan.FromHours(closed));
            // Also checks where the game resumes: on the island if the visit still goes on,
            // otherwise at home, from where the player has to set out again.
            game.StartPlaying(back == "" ? Scenes.Jungle : Scenes.Home);
        }
        if (back != "")
        {
            game.WaitForFreedom();
            game.Run(1);
            game.Tap(back);
            // A portal leads straight to the island, ship and map lead to the sea first, so either
            // scene ends the wait.
            game.RunUntil(() => IsIn(Scenes.Jungle) || IsIn(Scenes.Transition), atMost: 20);
        }
        // Reached from home as well as directly after leaving by ship or map, when no tap at home
        // was needed. The island has to be chosen here.
        if (IsIn(Scenes.Transition))
        {
            game.RunUntil(() => game.IsThere("island-jungle"));
            game.Run(3);
            game.Tap("island-jungle");
        }
        game.RunUntil(() => IsIn(Scenes.Jungle), atMost: 20);
        game.WaitForFreedom();
        var offered = Manager.IslandZones[0].Activities.Where(toy => toy.IsActivityWaiting).Select(toy => toy.Owner.Name);
        Assert.Equal((visits, visits == 0 ? "first" : "first second"), (Zone.visitCount, string.Join(' ', offered)));
    }

    /// <summary>
    /// Active may be null; that counts as being in no scene, so a RunUntil just goes on waiting.
    /// </summary>
    bool IsIn(Scenes scene) => game.App.Scenes.Active?.Name == scene.ToString();

    /// <summary>
    /// Takes the creature away and returns when the next scene is there: the sea for ship and map,
    /// home for the portal and a finished raft trip, the jungle for a lost one. After Title it
    /// returns right after the tap on Play, and the caller waits for the island.
    /// </summary>
    void Leave(Leaving way)
    {
        switch (way)
        {
            case Leaving.Ship or Leaving.KillAtSea:
                game.Tap("Ship");
                game.RunUntil(() => IsIn(Scenes.Transition), atMost: 20);
                break;
            case Leaving.Map or Leaving.MapInFight:
                // The buttons stay usable while raccoons are about.
                if (way == Leaving.MapInFight)
                    Toy("first").OnActivityStarted.Raise(Toy("first"));
                game.Tap("Buttons/Map");
                game.RunUntil(() => IsIn(Scenes.Transition), atMost: 20);
                break;
            case Leaving.Portal:
                game.Tap("Buttons/Portal");
                game.RunUntil(() => IsIn(Scenes.Home), atMost: 20);
                game.WaitForFreedom();
                break;
            case Leaving.Raft or Leaving.LostRaft:
                var jetty = game.App.Resources.Get<Map>("maps/jungle")!.Point("raft");
                // Set down a little way off and then walked to the jetty, because the raft trip
                // begins by arriving there.
                game.Player.Place.Position = jetty - new Vector3(7, 0, 1);
                game.Run(3);
                game.Walk(jetty, near: 4);
                game.RunUntil(() => IsIn(Scenes.Raft), atMost: 10);
                game.Run(2);
                // One AddCurrency is enough to end the trip at home; a Complete without success
                // brings the creature back to the jungle, where the old visit goes on.
                if (way == Leaving.Raft)
                    RaftGameController.GetInstance!.AddCurrency();
                else
                    RaftGameController.GetInstance!.Complete(success: false);
                game.RunUntil(() => IsIn(way == Leaving.Raft ? Scenes.Home : Scenes.Jungle), atMost: 20);
                break;
            case Leaving.Title:
                game.Tap(UIButtonsController.Instance!.Buttons[ButtonTypes.MainMenu].Owner);
                game.RunUntil(() => IsIn(Scenes.Intro), atMost: 5);
                game.Run(1);
                game.Tap("Play");
                break;
        }
    }

    /// <summary>An activity that needs no skill: the test wins it.</summary>
    sealed class Plaything : QuitableActivity;

    /// <summary>
    /// Keeps the map and everything else of a jungle IslandScene and replaces only its activities.
    /// </summary>
    sealed class ToyIsland() : IslandScene(Island.Jungle)
    {
        /// <summary>
        /// Registered under the name of the jungle scene, so whatever opens the jungle, be it Open,
        /// a portal or the map, gets a new ToyIsland.
        /// </summary>
        public static void AddTo(GameRun game) => game.App.Scenes.Add(nameof(Scenes.Jungle), static () => new ToyIsland());

        protected override IslandStart AddSpecials(World world, Map map, EntrancesController entrances)
        {
            var activities = world.Create("Activities");
            var zone = activities.AddChild("Main");
            // The map points lend only their places; what really stands there in the game doesn't
            // matter here.
            Add(zone, "first", map.Point("match-main"));
            Add(zone, "second", map.Point("build-main"));
            Add(zone, "third", map.Point("water-main"));
            // The names must be those given to Add above, as the visits refer to toys by name. The
            // second list of each visit stays empty.
            Visit[] visits = [new(["first"], []), new(["second"], []), new(["third"], [])];
            var manager = activities.Add(new ActivityManager
            {
                Island = Island.Jungle,
                IslandZones = [zone.Add(new IslandZone { ZoneID = IslandZoneId.Main, Visits = visits })],
            });
            return new IslandManager { Entrances = entrances, ActivityManager = manager };
        }

        static void Add(SceneObject zone, string name, Vector3 place)
        {
            var toy = zone.AddChild(name);
            toy.Place.Position = place;
            toy.Add(new Plaything { ZoomFactor = .8f });
            // The area becomes a child of the toy and so lies where the toy was put.
            zone.App.World.Spawn(new ActiveAreaTemplate(), toy);
        }
    }
}
