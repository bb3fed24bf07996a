/*
 * Checks when the row of foods and its board are on the screen, using a home island that really
 * runs inside a HomeRun. A test first moves its friends in and then calls Play, which opens the
 * scene with them. After that it shifts a friend to a place reckoned from the player's own
 * position, lets the game run and looks at the objects under "Foods". The tests share no state but
 * what HomeRun sets up, and Dispose ends that after each one.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Tests when foods lie at the lower edge of the screen, and for which friends.</summary>
public sealed class FoodTrayTests : IDisposable
{
    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Writes the player's records before the scene opens, so a friend or food that should be there
    /// from the start must be set up before this call. The last second of running lets the foods
    /// arrive once the player is free.
    /// </summary>
    void Play(int house, PombyType player = PombyType.Black)
    {
        game.Teach(TutorialTypes.SwitchChar);
        game.Settle(house, diamonds: 0);
        GameData.GetPlayerData().MainCharType = player;
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        game.Run(1);
    }

    /// <summary>The zebra stands some units beside the player's creature.</summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(35, false)]
    [InlineData(4, false, HouseStatus.BeingBuilt)]
    [InlineData(4, false, HouseStatus.UpgradeFinished, PombyType.Zebra)]
    public void Foods_are_there_while_a_friend_in_the_picture_can_eat(
        float aside, bool expected, HouseStatus house = HouseStatus.UpgradeFinished, PombyType player = PombyType.Black)
    {
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.ADULT, house);
        Play(house: 2, player);
        // Three places in a row show that the foods also go and come back. The row (4, true)
        // expects true, false, true. The rows that expect false must stay without foods at all
        // three, even when the zebra is near.
        foreach (var (place, isThere) in new[] { (aside, expected), (35, false), (aside, expected) })
        {
            HomeRun.Resident(PombyType.Zebra)!.Place.Position = game.Player.Position + new Vector3(place, 0, 1);
            game.Run(1);
            Assert.Equal(isThere, game.IsThere("Foods/Row/Apple"));
        }
    }

    [Fact]
    public void Foods_are_there_again_when_another_scene_has_lain_over_the_island()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        Play(house: 2);
        // Another scene hides the island and gives it back. Half a second later the bottle must
        // have exactly its full size, so a row that is merely present but still shrunk fails.
        game.PutIslandAway();
        game.Run(.5f);
        Assert.Equal(Vector3.One, game.Find("Foods/Row/Bottle").Place.WorldScale);
    }

    [Fact]
    public void The_tray_comes_and_goes_in_one_piece()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        Play(house: 2);
        var (tray, width) = (game.Find("Foods/Board").Rect, 0f);
        // Shows, hides and shows the tray again, and measures on each of the 60 frames per step,
        // so that a single frame with a half-grown board is caught.
        foreach (var aside in new[] { 4, 35, 4 })
        {
            HomeRun.Resident(PombyType.Zebra)!.Place.Position = game.Player.Position + new Vector3(aside, 0, 1);
            for (var frame = 0; frame < 60; frame++)
            {
                game.Frames(1);
                var now = tray.Size.X * tray.WorldScale.X;
                // The first width that is not zero becomes the measure for all later frames. Zero
                // means that nothing has been measured yet.
                width = width == 0 ? now : width;
                Assert.Equal(width, now);
            }
        }
    }

    /// <summary>The foods go and come back while the zebra is still eating one of them.</summary>
    [Fact]
    public void Foods_lie_on_their_tray_also_when_the_window_has_changed()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        Play(house: 2);
        // The resize comes after Play, when the foods have already been laid out for the earlier
        // window.
        game.App.Screen.Resize(1600, 720);
        game.Run(1);
        game.Feed(PombyType.Zebra, FoodType.Apple);
        var eater = HomeRun.Resident(PombyType.Zebra)!.Place;
        foreach (var aside in new[] { 35, 4 })
        {
            eater.Position = game.Player.Position + new Vector3(aside, 0, 1);
            game.Run(1);
            Assert.Equal(aside == 4, game.IsThere("Foods/Row/Bottle"));
        }
        var tray = game.Find("Foods/Board").Rect;
        // Compares only the middle of each food with the middle of the board, and only sideways.
        // On a board 400 wide, a food may lie from -200 to 200.
        foreach (var food in new[] { FoodType.Bottle, FoodType.Apple, FoodType.Lemon, FoodType.Watermelon })
            Assert.InRange(game.Find($"Foods/Row/{food}").Place.Position.X - tray.Position.X, -tray.Size.X / 2, tray.Size.X / 2);
    }

    [Fact]
    public void A_party_elsewhere_takes_no_foods_away()
    {
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.ADULT);
        HomeRun.MoveIn(PombyType.CactusFluff);
        Play(house: 7);
        Assert.True(game.IsThere("Foods/Row/Taco"));
        // Raising the event by hand starts the zebra's party without any feeding. The check for
        // PartyInProgress makes sure that the area is entered again during a party and not after
        // it.
        HomeRun.Resident(PombyType.Zebra)!.OnAgeIncreased.Raise(PombyType.Zebra);
        game.Run(3);
        Assert.True(game.Find("Party").Need<IslandBirthdayController>().PartyInProgress);
        HomeCaretaker.Instance!.ReenterCurrentArea();
        game.Run(1);
        Assert.True(game.IsThere("Foods/Row/Taco"));
    }

    [Fact]
    public void A_tapped_food_is_not_for_whoever_stands_behind_it()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        HomeRun.MoveIn(PombyType.Elephant);
        GeneralDataManager.Instance.UnlockFoodType(FoodType.Apple);
        Play(house: 2);
        var apple = game.PointOn(game.Find("Foods/Row/Apple"));
        var behind = HomeRun.Resident(PombyType.Elephant)!;
        // Follows the ray through the apple's point on the screen down to the ground and puts the
        // elephant there, so that one tap meets both. The short run lets the game take in the new
        // place before the tap.
        behind.Place.Position = Camera.Main!.ScreenToRay(apple).OnGround()!.Value;
        game.Run(.1f);
        game.Tap("Foods/Row/Apple");
        game.Run(.5f);
        Assert.NotEqual(BabyPombleAction.Eating, behind.CurrentBehaviourAction);
    }
}
