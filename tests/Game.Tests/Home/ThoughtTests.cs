/*
 * Checks that a thought bubble hides less than 3 % of the friend who thinks it, at three ages and
 * at five places left and right of the player. The share is measured one second after the bubble
 * was told to appear.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Bubbles that show what a friend thinks of.</summary>
public class ThoughtTests
{
    [Theory]
    [InlineData(ResidentStatus.BABY)]
    [InlineData(ResidentStatus.GROWN)]
    [InlineData(ResidentStatus.ADULT)]
    public void A_thought_rises_beside_the_head_wherever_its_thinker_is_on_the_screen(ResidentStatus age)
    {
        using var game = new HomeRun();
        game.Settle(house: 1, diamonds: 0);
        HomeRun.MoveIn(PombyType.Elephant, age);
        game.StartPlaying();
        game.Run(2);
        // Without the caretaker, the friend stays where it is and wishes for nothing else.
        HomeCaretaker.Instance!.Enabled = false;
        var friend = HomeRun.Resident(PombyType.Elephant)!;
        var middle = game.Player.Position;
        var sight = new Sight(game);
        foreach (var place in (Vector3[])[new(-13, 0, -2), new(-8, 0, 3), new(5, 0, -4), new(9, 0, 6), new(13, 0, -2)])
        {
            friend.Place.Position = middle + place;
            // Taken away first, so that the bubble appears anew at each place and not where it
            // fitted the last one.
            friend.Bubble.Disappear();
            friend.Bubble.Appear(BabyPombleWish.House);
            game.Run(1);
            var hidden = sight.HiddenBehind(friend.Bubble.Cloud.Need<SpriteView>(), friend.Animator.BaseAnimator.SkeletonAnimation);
            Assert.True(hidden < .03f, $"{place}: {hidden:P0} of the friend is hidden");
        }
    }
}
