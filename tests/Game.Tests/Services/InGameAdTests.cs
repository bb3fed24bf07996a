/*
 * Taps an in-game ad board in front of a camera and counts the InteractEvent it raises while
 * InteractableUnit and HandleClick are switched.
 */
using Lumoria;
using Lumoria.InGameAds;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public class InGameAdTests
{
    [Fact]
    public void A_board_passes_taps_on_while_it_wants_them()
    {
        using var game = new ServicesRun();
        game.App.World.Create("Camera").Add(new Camera()).Place.Position = new(0, 0, -10);
        var board = game.App.World.Create("Board");
        var unit = board.Add(new InGameAdUnit { config = new(RenderType.Banner, new(2, 1)) });
        var surface = board.AddChild("Surface");
        surface.Add(new BoxCollider());
        surface.Add(new InGameAdUnitClickHandler());
        var taps = 0;
        unit.InteractEvent.Add(_ => taps++);

        game.Run(.1f);
        game.Tap(surface);
        unit.InteractableUnit = false;
        game.Tap(surface);
        unit.InteractableUnit = true;
        unit.HandleClick = false;
        // Switching HandleClick off also disables the collider, so OnClick is called directly to
        // show that the handler itself refuses.
        Assert.False(surface.Need<BoxCollider>().Enabled);
        surface.Need<InGameAdUnitClickHandler>().OnClick();
        unit.HandleClick = true;
        game.Tap(surface);
        // The first and the last tap count; the two in between do not.
        Assert.Equal(2, taps);
    }
}
