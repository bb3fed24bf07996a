/*
 * Plays the whole game through HomeRun, from a spot on the jungle island into its mini-game and
 * back, and checks what the player owns afterwards. GoIn saves a player beside the spot, starts
 * the island and taps the spot's figure; Win then plays either of the two games to its end. Return
 * only waits for the island, so a tap or a followed hand must already have led out of the game.
 * Several tests end with Kill and StartPlaying, so that what they check must have come through the
 * saved data.
 */
using System.Numerics;
using Lumoria;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>Plays from a spot on an island into its mini-game, and back to the island with the prize.</summary>
public sealed class SpotGameTests : IDisposable
{
    const NonIslandActivityType Tower = NonIslandActivityType.Fish_JungleJumper_1, Theatre = NonIslandActivityType.SpotCorrectHouse_1;

    readonly HomeRun game = new();

    public void Dispose() => game.Dispose();

    string Here => game.App.Scenes.Active!.Name;

    void GoIn(NonIslandActivityType spot)
    {
        game.Settle(Vector3.Zero, diamonds: 0);
        game.Teach(TutorialTypes.SpotCorrect, TutorialTypes.TreasureMap, TutorialTypes.Portal);
        var place = game.App.Resources.Get<Map>("maps/jungle")!.Point(spot.ToString());
        // The player is saved 9 units lower in X and 7 lower in Z than the map's point for the
        // spot. This must be written before StartPlaying, which then begins from the saved place.
        GameData.SetPlayerData(new() { lastScene = nameof(Scenes.Jungle), lastSeenPosition = place + new Vector3(-9, 0, -7), worldSceneVisitCount = 2 });
        GameData.SaveCharacter();
        SavedData.Save();
        game.StartPlaying(Scenes.Jungle);
        game.WaitForFreedom();
        game.Find(spot.ToString()).Need<Minigame>().EnableGiftAward(force: true);
        game.Tap(game.Find(spot.ToString()).Need<Minigame>().Figure.Owner);
        game.RunUntil(() => Here != nameof(Scenes.Jungle), atMost: 20);
        game.Run(1);
    }

    /// <param name="untilPaid">Stops as soon as the player has this many diamonds, without waiting for the party at the end.</param>
    void Win(int untilPaid = int.MaxValue)
    {
        // A round lasts half a second and makes at most one tap, so the limit gives up after 401
        // rounds, about 200 seconds of play. With untilPaid at 2, the loop stops at the second
        // diamond, even when PopupWin isn't there yet.
        for (var taps = 0; !game.IsThere("PopupWin") && game.Diamonds < untilPaid; taps++)
        {
            if (taps > 400)
                throw game.Failed("The game doesn't end");
            game.Run(.5f);
            // In the tower, the tap goes to the side of the next platform. Otherwise it goes to
            // the first right actor less than 5 from the middle; with nobody there, the round just
            // lets time pass.
            if (MinigameBase.Instance is JumperPlayerController { PlatformMaker: { NextPlatformExists: true } tower })
                game.Tap(tower.GetNextPlatformDirection() == ScreenPosition.Right ? nameof(ScreenPosition.Right) : nameof(ScreenPosition.Left));
            else if (game.App.World.FindAll<SpotEnemy>().FirstOrDefault(static actor => actor.IsCorrectEnemy && MathF.Abs(actor.X) < 5) is { } actor)
                game.Tap(game.PointOn(actor.Owner));
        }
        game.Run(1);
    }

    void Return()
    {
        game.RunUntil(() => Here == nameof(Scenes.Jungle), atMost: 15);
        game.WaitForFreedom();
    }

    /// <summary>
    /// With isPartyLeft the game is killed as soon as the diamonds are counted, otherwise a second
    /// after PopupWin has come. Both must end alike.
    /// </summary>
    [Theory]
    [InlineData(Tower, 2, true)]
    [InlineData(Tower, 2, false)]
    [InlineData(Theatre, 4, true)]
    [InlineData(Theatre, 4, false)]
    public void Who_closes_the_game_in_the_moment_of_winning_keeps_what_was_won(NonIslandActivityType spot, int diamonds, bool isPartyLeft)
    {
        GoIn(spot);
        Win(isPartyLeft ? diamonds : int.MaxValue);
        // The diamonds were saved when they were won. The first start adds the gift box, the second one must add nothing more.
        for (var starts = 1; starts <= 2; starts++)
        {
            game.Kill();
            game.StartPlaying(Scenes.Jungle);
            game.WaitForFreedom();
            Assert.Equal((diamonds, 1), (game.Diamonds, GameData.GetCarryingItemsData().boxes.Count));
            Assert.Equal(1, game.Find(spot.ToString()).Need<Minigame>().Data!.completedCount);
        }
    }

    /// <summary>
    /// Three counts must agree: the children of the popup's prize, the purse on the island, and the
    /// purse after a restart, which would show a second payment.
    /// </summary>
    [Theory]
    [InlineData(Tower, 2)]
    [InlineData(Theatre, 4)]
    public void What_was_won_is_shown_at_once_and_paid_on_the_island_once(NonIslandActivityType spot, int diamonds)
    {
        GoIn(spot);
        Win();
        Assert.Equal(diamonds, game.App.World.FindFirst<PopupWin>()!.Prize.Children.Count);
        // A hand shows the way on to a player who doesn't find it.
        game.RunUntil(game.FollowHand, atMost: 7);
        Return();
        Assert.Equal(diamonds, game.Diamonds);
        game.Kill();
        game.StartPlaying(Scenes.Jungle);
        game.WaitForFreedom();
        Assert.Equal(diamonds, game.Diamonds);
    }

    [Fact]
    public void Who_has_climbed_a_tower_is_no_longer_led()
    {
        GoIn(Tower);
        Assert.True(FirstClimb.IsNeeded);
        Win();
        game.Tap("Go on");
        Return();
        game.Kill();
        game.StartPlaying(Scenes.Jungle);
        Assert.False(FirstClimb.IsNeeded);
    }

    /// <summary>
    /// Tries two ways out without a win: Leave in the pause popup, then a kill two seconds after
    /// going in again.
    /// </summary>
    [Theory]
    [InlineData(Tower)]
    [InlineData(Theatre)]
    public void Who_leaves_or_closes_the_game_finds_the_island_and_may_try_again(NonIslandActivityType spot)
    {
        GoIn(spot);
        game.RunUntil(() => game.IsThere("Pause"), atMost: 15);
        game.Run(1);
        game.Tap("Pause");
        game.Run(1);
        game.Tap("Leave");
        Return();
        Assert.True(game.Find(spot.ToString()).Need<Minigame>().IsActivityWaiting);

        game.Tap(game.Find(spot.ToString()).Need<Minigame>().Figure.Owner);
        game.RunUntil(() => Here != nameof(Scenes.Jungle), atMost: 20);
        game.Run(2);
        game.Kill();
        game.StartPlaying(Scenes.Jungle);
        game.WaitForFreedom();
        Assert.True(game.Find(spot.ToString()).Need<Minigame>().IsActivityWaiting);
    }

    /// <summary>
    /// The figure must have no tweens before the tap, so that a height more than 2% above normal
    /// can only come from the tap.
    /// </summary>
    [Theory]
    [InlineData(Tower)]
    [InlineData(Theatre)]
    public void Who_taps_a_spot_that_sleeps_again_sees_it_yawn(NonIslandActivityType spot)
    {
        GoIn(spot);
        Win();
        game.Tap("Go on");
        Return();
        game.Run(3);
        var figure = game.Find(spot.ToString()).Need<Minigame>().Figure.Owner;
        Assert.False(figure.HasTweens());
        game.Tap(figure);
        game.Run(.2f);
        Assert.True(figure.Place.LocalScale.Y > 1.02f);
    }
}
