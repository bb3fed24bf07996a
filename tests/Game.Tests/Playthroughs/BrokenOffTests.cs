/*
 * Runs a sequence once undisturbed to learn its length, then once for each half second of it with
 * an interruption at that moment. Begin sets the sequence going, Play acts for the child until the
 * player is free, and ComeBetween is what a derived class puts in between. xUnit runs the
 * inherited theory for each derived class, so a new kind of interruption needs only a class with
 * that one method.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Sequences take control away from the player. Whatever interrupts them, and whenever, he must get it back.</summary>
public abstract class BrokenOffTests
{
    public enum Story { Arrival, Portal, DropOff, Hatching, Birthday }

    /// <summary>Seconds between the moments at which a sequence is interrupted.</summary>
    const float Step = .5f;

    protected abstract void ComeBetween(HomeRun game);

    [Theory]
    [InlineData(Story.Arrival)]
    [InlineData(Story.Portal)]
    [InlineData(Story.DropOff)]
    [InlineData(Story.Hatching)]
    [InlineData(Story.Birthday)]
    public void The_player_is_free_again(Story story)
    {
        var seconds = LengthOf(story);
        // Below 2 s the sequence can hardly have begun, and 60 is what Play answers when freedom
        // never came.
        Assert.InRange(seconds, 2, 59);
        // For a length of 4.5 s the moments run from 1 to 9, that is from .5 s to 4.5 s, as
        // Parallel.For excludes its upper bound.
        Parallel.For(1, (int)(seconds / Step) + 1, moment => BreakOff(story, moment * Step));
    }

    static float LengthOf(Story story)
    {
        using var game = new HomeRun();
        Begin(game, story);
        return Play(game, atMost: 60);
    }

    void BreakOff(Story story, float after)
    {
        using var game = new HomeRun();
        Begin(game, story);
        Play(game, after);
        ComeBetween(game);
        Assert.True(Play(game, atMost: 60) < 60, $"Broken off after {after} s, the player isn't free any more");
    }

    static void Begin(HomeRun game, Story story)
    {
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        if (story == Story.DropOff)
            HomeRun.Carry(1, PombyType.Zebra);
        else if (story == Story.Hatching)
            HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        else if (story == Story.Birthday)
        {
            HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.ADULT);
            game.Teach(TutorialTypes.SwitchChar);
        }
        else
            GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Jungle) });
        TempDataManager.Instance.LastTransitionType = story == Story.Portal ? TransitionTypes.Portal : TransitionTypes.Boat;
        game.Open(Scenes.Home);
        // The other three stories begin with the opening of the scene. These two need the arrival
        // to be over first, or it would be measured along with them.
        if (story is not (Story.Hatching or Story.Birthday))
            return;
        game.WaitForFreedom();
        if (story == Story.Hatching)
            HomeRun.EggOf(PombyType.Zebra)!.BeginHatching();
        else
            HomeRun.Resident(PombyType.Zebra)!.OnAgeIncreased.Raise(PombyType.Zebra);
    }

    /// <summary>Plays on like a child that does what it is asked for, and answers after how many seconds the player was free.</summary>
    static float Play(HomeRun game, float atMost)
    {
        for (var played = 0f; played < atMost; played += Step)
        {
            // Looked at before the child acts, so a player who is free already gives 0.
            if (game.IsFree)
                return played;
            if (HomeRun.EggOf(PombyType.Zebra) is { IsReadyToHatch: true } egg)
                TryTap(game, egg.Owner);
            else if (HomeRun.Resident(PombyType.Zebra) is { } baby && baby.Bubble.CurrentWish == BabyPombleWish.Grow)
                TryTap(game, baby.Owner);
            else if (game.IsThere("Foods/Row/Bottle"))
                HomeRun.Resident(PombyType.Zebra)?.TryFeed(FoodType.Bottle);
            game.Run(Step);
        }
        return atMost;
    }

    static void TryTap(HomeRun game, SceneObject thing)
    {
        // Without a point on the screen nothing is tapped, and Play tries again half a second
        // later.
        if (SceneReport.PointOn(thing) is { } at && at.X > 0 && at.Y > 0 && at.X < game.App.Screen.Width && at.Y < game.App.Screen.Height)
            game.Tap(at);
    }
}

public sealed class SecondFocusTests : BrokenOffTests
{
    protected override void ComeBetween(HomeRun game) => game.Camera.FocusOnTarget(game.Find("House 1"), 1, ZoomFactors.None);
}

public sealed class SecondHoldTests : BrokenOffTests
{
    protected override void ComeBetween(HomeRun game)
    {
        // Released at the end of the method, so that Play goes on with this hold gone and only the
        // sequence's own left.
        using var hold = new Hold(game.Camera);
        game.Run(1);
    }
}

public sealed class ClosedSceneTests : BrokenOffTests
{
    protected override void ComeBetween(HomeRun game) => game.Open(Scenes.Home);
}
