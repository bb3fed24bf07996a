/*
 * Checks how waits are counted and written, both for a house timer in the world and for the plate
 * of an offer. HouseData keeps the duration and the start, HouseTimer reads them and shows the
 * rest as text and bar, and SkipTime moves the clock between updates. The constructor builds one
 * timer for every test, but it counts nothing until Initialize ties it to the house.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class TimerTests : IDisposable
{
    readonly GameRun game = new();
    readonly HouseData house = new();
    readonly HouseTimer timer;
    int finished;

    public TimerTests()
    {
        var site = game.App.World.Create("Site");
        timer = site.Add(new HouseTimer { Text = site.AddChild("time").Add(new WorldLabel()), Bar = site.AddChild("bar").Add(new BarView { Width = 2 }) });
    }

    public void Dispose() => game.Dispose();

    void Begin(float seconds)
    {
        // Duration and start must be in the house before Initialize, which treats a wait without a
        // start as over.
        house.SetDuration(seconds);
        house.RecordTimeStamp();
        timer.Initialize(house, () => finished++);
    }

    [Theory]
    [InlineData(90, "01:30")]
    [InlineData(3 * 3600 + 5 * 60 + 7, "03:05:07")]
    [InlineData(26 * 3600, "1.02:00:00")]
    public void A_wait_shows_only_what_children_need(int seconds, string text)
    {
        Begin(seconds);
        Assert.Equal(text, timer.Text.Text);
    }

    [Theory]
    [InlineData(-3, "00:00")]
    [InlineData(3599, "59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(26 * 3600, "26:00:00")]
    public void A_countdown_has_no_days(int seconds, string text) => Assert.Equal(text, CountingTimer.GetTimeString(seconds));

    [Theory]
    [InlineData(-3, "00:00")]
    [InlineData(3600, "01:00:00")]
    [InlineData(26 * 3600, "1.02:00:00")]
    public void An_offer_to_shorten_a_wait_shows_it_with_its_days(int seconds, string text)
    {
        var plate = game.App.World.CreateCanvasObject("plate");
        var offer = plate.Add(new GenericTimerUI { TimerText = plate.AddChild("time").Add(new Label()) });
        offer.BeginTracking(2 * seconds, seconds, null);
        Assert.Equal(text, offer.TimerText.Text);
    }

    [Fact]
    public void A_wait_goes_on_while_the_game_is_closed_and_ends_a_second_late()
    {
        Begin(60);
        game.SkipTime(TimeSpan.FromSeconds(30));
        timer.UpdateTimer();
        Assert.Equal(("00:30", .5f), (timer.Text.Text, MathF.Round(timer.Progress, 2)));

        game.SkipTime(TimeSpan.FromSeconds(30.5));
        timer.UpdateTimer();
        // After 60.5 of 60 seconds the text reads zero, but the end is not told yet. At 61.1
        // seconds it is, and a second update must not tell it again.
        Assert.Equal(("00:00", 0), (timer.Text.Text, finished));
        game.SkipTime(TimeSpan.FromSeconds(.6));
        timer.UpdateTimer();
        timer.UpdateTimer();
        Assert.Equal((true, 1), (timer.HasFinished, finished));
    }

    [Fact]
    public void An_ad_shortens_a_wait_and_a_clock_set_back_never_makes_it_longer()
    {
        Begin(1500);
        house.ReduceWaitTimeBy(1200);
        timer.DataChangedUpdateValues(house);
        Assert.Equal("05:00", timer.Text.Text);

        game.SkipTime(TimeSpan.FromDays(-3));
        timer.DataChangedUpdateValues(house);
        // The start now lies three days ahead. The wait begins again at its full 1500 seconds,
        // without the 1200 taken off before, but not three days longer.
        Assert.Equal("25:00", timer.Text.Text);
        house.ReduceWaitTimeBy(1200);
        timer.DataChangedUpdateValues(house);
        Assert.Equal("05:00", timer.Text.Text);
        // A reduction far greater than the rest must end the wait at zero and call back once.
        house.ReduceWaitTimeBy(float.MaxValue);
        timer.DataChangedUpdateValues(house);
        Assert.Equal((1, "00:00"), (finished, timer.Text.Text));
    }

    [Fact]
    public void A_wait_goes_on_after_the_clock_was_set_back()
    {
        Begin(60);
        game.SkipTime(TimeSpan.FromDays(-1));
        timer.UpdateTimer();
        Assert.Equal("01:00", timer.Text.Text);
        // From the moment the clock was set back, time counts anew: 40 of 60 seconds leave 20, and
        // reading the house again must agree.
        game.SkipTime(TimeSpan.FromSeconds(40));
        timer.UpdateTimer();
        Assert.Equal("00:20", timer.Text.Text);
        timer.DataChangedUpdateValues(house);
        Assert.Equal("00:20", timer.Text.Text);
    }

    [Fact]
    public void A_wait_that_never_began_is_over_and_can_not_be_shortened()
    {
        house.SetDuration(60);
        // No start was recorded, so there is nothing to shorten, and Initialize calls back at
        // once.
        house.ReduceWaitTimeBy(1200);
        timer.Initialize(house, () => finished++);
        Assert.Equal(1, finished);
    }
}
