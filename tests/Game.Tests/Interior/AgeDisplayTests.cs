/*
 * Feeds a friend and watches its age display frame by frame, counting how often the bar begins
 * anew and how many birthdays are told. Friend sets the age at the start, and UpdateDisplay starts
 * the movement that the loop then follows until it has come to rest.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public class AgeDisplayTests
{
    static ResidentData Friend(int age)
    {
        var friend = new ResidentData("Tiger");
        while (friend.Age < age)
            friend.AddGrowProgress(friend.PointsToNextAge);
        return friend;
    }

    [Theory]
    // A friend's age, the share of a year that a meal brings, its age then, and how often the bar begins anew.
    [InlineData(4, .5, 4, 0)]
    [InlineData(4, 1.25, 5, 1)]
    [InlineData(9, 1, 10, 1)]
    [InlineData(99, .5, 99, 1)]
    public void The_bar_runs_round_for_a_birthday(int age, double meal, int ageThen, int rounds)
    {
        using var game = new HudRun();
        var friend = Friend(age);
        var display = game.App.World.Spawn(new AgeDisplayTemplate()).Need<PombyAgeDisplay>();
        var birthdays = 0;
        display.OnAgeIncreased.Add(() => birthdays++);
        display.Init(friend);
        display.Show();
        game.Run(1);
        Assert.Equal((age > 9, $"{age}"), (display.Candle2.IsActive, display.AgeText.Text));

        friend.AddGrowProgress((int)(friend.PointsToNextAge * meal));
        var (seen, begun) = (display.Fill.FillAmount, 0);
        display.UpdateDisplay(friend.ProgressToNextAge);
        for (var frame = 0; frame < 70; frame++)
        {
            game.Frames(1);
            // The fill drops only when the bar starts again from empty, so each drop counts as one
            // round.
            begun += display.Fill.FillAmount < seen ? 1 : 0;
            seen = display.Fill.FillAmount;
        }
        Assert.Equal(((float)friend.ProgressToNextAge, rounds, ageThen - age), (seen, begun, birthdays));
        Assert.Equal((ageThen > 9, $"{ageThen}"), (display.Candle2.IsActive, display.AgeText.Text));
    }
}
