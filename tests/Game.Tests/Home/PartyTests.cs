/*
 * Plays birthday parties on the home island from the meal that starts one to the guests' way home:
 * who is called, what is seen and heard, what is paid, and what happens when a party is covered,
 * left or broken off. Most tests call Settle, which moves the neighbours in, brings the zebra
 * close to its birthday and starts play; Feed then gives the last meal and waits until the
 * controller reports a party. Where the meal doesn't matter, tests raise OnAgeIncreased
 * themselves. Game time passes through Run, Frames and RunUntil, so their order decides which
 * state an assertion sees.
 */
using Lumoria;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Birthdays on the lawn.</summary>
public sealed class PartyTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();


    /// <summary>
    /// Looked up anew at each use, so it also works after the island was put away or the game came
    /// back, when a kept reference could point to a controller that is gone.
    /// </summary>
    IslandBirthdayController Parties => game.Find("Party").Need<IslandBirthdayController>();

    /// <summary>
    /// Null while the soundtrack has no clip, so that a comparison with a track name fails instead
    /// of throwing.
    /// </summary>
    string? Music => game.App.Sound.Of(game.Find("BackgroundSoundtrackObject")).Clip?.Name;

    /// <summary>Opens the home island with four neighbours, of whom the first one needs one more meal until its birthday.</summary>
    void Settle()
    {
        foreach (var neighbour in new[] { PombyType.Zebra, PombyType.Tiger, PombyType.Koala, PombyType.Elephant })
            HomeRun.MoveIn(neighbour, ResidentStatus.ADULT);
        BringBirthdayNear();
        for (var meal = 0; meal < 2; meal++)
            GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        // Starting without diamonds makes each later balance the number of birthdays paid for: 1
        // after one party, 2 after two.
        game.Settle(house: 2, diamonds: 0);
        game.Teach(TutorialTypes.SwitchChar);
        game.StartPlaying();
        game.WaitForFreedom();
        game.Run(1);
    }

    /// <summary>
    /// Stops at the first progress of .9 or more and adds nothing if the zebra is there already, so
    /// the birthday itself is left to the meal in Feed.
    /// </summary>
    static void BringBirthdayNear()
    {
        var zebra = GameData.GetResidentData(PombyType.Zebra);
        while (zebra.ProgressToNextAge < .9)
            zebra.AddGrowProgress(1);
    }

    /// <summary>
    /// Returns as soon as a party is in progress. The start event and the cake can come later, so
    /// tests wait for those on their own.
    /// </summary>
    void Feed()
    {
        game.Feed(PombyType.Zebra, FoodType.Apple);
        game.RunUntil(() => Parties.PartyInProgress);
    }

    [Fact]
    public void A_meal_brings_a_party_and_everybody_goes_home_after_it()
    {
        Settle();
        IReadOnlyList<PombyType> party = [];
        // Added before the meal, or the start could pass unheard and the list stay empty.
        Parties.OnBirthdayStart.Add(all => party = all);
        Feed();
        // The host comes last, after its three guests: four in all, with the zebra at index 3.
        Assert.Equal((PombyType.Zebra, 4), (party[^1], party.Count));
        Assert.Equal(1, game.Diamonds);
        game.Run(2);
        Assert.Equal("music/Party", Music);

        game.WaitForFreedom();
        Assert.False(game.IsThere("Foods/Row/Apple"));
        game.RunUntil(() => game.IsThere("Party/Cake/Figure"));
        // The empty plate is out of sight before it is put away.
        var cake = game.Find("Party/Cake/Figure").Need<SkeletonView>();
        game.RunUntil(() => cake.Puppet.Current(0) is { IsComplete: true, Animation.Name: "eatCake" });
        // The end of the animation is noticed in one frame, and its effect on what can be seen is
        // checked in the next.
        game.Frames(1);
        // Single throws unless the cake is listed exactly once, so this passes only if the cake
        // still exists and yet nothing of it is seen.
        Assert.Equal(0, new Sight(game).Look().Single(glimpse => glimpse.Who == cake).Seen);
        game.RunUntil(() => !game.IsThere("Party/Cake/Figure"));
        game.RunUntil(() => game.IsThere("Foods/Row/Apple"), atMost: 8);
        game.Run(1);
        Assert.Equal((false, "music/Home", 1), (Parties.PartyInProgress, Music, Wallet.Instance!.DiamondBalance));
        // Guests may still be busy when the party itself has ended, so their release has a time
        // limit of its own.
        game.RunUntil(() => party.All(guest => !HomeRun.Resident(guest)!.CanNotBeInteractedWith), atMost: 20);
    }

    [Fact]
    public void The_player_is_at_the_party_in_an_upright_window_too()
    {
        Settle();
        // Turned upright before the meal, so that the camera has to find the party in the narrow
        // window from the start.
        game.App.Screen.Resize(720, 1280);
        Feed();
        Assert.True(game.Camera.IsFocusingOnTarget);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_party_waits_until_the_player_can_see_it(bool isPopup)
    {
        Settle();
        game.Feed(PombyType.Zebra, FoodType.Apple);
        if (isPopup)
            PopupController.Instance!.ShowMiniGamesPopup();
        else
            HatcheryBoardController.Instance!.Open();
        // The party already counts as in progress while the view is covered; its start event, the
        // camera and the cake are what is held back.
        game.RunUntil(() => Parties.PartyInProgress);
        // Until then, the board may call all others.
        var isCalled = false;
        Parties.OnBirthdayStart.Add(_ => isCalled = true);
        game.Run(5);
        Assert.False(isCalled || game.Camera.IsFocusingOnTarget || game.IsThere("Party/Cake/Figure"));
        game.Tap(isPopup ? "board/close" : "close");
        game.RunUntil(() => game.Camera.IsFocusingOnTarget, atMost: 2);
        game.RunUntil(() => !Parties.PartyInProgress, atMost: 20);
    }

    [Fact]
    public void Only_who_has_eaten_goes_home_full()
    {
        Settle();
        var (host, guest) = (HomeRun.Resident(PombyType.Zebra)!, HomeRun.Resident(PombyType.Tiger)!);
        foreach (var resident in new[] { host, guest })
            game.RunUntil(() =>
            {
                // One try may fail, so it is repeated at each check until the resident is hungry.
                resident.TryShowHungry();
                return resident.IsHungry;
            });
        // Kept from before the party, to show that the guest comes home with the same wish.
        var wish = guest.Bubble.CurrentWish;
        Feed();
        // Without this step the next wait could end at once, before the guest has been called at
        // all.
        game.RunUntil(() => guest.IsInBirthday);
        game.RunUntil(() => !host.CanNotBeInteractedWith && !guest.CanNotBeInteractedWith, atMost: 40);
        Assert.Equal((false, true, wish), (host.IsHungry, guest.IsHungry, guest.Bubble.CurrentWish));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_party_that_was_broken_off_leaves_nothing_behind_and_the_next_one_begins_anew(bool gameIsClosed)
    {
        Settle();
        Feed();
        game.Run(8);
        if (gameIsClosed)
            game.ComeBack();
        else
            game.PutIslandAway();
        Assert.Equal((false, "music/Home"), (Parties.PartyInProgress, Music));
        Assert.False(game.IsThere("Party/Cake/Figure") || game.IsThere("Party/Balloons/Group"));

        // Needed for a second birthday, as the loop tops up whatever growth the first one has
        // left.
        BringBirthdayNear();
        game.WaitForFreedom();
        Feed();
        game.RunUntil(() => game.IsThere("Party/Cake/Figure"));
        game.RunUntil(() => !Parties.PartyInProgress, atMost: 20);
        // One diamond from the party that was broken off and one from the next: breaking off
        // neither loses the first nor pays it twice.
        Assert.Equal(2, game.Diamonds);
    }

    [Fact]
    public void Who_leaves_a_party_takes_no_garland_along_and_has_its_diamond()
    {
        Settle();
        Feed();
        game.RunUntil(() => game.IsThere("Party/Cake/Figure"));
        game.WaitForFreedom();
        var garlands = game.Find("Party").Need<PartyDecoration>().Garlands;
        Assert.All(garlands, static garland => Assert.Equal("idle", garland.Puppet.Current(0)?.Animation?.Name));
        // The player is set down elsewhere without walking, and the distance alone has to make the
        // garlands leave.
        game.Player.Place.Position = game.InFrontOf("house-14");
        game.Run(2);
        Assert.All(garlands, static garland => Assert.Equal("leave", garland.Puppet.Current(0)?.Animation?.Name));
        game.RunUntil(() => !Parties.PartyInProgress, atMost: 20);
        game.Run(1);
        Assert.Equal(1, Wallet.Instance!.DiamondBalance);
    }

    [Fact]
    public void A_guest_dances_on_when_its_house_is_finished()
    {
        Settle();
        Feed();
        var guest = HomeRun.Resident(PombyType.Tiger)!;
        game.RunUntil(() => guest.IsInBirthday);
        // Called directly, without a house being built, while the guest is at the party; its
        // birthday state must outlast the call.
        guest.BeAstonished(HomeType.Main);
        Assert.True(guest.IsInBirthday);
    }

    /// <summary>Beside an unfinished house, and on the way there, a child is sad.</summary>
    [Fact]
    public void A_child_whose_house_is_finished_on_its_way_home_isnt_sad()
    {
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.ADULT);
        HomeRun.MoveIn(PombyType.Tiger, house: HouseStatus.WaitingToBeUpgraded);
        game.Teach(TutorialTypes.SwitchChar);
        game.StartAtHouse(house: 2, diamonds: 0);
        // Raising the event by hand starts the party without a meal, so neither food nor growth
        // has to be set up.
        HomeRun.Resident(PombyType.Zebra)!.OnAgeIncreased.Raise(PombyType.Zebra);
        var child = HomeRun.Resident(PombyType.Tiger)!;
        game.RunUntil(() => child.CurrentBehaviourAction == BabyPombleAction.ManualControl, atMost: 25);
        child.House!.ConfirmUpgrade();
        game.Run(.5f);
        // The face plays on track 1. With no animation there the name is null, which passes too,
        // as only the sad face is ruled out.
        Assert.NotEqual("sadFace", child.SkeletonAnimation.Puppet.Current(1)?.Animation?.Name);
    }

    [Fact]
    public void Nobody_is_called_from_a_meal_or_to_a_second_party()
    {
        Settle();
        GameData.GetResidentData(PombyType.Tiger).AddGrowProgress(20);
        var (tiger, guests) = (HomeRun.Resident(PombyType.Tiger)!, new List<IReadOnlyList<PombyType>>());
        // Each start adds one list of guests, so the length of the outer list counts the parties
        // that have begun.
        Parties.OnBirthdayStart.Add(guests.Add);
        game.Feed(PombyType.Zebra, FoodType.Apple);
        game.Run(1);
        // The tiger begins to eat between the zebra's meal and its party, which has to keep it off
        // the guest list.
        tiger.TryFeed(FoodType.Apple);
        game.RunUntil(() => Parties.PartyInProgress);
        tiger.OnAgeIncreased.Raise(PombyType.Tiger);
        // Single is checked first and fails if the tiger's own birthday has started a second
        // party; only then is the one guest list searched.
        Assert.DoesNotContain(PombyType.Tiger, Assert.Single(guests));
        Assert.False(tiger.IsInBirthday);
    }

    /// <summary>The player could become a friend whose own party waits until the board is closed.</summary>
    [Fact]
    public void Who_eats_when_a_party_ends_still_cant_be_called()
    {
        Settle();
        var (zebra, tiger) = (HomeRun.Resident(PombyType.Zebra)!, HomeRun.Resident(PombyType.Tiger)!);
        var place = HatcheryBoardController.Instance!.CharsData.First(static entry => entry.Type == PombyType.Tiger);
        // A first meal keeps it from the party.
        tiger.TryFeed(FoodType.Apple);
        zebra.OnAgeIncreased.Raise(PombyType.Zebra);
        game.RunUntil(() => !zebra.IsInBirthday, atMost: 25);
        // The order counts: the tiger must be free to be called before it eats again, and && skips
        // the meal if it isn't.
        Assert.True(place.IsActive && tiger.TryFeed(FoodType.Apple));
        game.RunUntil(() => !Parties.PartyInProgress);
        Assert.False(place.IsActive);
        game.RunUntil(() => place.IsActive, atMost: 30);
    }

    /// <summary>A newborn holds the player until it has eaten, so a party must not keep it from its meal.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void A_newborn_gets_its_meal_whatever_is_celebrated(float partyBefore)
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        Settle();
        var (owner, newborn) = (HomeRun.Resident(PombyType.Zebra)!, HomeRun.EggOf(PombyType.Giraffe)!);
        // With 5, the party is five seconds old when the egg begins to hatch. With 0, no time
        // passes here and the party is raised one second after hatching began.
        if (partyBefore > 0)
            owner.OnAgeIncreased.Raise(PombyType.Zebra);
        game.Run(partyBefore);
        newborn.BeginHatching();
        game.Run(1);
        if (partyBefore == 0)
            owner.OnAgeIncreased.Raise(PombyType.Zebra);
        game.Hatch(PombyType.Giraffe);
        Assert.True(Parties.PartyInProgress);
        game.RunUntil(() => !Parties.PartyInProgress, atMost: 20);
        game.Run(6);
        game.Feed(PombyType.Giraffe, FoodType.Bottle);
        game.RunUntil(() => !game.IsThere("Foods/Row/Bottle"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 3)]
    [InlineData(9, 9)]
    [InlineData(10, 1)]
    public void A_cake_has_a_candle_for_each_year_or_one_for_all(int age, int candles)
    {
        Settle();
        var cake = game.Find("Party/Cake").Need<BirthdayCake>();
        cake.SetCakeCandles(age);
        // Set twice, as candles must be replaced and not added up: age 3 gives 3, not 6.
        cake.SetCakeCandles(age);
        // Attachments are keyed by slot, and the slot's name tells whether a part is a candle. Age
        // 10 must leave a single such key.
        Assert.Equal(candles, cake.Cake.Puppet.Skin.Attachments.Keys.Count(part => cake.Cake.Puppet.Data.Slots[part.Slot].Name.StartsWith("candle")));
    }

    [Fact]
    public void Balloons_burst_once_and_only_when_they_have_risen()
    {
        Settle();
        var balloons = game.Find("Party/Balloons").Need<BalloonGroupManager>();
        balloons.SpawnBalloons();
        var balloon = balloons.BalloonGroup.Groups[0].Balloons[0];
        // Too early: the balloon has only just been spawned, so this call must change nothing.
        balloon.Explode();
        Assert.True(balloon.BalloonRenderer.Enabled);
        game.Run(2.6f);
        game.Tap(balloon.Owner);
        // A burst balloon is neither drawn nor open to taps, and no tween may go on running on it.
        Assert.False(balloon.BalloonRenderer.Enabled || balloon.TouchCollider.Enabled || balloon.Owner.HasTweens());
    }
}
