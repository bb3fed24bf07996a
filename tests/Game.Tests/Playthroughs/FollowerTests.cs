/*
 * Lets a child that only follows signs play from the intro until Zebra's egg is found, and fails
 * with the list of visited scenes when 30 seconds pass without a sign or 12 minutes in all.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class FollowerTests
{
    /// <summary>In seconds.</summary>
    const float LongestSilence = 30, LongestGame = 12 * 60;

    [Fact]
    public void Whoever_only_follows_hands_and_lines_comes_home_with_a_second_friend()
    {
        using var game = new GameRun();
        var child = new Follower(game);
        var journey = new List<string>();
        game.Open(Scenes.Intro);
        while (HomeRun.StageOf(PombyType.Zebra) == ResidentStatus.NOT_YET_FOUND)
        {
            child.PlayOn();
            // Only a change of scene is noted, so going back and forth shows up as repeated names.
            if (game.App.Scenes.Active?.Name is { } place && place != journey.LastOrDefault())
                journey.Add(place);
            if (child.Lost > LongestSilence)
                throw game.Failed($"Nothing tells what to do after {string.Join(", ", journey)}");
            if (game.App.Time.Now > LongestGame)
                throw game.Failed($"It goes in circles: {string.Join(", ", journey)}");
        }
    }
}
