/*
 * Drives the hatchery board inside a running game and checks the order of its slots, its fit in
 * the window, the egg timers, the badge on its button and what taps do. All but one of the tests
 * work through BoardRun: creatures are settled first, OpenBoard shows the board, and the slots are
 * then read from the controller's static instance. Time moves on through Run, Frames or SkipTime,
 * so whatever is animated or timed has to be asserted after such a call. Each run is disposed at
 * the end of its test.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public class HatcheryBoardTests
{
    sealed class BoardRun : HudRun
    {
        public static HatcheryBoardController Board => HatcheryBoardController.Instance!;

        /// <summary>
        /// The creature is moved in first and its record is looked up afterwards, so the caller
        /// holds the data that later changes of status and duration go through.
        /// </summary>
        public static ResidentData Settle(PombyType type, ResidentStatus status)
        {
            HomeRun.MoveIn(type, status);
            return GameData.GetResidentData(type);
        }

        /// <summary>
        /// The extra second lets the opening pass, so that slots are read and tapped on a board
        /// that has come to rest. Tests about the opening itself call Open directly.
        /// </summary>
        public void OpenBoard()
        {
            Board.Open();
            Run(1);
        }

        /// <summary>
        /// Throws when no slot holds the creature. Slots without data are passed over by the null
        /// check.
        /// </summary>
        public static HatcheryBoardChar Slot(PombyType type) => Board.BoardChars.First(slot => slot.Data?.ResidentType == type);

        /// <summary>
        /// Gives -1 instead of throwing when the creature has no slot, so a comparison with an
        /// expected place fails with both numbers.
        /// </summary>
        public static int PlaceOf(PombyType type) => Board.BoardChars.ToList().FindIndex(slot => slot.Data?.ResidentType == type);
    }

    [Fact]
    public void The_main_creature_always_comes_first()
    {
        using var game = new BoardRun();
        BoardRun.Settle(PombyType.Koala, ResidentStatus.ADULT);
        game.OpenBoard();
        Assert.Equal(0, BoardRun.PlaceOf(PombyType.Black));
        // Houses of the daily bonus get no slot on the board, so they are left out of the expected
        // count.
        Assert.Equal(HomeConfig.Assignments.Count(house => house.Type != HomeType.DailyBonus), BoardRun.Board.BoardChars.Count(slot => slot.Owner.IsActive));

        BoardRun.Board.Close();
        game.Run(1);
        // The main creature changes while the board is closed. The next opening must therefore
        // sort the slots again, which moves Black from place 0 to place 1 and hands the crown to
        // Koala.
        GameData.GetPlayerData().MainCharType = PombyType.Koala;
        game.OpenBoard();

        Assert.Equal(0, BoardRun.PlaceOf(PombyType.Koala));
        Assert.Equal(1, BoardRun.PlaceOf(PombyType.Black));
        Assert.True(BoardRun.Slot(PombyType.Koala).Crown.Crown.IsActive);
        Assert.False(BoardRun.Slot(PombyType.Black).Crown.Crown.IsActive);
    }

    [Fact]
    public void The_board_fits_a_window_that_changes_while_it_grows()
    {
        using var game = new BoardRun();
        BoardRun.Board.Open();
        // A fifth of a second leaves the board in the middle of its opening, so the new window
        // size arrives while its scale is still changing.
        game.Run(.2f);
        game.App.Screen.Resize(720, 1280);
        game.Run(1);
        var board = BoardRun.Board.BoardObject.Rect;
        // Size times world scale times canvas scale gives the width in pixels. In a window 720
        // wide the board must take up at least 600 and may not stick out.
        Assert.InRange(board.Size.X * board.WorldScale.X * Canvas.Of(board.Owner)!.Scale, 600, 720);
    }

    /// <summary>
    /// The third number is the index of a slot that must still show a strip at the edge of the
    /// opened board, as a hint that there is more to scroll to. It depends on how many slots fit
    /// into a window of that shape.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 18)]
    [InlineData(1024, 768, 12)]
    [InlineData(700, 1000, 24)]
    public void Whoever_waits_below_peeps_over_the_edge(int width, int height, int next)
    {
        using var game = new BoardRun();
        game.App.Screen.Resize(width, height);
        // The watch finds things by name, so the slot gets a name of its own before it is drawn.
        BoardRun.Board.BoardChars[next].Owner.Name = "below";
        game.OpenBoard();
        using var watch = game.Watch();
        watch.Sees("below", size: 30);
    }

    /// <summary>
    /// Tries 37 heights from 600 to 1680, since the place where the edge cuts the rows shifts with
    /// the height.
    /// </summary>
    [Fact]
    public void In_no_window_a_name_is_cut_through()
    {
        using var game = new BoardRun();
        game.OpenBoard();
        var window = BoardRun.Board.BoardContainerRect.Parent!;
        for (var height = 600; height < 1700; height += 30)
        {
            game.App.Screen.Resize(1000, height);
            game.Frames(2);
            // Pixels per canvas unit. It turns half the window's height into pixels for the edge,
            // and later turns the distance back into units.
            var scale = window.Rect.WorldScale.Y * Canvas.Of(window)!.Scale;
            var edge = SceneReport.PointOn(window)!.Value.Y - window.Rect.Size.Y / 2 * scale;
            foreach (var slot in BoardRun.Board.BoardChars)
            {
                var plate = slot.Plate.Owner;
                var distance = MathF.Abs(SceneReport.PointOn(plate)!.Value.Y - edge) / scale;
                // A name plate is whole, or wholly out of sight, when its middle is at least half
                // its height from the edge. A plate 40 high passes at 20 on either side and fails
                // at 19.
                Assert.True(distance >= plate.Rect.Size.Y / 2, $"{distance:0} from the edge of a window {height} high");
            }
        }
    }

    [Fact]
    public void An_egg_counts_down_and_calls()
    {
        using var game = new BoardRun();
        var egg = BoardRun.Settle(PombyType.Tiger, ResidentStatus.HATCHING);
        // 3725 seconds are 1 hour, 2 minutes and 5 seconds. The last digit is left open below
        // because the clock runs on while the board opens.
        egg.SetDuration(3725);
        egg.SetStatus(ResidentStatus.HATCHING);
        game.OpenBoard();
        var slot = BoardRun.Slot(PombyType.Tiger);
        Assert.StartsWith("01:02:0", slot.Plate.Text.Text);

        // At most 5 of the 3725 seconds remain. The slot's timer is started again so that the
        // plate shows the shortened wait, and 6 seconds are then enough for the egg to become
        // ready.
        egg.ReduceWaitTimeBy(3720);
        slot.InitTimerRoutine();
        Assert.StartsWith("00:0", slot.Plate.Text.Text);
        game.RunUntil(() => egg.Status == ResidentStatus.WAITING_TO_HATCH, atMost: 6);
        game.Run(.1f);

        var asked = new List<PombyType>();
        slot.OnReadyToHatchEggClick.Add(asked.Add);
        game.Tap(slot.Owner);
        Assert.Equal([PombyType.Tiger], asked);
    }

    [Fact]
    public void The_button_is_marked_while_the_board_listens_to_the_eggs()
    {
        using var game = new BoardRun();
        game.Run(.1f);
        var mark = HudRun.Button(ButtonTypes.HatcheryBoard).Owner.Children.First(child => child.Name == "ui/badge-exclaim");

        // The same event is raised twice, first with the board deaf to it and then listening. Only
        // the second may light the badge, which shows that the mark comes from the board's own
        // subscription.
        BoardRun.Board.UnregisterEggEvents();
        ResidentData.OnHatchReady.Raise(PombyType.Tiger);
        Assert.False(mark.IsActive);

        BoardRun.Board.RegisterEggEvents();
        ResidentData.OnHatchReady.Raise(PombyType.Tiger);
        Assert.True(mark.IsActive);
    }

    /// <summary>
    /// Uses a plain HomeRun because the building has to finish before play starts: the hour is
    /// skipped between settling and StartPlaying. The badge must then appear without the board
    /// having been opened.
    /// </summary>
    [Fact]
    public void The_button_is_marked_for_who_comes_home_to_a_finished_building()
    {
        using var game = new HomeRun();
        HomeRun.MoveIn(PombyType.Zebra, house: HouseStatus.BeingBuilt);
        game.Settle(house: 2, diamonds: 0);
        game.Teach(TutorialTypes.HubToExplotation);
        game.SkipTime(TimeSpan.FromHours(1));
        game.StartPlaying();
        game.WaitForFreedom();
        game.Run(3);
        Assert.True(HudRun.Button(ButtonTypes.HatcheryBoard).Owner.Children.First(child => child.Name == "ui/badge-exclaim").IsActive);
    }

    [Fact]
    public void Eggs_go_on_where_nobody_looks_after_them()
    {
        using var game = new BoardRun();
        var egg = BoardRun.Settle(PombyType.Tiger, ResidentStatus.HATCHING);
        egg.SetDuration(3725);
        game.OpenBoard();
        game.SkipTime(TimeSpan.FromHours(1));
        game.Run(1.1f);
        // 3725 minus 3600 leaves 125 seconds, less about two that pass in Run. The plate drops the
        // hours once none are left, so it reads 02:0 and a digit.
        Assert.StartsWith("02:0", BoardRun.Slot(PombyType.Tiger).Plate.Text.Text);

        BoardRun.Board.Close();
        game.Run(1);
        var mark = HudRun.Button(ButtonTypes.HatcheryBoard).Owner.Children.First(child => child.Name == "ui/badge-exclaim");
        Assert.False(mark.IsActive);
        // About two minutes are left, so three skipped minutes carry the egg past its end while
        // the board is closed. The badge was checked just before, which ties it to this step.
        game.SkipTime(TimeSpan.FromMinutes(3));
        game.Run(1.1f);
        Assert.True(mark.IsActive);
    }

    [Fact]
    public void What_calls_from_the_board_throbs_each_time_it_is_opened()
    {
        using var game = new BoardRun();
        BoardRun.Settle(PombyType.Tiger, ResidentStatus.WAITING_TO_HATCH);
        // The second round is the telling one: an animation that is started only once would pass
        // the first and stand still here.
        for (var opening = 0; opening < 2; opening++)
        {
            game.OpenBoard();
            var sign = BoardRun.Slot(PombyType.Tiger).NotificationSign.Place;
            var sizes = new HashSet<float>();
            game.Run(1);
            for (var frame = 0; frame < 60; frame++)
            {
                game.Frames(1);
                sizes.Add(sign.LocalScale.X);
            }
            // The set keeps distinct sizes only. A sign at rest gives one in 60 frames, while a
            // throbbing one gives many.
            Assert.True(sizes.Count > 10, $"It stands still at opening {opening}");
            BoardRun.Board.Close();
            game.Run(1);
        }
    }

    [Fact]
    public void A_busy_creature_is_grey_and_answers_nothing()
    {
        using var game = new BoardRun();
        BoardRun.Settle(PombyType.Tiger, ResidentStatus.GROWN);
        game.OpenBoard();
        var slot = BoardRun.Slot(PombyType.Tiger);
        var taps = 0;
        var heard = 0;
        slot.OnBabyClick.Add(_ => taps++);
        slot.OnClick.Add(() => heard++);

        // Both listeners have to stay silent while the creature is disabled. Afterwards the counts
        // are 1 and not 2, so the refused tap is not delivered late.
        BoardRun.Board.DisableAnimalButton(PombyType.Tiger);
        game.Tap(slot.Owner);
        Assert.NotEqual(Tint.White, slot.SpineUI.Graphic.Tint);
        Assert.Equal((0, 0), (taps, heard));

        BoardRun.Board.EnableAllButtons();
        game.Tap(slot.Owner);
        Assert.Equal(Tint.White, slot.SpineUI.Graphic.Tint);
        Assert.Equal((1, 1), (taps, heard));
    }

    /// <summary>
    /// An egg is in the bag and a slot is tapped, but the test adds no listener that would take the
    /// egg. The board must still close itself and give back the buttons it hid.
    /// </summary>
    [Fact]
    public void Closing_brings_the_buttons_back_even_when_nobody_wants_the_egg_in_the_bag()
    {
        using var game = new BoardRun();
        game.Teach(TutorialTypes.Portal);
        GameData.GetCarryingItemsData().AddItemsData(new PortableItemData_Egg { skinName = nameof(PombyType.Zebra), isVisible = true });
        game.OpenBoard();
        Assert.True(UIButtonsController.Instance!.IsHidden);

        game.Tap(BoardRun.Board.BoardChars[2].Owner);
        game.Run(1);

        Assert.False(BoardRun.Board.IsOpened);
        Assert.False(BoardRun.Board.BoardContainerRect.IsActive);
        Assert.False(UIButtonsController.Instance!.IsHidden);
    }

    /// <summary>
    /// The portal lesson starts either just before or just after the tap that closes the board. In
    /// both orders the closing board may not hide the button or the hint that the lesson has
    /// brought up.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_lesson_that_begins_behind_the_board_keeps_its_button(bool isBeforeTap)
    {
        using var game = new BoardRun();
        BoardRun.Settle(PombyType.Koala, ResidentStatus.BABY);
        HudRun.Buttons.ToggleButton(ButtonTypes.Portal, true);
        game.OpenBoard();
        if (isBeforeTap)
            HudRun.Buttons.TeachButton(ButtonTypes.Portal, 0);
        game.Tap(BoardRun.Slot(PombyType.Koala).Owner);
        if (!isBeforeTap)
            HudRun.Buttons.TeachButton(ButtonTypes.Portal, 0);
        game.Run(2);
        Assert.False(BoardRun.Board.IsOpened);
        Assert.True(HudRun.IsShown(ButtonTypes.Portal) && game.App.World.FindFirst<UIHint>() is not null);
    }

    [Fact]
    public void A_name_is_never_a_colour_tag()
    {
        using var game = new BoardRun();
        BoardRun.Settle(PombyType.Tiger, ResidentStatus.GROWN).SetTrait(TraitTypes.Name, "<color=#ff0000>Toto");
        game.OpenBoard();
        var text = BoardRun.Slot(PombyType.Tiger).Plate.Text;
        // Were the tag read as markup, its 15 characters would be in the string but not among the
        // letters laid out, and the two lengths would differ.
        Assert.Equal(text.Text.Length, text.Layout.Letters.Length);
    }
}
