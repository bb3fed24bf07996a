using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests.Games;

/// <summary>A child watches a play: it taps what lies on the table as soon as it sees it.</summary>
public sealed class TheatreTests : IDisposable
{
    readonly HomeRun game = new();

    public TheatreTests()
    {
        game.Settle(1, diamonds: 20);
        game.Teach(TutorialTypes.SpotCorrect);
    }

    public void Dispose() => game.Dispose();

    void Begin(NonIslandActivityType? spot)
    {
        TempDataManager.Instance.CurrentActivityState = spot is { } type ? (type, ActivityState.STATE_IN_PROGRESS) : null;
        SpotCorrectData.Instance.DiamondsToSpawn = 0;
        game.Open(Scenes.SpotCorrect);
    }

    SpotEnemy? InSight(bool isWanted) => game.App.World.FindAll<SpotEnemy>().FirstOrDefault(actor =>
        actor.IsCorrectEnemy == isWanted && (isWanted || actor.Item is not null) && MathF.Abs(actor.X) < 5 && game.App.Canvases.FindAt(game.PointOn(actor.Owner)) is null);

    void Play(float reaction)
    {
        for (var taps = 0; !game.IsThere("PopupWin"); taps++)
        {
            if (taps > 400)
                throw game.Failed("The play doesn't end");
            game.Run(reaction);
            if (InSight(isWanted: true) is { } actor)
                game.Tap(actor.Owner);
        }
    }

    [Fact]
    public void Every_play_can_be_won()
    {
        foreach (var level in SpotCorrectLevels.Levels)
        {
            Begin(level.Activity);
            Play(.6f);
            Assert.Equal(level.Rounds.Sum(static round => round.DiamondsReward), SpotCorrectData.Instance.DiamondsToSpawn);
        }
    }

    [Fact]
    public void The_first_play_of_all_costs_no_hearts()
    {
        TutorialDataManager.Instance.ToString();
        using var first = new HomeRun();
        first.Settle(1, diamonds: 0);
        first.Open(Scenes.SpotCorrect);
        first.RunUntil(() => first.App.World.FindAll<SpotEnemy>().Any(static actor => !actor.IsCorrectEnemy && actor.Item is not null && MathF.Abs(actor.X) < 5), atMost: 15);
        for (var i = 0; i < 5; i++)
        {
            if (first.App.World.FindAll<SpotEnemy>().FirstOrDefault(static actor => !actor.IsCorrectEnemy && actor.Item is not null && MathF.Abs(actor.X) < 5) is { } wrong)
                first.Tap(wrong.Owner);
            first.Run(1);
        }
        Assert.Equal(MinigameBase.MinigameMode.Tutorial, MinigameBase.Instance!.Mode);
        Assert.False(first.IsThere("ContinueSpotCorrect"));
    }

    [Fact]
    public void Wrong_taps_cost_hearts_and_then_the_play_can_be_bought_back()
    {
        Begin(NonIslandActivityType.SpotCorrectHouse_2);
        for (var taps = 0; !game.IsThere("ContinueSpotCorrect"); taps++)
        {
            if (taps > 100)
                throw game.Failed("The hearts don't end");
            game.Run(.8f);
            if (InSight(isWanted: false) is { } actor)
                game.Tap(actor.Owner);
        }
        game.Run(1);
        game.Tap("Pay");
        game.Run(1);
        Play(.6f);
    }
}
