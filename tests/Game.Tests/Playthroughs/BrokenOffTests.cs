using Zindle;

namespace Zindlewood.Game.Tests.Playthroughs;

/// <summary>Sequences take the game out of the player's hands. Whatever comes between, and whenever, it must come back.</summary>
public abstract class BrokenOffTests
{
    public enum Story { Arrival, Portal, DropOff, Hatching }

    /// <summary>How far apart the moments are in which something comes between.</summary>
    const float Step = .5f;

    protected abstract void ComeBetween(HomeRun game);

    [Theory]
    [InlineData(Story.Arrival)]
    [InlineData(Story.Portal)]
    [InlineData(Story.DropOff)]
    [InlineData(Story.Hatching)]
    public void The_player_is_free_again(Story story)
    {
        var seconds = Step;
        do
        {
            using var game = new HomeRun();
            Begin(game, story);
            if (!Play(game, seconds))
                break;
            ComeBetween(game);
            Assert.True(!Play(game, 60), $"Broken off after {seconds} s, the player isn't free any more");
            seconds += Step;
        }
        while (seconds < 60);
        Assert.InRange(seconds, 2, 59);
    }

    static void Begin(HomeRun game, Story story)
    {
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        if (story == Story.DropOff)
            HomeRun.Carry(1, PombyType.Zebra);
        else if (story == Story.Hatching)
            HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.WAITING_TO_HATCH, HouseStatus.Uncomplete);
        else
            GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Jungle) });
        TempDataManager.Instance.LastTransitionType = story == Story.Portal ? TransitionTypes.Portal : TransitionTypes.Boat;
        game.Open(Scenes.Home);
        if (story != Story.Hatching)
            return;
        game.WaitForFreedom();
        HomeCaretaker.Instance!.GetEgg(PombyType.Zebra)!.BeginHatching();
    }

    /// <summary>Plays on like a child that does what it is asked for. True when time is up before the player is free.</summary>
    static bool Play(HomeRun game, float seconds)
    {
        for (var left = seconds; left > 0; left -= Step)
        {
            if (game.IsFree)
                return false;
            if (HomeCaretaker.Instance!.GetEgg(PombyType.Zebra) is { IsReadyToHatch: true } egg)
                TryTap(game, egg.Owner);
            else if (HomeCaretaker.Instance.GetBabyPomble(PombyType.Zebra) is { } baby && baby.Bubble.CurrentWish == BabyPombleWish.Grow)
                TryTap(game, baby.Owner);
            else if (game.IsThere("Foods/Row/Bottle"))
                HomeCaretaker.Instance.GetBabyPomble(PombyType.Zebra)?.TryFeed(FoodType.Bottle);
            game.Run(Step);
        }
        return true;
    }

    static void TryTap(HomeRun game, SceneObject thing)
    {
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
        using var hold = new Hold(game.Camera);
        game.Run(1);
    }
}

public sealed class ClosedSceneTests : BrokenOffTests
{
    protected override void ComeBetween(HomeRun game) => game.Open(Scenes.Home);
}
