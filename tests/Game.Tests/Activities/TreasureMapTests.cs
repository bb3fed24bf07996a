/*
 * Follows treasure maps from the button to the egg or gift that they lead to, with the lesson, the
 * cost and the way on the ground. Visit opens an island for a player who hasn't had the map's
 * lesson; VisitWithMaps skips the lesson and sets the number of maps. A map is used up by dropping
 * it on the creature, after which WaitForWayTo checks where the line ends and MapsLeft what it
 * cost. What a test wants to be in force on arrival, such as a wish for an egg, it must set before
 * the visit.
 */
using System.Numerics;
using Lumoria;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class TreasureMapTests : IDisposable
{
    /// <summary>
    /// The way ends three units in front of a station, not at its middle.
    /// </summary>
    static readonly Vector3 Before = new(0, 0, -3);

    readonly HomeRun game = new(hasGames: false);

    public void Dispose() => game.Dispose();

    static bool IsMapShown => UIButtonsController.Instance!.Buttons[ButtonTypes.TreasureMap].Owner.IsActive;

    LineView Line => game.Find("Guide/Line").Need<LineView>();

    /// <summary>Opens an island for a player who has crossed the sea map this many times.</summary>
    void Visit(Scenes island, int trips)
    {
        SavedData.Init();
        // The lesson of the treasure map is left out on purpose: with three trips made, it begins
        // on arrival.
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub, TutorialTypes.Portal);
        GameData.GetPlayerData().worldSceneVisitCount = trips;
        GameData.SaveCharacter();
        game.Open(island);
    }

    void VisitWithMaps(int maps)
    {
        SavedData.Init();
        game.Teach(TutorialTypes.TreasureMap);
        GeneralDataManager.Instance.SetUnlockedTreasureMapsCount(maps);
        // Visit calls Init once more, which keeps the lesson and the number of maps set above.
        Visit(Scenes.Desert, trips: 3);
        game.WaitForFreedom();
        game.Run(.5f);
    }

    /// <summary>
    /// The zone is unlocked before the visit and is open during it, but this doesn't enter the
    /// saved data, so the second visit finds it closed.
    /// </summary>
    [Fact]
    public void A_zone_can_be_opened_ahead_for_a_single_visit()
    {
        ActivityManager.UnlockZone(IslandZoneId.Sub1);
        Visit(Scenes.Desert, trips: 3);
        Assert.True(IsOpen());
        Assert.False(GameData.IsZoneOpen(Island.Desert, IslandZoneId.Sub1));
        Visit(Scenes.Desert, trips: 3);
        Assert.False(IsOpen());

        static bool IsOpen() => ActivityManager.Instance!.IslandZones.Single(static zone => zone.ZoneID == IslandZoneId.Sub1).IsUnlocked;
    }

    void DropMapOn(Vector2 at)
    {
        game.Press("Buttons/Treasure map");
        game.Move(at);
        game.Release();
    }

    /// <summary>
    /// Aims one unit above the creature's feet, so that the finger lands on its body.
    /// </summary>
    void GiveMapToCreature() => DropMapOn(HomeRun.PointOfGround(game.Player.Position + Vector3.UnitY));

    /// <summary>
    /// A way that is still being laid has another last point, so the wait ends once the line
    /// reaches the station to within .01.
    /// </summary>
    void WaitForWayTo(Activity station) => game.RunUntil(
        () => Line.Points.Count > 1 && Vector3.Distance(station.Place.Position + Before, Line.Points[^1]) < .01f, atMost: 8, $"the way to {station.Owner.Name}");

    /// <summary>
    /// Worked out anew at each call, so the answer changes once a reward is completed or the
    /// creature has moved. Keep it in a variable where the same reward is meant later.
    /// </summary>
    static Activity NearestReward
    {
        get
        {
            Assert.True(ActivityManager.Instance!.GetClosestRewardPos(out _, out var reward));
            return reward!;
        }
    }

    /// <summary>
    /// Reads the saved number, not the one on the button.
    /// </summary>
    static int MapsLeft => SavedData.GetInt(nameof(SavedDataKeys.UnlockedTreasureMaps));

    [Fact]
    public void The_first_map_comes_with_a_lesson_that_waits_for_the_child()
    {
        Visit(Scenes.Desert, trips: 3);
        game.RunUntil(() => IsMapShown && game.IsThere("finger"), atMost: 20);
        game.Run(1);
        Assert.False(game.IsThere("Buttons/Home"));

        // This point is away from the creature. A map dropped there goes back to its button, costs
        // nothing, and the lesson goes on.
        DropMapOn(new(1000, 150));
        game.Run(3);
        Assert.True(IsMapShown && game.IsThere("finger"));
        Assert.Equal(5, MapsLeft);
        Assert.Empty(Line.Points);

        var reward = NearestReward;
        GiveMapToCreature();
        WaitForWayTo(reward);
        game.WaitForFreedom();
        // The lesson starts with five maps, and the one given to the creature is the first to be
        // used.
        Assert.Equal(4, MapsLeft);
        Assert.False(IsMapShown || game.IsThere("finger"));

        reward.Complete();
        // With the reward won, the way goes and the button returns for the next map; the lesson is
        // over by then.
        game.RunUntil(() => IsMapShown && Line.Points.Count == 0, atMost: 8);
        Assert.True(TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.TreasureMap));
        Assert.False(TutorialDataManager.Instance.IsAnyTutorialActive());
    }

    [Fact]
    public void Whoever_sails_away_in_the_middle_of_the_lesson_finds_a_map_on_the_next_island()
    {
        Visit(Scenes.Desert, trips: 3);
        game.RunUntil(() => IsMapShown && game.IsThere("finger"), atMost: 20);
        game.Run(1);
        // The map is used but its reward is never reached, so the lesson isn't done and must begin
        // again on the ice island.
        GiveMapToCreature();
        game.WaitForFreedom();
        game.Tap("Buttons/Map");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Transition));
        game.Open(Scenes.Ice);
        game.RunUntil(() => IsMapShown && game.IsThere("finger"), atMost: 20);
    }

    /// <summary>
    /// Unlike later, when a tap merely shows where the map belongs, a tap during the lesson uses it
    /// at once.
    /// </summary>
    [Fact]
    public void In_the_lesson_a_tap_on_the_map_is_enough()
    {
        Visit(Scenes.Desert, trips: 3);
        game.RunUntil(() => IsMapShown && game.IsThere("finger"), atMost: 20);
        game.Run(1);
        game.Tap("Buttons/Treasure map");
        WaitForWayTo(NearestReward);
        game.WaitForFreedom();
    }

    [Fact]
    public void Later_a_tap_uses_no_map_up_but_shows_where_to_take_it()
    {
        VisitWithMaps(2);
        game.Tap("Buttons/Treasure map");
        game.RunUntil(() => game.IsThere("finger"), atMost: 3);
        // The tap has brought the hand but used nothing; the count falls to 1 when the map is
        // dropped on the creature.
        Assert.Equal(2, MapsLeft);
        game.Run(.5f);
        GiveMapToCreature();
        WaitForWayTo(NearestReward);
        Assert.Equal(1, MapsLeft);
    }

    /// <summary>The board has opened, for one, or a game begins.</summary>
    [Fact]
    public void No_hand_brings_the_map_back_alone_when_the_buttons_have_gone_meanwhile()
    {
        VisitWithMaps(2);
        game.Tap("Buttons/Treasure map");
        // The buttons go a tenth of a second after the tap, while the hand is still to come. It
        // must then stay away, and not bring the map button back with it.
        game.Run(.1f);
        UIButtonsController.DisableButtons();
        game.Run(2);
        Assert.False(IsMapShown || game.IsThere("finger"));
    }

    /// <summary>The first gift from a game has come into the basket while the player looks for an egg of this island.</summary>
    [Fact]
    public void The_board_points_at_no_map_during_the_lesson_of_the_portal()
    {
        VisitWithMaps(2);
        game.Tap("Buttons/Hatchery");
        game.Run(1.5f);
        UIButtonsController.Instance!.TeachButton(ButtonTypes.Portal, 0);
        // Choosing an egg on the board closes it and would otherwise point at the map. With the
        // portal's lesson running, the map must stay hidden.
        game.Tap(HatcheryBoardController.Instance!.BoardChars.First(static place => place.Data?.ResidentType == PombyType.CactusFluff).Owner);
        game.Run(2);
        Assert.False(HatcheryBoardController.Instance.IsOpened || IsMapShown);
    }

    [Fact]
    public void A_lesson_without_a_hand_to_show_it_gives_the_island_back()
    {
        Visit(Scenes.Desert, trips: 3);
        game.RunUntil(() => TutorialDataManager.Instance.IsShowingTreasureMapHint, atMost: 20);
        // Without a single egg to rescue, the lesson has nowhere to lead. It must end by itself,
        // or the player would never be free again.
        foreach (var rescue in game.App.World.FindAll<EggBailout>())
            rescue.Disable();
        game.WaitForFreedom();
        Assert.False(TutorialDataManager.Instance.IsShowingTreasureMapHint);
    }

    [Fact]
    public void After_a_restart_the_way_leads_to_the_same_egg()
    {
        VisitWithMaps(2);
        var other = game.App.World.FindAll<EggBailout>().First(static rescue => rescue != NearestReward);
        // The wish outweighs distance: the way goes to this egg although another one is nearer.
        HintsDataManager.Instance.LockedEggHint = (other.EggType, Island.Desert);
        GiveMapToCreature();
        WaitForWayTo(other);
        game.Run(2);

        game.Kill();
        Visit(Scenes.Desert, trips: 3);
        game.WaitForFreedom();
        // The world was built anew after the restart, so the egg is found again by its name.
        WaitForWayTo(game.Find(other.Owner.Name).Need<Activity>());
        Assert.False(IsMapShown);
        // The way was paid for before the restart and must not cost a second map.
        Assert.Equal(1, MapsLeft);
    }

    /// <summary>Uses one of two maps for the way to the mini-game whose gift box holds an egg.</summary>
    Minigame UseMapFor(PombyType egg)
    {
        TinyGame.AddTo(game);
        // The wish has to stand before the island opens, because the gift that is laid out on
        // arrival depends on it.
        HintsDataManager.Instance.LockedEggHint = (egg, Island.Desert);
        VisitWithMaps(2);
        var spot = IslandGiftsManager.Instance!.ActiveGiftActivity!;
        GiveMapToCreature();
        WaitForWayTo(spot);
        game.WaitForFreedom();
        // With the wish gone, a later visit can find the way again only from what was remembered
        // when the map was used.
        HintsDataManager.Instance.LockedEggHint = null;
        return spot;
    }

    [Fact]
    public void The_gift_waits_where_the_map_leads_until_its_game_is_won()
    {
        var name = UseMapFor(PombyType.Leopard).Owner.Name;
        Visit(Scenes.Desert, trips: 3);
        game.WaitForFreedom();
        // The first round is lost and the second won. After the loss the same spot must still hold
        // the gift and the way must lead there; the win ends both.
        for (var tries = 0; tries < 2; tries++)
        {
            // Coming back from the game loads the island again, so the spot of the round before no
            // longer belongs to this world.
            var spot = game.Find(name).Need<Minigame>();
            WaitForWayTo(spot);
            Assert.Same(spot, IslandGiftsManager.Instance!.ActiveGiftActivity);
            spot.Begin();
            game.RunUntil(() => game.App.Scenes.Active?.Name == spot.TargetScene.ToString());
            game.Run(2);
            TinyGame.End(game, isWon: tries == 1, diamonds: 0);
            game.WaitForFreedom();
        }
        Assert.Equal(nameof(PombyType.Leopard), Assert.Single(GameData.GetCarryingItemsData().boxes).boxData.EggSkinName);
        game.Run(1);
        Assert.Empty(Line.Points);
        Assert.True(IsMapShown);
        // One of two maps was used, and neither the lost game nor the repeated visits took
        // another.
        Assert.Equal(1, MapsLeft);
    }

    [Theory]
    [InlineData(PombyType.Leopard, 0)] // the player wishes for another egg
    [InlineData(PombyType.None, 1)] // the creature brings a box from elsewhere
    public void Whoever_finds_no_gift_any_more_where_the_map_leads_has_the_map_back(PombyType wish, int boxes)
    {
        UseMapFor(PombyType.Rhino);
        Assert.Equal(1, MapsLeft);
        HomeRun.Carry(boxes);
        HintsDataManager.Instance.LockedEggHint = wish == PombyType.None ? null : (wish, Island.Desert);
        Visit(Scenes.Desert, trips: 3);
        game.WaitForFreedom();
        game.Run(1);
        Assert.Empty(Line.Points);
        // The map used in UseMapFor had brought the count from 2 to 1. As its way leads to nothing
        // now, it is given back.
        Assert.Equal(2, MapsLeft);
        var reward = NearestReward;
        GiveMapToCreature();
        WaitForWayTo(reward);
    }

    [Fact]
    public void Hasty_taps_on_the_cross_lead_to_it()
    {
        var spot = UseMapFor(PombyType.Leopard);
        var cross = game.Find("Guide/End").Place.Position;
        game.Player.Place.Position = cross + new Vector3(8, 0, -4);
        game.Run(2);
        // The cross is turned into a point on the screen once, so the second and third taps hit
        // the same spot even if the view has moved with the creature.
        var at = HomeRun.PointOfGround(cross);
        for (var taps = 0; taps < 3; taps++)
        {
            game.Tap(at);
            game.Run(.3f);
        }
        game.RunUntil(() => !spot.IsActivityWaiting, atMost: 3);
    }

    [Fact]
    public void Nobody_plays_on_top_of_the_way()
    {
        VisitWithMaps(1);
        GiveMapToCreature();
        WaitForWayTo(NearestReward);
        var station = game.App.World.FindAll<DragDropActivity>().First(static station => station.IsActivityWaiting);
        // The activity is begun directly, without a walk, while the way lies on the ground. Line
        // and cross must fade out within a second, and come back after Reset.
        station.Begin();
        game.Run(1);
        Assert.Equal((0, 0), (Line.Tint.A, game.Find("Guide/End").Need<SpriteView>().Tint.A));
        station.Reset();
        game.Run(1);
        Assert.Equal((1, 1), (Line.Tint.A, game.Find("Guide/End").Need<SpriteView>().Tint.A));

        // A way that ends during another activity isn't heard fading, either.
        station.Begin();
        game.Run(1);
        // The watch starts when the way is already invisible, so any sound of fading would come
        // from the reward completed below.
        using var watch = game.Watch();
        NearestReward.Complete();
        game.Run(1);
        watch.NeverHeard("WayFades");
    }

    [Fact]
    public void While_the_map_unrolls_the_creature_may_walk()
    {
        VisitWithMaps(1);
        GiveMapToCreature();
        game.Run(.5f);
        // Proves that the map is still unrolling at this moment; without it, the next check could
        // pass because everything is over.
        Assert.NotNull(game.App.World.FindFirst<UnrolledMap>());
        Assert.False(Hold.Keeps(Control.Creature));
    }

    [Fact]
    public void The_map_goes_with_the_last_egg_though_the_creature_had_left_its_raccoons()
    {
        VisitWithMaps(1);
        var rescues = game.App.World.FindAll<EggBailout>().ToList();
        // One egg remains. The last map is still unused when that egg is won, yet its button must
        // go, since there is nothing left to look for.
        rescues[1..].ForEach(static rescue => rescue.Disable());
        Assert.True(IsMapShown && rescues[0].IsActivityWaiting);
        rescues[0].Complete();
        game.Run(1);
        Assert.False(IsMapShown);
    }

    [Fact]
    public void The_next_map_waits_for_the_other_buttons()
    {
        VisitWithMaps(2);
        GiveMapToCreature();
        WaitForWayTo(NearestReward);
        // As long as the hold lasts, the finished way must not bring the map back. Leaving the
        // block releases the buttons, and the map follows within half a second.
        using (new Hold(game.Player, Control.Buttons))
        {
            NearestReward.Complete();
            game.Run(1);
            Assert.False(IsMapShown);
        }
        game.Run(.5f);
        Assert.True(IsMapShown);
    }

    [Fact]
    public void A_map_is_kept_when_nothing_is_left_to_be_found()
    {
        VisitWithMaps(2);
        // The eggs go before the map is dropped, so it finds no goal: it must not be counted as
        // used, and the player must get control back.
        foreach (var rescue in game.App.World.FindAll<EggBailout>())
            rescue.Disable();
        GiveMapToCreature();
        game.Run(4);
        Assert.Equal(2, MapsLeft);
        Assert.Empty(Line.Points);
        Assert.True(game.IsFree);
    }

    [Fact]
    public void Without_maps_a_film_gives_one()
    {
        VisitWithMaps(0);
        game.Tap("Buttons/Treasure map");
        game.WatchAd();
        game.RunUntil(() => game.IsThere("finger"), atMost: 3, "a hand that takes the map to the creature");
        game.Run(1);
        // The film adds one map, and giving that to the creature brings the count back to 0.
        Assert.Equal(1, MapsLeft);
        GiveMapToCreature();
        WaitForWayTo(NearestReward);
        Assert.Equal(0, MapsLeft);
    }

    [Fact]
    public void A_new_player_is_led_from_one_thing_in_the_jungle_to_the_next()
    {
        Visit(Scenes.Jungle, trips: 1);
        game.WaitForFreedom();
        // The rescue comes first, so that a player who is led back to the ship has the egg.
        var tour = game.Find("Guide").Need<JungleTreasureMapController>().ExplorationPoints.Select(static point => point.Name).ToList();
        Assert.Equal("rescue-main", tour[0]);
        Assert.Equal("ship", tour[^1]);
        // The ship comes last and is checked after the loop, because the way ends right at its
        // exit instead of three units in front of an activity.
        foreach (var name in tour.SkipLast(1))
        {
            var activity = game.Find(name).Need<Activity>();
            WaitForWayTo(activity);
            Assert.True(game.Find("Guide/End").IsActive);
            // Completing a stop is what sends the guide on to the next one.
            activity.Complete();
            if (activity is not DressUpActivity)
                continue;
            // The first tent that is opened takes the creature in; then it comes back to the island.
            activity.Begin();
            game.RunUntil(() => game.App.Scenes.Active!.Name == nameof(Scenes.Dressup));
            // Skips the dressing itself. The island is loaded anew, so the guide must go on from
            // the saved progress, and the next stop is looked up by name.
            game.Open(Scenes.Jungle);
        }
        var ship = game.App.Resources.Get<Map>("maps/jungle")!.Point("ship-exit");
        game.RunUntil(() => Line.Points.Count > 1 && Vector3.Distance(ship, Line.Points[^1]) < .01f, atMost: 8, "the way to the ship");
        Assert.True(game.Find("Guide/End").IsActive);
    }
}
