/*
 * Plays the life of a house on the home island: buying, building, waiting or watching an ad,
 * finishing, and walking in, along with the eggs that hatch there. A test first writes the saved
 * state with MoveIn and Settle or StartAtHouse, then opens the scene, and from there acts through
 * taps as a player would. Results are read from the saved house status, the diamonds, the active
 * scene or a watch on what was seen and heard. The state has to be in place before the scene
 * opens, because the island is built from it.
 */
using System.Numerics;
using Lumoria;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Houses from their price to their open door, and the eggs in front of them.</summary>
public sealed class HouseTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A house without saved data gives the enum's default value instead of an error, so a mistyped
    /// number shows up as a wrong status.
    /// </summary>
    static HouseStatus House(int number) => GameData.GetHouseData(number, out var house) ? house.Status : default;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_watched_ad_finishes_a_building_also_for_who_closes_the_game_at_its_end(bool isClosed)
    {
        HomeRun.MoveIn(PombyType.Elephant, house: HouseStatus.Uncomplete);
        game.StartAtHouse(house: 6, diamonds: 7);
        // The spot is kept as a screen point, because the price may be gone by the second tap.
        // With exactly 7 diamonds, the 0 left over shows that the house was paid for once.
        var price = game.PointOn(game.Find("House 6/Price"));
        game.Tap(price);
        game.Run(.2f);
        // Children tap twice, and mean the purchase both times.
        game.Tap(price);
        game.Run(2);
        Assert.Equal((HouseStatus.BeingBuilt, 0), (House(6), game.Diamonds));

        game.Tap("House 6/Timer");
        game.Run(1);
        game.Tap("Watch");
        game.Run(.6f);
        // An ad that is broken off must earn nothing, yet leave the offer open: Watch is tapped
        // again at once, without going back to the timer.
        game.WatchAd(toTheEnd: false);
        game.Tap("Watch");
        game.WatchAd();
        // Killing the game right after the ad checks that the reward was saved at that moment, and
        // not only when the building is next updated.
        if (isClosed)
        {
            game.Kill();
            game.Open(Scenes.Home);
            game.WaitForFreedom();
        }
        game.RunUntil(() => House(6) == HouseStatus.WaitingToBeUpgraded, atMost: 5);
        game.Run(1);
        game.Tap("House 6/Ready");
        Assert.Equal(HouseStatus.UpgradeFinished, House(6));
    }

    [Fact]
    public void Without_an_ad_a_building_can_be_waited_for()
    {
        HomeRun.MoveIn(PombyType.Zebra, house: HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 7);
        // Single demands exactly one test service and throws otherwise. With no ads to offer,
        // tapping the site must not get in the way of the ordinary wait.
        AdServices.ad_services.OfType<TestAdsWrapper>().Single().HasAds = false;
        game.Tap("House 2/Price");
        game.Run(2);
        game.Tap("House 2");
        game.RunUntil(() => House(2) == HouseStatus.WaitingToBeUpgraded, atMost: 12);
        game.Run(1);
        game.Tap("House 2");
        Assert.Equal(HouseStatus.UpgradeFinished, House(2));
    }

    [Fact]
    public void Whoever_is_short_of_diamonds_can_earn_some()
    {
        HomeRun.MoveIn(PombyType.Zebra, house: HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 3);
        game.Tap("House 2/Price");
        game.Run(1);
        // The price is 7, so 3 diamonds buy nothing and none are taken. The ad adds 5, which makes
        // 8, and the purchase then leaves 1.
        Assert.Equal((HouseStatus.Uncomplete, 3), (House(2), game.Diamonds));

        game.Tap("Watch");
        game.WatchAd();
        game.RunUntil(() => game.Diamonds == 8, atMost: 15);
        game.Run(1);
        game.Tap("House 2/Price");
        Assert.Equal((HouseStatus.BeingBuilt, 1), (House(2), game.Diamonds));
    }

    [Fact]
    public void A_finger_that_calls_the_creature_to_a_building_site_pays_nothing_when_it_is_there()
    {
        HomeRun.MoveIn(PombyType.Zebra, house: HouseStatus.Uncomplete);
        game.Settle(game.InFrontOf("house-2") + new Vector3(0, 0, -6), diamonds: 7);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(1);
        // The finger stays down while the creature walks up from 6 units away. Letting go beside
        // the house must not count as a tap on it; only the fresh tap that follows pays.
        game.Press("House 2");
        game.Run(1.5f);
        game.Release();
        game.Run(1);
        Assert.Equal((HouseStatus.Uncomplete, 7), (House(2), game.Diamonds));
        game.Tap("House 2/Price");
        Assert.Equal((HouseStatus.BeingBuilt, 0), (House(2), game.Diamonds));
    }

    [Fact]
    public void A_tap_from_afar_on_a_ready_house_finishes_it_when_the_creature_is_there()
    {
        HomeRun.MoveIn(PombyType.Elephant, house: HouseStatus.WaitingToBeUpgraded);
        game.Settle(game.InFrontOf("house-6") + new Vector3(-9, 0, -2), diamonds: 0);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(1);
        game.Tap("House 6/Ready");
        // Checked right after the tap, while the creature is still 9 units to the side. The status
        // may change only on arrival.
        Assert.Equal(HouseStatus.WaitingToBeUpgraded, House(6));
        game.RunUntil(() => House(6) == HouseStatus.UpgradeFinished, atMost: 10);
        // Four more seconds give a wrong entry time to happen: the tap was spent on finishing the
        // house and must not also lead into its room.
        game.Run(4);
        Assert.Equal(nameof(Scenes.Home), game.App.Scenes.Active?.Name);
    }

    [Fact]
    public void Where_keys_count_a_finished_house_gives_one()
    {
        Config.NO_KEYS_TEST = false;
        HomeRun.MoveIn(PombyType.Elephant, house: HouseStatus.WaitingToBeUpgraded);
        game.StartAtHouse(house: 6, diamonds: 0);
        game.Tap("House 6/Ready");
        // The wait is the check itself: the key has to reach the wallet within 8 seconds, and no
        // assertion follows.
        game.RunUntil(() => GameData.GetWalletData().keyCount == 1, atMost: 8);
    }

    [Fact]
    public void A_house_pops_up_among_paper_and_stars()
    {
        HomeRun.MoveIn(PombyType.Elephant, house: HouseStatus.WaitingToBeUpgraded);
        game.StartAtHouse(house: 6, diamonds: 0);
        // Both are noted before the first tap. The sign disappears with it, so the second tap
        // lands on whatever is there now, and the unchanged position proves that it was not taken
        // as a wish to walk.
        var (place, at) = (game.Player.Position, game.PointOn(game.Find("House 6/Ready")));
        game.Tap(at);
        game.Run(.1f);
        // Children tap twice.
        game.Tap(at);
        using var watch = game.Watch();
        game.RunUntil(() => game.IsThere("House 6/Look/House"));
        game.Run(.5f);
        Assert.Equal(place, game.Player.Position);
        watch.Sees("particles/effects/confetti", size: 90);
        watch.Sees("particles/effects/star", size: 90);
        watch.Heard(nameof(ActionSounds.HouseBuilding));
    }

    /// <summary>While the home island is being closed, the first house still wants to call the player to its lesson. This must cause no error.</summary>
    [Fact]
    public void A_second_finished_house_leads_into_its_room_too()
    {
        HomeRun.MoveIn(PombyType.Tiger);
        HomeRun.MoveIn(PombyType.Zebra, house: HouseStatus.WaitingToBeUpgraded);
        // The player does not know rooms yet, so finishing the house has to lead inside by itself;
        // nothing is tapped after the Ready sign.
        game.Settle(house: 2, diamonds: 0, knowsRooms: false);
        game.StartPlaying();
        game.WaitForFreedom();
        game.Tap("House 2/Ready");
        using var watch = game.Watch();
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.HouseInterior), atMost: 15);
        watch.Saw("House 2/Look/House", atLeast: 2, size: 150);
    }

    [Fact]
    public void A_finished_house_answers_a_tap_and_never_hides_the_creature()
    {
        HomeRun.MoveIn(PombyType.Elephant);
        game.StartAtHouse(house: 6, diamonds: 0);
        using (var watch = game.Watch())
            watch.Sees("House 6/Look/glow", size: 100);
        var (look, house) = (game.Find("House 6/Look"), game.Find("House 6/Look/House"));
        var before = game.Player.Position;
        var sight = new Sight(game);
        // One place close behind the house and one further back. At either, no more than 12
        // percent of the creature may be covered.
        foreach (var behind in new[] { 4, 13 })
        {
            game.Player.Place.Position = house.Place.Position with { Y = 0 } + new Vector3(0, 0, behind);
            game.Run(1);
            Assert.InRange(sight.HiddenOf(game.Player.Owner.Need<SkeletonView>()).Share, 0, .12f);
        }
        // Back in front, the house must be fully solid again, so any fading for the creature's
        // sake has to be undone.
        game.Player.Place.Position = before;
        game.Run(1);
        Assert.Equal(0, house.Need<SpriteView>().Faintness);

        game.Tap(house);
        // Early enough to catch the bounce: the picture is pressed a little flat, between .9 and
        // .99 of its height, before the scene changes.
        game.Run(.15f);
        Assert.InRange(look.Place.LocalScale.Y, .9f, .99f);
    }

    /// <summary>The house bounces at the first tap. Meanwhile, the second tap must not go past it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.1f)]
    [InlineData(.2f)]
    public void Whoever_taps_a_house_twice_goes_in(float between)
    {
        HomeRun.MoveIn(PombyType.Elephant);
        // Eight units to the side leave the creature still walking when the second tap falls, even
        // at the longest pause. The screen point is taken once, so both taps hit the same spot.
        game.Settle(game.InFrontOf("house-6") + new Vector3(8, 0, -2), diamonds: 0);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(1);
        var house = game.PointOn(game.Find("House 6/Look/House"));
        game.Tap(house);
        game.Run(between);
        game.Tap(house);
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.HouseInterior), atMost: 15);
    }

    [Fact]
    public void A_house_that_was_tapped_from_afar_shines_for_nobody_who_is_called_away()
    {
        HomeRun.MoveIn(PombyType.Elephant);
        game.Settle(game.InFrontOf("house-6") + new Vector3(14, 0, 1), diamonds: 0);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(1);
        game.Tap("House 6/Look/House");
        game.Run(.1f);
        // The second tap, on open ground, replaces the walk to the house. The glow must be gone
        // and may not wait for an arrival that never comes.
        game.Tap(HomeRun.PointOfGround(game.Player.Position + new Vector3(3, 0, -1)));
        game.Run(2);
        Assert.False(game.IsThere("House 6/Look/glow"));
    }

    /// <summary>The house is a flowerpot with a flower on it. Where it is tapped is given in units from the middle of its lower edge.</summary>
    [Theory]
    [InlineData(0, 9)]
    [InlineData(-3.4f, 4)]
    [InlineData(0, 1.5f, true)]
    public void A_house_is_entered_wherever_its_picture_is_tapped(float right, float up, bool isFriendBefore = false)
    {
        HomeRun.MoveIn(PombyType.Tiger);
        game.StartAtHouse(house: 1, diamonds: 0);
        var (house, view) = (game.Find("House 1").Place.Position, Camera.Main!.Axes);
        // The tiger is put right in front of the door, where the low tap at 1.5 units up would
        // meet it. The house must still be entered.
        if (isFriendBefore)
            game.Find("Baby_Tiger").Place.Position = house + new Vector3(0, 0, -2.5f);
        game.Run(.1f);
        // The offsets run along the camera's own axes, so they match what is seen: -3.4 and 4 mean
        // 3.4 units left of the middle and 4 up.
        game.Tap(HomeRun.PointOfGround(house + view.Right * right + view.Up * up));
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.HouseInterior), atMost: 15);
    }

    [Fact]
    public void The_first_house_is_a_surprise_until_the_player_has_been_at_sea()
    {
        HomeRun.MoveIn(GameData.GetPlayerData().MainCharType, house: HouseStatus.Uncomplete);
        game.StartAtHouse(house: 43, diamonds: 500);
        var surprise = game.Find("House 43/Look/Site").Need<SkeletonView>();
        Assert.Equal("wrapped-house", surprise.Skeleton);
        game.Tap("House 43");
        Assert.Equal("notAvailable", surprise.Puppet.Current(0)?.Animation?.Name);
        // With 500 diamonds the price cannot be the obstacle, so the unchanged sum shows that the
        // wrapped house refuses the purchase itself.
        Assert.Equal(500, game.Diamonds);

        // One visit to the world scene is enough. The site is looked up again after ComeBack,
        // since the island has to be entered anew for the wrapping to go.
        GameData.GetPlayerData().worldSceneVisitCount = 1;
        game.ComeBack();
        Assert.Equal("site", game.Find("House 43/Look/Site").Need<SkeletonView>().Skeleton);
    }

    [Fact]
    public void A_house_takes_no_egg_of_somebody_who_lives_there()
    {
        HomeRun.MoveIn(PombyType.Elephant);
        game.Settle(house: 6, diamonds: 0);
        game.Open(Scenes.Home);
        HomeCaretaker.Instance!.SpawnResident(nameof(PombyType.Elephant), isDailyEgg: true);
        Assert.False(game.IsThere("Egg_Elephant"));
    }

    [Fact]
    public void A_watched_ad_makes_an_egg_ready()
    {
        HomeRun.MoveIn(PombyType.JungleFlower, ResidentStatus.HATCHING, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 43, diamonds: 0);
        game.WalkToEgg(PombyType.JungleFlower);
        Assert.Equal(ResidentStatus.HATCHING, HomeRun.StageOf(PombyType.JungleFlower));
        // The watch covers the tap and the offer only, and ends before the ad. A tap on the egg
        // must open the offer without also sending the creature walking, hence no marker and no
        // touch sound.
        using (var watch = game.Watch())
        {
            game.Tap("Egg_JungleFlower");
            watch.NeverSaw("TargetMarker");
            game.Run(1);
            game.Tap("Watch");
            watch.Heard(nameof(UISounds.ClickGeneric));
            watch.NeverHeard("rooms/Touch");
        }
        game.WatchAd();
        game.Run(1);
        // The ad ends the wait but does not open the egg; hatching still takes the player's own
        // taps.
        Assert.Equal(ResidentStatus.WAITING_TO_HATCH, HomeRun.StageOf(PombyType.JungleFlower));
        game.Hatch(PombyType.JungleFlower);
    }

    [Fact]
    public void An_egg_that_was_put_away_half_open_still_hatches()
    {
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 0);
        game.WalkToEgg(PombyType.Zebra);
        game.Tap("Egg_Zebra");
        game.Run(1);
        // Interrupts the hatching a second after it began. The egg must not stay stuck half open,
        // so a complete hatching is played after the return.
        game.PutIslandAway();
        game.WaitForFreedom();
        game.Hatch(PombyType.Zebra);
    }

    [Fact]
    public void Whoever_was_put_away_for_a_while_goes_on_with_the_day()
    {
        HomeRun.MoveIn(PombyType.Tiger);
        HomeRun.MoveIn(PombyType.Zebra, house: HouseStatus.Uncomplete);
        game.StartAtHouse(house: 2, diamonds: 7);
        // The zebra points at the house that it wishes for.
        game.RunUntil(() => game.Find("Baby_Zebra").Get<BabyPombleThoughtBubble>()!.CurrentWish == BabyPombleWish.House, atMost: 15);
        var tiger = game.Find("Baby_Tiger");
        game.PutIslandAway();

        // Noted after the return, so that only a step taken since then ends the wait.
        var before = tiger.Place.Position;
        game.RunUntil(() => tiger.Place.Position != before, atMost: 15);
        // The wish was House before the break, so waiting for House alone would pass at once on a
        // frozen bubble. Seeing it vanish and come back proves that the routine is running.
        game.RunUntil(() => game.Find("Baby_Zebra").Get<BabyPombleThoughtBubble>()!.CurrentWish == BabyPombleWish.None, atMost: 15);
        game.RunUntil(() => game.Find("Baby_Zebra").Get<BabyPombleThoughtBubble>()!.CurrentWish == BabyPombleWish.House, atMost: 15);
        game.Tap("House 2/Price");
        Assert.Equal(HouseStatus.BeingBuilt, House(2));
    }
}
