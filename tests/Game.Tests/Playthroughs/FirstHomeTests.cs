using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>What a child does with a new game, from the title screen to the first house in which a friend lives.</summary>
public sealed class FirstHomeTests : IDisposable
{
    const PombyType First = PombyType.Tiger;

    readonly TutorialRun game = new();

    public void Dispose() => game.Dispose();

    static HouseStatus House => GameData.GetHouseData(1, out var house) ? house.Status : default;

    BabyPombleWish Wish => game.Find("Baby_Tiger").Get<BabyPombleThoughtBubble>()!.CurrentWish;

    [Fact]
    public void A_new_player_comes_home_and_gives_the_first_creature_a_house()
    {
        game.StartPlaying();
        Assert.Equal(7, game.Diamonds);
        game.RunUntil(() => game.IsThere("Egg_Tiger/Countdown"), atMost: 15);

        game.Hatch(First);
        game.Feed(First, FoodType.Watermelon);
        game.RunUntil(() => Wish == BabyPombleWish.Grow, atMost: 15);
        var hasMoved = false;
        BabyPomble.OnInteractionEnded.Add(() => hasMoved = true);
        game.Tap("Baby_Tiger");
        game.Run(.1f);
        Assert.Equal(ResidentStatus.GROWN, HomeRun.StageOf(First));
        game.RunUntil(() => hasMoved, atMost: 15);
        // The creature liked the meal, and that is worth a diamond.
        Assert.Equal(8, game.Diamonds);

        game.RunUntil(() => game.Player.CurrentState == Character.CharacterState.STATE_IDLE && game.IsThere("House 1/Price"));
        game.Run(1);
        game.Tap("House 1/Price");
        Assert.Equal((HouseStatus.BeingBuilt, 7), (House, game.Diamonds));

        // A look at the board ends the visit, and the builders are done on the next one.
        game.LookAtBoard();
        game.ComeBack(later: TimeSpan.FromMinutes(1));
        Assert.Equal(HouseStatus.WaitingToBeUpgraded, House);
        game.Tap("House 1");
        game.Run(2);
        Assert.Equal(HouseStatus.UpgradeFinished, House);
        Assert.True(game.IsThere("House 1/Look/House"));
    }

    [Fact]
    public void While_only_one_button_can_be_pressed_it_answers_taps_on_the_ground()
    {
        game.Settle(house: 1, diamonds: 0);
        HomeRun.MoveIn(First, house: HouseStatus.BeingBuilt);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        Assert.True(UIButtonsController.ShowHatcheryButtonHint());
        game.Run(2);
        var button = game.Find("Buttons/Hatchery").Place;
        foreach (var place in new[] { new Vector2(.3f, .3f), new(.6f, .5f) })
        {
            Assert.Equal(1, button.LocalScale.X, .01f);
            game.Press(game.App.Screen.Size * place);
            game.Run(.15f);
            game.Release();
            Assert.InRange(button.LocalScale.X, 1.05f, 1.3f);
            game.Run(1);
        }
        game.Tap("Buttons/Hatchery");
        game.RunUntil(() => HatcheryBoardController.Instance!.IsOpened, atMost: 2);
    }

    [Fact]
    public void Whoever_closes_the_game_finds_everything_as_it_was()
    {
        game.StartPlaying();
        game.RunUntil(() => HomeRun.StageOf(First) == ResidentStatus.HATCHING, atMost: 15);

        Reopen();
        Assert.Equal(7, game.Diamonds);
        // The creature was put ashore at the dock, and no ship takes it away again.
        game.Run(15);
        Assert.Equal(nameof(Scenes.Home), game.App.Scenes.Active?.Name);
        game.HatchFirstFriend();

        // A creature that has hatched is still there after a restart, and still waits for its first meal.
        Reopen();
        game.RunUntil(() => game.IsThere("Foods/Row/Bottle"), atMost: 15);
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 4, "a hand that shows how to feed");
        game.Feed(First, FoodType.Bottle);
        game.RunUntil(() => Wish == BabyPombleWish.Grow, atMost: 15);
        game.RunUntil(() => game.IsThere("UIHint/finger/figure"), atMost: 4, "a hand that shows what to tap");
        game.Tap("Baby_Tiger");
        game.RunUntil(() => HomeRun.StageOf(First) == ResidentStatus.GROWN, atMost: 15);

        Reopen();
        Assert.Equal((ResidentStatus.GROWN, 7), (HomeRun.StageOf(First), game.Diamonds));
        game.BuildFirstHouse();
        Assert.Equal((HouseStatus.BeingBuilt, 6), (House, game.Diamonds));
        game.LookAtBoard();

        // The builders go on while the game is closed.
        game.ComeBack(later: TimeSpan.FromMinutes(1));
        Assert.Equal(HouseStatus.WaitingToBeUpgraded, House);
        game.Tap("House 1");
        game.Run(2);

        // A player who closes the game before he has seen his friend's room finds the way there later.
        game.ComeBack();
        Assert.Equal((HouseStatus.UpgradeFinished, 6), (House, game.Diamonds));
        Assert.True(game.IsThere("House 1/Look/House"));
        Assert.Equal(BabyPombleWish.None, Wish);

        game.Tap("House 1/Look/House");
        game.RunUntil(() => game.IsThere("Baby puppet"), atMost: 15);
        game.Run(2);
        game.Press("Foods/Row/Bottle");
        game.Move("Baby puppet");
        game.Release();
        game.RunUntil(() => game.IsThere("Back"), atMost: 40);

        // Ten minutes after its last meal, the friend would like to eat again.
        game.Teach(TutorialTypes.SwitchChar);
        game.ComeBack(later: TimeSpan.FromMinutes(10));
        game.RunUntil(() => Wish is not (BabyPombleWish.None or BabyPombleWish.House));
    }

    [Fact]
    public void The_first_egg_survives_a_voyage_that_is_broken_off_again_and_again()
    {
        for (var seconds = .5f; seconds < 18; seconds += 1.3f)
        {
            game.Open(Scenes.Home);
            game.Run(seconds);
            game.Restart();
            Assert.True(GameData.GetCarryingEggData(First) is not null ^ HomeRun.StageOf(First) != ResidentStatus.NOT_YET_FOUND, $"The egg is gone or there twice after {seconds} s");
            Assert.Equal(7, game.Diamonds);
        }
        game.StartPlaying();
        game.HatchFirstFriend();
        Assert.True(game.IsThere("Baby_Tiger"));
    }

    [Fact]
    public void The_first_egg_comes_home_though_only_the_end_of_its_island_was_saved()
    {
        game.Teach(TutorialTypes.Intro);
        game.StartPlaying();
        game.HatchFirstFriend();
    }

    /// <summary>Starts the game again, but doesn't wait until the player is free: the first visit isn't over yet.</summary>
    void Reopen()
    {
        game.Restart();
        game.StartPlaying();
    }

    [Fact]
    public void A_diamond_in_the_air_is_not_lost()
    {
        game.StartPlaying();
        game.Hatch(First);
        game.Feed(First, FoodType.Lemon);
        game.RunUntil(() => game.App.World.FindFirst<Gem>() is not null);
        Assert.Equal("7", UIDiamondBar.Instance!.Text.Text);
        Reopen();
        Assert.Equal("8", UIDiamondBar.Instance!.Text.Text);
    }
}
