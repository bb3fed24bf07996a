/*
 * Drives the buttons of the HUD as a player would and checks what they open, when they hide and
 * whom they hold. HudRun supplies a scene with HUD and creature; the tests press, release and tap
 * in it, or call the static methods of UIButtonsController as the game does. Buttons leave and
 * return over time, so most checks of IsShown come after a second of play. Several tests also
 * watch the creature's lock and Hold, because a hold that outlives its button would leave the
 * creature stuck.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public class HudButtonTests
{
    [Fact]
    public void A_press_is_felt_and_a_click_opens_the_board()
    {
        using var game = new HudRun();
        var button = game.Find("Hatchery");
        // Press and release are separate here: the press alone shrinks the button and locks the
        // creature, and the board opens only with the release.
        game.Press(button);
        game.Run(.1f);
        Assert.InRange(button.Place.LocalScale.X, .89f, .95f);
        Assert.Equal(Character.CharacterState.STATE_LOCKED, HudRun.Creature.CurrentState);

        game.Release();
        Assert.True(HatcheryBoardController.Instance!.IsOpened);
        game.Run(1);
        Assert.False(HudRun.IsShown(ButtonTypes.MainMenu));
    }

    /// <summary>
    /// The second tap comes .2 seconds after the first and is ignored, the third .6 seconds after
    /// it and counts. The pause between clicks must therefore end somewhere between the two.
    /// </summary>
    [Fact]
    public void Impatient_taps_count_once()
    {
        using var game = new HudRun();
        var clicks = 0;
        var button = (AnimatableButton)HudRun.Button(ButtonTypes.HatcheryBoard);
        button.SetTriggerAction(() => clicks++);

        game.Tap(button.Owner);
        game.Run(.2f);
        game.Tap(button.Owner);
        Assert.Equal(1, clicks);
        game.Run(.4f);
        game.Tap(button.Owner);
        Assert.Equal(2, clicks);
    }

    /// <summary>
    /// Disabling isn't counted: one EnableButtons brings the buttons back however many calls to
    /// DisableButtons came before. A counter would go 2, 1, 2, 1 here and keep them hidden. When
    /// both are called in the same moment, the later one wins.
    /// </summary>
    [Fact]
    public void Buttons_come_back_once_they_may()
    {
        using var game = new HudRun();
        UIButtonsController.DisableButtons();
        UIButtonsController.DisableButtons();
        game.Run(1);
        Assert.False(HudRun.IsShown(ButtonTypes.MainMenu));
        Assert.True(UI.IsDisabled);

        UIButtonsController.EnableButtons();
        UIButtonsController.DisableButtons();
        game.Run(1);
        Assert.False(HudRun.IsShown(ButtonTypes.MainMenu));

        UIButtonsController.EnableButtons();
        game.Run(1);
        Assert.True(HudRun.IsShown(ButtonTypes.MainMenu));
        Assert.Equal(Vector3.One, HudRun.Button(ButtonTypes.MainMenu).Place.LocalScale);
        Assert.False(UI.IsDisabled);
        // Enabling brings back only the buttons that belong in this scene; the portal has to be
        // switched on by itself.
        Assert.False(HudRun.IsShown(ButtonTypes.Portal));

        // The strict lock hides at once, without time passing, and outranks both EnableButtons and
        // ToggleButton. Only EnableButtonsStrictly lifts it, after which the same toggle works.
        UIButtonsController.DisableButtonsStrictly();
        UIButtonsController.EnableButtons();
        HudRun.Buttons.ToggleButton(ButtonTypes.Portal, true);
        Assert.False(HudRun.IsShown(ButtonTypes.MainMenu));
        Assert.False(HudRun.IsShown(ButtonTypes.Portal));

        UIButtonsController.EnableButtonsStrictly();
        HudRun.Buttons.ToggleButton(ButtonTypes.Portal, true);
        Assert.True(HudRun.IsShown(ButtonTypes.MainMenu));
        Assert.True(HudRun.IsShown(ButtonTypes.Portal));
    }

    [Fact]
    public void An_unwrapped_gift_leaves_only_the_diamonds_in_sight()
    {
        using var game = new HudRun();
        // Starts as true, so the false expected below can only come from the event.
        var isFoodShown = true;
        UIButtonsController.OnToggled.Add(isShown => isFoodShown = isShown);
        HudRun.Buttons.PrepButtonsForGiftUnwrapping();
        game.Run(1);
        Assert.False(isFoodShown);
        Assert.False(HudRun.IsShown(ButtonTypes.MainMenu));
        // Hidden buttons don't mean a disabled UI here, unlike after DisableButtons. ShowFoods
        // then brings back the food alone.
        Assert.False(UI.IsDisabled);

        UIButtonsController.ShowFoods();
        Assert.True(isFoodShown);
        Assert.False(HudRun.IsShown(ButtonTypes.MainMenu));
    }

    [Fact]
    public void A_button_that_was_just_going_stays_when_it_is_pointed_out_and_sparkles()
    {
        using var game = new HudRun();
        UIButtonsController.DisableButtons();
        // The button is now on its way out. The hint must cancel that, or the rest of the
        // disappearance would still switch it off or leave it shrunken.
        game.Run(.1f);
        Assert.True(HudRun.Buttons.TryShowButtonHint(ButtonTypes.HatcheryBoard, 0, 1, false));
        game.Run(.5f);
        var button = HudRun.Button(ButtonTypes.HatcheryBoard).Owner;
        Assert.True(button.GetInChildren<ParticleGraphic>()!.LiveCount > 0);
        game.Run(1);
        Assert.True(button.IsActive);
        Assert.Equal(Vector3.One, button.Place.LocalScale);
    }

    [Fact]
    public void The_finger_points_at_the_hatchery_until_it_is_tapped()
    {
        using var game = new HudRun();
        UIButtonsController.ShowHatcheryButtonHint();
        game.Run(2);
        Assert.False(HudRun.IsShown(ButtonTypes.MainMenu));
        var button = game.PointOn(game.Find("Hatchery"));
        // Both points are on the screen, and the finger may be up to 40 pixels from the button's
        // centre.
        Assert.InRange(Vector2.Distance(button, game.PointOn(game.Find("finger"))), 0, 40);

        game.Tap("Hatchery");
        game.Run(1);
        Assert.True(HatcheryBoardController.Instance!.IsOpened);
        Assert.False(HudRun.IsShown(ButtonTypes.HatcheryBoard));
        // Inactive objects are searched too, so a finger that was merely hidden would fail.
        Assert.Null(game.App.World.FindFirst<UIHint>(includeInactive: true));
    }

    /// <summary>
    /// The lesson normally holds the creature while the finger points. With the button deactivated
    /// nobody could end that lesson, so it mustn't take the hold at all.
    /// </summary>
    [Fact]
    public void Without_a_button_to_point_at_the_creature_stays_free()
    {
        using var game = new HudRun();
        HudRun.Button(ButtonTypes.HatcheryBoard).IsDeactivated = true;
        UIButtonsController.ShowHatcheryButtonHint();
        game.Run(.1f);
        Assert.NotEqual(Character.CharacterState.STATE_LOCKED, HudRun.Creature.CurrentState);
    }

    [Fact]
    public void A_button_that_goes_away_under_the_finger_lets_the_creature_go()
    {
        using var game = new HudRun();
        game.Press(game.Find("Hatchery"));
        game.Run(.1f);
        // Hides the button between press and release. The release then finds no button, so the
        // hold taken by the press has to be given back in another way.
        UIButtonsController.DisableButtons();
        game.Run(1);
        game.Release();
        game.Run(.1f);
        Assert.False(Hold.Keeps(Control.Creature));
    }

    [Theory]
    [InlineData(ButtonTypes.HatcheryBoard)]
    [InlineData(ButtonTypes.MiniGames)]
    public void Whoever_leaves_opens_no_board_any_more(ButtonTypes type)
    {
        using var game = new HudRun();
        // Makes sure that the button is there to be pressed, since not all of them are shown from
        // the start.
        HudRun.Buttons.ToggleButton(type, true);
        game.Run(1);
        game.Press(HudRun.Button(type).Owner);
        // The creature is leaving from here on. The press came before that, so the click has to be
        // refused at its release and not only at its beginning.
        Hold.UntilGone(HudRun.Creature);
        game.Release();
        game.Run(1);
        Assert.False(HatcheryBoardController.Instance!.IsOpened);
        Assert.Null(game.App.World.FindFirst<MiniGamesPopup>());
    }

    [Fact]
    public void A_lesson_ends_with_its_scene()
    {
        using var game = new HudRun();
        UIButtonsController.ShowHatcheryButtonHint();
        game.Run(1);
        // The lesson is never finished by a tap; the change of scene alone must release every
        // control and bring the buttons back.
        game.Open(Scenes.Transition);
        game.Run(1);
        Assert.False(Hold.Keeps(Control.All));
        Assert.True(HudRun.IsShown(ButtonTypes.MainMenu));
    }

    [Fact]
    public void The_mark_goes_when_its_time_is_over()
    {
        using var game = new HudRun();
        var button = (NotificationButton)HudRun.Button(ButtonTypes.HatcheryBoard);
        var mark = button.Owner.Children.First(child => child.Name == "ui/badge-exclaim");
        var ended = 0;
        button.ShowNotification(2.5f, () => ended++);
        // The mark is still up 2.8 seconds after a call that asked for 2.5, so its time doesn't
        // run from the call itself. One second later it is gone, and the callback has run exactly
        // once.
        game.Run(2.8f);
        Assert.True(mark.IsActive);
        Assert.Equal(0, ended);
        game.Run(1);
        Assert.False(mark.IsActive);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_tap_on_the_mark_is_one_on_its_button_also_where_it_reaches_out()
    {
        using var game = new HudRun();
        var button = (NotificationButton)HudRun.Button(ButtonTypes.HatcheryBoard);
        button.ShowNotification();
        game.Run(1);
        // Ten pixels off the mark's centre in both directions leads to where the mark sticks out
        // over its button. The tap must still reach the button underneath.
        game.Tap(game.PointOn(button.Owner.Children.First(child => child.Name == "ui/badge-exclaim")) + new Vector2(10));
        Assert.True(HatcheryBoardController.Instance!.IsOpened);
    }

    [Fact]
    public void The_counter_follows_the_wallet_through_scenes()
    {
        using var game = new HudRun();
        var bar = UIDiamondBar.Instance!;
        var before = Wallet.Instance!.DiamondBalance;
        Wallet.Instance.AddDiamonds(5);
        // No frame passes between payment and check, so the text is updated by the change of
        // balance itself.
        Assert.Equal($"{before + 5}", bar.Text.Text);

        game.Open(Scenes.Transition);
        // A second HUD can't take the visible counter's place.
        game.App.World.Spawn(new HudTemplate());
        game.Frames(2);
        Wallet.Instance!.SpendDiamonds(2);

        // The balance is 5 up and 2 down, hence 3 more than before. The counter must be the same
        // object in the new scene, and the HUD spawned on top must be gone completely, not just
        // inactive.
        Assert.Same(bar, UIDiamondBar.Instance);
        Assert.Equal($"{before + 3}", bar.Text.Text);
        Assert.Single(game.App.World.FindAll<UI>(includeInactive: true));
    }

    [Fact]
    public void The_house_leads_to_the_menu_and_the_next_scene_has_a_new_HUD()
    {
        using var game = new HudRun();
        game.Tap("Home");
        // Going home takes a while, so the test waits for the scene and then two more frames for
        // the HUD to be removed. Instances left behind would keep the next scene from getting a
        // HUD of its own.
        game.RunUntil(() => game.App.Scenes.Active!.Name == nameof(Scenes.Intro));
        game.Frames(2);
        Assert.Null(UI.Instance);
        Assert.Null(UIButtonsController.Instance);

        game.Open(Scenes.Transition);
        game.Run(1);
        game.Tap("Hatchery");
        Assert.True(HatcheryBoardController.Instance!.IsOpened);
        game.Run(1);
        game.Tap(HatcheryBoardController.Instance.QuitButton.Owner);
        // Closing the board must also bring back the buttons that opening it had hidden.
        game.Run(1.5f);
        Assert.True(HudRun.IsShown(ButtonTypes.MainMenu));
    }

    [Fact]
    public void A_quiet_HUD_with_a_popup_and_a_hint_allocates_nothing()
    {
        using var game = new HudRun();
        var egg = GameData.GetResidentData(PombyType.Tiger);
        egg.SetDuration(90_000);
        egg.SetStatus(ResidentStatus.HATCHING);
        PopupController.Instance!.ShowPopupSpeedUpEgg(egg, () => { });
        var hint = game.App.World.Spawn(new UIHintTemplate()).Need<UIHint>();
        // So many taps per appearance keep the finger from pausing or leaving while allocations
        // are measured.
        hint.PlayTap(game.Find("Watch"), tapsPerAppearance: 1000);
        // What is allocated once, when popup and finger first appear, has to be over before the
        // measuring begins.
        game.Run(3);

        // Clocks write a new text once a second; the frames between them are quiet.
        Assert.Equal(0, Allocations.Of(() => game.Frames(15)));
        // The longer stretch may include a clock's new text, so it has a small allowance where the
        // short one has none.
        Assert.InRange(Allocations.Of(() => game.Frames(60)), 0, 4000);
    }
}
