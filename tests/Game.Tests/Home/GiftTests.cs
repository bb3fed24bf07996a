/*
 * Plays through the gifts of the home island, from a box that lands or counts down to the last
 * diamond taken out of it. The usual path is OpenHomeWith, which stores a box and opens the scene,
 * then Unwrap, then Take, and at last a look at the diamonds, the stored boxes and the residents.
 * Tests that need residents, carried things or a second box set them up before the scene opens.
 * Several tests call ComeBack to see what remains when the player returns.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class GiftTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Opens a home island where the player has been before, with one box on it.</summary>
    void OpenHomeWith(IslandGiftData gift)
    {
        // Both tutorials count as done, so that they don't stand between the test and the gift.
        // The box is stored and saved before the scene opens, because the island is to find it
        // there.
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        GameData.CreateHomeGiftBoxData(gift, Vector3.Zero);
        GameData.SaveHomeIsland();
        game.Open(Scenes.Home);
        game.WaitForFreedom();
    }

    /// <summary>Goes to a gift, opens it and waits until everything is out.</summary>
    void Unwrap(string box)
    {
        // Puts the creature five units beside the box, so that the tap opens it and no long walk
        // comes first. The box's waiting time must be over, since a tap on one that still counts
        // down offers an ad instead.
        game.Player.Place.Position = game.Find(box).Place.Position - new Vector3(5, 0, 0);
        game.Run(2);
        game.Tap(box);
        game.Run(1);
        game.Tap("Dark");
        game.Run(2);
    }

    /// <summary>
    /// Taps one award after another by name. Diamonds share the name "Award", so each round takes
    /// one of those that are left, and the second between taps lets the last one leave. A count of
    /// 0 taps nothing.
    /// </summary>
    void Take(string award, int count = 1)
    {
        for (; count > 0; count--)
        {
            game.Tap(award);
            game.Run(1);
        }
    }

    [Fact]
    public void A_tap_on_a_countdown_is_one_on_what_waits()
    {
        HomeRun.Carry(boxes: 1, PombyType.Butterfly);
        game.StartAtTheShore();
        game.Run(2);
        // Each plate is measured against the parent of its owner, the thing that waits. At most a
        // twentieth of the plate may fail to pass a tap on to it.
        foreach (var plate in game.App.World.FindAll<PlateView>())
            Assert.InRange(new Sight(game).DeafShareOf(plate, plate.Owner.Parent!), 0, .05f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_box_asks_for_no_tap_while_an_egg_hatches(int secondsToReady)
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        OpenHomeWith(new("Jungle", Island.Jungle, secondsToReady) { DiamondsCount = 2 });
        game.WalkToEgg(PombyType.Giraffe);
        game.Tap("Egg_Giraffe");
        // Runs half a second longer than the countdown, so in the second case the box gets ready
        // during the hatching and must still keep its passive animation.
        game.Run(secondsToReady + .5f);
        var figure = game.Find("HomeGiftBox").Need<SkeletonView>().Puppet;
        Assert.Equal("idleClosedPassive", figure.Current(0)?.Animation?.Name);
        // Raised by hand in place of a finished hatching. No frame runs before the next check, so
        // the box has to change its animation within the event itself.
        BabyPomble.OnInteractionEnded.Raise();
        Assert.Equal("hop", figure.Current(0)?.Animation?.Name);
    }

    /// <summary>A hasty player taps the ready egg before the box that he has brought home lies in its place.</summary>
    [Fact]
    public void A_box_that_lands_while_an_egg_hatches_waits_for_its_turn()
    {
        HomeRun.MoveIn(PombyType.Giraffe, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        HomeRun.Carry(boxes: 1);
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        game.Open(Scenes.Home);
        // Waits only until the egg can be tapped. WaitForFreedom would let the box land first, and
        // then the case would be lost.
        game.RunUntil(static () => !EggHatchManager.Instance!.IsPreparing, atMost: 15);
        game.Tap("Egg_Giraffe");
        game.Run(2);
        var box = game.App.World.FindAll<HomeGiftBox>().Single();
        Assert.False(box.CanClick);
        // The box landed during the hatching, so it must learn from this event that it may be
        // clicked. It has to do so at once, as no time runs in between.
        BabyPomble.OnInteractionEnded.Raise();
        Assert.True(box.CanClick);
    }

    /// <summary>The board shows an egg as ready before it lies in its nest, and a tap there begins to hatch it.</summary>
    [Fact]
    public void An_egg_that_is_called_from_the_board_while_it_flies_still_answers_taps()
    {
        HomeRun.Carry(boxes: 0, PombyType.Giraffe);
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        game.Open(Scenes.Home);
        game.RunUntil(static () => !EggHatchManager.Instance!.IsPreparing, atMost: 15);
        // Calls directly what the board would call, as soon as the preparing is over. Hatch then
        // fails the test if the egg no longer answers taps.
        HomeCaretaker.Instance!.BeginEggHatchingSequence(PombyType.Giraffe);
        game.Run(2);
        game.Hatch(PombyType.Giraffe);
    }

    [Fact]
    public void What_was_taken_stays_taken_and_the_rest_waits_for_the_next_day()
    {
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { DiamondsCount = 2, EggSkinName = "Giraffe" });
        Unwrap("HomeGiftBox");
        Take("Award egg");
        Take("Award");
        // One of two diamonds and the egg are taken by now. The return must keep both, and the box
        // must come back with the other diamond only.
        game.ComeBack();
        Assert.Equal((1, ResidentStatus.WAITING_TO_HATCH), (game.Diamonds, HomeRun.StageOf(PombyType.Giraffe)));

        Unwrap("HomeGiftBox");
        Take("Award");
        game.WaitForFreedom();
        Assert.Equal(2, game.Diamonds);
        Assert.Empty(GameData.GetHomeIslandBoxes());
        // Returns once more, because a box that is gone from the records in memory might still be
        // in the saved ones.
        game.ComeBack();
        Assert.False(game.IsThere("HomeGiftBox"));
    }

    [Fact]
    public void All_that_comes_out_of_a_gift_is_seen_and_heard()
    {
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { DiamondsCount = 2, EggSkinName = "Giraffe" });
        using (var watch = game.Watch())
        {
            Unwrap("HomeGiftBox");
            watch.Heard(nameof(ActionSounds.GiftOpening));
            watch.Sees("Unwrapping/Box", size: 150);
            watch.Sees("Award", size: 100);
            watch.Sees("Award egg", size: 60);
        }
        // A second watch starts here, so that what was seen and heard at the opening doesn't count
        // for the taking.
        using (var watch = game.Watch())
        {
            Take("Award egg");
            watch.Heard(nameof(ActionSounds.GiftItemClick));
            watch.Saw("effects/star", atLeast: .3f, size: 35);
            // Has to stand between the egg and the diamonds: the sparkles belong to the diamonds,
            // so none may show yet, and they must show after the next two taps.
            watch.NeverSaw("icon-diamond/sparkles");
            Take("Award", 2);
            game.WaitForFreedom();
            watch.Saw("icon-diamond/sparkles");
            watch.Saw("effects/puff", size: 80);
            watch.Sees("Egg_Giraffe", size: 60);
        }
    }

    [Fact]
    public void An_egg_stays_in_its_gift_until_its_house_has_it()
    {
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { EggSkinName = "Giraffe" });
        Unwrap("HomeGiftBox");
        // The house has just saved its record. If the game ended here, the gift must still have its egg.
        string? left = null;
        // Reads the gift's record at the very moment the house reports its egg. If the event is
        // never raised, left stays null and the check below fails.
        HomeCaretaker.Instance!.GetOwnedHouse(PombyType.Giraffe)!.OnEggSpawned.Add(_ => left = GameData.GetHomeIslandBoxes()[0].IslandGiftData.EggSkinName);
        game.Tap("Award egg");
        Assert.Equal("Giraffe", left);
        // Ends the game with no further step, so the egg's stage must already have been recorded
        // by the tap.
        game.Kill();
        Assert.Equal(ResidentStatus.WAITING_TO_HATCH, HomeRun.StageOf(PombyType.Giraffe));
    }

    /// <summary>
    /// The first gift is empty and must close with no tap at all. In the second, five awards carry
    /// seven diamonds between them. In the third, one diamond and two in place of the egg make
    /// three, and all three are tapped as "Award", not as "Award egg".
    /// </summary>
    [Theory]
    [InlineData(0, "", 0, 0)]
    [InlineData(7, "", 5, 7)] // two more diamonds than there is room for
    [InlineData(1, "Tiger", 3, 3)] // the tiger lives here already, so its egg is replaced by diamonds
    public void Every_gift_ends_with_all_that_was_in_it(int diamonds, string egg, int taps, int expected)
    {
        HomeRun.MoveIn(PombyType.Tiger);
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { DiamondsCount = diamonds, EggSkinName = egg });
        Unwrap("HomeGiftBox");
        Take("Award", taps);
        game.WaitForFreedom();
        Assert.Equal(expected, game.Diamonds);
        Assert.Empty(GameData.GetHomeIslandBoxes());
    }

    [Fact]
    public void In_a_window_that_changes_an_open_gift_stands_at_the_lower_edge_and_all_of_it_can_be_taken()
    {
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { DiamondsCount = 4, EggSkinName = "Giraffe" });
        Unwrap("HomeGiftBox");
        // Turns the window upright while the gift is already open, so the layout has to follow.
        // The taps below then prove that no award has ended up out of reach.
        game.App.Screen.Resize(720, 1280);
        game.Run(.1f);
        // Only the height matters here, so X is simply 0. The box's foot must come out at the
        // lower edge of the screen, to within one pixel.
        var foot = Canvas.Of(game.Find("Unwrapping"))!.ToScreenPoint(new(0, game.Find("Unwrapping/Box").Place.Position.Y));
        Assert.Equal(0, foot.Y, 1f);
        Take("Award egg");
        Take("Award", 4);
        game.WaitForFreedom();
        Assert.Equal(4, game.Diamonds);
    }

    [Fact]
    public void Nothing_leads_away_from_a_gift_before_it_is_empty()
    {
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { DiamondsCount = 2 });
        Unwrap("HomeGiftBox");
        game.Tap("Diamonds/plus");
        // Asks for the buttons from outside, as other code could at any time. The hatchery button
        // must stay away while the gift is open, although the diamond counter stays in view.
        UIButtonsController.EnableButtons();
        game.Run(1);
        Assert.Equal((false, false, true), (game.IsThere("PopupGetDiamonds"), game.IsThere("Buttons/Hatchery"), game.IsThere("Diamonds")));
        Take("Award", 2);
        game.WaitForFreedom();
        game.Run(1);
        // The same tap as before now opens the popup, which shows that it was the open gift that
        // held it back.
        game.Tap("Diamonds/plus");
        game.Run(1);
        Assert.True(game.IsThere("PopupGetDiamonds"));
    }

    [Fact]
    public void A_finger_shows_whoever_hesitates_what_to_tap()
    {
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { DiamondsCount = 2 });
        Unwrap("HomeGiftBox");
        Take("Award");
        // Looked up after the first diamond is gone, so it is the one that is left and the one the
        // finger must point to.
        var diamond = game.Find("Award");
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 4, "a finger that shows what to tap");
        Assert.InRange(Vector3.Distance(game.Find("UIHint/finger").Place.Position, diamond.Place.Position), 0, 80);
        game.Tap("Award");
        game.WaitForFreedom();
        Assert.False(game.IsThere("UIHint"));
    }

    [Fact]
    public void An_ad_opens_a_box_twenty_minutes_sooner()
    {
        OpenHomeWith(new("Desert", Island.Desert, 1300) { DiamondsCount = 1 });
        game.Player.Place.Position = game.Find("HomeGiftBox").Place.Position - new Vector3(5, 0, 0);
        game.Run(2);
        game.Tap("HomeGiftBox");
        game.Run(1);
        game.Tap("Watch");
        game.WatchAd();
        // The ad takes 1200 seconds off 1300, which leaves 100. The steps before it have used up
        // some of these, hence the room down to 40.
        Assert.InRange(GameData.GetHomeIslandBoxes()[0].GetTimeRemaining, 40, 100);

        // Two minutes are 120 seconds, more than the 100 that can be left, so the box is ready on
        // return.
        game.ComeBack(later: TimeSpan.FromMinutes(2));
        Unwrap("HomeGiftBox");
        Take("Award");
        Assert.Equal(1, game.Diamonds);
    }

    [Fact]
    public void A_box_notices_time_in_which_the_machine_slept()
    {
        OpenHomeWith(new("Desert", Island.Desert, 1300) { DiamondsCount = 1 });
        var box = game.Find("HomeGiftBox").Need<HomeGiftBox>();
        // The time jumps while the scene stays open, so the same box object has to notice it. Of
        // 1300 seconds at most 300 are left after the first jump, and the second jump of 1000 uses
        // these up.
        game.SkipTime(TimeSpan.FromSeconds(1000));
        game.Run(1.1f);
        Assert.InRange(box.BoxTimer.GetTimeLeft(), 200, 300);
        game.SkipTime(TimeSpan.FromSeconds(1000));
        game.Run(1.1f);
        Unwrap("HomeGiftBox");
        Take("Award");
        Assert.Equal(1, game.Diamonds);
    }

    [Fact]
    public void An_area_gives_its_gift_once()
    {
        // The box on the island is empty and stays closed, so the three diamonds counted below
        // come from the desert's gift alone.
        OpenHomeWith(new("Jungle", Island.Jungle, 0));
        Unwrap("Gift desert");
        Take("Award", 3);
        game.WaitForFreedom();
        game.ComeBack();
        Assert.Equal(3, game.Diamonds);
        Assert.False(game.IsThere("Gift desert"));
        // The gift of another area must still be there, so taking one may not mark them all as
        // taken.
        Assert.True(game.IsThere("Gift ice"));
    }

    [Fact]
    public void A_tap_on_a_gift_across_the_water_leads_beside_it_and_not_into_it()
    {
        GameData.HomeDesertAreaState = HomeAreaAccessState.Open;
        game.Settle(game.InFrontOf("lock-desert"), diamonds: 0);
        game.StartPlaying();
        game.WaitForFreedom();
        var gift = game.Find("Gift desert").Place.Position;
        game.Tap("Gift desert");
        // Gives the creature time to set out. Without this, the wait below could end at once,
        // before the walk has begun.
        game.Run(1);
        game.RunUntil(() => !game.Player.IsWalking);
        // The lower bound fails if the creature walks into the gift, the upper one if it never
        // gets across the water.
        Assert.InRange(Vector3.Distance(gift, game.Player.Position), 2, 5);
    }

    [Fact]
    public void A_gift_of_an_area_waits_until_the_player_is_free()
    {
        OpenHomeWith(new("Jungle", Island.Jungle, 0));
        game.Player.Place.Position = game.Find("Gift desert").Place.Position - new Vector3(5, 0, 0);
        game.Run(2);
        // The hold covers this one tap only. The creature already stands beside the gift, so
        // nothing but the hold can keep it shut.
        using (new Hold(game.Player))
            game.Tap("Gift desert");
        Assert.Equal((false, 0), (game.IsThere("Unwrapping/Box"), game.Diamonds));
        // The refused tap must not have used up the gift: it still opens and gives all three
        // diamonds.
        Unwrap("Gift desert");
        Take("Award", 3);
        Assert.Equal(3, game.Diamonds);
    }

    [Fact]
    public void Whoever_can_not_wait_for_the_next_gift_sees_its_box_too()
    {
        GameData.CreateHomeGiftBoxData(new("Desert", Island.Desert, 0) { DiamondsCount = 1 }, Vector3.Zero);
        OpenHomeWith(new("Jungle", Island.Jungle, 0) { DiamondsCount = 1 });
        Unwrap("HomeGiftBox");
        // Taps directly, since Take would let a whole second pass. The next box is to be tapped as
        // soon as the island is no longer held.
        game.Tap("Award");
        game.RunUntil(() => !Hold.Keeps(Control.Island));
        game.Tap("HomeGiftBox");
        game.Run(1);
        Assert.True(game.IsThere("Unwrapping/Box"));
        // Presence alone would not do, as a box shrunk to nothing is also there. The scale shows
        // that the second box has really opened out.
        Assert.Equal(.6f, game.Find("Unwrapping/Box").Place.LocalScale.X, .01f);
    }

    [Fact]
    public void A_box_jumps_to_its_place_and_a_present_comes_to_the_creature()
    {
        game.StartAtTheShore();
        var box = game.App.World.Spawn(new HomeGiftBoxTemplate()).Need<HomeGiftBox>();
        box.Place.Position = game.Player.Position + new Vector3(-6, 0, 0);
        var landing = box.Place.Position + new Vector3(-2, 0, 3);
        var hasLanded = false;
        box.JumpTo(landing, .8f, () => hasLanded = true);
        // Half of the .8 seconds, about the middle of the jump, where the box must be well above
        // the ground.
        game.Run(.4f);
        Assert.True(box.Place.Position.Y > 1.5f);
        game.RunUntil(() => hasLanded, atMost: 1);
        Assert.Equal((landing, Vector3.One), (box.Place.Position, box.Place.LocalScale));

        var thing = game.App.World.Create("Present");
        thing.Place.Position = game.Player.Position + new Vector3(-3, 0, 0);
        var present = thing.Add(new GiftAward { AwardThumbnail = thing.Add(new SpriteView()) });
        present.InitializeIsland(game.App.Resources.Sprite("world/diamond"));
        var taken = 0;
        present.Scatter(() => taken++);
        // Waits for the callback and for the object to vanish, so that a second call on the way
        // out would be counted too.
        game.RunUntil(() => taken > 0 && !game.IsThere("Present"), atMost: 10);
        Assert.Equal(1, taken);
    }
}
