/*
 * Plays the hatchery board at home, from the tap on its button to what the chosen creature leads
 * to: a walk to a friend, a change of the player's creature, a hatching, or a hint towards the
 * map. Begin prepares the same household for the tests and starts the game, and TapOnBoard opens
 * the board and picks a creature. What follows takes game time, so the tests run on or wait for
 * freedom before they look.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Tests the hatchery board at home, where a tap on a friend or an egg leads the player's creature to it.</summary>
public class BoardAtHomeTests
{
    /// <summary>
    /// The residents move in before StartPlaying, so that the scene starts with them: two grown
    /// ones, a Giraffe and a Koala egg that is ready. Zebra is left out and serves as the egg that
    /// the player doesn't have. Without knowledge of the board its lesson comes first, so the
    /// caller uses WaitForLesson instead of waiting for freedom here.
    /// </summary>
    static HomeRun Begin(bool knowsBoard = true)
    {
        var game = new HomeRun();
        game.Settle(1, 0);
        GameData.GetPlayerData().worldSceneVisitCount = 2;
        GameData.SaveCharacter();
        if (knowsBoard)
            game.Teach(TutorialTypes.SwitchChar);
        HomeRun.MoveIn(PombyType.Black, ResidentStatus.ADULT);
        HomeRun.MoveIn(PombyType.Tiger, ResidentStatus.ADULT);
        HomeRun.MoveIn(PombyType.Giraffe);
        HomeRun.MoveIn(PombyType.Koala, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        game.StartPlaying();
        if (knowsBoard)
            game.WaitForFreedom();
        return game;
    }

    /// <summary>
    /// Needs the button to be on the screen. The 1.5 s let the board open before the tap, and First
    /// throws when no place on it holds the creature.
    /// </summary>
    static void TapOnBoard(HomeRun game, PombyType creature)
    {
        game.Tap("Buttons/Hatchery");
        game.Run(1.5f);
        game.Tap(HatcheryBoardController.Instance!.BoardChars.First(place => place.Data?.ResidentType == creature).Owner);
    }

    [Fact]
    public void A_tap_on_a_friend_leads_to_it()
    {
        using var game = Begin();
        TapOnBoard(game, PombyType.Giraffe);
        game.Run(1);
        game.WaitForFreedom();
        Assert.InRange(Vector3.Distance(game.Player.Position, game.Find("Baby_Giraffe").Place.Position), 0, 8);
    }

    [Fact]
    public void A_second_tap_on_its_button_is_none_on_whoever_appears_there()
    {
        using var game = Begin();
        // The point is kept because the second tap must hit the same spot, where the board may
        // have put a creature by then.
        var button = game.PointOn(game.Find("Buttons/Hatchery"));
        game.Tap(button);
        game.Run(.3f);
        game.Tap(button);
        game.Run(2);
        Assert.True(HatcheryBoardController.Instance!.IsOpened);
    }

    [Fact]
    public void Whoever_was_called_from_afar_can_be_fed_at_once()
    {
        using var game = Begin();
        // Set down away from the Giraffe, the player has no food row. It must appear after the
        // call from the board, without a further tap.
        game.Player.Place.Position = game.InFrontOf("start");
        game.Run(1);
        Assert.False(game.IsThere("Foods/Row/Apple"));
        TapOnBoard(game, PombyType.Giraffe);
        game.Run(1);
        game.WaitForFreedom();
        game.Run(1);
        Assert.True(game.IsThere("Foods/Row/Apple"));
    }

    [Fact]
    public void A_tap_on_a_grown_friend_makes_it_the_one_to_walk_as()
    {
        // The player walks as Black at first, so Black's own figure is missing from the scene.
        // After the change Tiger's is missing instead, and ComeBack shows that this lasts.
        using var game = Begin();
        Assert.True(game.IsThere("Baby_Tiger"));
        Assert.False(game.IsThere("Baby_Black"));

        TapOnBoard(game, PombyType.Tiger);
        game.Run(1);
        game.WaitForFreedom();

        Assert.Equal("Tiger", game.Player.CharacterAnimations.SkeletonAnimation.Puppet.Skin.Name);
        Assert.False(game.IsThere("Baby_Tiger"));
        Assert.True(game.IsThere("Baby_Black"));

        game.ComeBack();
        Assert.Equal(PombyType.Tiger, GameData.GetPlayerData().MainCharType);
        Assert.False(game.IsThere("Baby_Tiger"));
        Assert.True(game.IsThere("Baby_Black"));
    }

    [Fact]
    public void Who_asks_for_a_grey_egg_sees_the_way_to_its_island()
    {
        using var game = Begin();
        TapOnBoard(game, PombyType.Zebra);
        using (var watch = game.Watch())
        {
            game.Run(3);
            watch.Saw("UIHint/finger/figure", atLeast: .8f, size: 40);
            watch.Heard(nameof(ActionSounds.TutorialFingerTap));
        }
        game.Tap("Buttons/Map");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Transition));
        using (var watch = game.Watch())
        {
            // While the curtain opens neither sign may show; a second later both must, and large
            // enough to be seen.
            game.RunUntil(static () => LoadingCanvas.IsOpen);
            watch.NeverSaw("Arrow");
            watch.NeverSaw("Bubble");
            game.Run(1);
            watch.Sees("island-jungle/Arrow", size: 30);
            watch.Sees("island-jungle/Bubble/Wish/Egg", size: 40);
        }
    }

    /// <summary>A gift is being opened, for one.</summary>
    [Fact]
    public void The_button_on_the_way_there_waits_with_the_others_when_something_has_begun_meanwhile()
    {
        using var game = Begin();
        TapOnBoard(game, PombyType.Zebra);
        game.Run(.5f);
        // The hold begins half a second after the choice and ends with the block. Half a second
        // after that the button must be back.
        using (new Hold(game.Player, Control.Buttons))
        {
            game.Run(1);
            Assert.False(game.IsThere("Buttons/Map") || game.IsThere("UIHint"));
        }
        game.Run(.5f);
        Assert.True(game.IsThere("Buttons/Map"));
    }

    [Theory]
    [InlineData(PombyType.Giraffe)]
    [InlineData(PombyType.Tiger)]
    public void Nobody_is_sent_out_for_a_friend_that_is_at_home_and_busy(PombyType busy)
    {
        using var game = Begin();
        // Raised by hand, so that the friend counts as busy without a real feeding.
        BabyPomble.OnFeedingStarted.Raise(busy);
        TapOnBoard(game, busy);
        game.Run(1);
        Assert.True(HatcheryBoardController.Instance!.IsOpened);
        Assert.False(game.IsThere("UIHint"));
        Assert.Null(HintsDataManager.Instance.LockedEggHint);
    }

    [Fact]
    public void A_tap_on_a_ready_egg_begins_its_hatching()
    {
        using var game = Begin();
        TapOnBoard(game, PombyType.Koala);
        game.Run(2);
        var egg = game.Find("Egg_Koala");
        Assert.Equal(egg, game.Camera.CurrentFocusTarget);
        Assert.InRange(Vector3.Distance(game.Player.Position, egg.Place.Position), 0, 5);
        game.Hatch(PombyType.Koala);
        game.Run(1);
        Assert.True(game.IsThere("Baby_Koala"));
    }

    /// <summary>
    /// Giraffe isn't grown, Koala is an egg and Zebra isn't here, so none can be walked as: the
    /// board stays open without its quit button until Tiger is tapped.
    /// </summary>
    [Theory]
    [InlineData(PombyType.Giraffe)]
    [InlineData(PombyType.Koala)]
    [InlineData(PombyType.Zebra)]
    public void The_first_second_friend_teaches_to_change(PombyType wrong)
    {
        using var game = Begin(knowsBoard: false);
        WaitForLesson(game);
        Assert.False(game.IsThere("Buttons/Home"));
        TapOnBoard(game, wrong);
        game.Run(1);
        var board = HatcheryBoardController.Instance!;
        Assert.True(board.IsOpened);
        Assert.False(board.QuitButton.Owner.IsActive);

        game.Tap(board.BoardChars.First(place => place.Data?.ResidentType == PombyType.Tiger).Owner);
        game.Run(1);
        game.WaitForFreedom();
        Assert.True(TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.SwitchChar));
        game.RunUntil(() => !game.IsThere("UIHint"), atMost: 1);
    }

    [Fact]
    public void A_lesson_that_was_broken_off_begins_anew()
    {
        using var game = Begin(knowsBoard: false);
        // The first round leaves the scene with the lesson unfinished, and the second must find
        // the hand on the board again.
        for (var visit = 0; visit < 2; visit++)
        {
            WaitForLesson(game);
            game.Tap("Buttons/Hatchery");
            game.Run(1.5f);
            Assert.True(game.IsThere("UIHint"), $"No hand on the board at visit {visit}");
            game.Open(Scenes.Home);
        }
    }

    static void WaitForLesson(HomeRun game)
    {
        game.RunUntil(() => game.IsThere("UIHint"), atMost: 20);
        game.Run(1);
    }
}
