/*
 * Lets simulated children play in the theatres and checks who wins, how often and with how many
 * diamonds. Begin prepares the state and opens the scene, then Play connects a child to the actors
 * on the stage until the given condition holds. Wins joins both for one seed and is repeated by
 * Child.ShareWon. Begin has to come first, since Play looks for actors of the open scene.
 */
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>How children of several ages fare in the theatres.</summary>
public sealed class PlayTests
{
    static bool IsWon(HomeRun run) => run.IsThere("PopupWin");

    /// <summary>Opens a theatre.</summary>
    /// <param name="spot">The theatre on an island; null for the player's very first play.</param>
    internal static void Begin(HomeRun run, NonIslandActivityType? spot)
    {
        if (spot is not null)
            run.Teach(TutorialTypes.SpotCorrect);
        TempDataManager.Instance.CurrentActivityState = spot is { } type ? (type, ActivityState.STATE_IN_PROGRESS) : null;
        // Starts from zero, so that the number afterwards is what this play alone has earned.
        SpotCorrectData.Instance.DiamondsToSpawn = 0;
        run.Open(Scenes.SpotCorrect);
    }

    /// <summary>How far from the middle of the stage an actor is in sight: farther out, a drape or the end of a narrow window hides it.</summary>
    internal static float StageEnd => MathF.Min(8, Camera.Main!.ViewSize.X / 2 - .5f);

    /// <summary>Lets a child play; its wrong taps meet other actors on the stage.</summary>
    internal static void Play(HomeRun run, Child child, int seed, Func<bool> isOver)
    {
        // One row of random numbers serves both the child's timing and the choice of a wrong
        // actor, so a seed repeats the whole play.
        var chance = new Random(seed);
        SpotEnemy? seen = null;
        // Keeps the actor that was seen last, so that a wrong tap can leave it out.
        child.Play(run, chance, isOver, () => (seen = OnStage().FirstOrDefault(static actor => actor.IsCorrectEnemy))?.Owner, () =>
        {
            var others = OnStage().Where(actor => actor != seen).ToArray();
            // With nobody else on the stage, the wrong tap goes to the point 0, 0 of the screen.
            return others.Length == 0 ? default : run.PointOn(others[chance.Next(others.Length)].Owner);
        });

        IEnumerable<SpotEnemy> OnStage() => run.App.World.FindAll<SpotEnemy>().Where(static actor => MathF.Abs(actor.X) < StageEnd);
    }

    static bool Wins(Child child, NonIslandActivityType? spot, int seed)
    {
        using var run = new HomeRun(seed);
        run.Settle(1, diamonds: 0);
        Begin(run, spot);
        Play(run, child, seed, () => IsWon(run) || run.IsThere("ContinueSpotCorrect"));
        return IsWon(run);
    }

    [Theory]
    [InlineData(NonIslandActivityType.SpotCorrectHouse_1)]
    [InlineData(NonIslandActivityType.SpotCorrectHouse_2)]
    [InlineData(NonIslandActivityType.SpotCorrectHouse_4)]
    [InlineData(NonIslandActivityType.SpotCorrect_1)]
    [InlineData(NonIslandActivityType.SpotCorrect_2)]
    [InlineData(NonIslandActivityType.SpotCorrect_Fairytale_3)]
    public void Plays_are_for_children_who_look(NonIslandActivityType spot)
    {
        // Of 40 plays, Blind may win at most 10, while Four has to win at least 20 and Seven at
        // least 36.
        Assert.InRange(Child.ShareWon(40, seed => Wins(Child.Blind, spot, seed)), 0, .25f);
        Assert.InRange(Child.ShareWon(40, seed => Wins(Child.Four, spot, seed)), .5f, 1);
        Assert.InRange(Child.ShareWon(40, seed => Wins(Child.Seven, spot, seed)), .9f, 1);
    }

    [Fact]
    public void Nobody_loses_the_first_play_of_all()
    {
        foreach (var child in (Child[])[Child.Blind, Child.Four, Child.Seven])
            Assert.Equal(1, Child.ShareWon(40, seed => Wins(child, null, seed)));
    }

    [Theory]
    [InlineData(1024, 1280)]
    [InlineData(1280, 1024)]
    public void A_play_is_won_whenever_the_window_becomes_wider_or_narrower(int before, int after) => Parallel.For(0, 24, moment =>
    {
        const float Between = 2;
        using var run = new HomeRun();
        run.Settle(1, diamonds: 0);
        run.App.Screen.Resize(before, 768);
        Begin(run, null);
        // The 24 runs change the window 0, 2, 4 and so on up to 46 seconds after the opening.
        var change = run.App.Time.Now + moment * Between;
        // A lost play doesn't count as an end here, so it fails when the child's time limit is
        // reached.
        Play(run, Child.Seven, 1, () =>
        {
            if (run.App.Time.Now >= change)
                run.App.Screen.Resize(after, 768);
            return IsWon(run);
        });
    });

    [Fact]
    public void Every_play_gives_the_diamonds_of_all_its_rounds() => Parallel.ForEach(SpotCorrectLevels.Levels, static level =>
    {
        using var run = new HomeRun();
        run.Settle(1, diamonds: 0);
        Begin(run, level.Activity);
        Play(run, Child.Seven, 1, () => IsWon(run));
        Assert.Equal(level.Rounds.Sum(static round => round.DiamondsReward), SpotCorrectData.Instance.DiamondsToSpawn);
    });
}
