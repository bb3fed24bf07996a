/*
 * Tests the line that shows the way to the ship: its course from all over the island, the moment
 * it appears, and its end when the player sails. The first test computes lines itself with the
 * path finder and the spline, while the other two watch the running game.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class WayToShipTests
{
    const int StepsBetweenPoints = 5;

    /// <summary>Nearer to the ship than Beside, the player sees it, and no point of the line may lie more than Swing farther away than its start. In units.</summary>
    const float Beside = 10, Swing = 2;

    [Fact]
    public void From_everywhere_the_line_is_dry_and_beside_the_ship_it_leads_straight_there()
    {
        using var game = new HomeRun(hasGames: false);
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        var map = game.App.Resources.Get<Map>("maps/home")!;
        // The path finder takes its points from the loaded scene, so the home has to be open
        // before this.
        var (dock, finder) = (map.Point("ship-exit"), new PathFinder(game.App.World.FindFirst<NavPointEditor>()!));
        // Keeps the reachable cells whose coordinates are both even. The count below makes sure
        // that the loop has something to check.
        var places = game.Reach(game.Player.Position).Keys.Where(static cell => cell is { X: var x, Z: var z } && x % 2 == 0 && z % 2 == 0).ToList();
        Assert.True(places.Count > 500);
        foreach (var (x, z) in places)
        {
            var from = new Vector3(x, 0, z);
            var line = MathHelper.GenerateSpline(finder.GetClosestPathPoints(from, dock), StepsBetweenPoints);
            Assert.False(line.Exists(map.IsSea), $"The way from {from:0} is wet");
            // Worked through: from 6 units away, no point may lie more than 8 from the dock. From
            // 10 units or more, the line only has to be dry.
            var distance = Vector3.Distance(from, dock);
            Assert.False(distance < Beside && line.Exists(point => Vector3.Distance(point, dock) > distance + Swing), $"The way from {from:0} leads away");
        }
    }

    [Fact]
    public void The_way_and_a_new_tent_come_when_the_curtain_is_open()
    {
        using var game = new HomeRun(hasGames: false);
        game.Settle(game.InFrontOf("start"), diamonds: 0);
        DressupDataManager.SetActivityState(Island.Ice, Island.Home, true);
        DressupDataManager.SaveActivities();
        GeneralDataManager.Instance.LastFoundDressupActivity = nameof(Island.Ice);
        game.StartPlaying();
        using (var watch = game.Watch())
        {
            // The two watches split the time at this moment: until now the way must not be heard,
            // and afterwards it must.
            game.RunUntil(static () => LoadingCanvas.IsOpen);
            watch.NeverHeard("WayAppears");
        }
        using (var watch = game.Watch())
        {
            game.WaitForFreedom();
            watch.Heard("WayAppears");
            watch.Saw("Tent Ice", atLeast: 1.5f, size: 100);
        }
    }

    [Fact]
    public void Whoever_sails_leaves_no_line_on_the_sea_and_is_seen_until_the_curtain_has_closed()
    {
        using var game = new HomeRun(hasGames: false);
        game.StartAtTheShore();
        var line = game.Find("Way to the ship/Line").Need<LineView>();
        Assert.NotEmpty(line.Points);
        game.Tap("Ship");
        game.RunUntil(() => LoadingCanvas.Instance!.IsOverlayPresent);
        Assert.Empty(line.Points);
        // The line must be empty as soon as the overlay is present, but the camera must see the
        // creature even a second later.
        game.Run(1);
        Assert.True(game.Camera.PointVisibleToCamera(game.Player.Position));
    }
}
