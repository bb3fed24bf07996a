/*
 * Plays the spots on the islands that lead into minigames, from the tap to the reward. Land opens
 * an island near a spot, Enter taps the spot and waits for its game's scene, TinyGame.End ends
 * that game as won or lost, and AssertIsBackAt checks the return. TinyGame must be added before an
 * island opens, or its spots stay disabled, and it is added again after each kill. Records in
 * GameData that shall shape a visit, such as found boxes or open zones, are changed before Land.
 * The spot that promises a gift is read from IslandGiftsManager's ActiveGiftActivity.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class SpotTests : IDisposable
{
    const NonIslandActivityType Waterfall = NonIslandActivityType.Fish_JungleJumper_1, Theatre = NonIslandActivityType.SpotCorrectHouse_1;

    /// <summary>
    /// Starts without minigames, so that a test can choose whether the spots have any.
    /// </summary>
    readonly HomeRun game = new(hasGames: false);

    /// <summary>
    /// Starts from no diamonds, so the tests can compare totals instead of differences.
    /// </summary>
    public SpotTests() => game.Settle(Vector3.Zero, diamonds: 0);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The spot's object bears the name of its type. It is looked up at each use because the scene
    /// is opened anew after every game.
    /// </summary>
    Minigame Spot(NonIslandActivityType type) => game.Find(type.ToString()).Need<Minigame>();

    /// <summary>The jungle's gift boxes by the numbers under which its record remembers them.</summary>
    static IEnumerable<(int Index, IslandGiftBoxSetup Item)> Gifts => IslandRewardsConfig.All[Island.Jungle].GiftBoxes.Index();

    static List<PortableItemData_Box> Boxes => GameData.GetCarryingItemsData().boxes;

    /// <summary>Opens the jungle with the creature a few steps from a spot.</summary>
    void Land(NonIslandActivityType near = Waterfall, Island island = Island.Jungle, bool hasGames = true)
    {
        if (hasGames)
            TinyGame.AddTo(game);
        var scene = Islands.All[island].Scene;
        // The place comes from the map, since the scene that holds the spot isn't open yet.
        var place = game.App.Resources.Get<Map>(Islands.All[island].Map)!.Point(near.ToString());
        // The creature appears where the saved data last saw it. The saved scene must be the one
        // that is opened next.
        GameData.SetPlayerData(new() { lastScene = scene.ToString(), lastSeenPosition = place + new Vector3(-9, 0, -7) });
        game.Open(scene);
        game.WaitForFreedom();
    }

    void Enter(NonIslandActivityType type, bool byItsSign = false)
    {
        var spot = Spot(type);
        // Sign and figure are separate things to tap, and both must lead into the game.
        game.Tap(byItsSign ? spot.GiftSign.Rays : spot.Figure.Owner);
        // The limit has to cover the walk to the spot as well as the change of scene.
        game.RunUntil(() => game.App.Scenes.Active?.Name == spot.TargetScene.ToString(), atMost: 20);
        game.Run(2);
        Assert.True(UIButtonsController.Instance!.IsHidden);
    }

    void AssertIsBackAt(NonIslandActivityType type)
    {
        game.WaitForFreedom();
        // Spot finds the object of the reopened scene here, not the one that was tapped before the
        // game.
        Assert.InRange(Vector3.Distance(game.Player.Position, Spot(type).Rendezvous!.Place.Position), 0, .1f);
    }

    [Theory]
    [InlineData(0, -9)]
    [InlineData(-5, -6)]
    public void Whoever_taps_the_egg_behind_a_theatre_walks_past_the_theatre(float x, float z)
    {
        TinyGame.AddTo(game);
        var theatre = game.App.Resources.Get<Map>("maps/jungle")!.Point(Theatre.ToString());
        GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Jungle), lastSeenPosition = theatre + new Vector3(x, 0, z) });
        game.Open(Scenes.Jungle);
        game.WaitForFreedom();
        game.Tap(game.Find("rescue-main"));
        // Being 10 beyond the theatre proves that the creature found a way around it; if it got
        // stuck, the 12 seconds would run out.
        game.RunUntil(() => game.Player.Position.Z > theatre.Z + 10, atMost: 12);
    }

    [Theory]
    [InlineData(Waterfall, PombyType.Giraffe)]
    [InlineData(Theatre, PombyType.Koala)]
    public void Who_wins_gets_the_diamonds_and_the_promised_box_even_if_the_game_is_killed_then(NonIslandActivityType type, PombyType egg)
    {
        // Marks all boxes as found except the one with this egg. It is then the only one left to
        // promise, which settles the spot that promises it.
        GameData.GetIslandData(Island.Jungle)!.GiftBoxesFound.AddRange(Gifts.Where(gift => gift.Item.EggType != egg).Select(gift => gift.Index));
        Land(type);
        Assert.Same(Spot(type), IslandGiftsManager.Instance!.ActiveGiftActivity);
        Enter(type, byItsSign: true);
        TinyGame.End(game, isWon: true, diamonds: 3);
        // Two frames are too few to get back to the island, so the win must be saved as soon as
        // the game ends.
        game.Frames(2);
        game.Kill();
        Land(type);
        AssertWon();

        void AssertWon()
        {
            Assert.Equal(3, game.Diamonds);
            Assert.Equal(egg.ToString(), Assert.Single(Boxes).boxData.EggSkinName);
            // The won box was added last, so the numbers are sorted before the comparison. A box
            // that was noted twice would fail here too.
            Assert.Equal(Gifts.Select(gift => gift.Index), GameData.GetIslandData(Island.Jungle)!.GiftBoxesFound.Order());
            Assert.True(Spot(type).Data!.completedCount == 1);
        }
    }

    [Fact]
    public void After_a_win_all_is_counted_and_the_box_rides_in_the_basket()
    {
        Land();
        Enter(Waterfall);
        // Read while the game's scene is open: the spot must have handed over its number of jumps
        // by then.
        Assert.Equal(15, JumperData.Instance.JumpCountToComplete);
        TinyGame.End(game, isWon: true, diamonds: 2);
        AssertIsBackAt(Waterfall);
        // Leaves time for the diamonds to reach the bar and for the box to reach its slot.
        game.Run(4);
        Assert.Equal("2", UIDiamondBar.Instance!.Text.Text);
        Assert.Equal("Jungle", game.Player.ItemsBag.Slots[0].GetInChildren<IslandGiftBox>()!.Skin);
        Assert.True(Spot(Waterfall).IsActivityCompleted);
        Assert.Equal(0, JumperData.Instance.RewardCount);
        // The creature carries a box now, so no game promises another one.
        Assert.Null(IslandGiftsManager.Instance!.ActiveGiftActivity);
    }

    [Fact]
    public void Who_loses_may_try_again_at_once()
    {
        Land();
        // The second round starts from what the first loss left behind, so it shows that a loss
        // doesn't use up the spot.
        for (var i = 0; i < 2; i++)
        {
            Enter(Waterfall);
            TinyGame.End(game, isWon: false, diamonds: 2);
            AssertIsBackAt(Waterfall);
            // The creature stands before the game that it lost, but isn't sent back in unless the player taps.
            game.Run(5);
            Assert.True(Spot(Waterfall).IsActivityWaiting);
            // The two diamonds gathered in the lost game aren't paid out.
            Assert.Equal((0, 0), (game.Diamonds, Boxes.Count));
            Assert.Same(Spot(Waterfall), IslandGiftsManager.Instance!.ActiveGiftActivity);
        }
    }

    [Fact]
    public void A_game_that_was_killed_is_offered_again()
    {
        Land();
        Enter(Waterfall);
        game.Kill();
        TinyGame.AddTo(game);
        // Land would write a position of its own. Here the one saved before the kill must bring
        // the creature back to the spot.
        game.StartPlaying(Scenes.Jungle);
        AssertIsBackAt(Waterfall);
        Assert.True(Spot(Waterfall).IsActivityWaiting);
        Assert.True(Spot(Waterfall).GiftSign.Owner.IsActive);
    }

    [Fact]
    public void Once_all_boxes_are_found_the_same_spot_gives_food_until_none_is_missing()
    {
        GameData.GetIslandData(Island.Jungle)!.GiftBoxesFound.AddRange(Gifts.Select(gift => gift.Index));
        Land();
        // The spot isn't fixed by the test: it is read once, compared after a second landing and
        // then played.
        var giver = IslandGiftsManager.Instance!.ActiveGiftActivity!.ActivityType;
        Land();
        Assert.Equal(giver, IslandGiftsManager.Instance!.ActiveGiftActivity!.ActivityType);
        Land(giver);
        Enter(giver);
        TinyGame.End(game, isWon: true, diamonds: 0);
        AssertIsBackAt(giver);
        // The game itself gave no diamonds, so these two come from the box.
        Assert.Equal((2, FoodType.Watermelon), (Boxes[0].boxData.DiamondsCount, Boxes[0].boxData.FoodType));
        Assert.False(GeneralDataManager.Instance.GetFoodGiftActivity(Island.Jungle, out _));

        // The box has to leave the basket first, because a carried box alone would keep any spot
        // from promising another and the last check would prove nothing.
        Character.RemoveItemFromBag(Boxes[0], out var place);
        Assert.InRange(place.Y - game.Player.Position.Y, 1, 6); // in the basket
        foreach (var food in Foods.In(HomeType.Jungle))
            GeneralDataManager.Instance.UnlockFoodType(food);
        Land();
        Assert.Null(IslandGiftsManager.Instance!.ActiveGiftActivity);
    }

    /// <param name="open">Number of open zones.</param>
    /// <param name="found">Numbers of the boxes that were found before.</param>
    [Theory]
    [InlineData(1, "", "", "DesertJumper_1_Pyramid")]
    [InlineData(1, "0", "", "SpotCorrect_Sub1_1")] // every other box is behind a gate
    [InlineData(3, "0", "", "SpotCorrect_Sub1_1")]
    [InlineData(3, "0 1", "", "SpotCorrect_Sub2_1")]
    [InlineData(3, "", "Leopard", "SpotCorrect_Sub2_1")] // the box with the egg that the player asked for
    [InlineData(3, "", "Zebra", null)] // no box of this island has this egg
    public void One_spot_promises_a_box(int open, string found, string wanted, string? expected)
    {
        var record = GameData.GetIslandData(Island.Desert)!;
        // Unlocks zones in the order of the enum, so 1 means just the first one.
        foreach (var zone in Enum.GetValues<IslandZoneId>().Take(open))
            record.GetIslandZoneData(zone).Unlock();
        // An empty text gives no numbers, and "0 1" gives 0 and 1.
        record.GiftBoxesFound.AddRange(found.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse));
        if (wanted != "")
            HintsDataManager.Instance.LockedEggHint = (Enum.Parse<PombyType>(wanted), Island.Desert);
        Land(NonIslandActivityType.SpotCorrect_1, Island.Desert);
        // When no spot promises a gift, the result is null, as in the row with the Zebra.
        Assert.Equal(expected, IslandGiftsManager.Instance!.ActiveGiftActivity?.ActivityType.ToString());
    }

    [Theory]
    [InlineData(PombyType.None, Waterfall)]
    [InlineData(PombyType.Koala, Theatre)]
    [InlineData(PombyType.Elephant, NonIslandActivityType.Tree_JungleJumper_2)] // this egg's box is behind a gate
    public void A_promise_lasts_until_the_player_sails_away(PombyType wanted, NonIslandActivityType giver)
    {
        // With every tutorial taught, none can get between the steps below.
        game.Teach(Enum.GetValues<TutorialTypes>());
        DressupDataManager.SetActivityState(Island.Jungle, Island.Jungle, true);
        DressupDataManager.SaveActivities();
        if (wanted != PombyType.None)
            HintsDataManager.Instance.LockedEggHint = (wanted, Island.Jungle);
        Land();
        AssertIsPromised(giver);
        // One of these may be the giver and the other not; in the last case neither is. Losing at
        // any of them must not move the promise.
        foreach (var lost in new[] { Waterfall, Theatre })
        {
            StandBefore(Spot(lost).Owner);
            // Makes the spot ready to be played, whatever state it was in.
            Spot(lost).SetToWaiting();
            Enter(lost);
            TinyGame.End(game, isWon: false, diamonds: 0);
            AssertIsPromised(giver);
        }

        // Dressing up leads to another scene and back, which must not count as sailing away.
        StandBefore(game.Find("tent-main"));
        game.Tap(game.Find("tent-main").Need<DressUpActivity>().Tent.Owner);
        game.RunUntil(() => game.IsThere("Done"), atMost: 20);
        game.Run(4);
        game.Tap("Done");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Jungle), atMost: 20);
        AssertIsPromised(giver);

        game.Kill();
        TinyGame.AddTo(game);
        // The promise must come from the saved data here, since the game starts afresh.
        game.StartPlaying(Scenes.Jungle);
        AssertIsPromised(giver);

        // Raised by hand in place of a voyage. The promise then ends, and in all three cases the
        // next landing gives it to the waterfall.
        TriggerAreaSceneLoader.OnLeavingIsland.Raise();
        Land();
        AssertIsPromised(Waterfall);
    }

    void StandBefore(SceneObject thing)
    {
        // Sets Y to 0 because the thing itself may stand higher than the ground on which the
        // creature walks.
        game.Player.Place.Position = thing.Place.Position with { Y = 0 } + new Vector3(-2, 0, -9);
        game.Run(2);
    }

    void AssertIsPromised(NonIslandActivityType giver)
    {
        game.WaitForFreedom();
        Assert.Equal(giver, IslandGiftsManager.Instance!.ActiveGiftActivity?.ActivityType);
        Assert.True(Spot(giver).IsActivityWaiting && Spot(giver).GiftSign.Owner.IsActive);
    }

    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void Who_comes_to_a_stand_on_the_way_past_a_spot_isnt_carried_off(Island island)
    {
        TinyGame.AddTo(game);
        game.Open(Islands.All[island].Scene);
        game.WaitForFreedom();
        var ways = game.App.Resources.Get<Map>(Islands.All[island].Map)!.Places("way");
        foreach (var spot in ActivityManager.GetAvailableMinigames()!.Values.SelectMany(static spots => spots))
        {
            spot.SetToWaiting();
            // Takes the nearest point of each way and then the nearest of those: the place where a
            // passer-by comes closest to the spot.
            var near = ways.Select(way => Nearest(way, spot.Place.Position)).MinBy(point => Vector3.Distance(point, spot.Place.Position));
            // Starts a tenth before the point, so that the creature really arrives there on foot
            // and comes to a stand.
            game.Player.Place.Position = near - Vector3.UnitZ * .1f;
            game.Frames(2);
            game.Player.RunTo(near);
            game.Run(.5f);
            Assert.False(game.Player.IsWalking);
            Assert.True(spot.IsActivityWaiting);
        }

        static Vector3 Nearest(MapPlace way, Vector3 to)
        {
            var line = way.To - way.From;
            // Projects the point onto the way and keeps it between the ends. For a way from (0, 0,
            // 0) to (10, 0, 0), the point (4, 0, 3) gives 40 / 100 = .4 and so (4, 0, 0), while
            // (15, 0, 0) gives 1.5, cut to 1, the far end.
            return way.From + line * Math.Clamp(Vector3.Dot(to - way.From, line) / line.LengthSquared(), 0, 1);
        }
    }

    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void There_is_room_before_every_spot(Island island)
    {
        // All layers but ground and sea, which the creature may touch anywhere.
        const uint InTheWay = ~(1u << ObjectLayers.Ground | 1u << ObjectLayers.Sea);
        game.Open(Islands.All[island].Scene);
        var spots = ActivityManager.GetAvailableMinigames()!.Values.SelectMany(static spots => spots).ToList();
        // Guards the check below, which would pass without a word for spots that are missing from
        // the list.
        Assert.Equal(Stations.On(island).Sum(static zone => zone.Games.Length), spots.Count);
        Assert.All(spots, spot =>
        {
            var met = new List<Collider>();
            // The sphere is as wide as the creature and sits one above the ground. Triggers and
            // the creature's own collider don't block the way, so they are let through below.
            game.App.Physics.OverlapSphere(spot.Rendezvous!.Place.Position + Vector3.UnitY, Player.Radius, met, InTheWay);
            Assert.DoesNotContain(met, collider => !collider.IsTrigger && !Player.Is(collider.Owner));
        });
    }

    [Fact]
    public void Only_the_very_first_visit_is_reported()
    {
        Land();
        Assert.All(game.Find("Activities").GetAllInChildren<ExplorationZone>(), zone => Assert.True(zone.IsWaiting));
        // Only the first zone is entered, yet after the second landing none may wait any more.
        game.Player.Place.Position = game.Find("Activities").GetInChildren<ExplorationZone>()!.Place.Position;
        game.Run(.1f);
        Assert.False(game.Find("Activities").GetInChildren<ExplorationZone>()!.IsWaiting);
        Land();
        Assert.All(game.Find("Activities").GetAllInChildren<ExplorationZone>(), zone => Assert.False(zone.IsWaiting));
    }

    [Fact]
    public void Without_their_games_all_spots_sleep_and_yawn()
    {
        Land(hasGames: false);
        foreach (var spot in ActivityManager.GetAvailableMinigames()!.Values.SelectMany(static spots => spots))
        {
            Assert.True(spot.IsActivityDisabled);
            // Even force can't make a spot promise a gift when it has no game to win it in.
            Assert.False(spot.EnableGiftAward(force: true));
        }
        Assert.Null(IslandGiftsManager.Instance!.ActiveGiftActivity);
        Assert.False(IslandRewardsConfig.All[Island.Jungle].IsRewardAvailable(PombyType.Giraffe));
        game.Tap(Spot(Waterfall).Figure.Owner);
        // The figure must move at once as an answer to the tap, though no game follows, as the 5
        // seconds after it show.
        Assert.True(Spot(Waterfall).Figure.Owner.HasTweens());
        game.Run(5);
        Assert.Equal(nameof(Scenes.Jungle), game.App.Scenes.Active?.Name);
        game.WaitForFreedom();
    }
}
