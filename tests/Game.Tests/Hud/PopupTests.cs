/*
 * Plays the popups of the HUD as a child would: it opens them through PopupController or a button,
 * taps by name or place, and watches ads to the end or breaks them off. Time moves only when a
 * test calls a method of the run, so the short runs between taps decide whether a popup is still
 * opening, fully open or on its way out. The checks cover what a popup pays, how often its
 * callback is called, and whether the HUD buttons come back.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public class PopupTests
{
    /// <summary>
    /// Gives an egg that is hatching already, with the given seconds to go; zero stands for one
    /// whose time is over.
    /// </summary>
    static ResidentData Egg(float secondsLeft)
    {
        var egg = GameData.GetResidentData(PombyType.Tiger);
        egg.SetDuration(secondsLeft);
        egg.SetStatus(ResidentStatus.HATCHING);
        return egg;
    }

    [Fact]
    public void An_ad_shortens_a_wait_and_gives_the_island_back()
    {
        using var game = new HudRun();
        // Dates are kept in whole seconds, so a part of one is gone already.
        var egg = Egg(1501);
        var closed = 0;
        PopupController.Instance!.ShowPopupSpeedUpEgg(egg, () => closed++);
        var popup = game.App.World.FindFirst<PopupSpeedUpHatch>()!;
        // The 1500 seconds that are left read 25:00. The ad takes 1200 of them, which leaves 300,
        // or 05:00.
        Assert.Equal(("25:00", "05:00"), (popup.Before.TimerText.Text, popup.After.TimerText.Text));
        game.Run(1);
        Assert.True(HudRun.Buttons.IsHidden);

        game.Tap("Watch");
        game.WatchAd(toTheEnd: false);
        // An ad that is broken off takes nothing away, so just the seconds that passed meanwhile
        // are missing, and the popup stays for another try.
        Assert.InRange(egg.SecondsRemaining, 1480, 1500);
        Assert.False(popup.IsHidden);

        game.Run(3);
        game.Tap("Watch");
        game.WatchAd();
        game.Run(1);
        // After the full ad, 1200 seconds are gone: at most 300 remain, less the time the test
        // itself has used.
        Assert.InRange(egg.SecondsRemaining, 200, 300);
        Assert.True(popup.IsGone);
        Assert.Equal(1, closed);
        Assert.False(HudRun.Buttons.IsHidden);
    }

    [Fact]
    public void An_offer_closes_when_its_wait_is_over_and_a_tap_on_its_way_out_begins_no_ad()
    {
        using var game = new HudRun();
        PopupController.Instance!.ShowPopupSpeedUpEgg(Egg(4), () => { });
        var popup = game.App.World.FindFirst<PopupSpeedUpHatch>()!;
        game.Run(2);
        Assert.False(popup.IsHidden);
        game.RunUntil(() => popup.Before.TimerText.Text == "00:00", atMost: 2);
        // A few frames after the clock reaches zero the popup is closing but can still be found,
        // so this tap tests that a closing popup starts no ad.
        game.Frames(4);
        game.Tap("Watch");
        game.Run(1);
        Assert.True(popup.IsGone);
        Assert.Null(game.App.World.FindFirst<TestAdsReferences>());

        // For an egg whose time is over, no popup opens.
        PopupController.Instance!.ShowPopupSpeedUpEgg(Egg(0), () => { });
        Assert.Null(game.App.World.FindFirst<PopupSpeedUpHatch>());
    }

    [Fact]
    public void Over_a_gift_box_the_film_comes_after_the_board_and_is_there_for_good()
    {
        using var game = new HudRun();
        PopupController.Instance!.ShowPopupSpeedUpGiftBox("Jungle", 3600, 3000, () => { });
        var (board, film) = (game.Find("board").Place, game.Find("Watch").Place);
        game.Run(.12f);
        // The board is growing while the film button still has no size, which proves their order.
        Assert.True(board.LocalScale.X > 0 && film.LocalScale.X == 0);
        game.Run(.2f);
        game.Tap("Watch");
        game.WatchAd(toTheEnd: false);
        game.Run(1);
        // The button must have its full size after an ad that was broken off, since the child
        // needs it for a second try.
        Assert.Equal(Vector3.One, film.LocalScale);
    }

    [Fact]
    public void An_impatient_finger_opens_an_offer_and_leaves_it_open()
    {
        using var game = new HudRun();
        game.Tap("plus");
        var beside = new Vector2(20, 360);
        game.Run(.1f);
        // This tap comes while the popup is still opening and must not close it. The same tap a
        // second later does.
        game.Tap(beside);
        game.Run(1);
        var popup = game.App.World.FindFirst<PopupGetDiamonds>();
        Assert.NotNull(popup);
        game.Tap(beside);
        game.Run(1);
        Assert.True(popup.IsGone);
    }

    [Fact]
    public void Over_the_open_board_a_popup_leaves_the_HUD_alone()
    {
        using var game = new HudRun();
        // The open board has hidden the HUD buttons already. When the popup above it closes, it
        // must not bring them back, as it does over the bare island.
        HatcheryBoardController.Instance!.Open();
        game.Run(1);
        PopupController.Instance!.ShowPopupSpeedUpEgg(Egg(1500), () => { });
        game.Run(1);
        game.Tap(game.App.World.FindFirst<PopupSpeedUpHatch>()!.PopupQuitButton.Owner);
        game.Run(1);
        Assert.Null(game.App.World.FindFirst<PopupSpeedUpHatch>());
        Assert.True(HudRun.Buttons.IsHidden);
    }

    [Fact]
    public void Diamonds_for_an_ad_fall_into_the_world()
    {
        using var game = new HudRun();
        game.Tap("plus");
        game.Run(1);
        game.Tap("Watch");
        game.WatchAd();
        Assert.Equal(5, game.App.World.FindAll<Gem>().Count);
        game.Run(1);
        Assert.Null(game.App.World.FindFirst<PopupGetDiamonds>());
    }

    [Fact]
    public void After_a_film_one_hears_the_diamonds_and_then_the_glad_creature()
    {
        using var game = new HudRun();
        game.Tap("plus");
        game.Run(1);
        game.Tap("Watch");
        game.WatchAd();
        // Right after the ad the diamonds are heard and the creature is not; it must follow within
        // half a second.
        Assert.Equal((true, false), (IsHeard("DiamondSpawn"), IsHeard("PombleHappy")));
        game.RunUntil(() => IsHeard("PombleHappy"), atMost: .5f);

        bool IsHeard(string sound) => game.App.Sound.Heard.Any(heard => heard.Clip.Name.Contains(sound));
    }

    [Fact]
    public void An_ad_that_ends_after_its_popup_pays_nobody()
    {
        using var game = new HudRun();
        var egg = Egg(1500);
        PopupController.Instance!.ShowPopupSpeedUpEgg(egg, () => { });
        game.Run(1);
        game.Tap("Watch");
        game.Run(.2f);
        // The popup is destroyed while its ad runs. The ad still ends well, but the egg must keep
        // its 1500 seconds, less those that passed.
        game.App.World.FindFirst<PopupSpeedUpHatch>()!.Owner.Destroy();
        game.WatchAd();
        Assert.InRange(egg.SecondsRemaining, 1400, 1500);
    }

    /// <summary>
    /// Adds nothing to its base class, so what is tested is the closing that popups inherit.
    /// </summary>
    sealed class Question : ActivityPopupBase;

    [Fact]
    public void A_popup_closes_whatever_moves_it()
    {
        using var game = new HudRun();
        var thing = game.App.World.CreateCanvasObject("Question");
        var steps = thing.Add(new TweenAnimator { Data = [new() { Scale = Vector3.One }, new() { Scale = Vector3.Zero, Duration = .3f }] });
        var popup = thing.Add(new Question { PopupAnimator = steps });
        var answers = 0;
        // Another tween turns the same object back and forth while it closes; the popup must go
        // all the same.
        thing.TweenAngle(5, .2f).PingPong();

        popup.ClosePopup(() => answers++);
        // The second call comes while the popup is closing, and its callback must not be called:
        // one answer in total.
        popup.ClosePopup(() => answers++);
        game.Run(1);

        Assert.True(popup.IsGone);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void A_pause_ends_as_the_child_chooses()
    {
        using var game = new HudRun();
        var answers = new List<string>();
        // The second round also shows that a pause can be opened again after the first one was
        // closed.
        foreach (var choice in new[] { "Stay", "Leave" })
        {
            PopupController.Instance!.ShowPopupPause(() => answers.Add("left"), () => answers.Add("stayed"));
            game.Run(1);
            game.Tap(choice);
            game.Run(.6f);
        }
        Assert.Equal(["stayed", "left"], answers);
        Assert.Null(game.App.World.FindFirst<PopupPause>());
    }

    [Fact]
    public void The_pause_button_leads_out_of_an_activity_and_not_into_the_next_scene()
    {
        using var game = new HudRun();
        var popups = PopupController.Instance!;
        var pause = popups.PauseButton;
        Assert.False(pause.Owner.IsActive);

        var left = 0;
        Begin();
        game.Tap("Pause");
        game.Run(1);
        game.Tap("Leave");
        game.Run(1);
        Assert.Equal(1, left);
        // Leaving by the popup does not switch the button off here; the activity does so with this
        // call.
        pause.ResetTriggerActions(hide: true);
        game.Run(1);
        Assert.False(pause.Owner.IsActive);

        // This time the activity is not ended before the scene changes. The same button is found
        // in the next scene, and it must be off there.
        Begin();
        game.Open(Scenes.Transition);
        Assert.Same(pause, PopupController.Instance!.PauseButton);
        Assert.False(pause.Owner.IsActive);

        // Makes the button ready as an activity does, then waits a second before it is tapped.
        void Begin()
        {
            pause.Activate(true);
            pause.Show();
            pause.SetTriggerAction(() => popups.ShowPopupPause(() => left++, null));
            game.Run(1);
        }
    }

    [Fact]
    public void A_lost_game_goes_on_for_diamonds_that_are_paid_once_or_for_an_ad()
    {
        using var game = new HudRun();
        var (wallet, onward) = (Wallet.Instance!, 0);
        // Brings the balance to exactly 12, whatever the wallet held before.
        wallet.AddDiamonds(12 - wallet.DiamondBalance);
        Offer();
        game.Tap("Pay");
        game.Run(.1f);
        // The second tap comes while the offer is closing. One payment of 5 leaves 7, and the game
        // goes on once.
        game.Tap("Pay");
        game.Run(1);
        Assert.Equal((7, 1), (wallet.DiamondBalance, onward));

        // Now 2 diamonds are left, too few for the price of 5. Paying must change nothing and
        // leave the offer open, so that the ad can still be chosen.
        wallet.SpendDiamonds(5);
        Offer();
        game.Tap("Pay");
        game.Run(1);
        Assert.Equal((2, 1), (wallet.DiamondBalance, onward));
        game.Tap("Watch");
        game.WatchAd();
        game.Run(1);
        Assert.Equal((2, 2), (wallet.DiamondBalance, onward));
        Assert.Null(game.App.World.FindFirst<PopupAdToContinue>());

        void Offer()
        {
            PopupController.Instance!.ShowPopupAdToContinueJumper(5, null, () => onward++);
            game.Run(1);
        }
    }

    [Fact]
    public void A_lost_game_begins_again_behind_the_black_screen()
    {
        using var game = new HudRun();
        var creature = HudRun.Creature;
        PopupController.Instance!.ShowPopupLose(null, null);
        game.Run(1);
        game.Tap("Retry");
        game.Run(.6f);
        // The old creature must still be there shortly after the tap, because the scene is
        // replaced only once the screen has had time to turn black.
        Assert.False(creature.IsGone);
        game.RunUntil(() => creature.IsGone, atMost: 1);
        game.Run(1);
        Assert.NotNull(Character.Instance);
        // The black screen has cleared again, and a new creature stands in the scene.
        Assert.Equal(0, UI.Instance!.Fader!.Owner.Need<CanvasGroup>().Alpha);
    }
}
