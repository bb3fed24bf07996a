/*
 * Plays the same taps against two things that cost diamonds, a building site and an island gate,
 * and expects the same outcome from both. Each helper starts a game of its own, and IsPaid then
 * does the tapping and looks at the purse.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class PaidByTapTests
{
    /// <summary>The first tap calls the creature from a few steps away, and only then the price appears.</summary>
    [Theory]
    [InlineData(.2f, 2, false)]
    [InlineData(.6f, 2, false)]
    [InlineData(.3f, 4, true)]
    [InlineData(1, 2, true)]
    public void Two_quick_taps_pay_nothing_but_nobody_taps_in_vain(float between, int taps, bool pays)
    {
        Assert.Equal((pays, pays), (IsSitePaid(), IsGatePaid()));

        bool IsSitePaid()
        {
            using var game = new HomeRun();
            HomeRun.MoveIn(PombyType.Zebra, house: HouseStatus.Uncomplete);
            game.Settle(game.InFrontOf("house-2") + new Vector3(0, 0, -5), diamonds: 7);
            game.Open(Scenes.Home);
            game.WaitForFreedom();
            game.Run(1);
            return IsPaid(game, "House 2");
        }

        bool IsGatePaid()
        {
            using var game = new HomeRun();
            game.Visit(Island.Desert, "lock-sub1", 2 * Visiting.InFront, diamonds: 15);
            return IsPaid(game, "lock-sub1");
        }

        bool IsPaid(HomeRun game, string thing)
        {
            for (var tap = 0; tap < taps; tap++)
            {
                game.Tap(thing);
                // The wait follows the last tap too. Two taps at .6 and four at .3 both last 1.2
                // in all, yet only the four pay.
                game.Run(between);
            }
            // Paid means an empty purse, so the 7 and 15 diamonds handed out above must be used up
            // exactly.
            return game.Diamonds == 0;
        }
    }
}
