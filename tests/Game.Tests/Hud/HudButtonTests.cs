using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public class HudButtonTests
{
    [Fact]
    public void The_hatchery_button_opens_the_board()
    {
        using var game = new HudRun();
        game.Tap("Hatchery");
        Assert.True(HatcheryBoardController.Instance!.IsOpened);
    }
}
