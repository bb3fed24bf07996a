using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Tests that the creature leaves when the player sends it to a ship or a portal beside it, however it came there, and never otherwise.</summary>
public sealed class BoardingTests : IDisposable
{
    /// <summary>Seconds to walk through a ring.</summary>
    const float Walk = 1.5f;

    /// <summary>
    /// From the dock to where a portal lets the creature out. The portal opens to the left, where it must not hide a ship: if one lies
    /// there, the creature comes out farther away from the dock.
    /// </summary>
    static readonly Vector3 BesideDock = new(2.5f, 0, 0), AwayFromDock = new(6, 0, 0);

    readonly HomeRun game = new(hasGames: false);
    int left;

    public void Dispose() => game.Dispose();

    public enum Arrival { ByShip, ByPortal, ByRestart }

    public static IEnumerable<object[]> Arrivals =>
        from island in Islands.All.Keys
        from arrival in Enum.GetValues<Arrival>()
        from seconds in (float[])[0, 1, 3, 6]
        select new object[] { island, arrival, seconds };

    /// <summary>Brings the creature to where the island's ship lies, or at home out of the portal, and waits until the player may tap.</summary>
    void Arrive(Island island, Arrival arrival)
    {
        var scene = Islands.All[island].Scene;
        if (island != Island.Home)
            BareIsland.AddTo(game, island);
        var dock = BareIsland.PointOn(game, island, "ship-exit");
        game.Settle(dock, diamonds: 0);
        GameData.GetPlayerData().lastScene = arrival == Arrival.ByRestart ? scene.ToString() : nameof(Scenes.Transition);
        if (arrival == Arrival.ByPortal)
        {
            game.Teach(TutorialTypes.Portal);
            TempDataManager.Instance.LastTransitionType = TransitionTypes.Portal;
            var portal = new PortalData
            {
                Scene = (island == Island.Home ? Scenes.Jungle : scene).ToString(),
                Position = dock + PortalController.PortalPosOffset + (BareIsland.PointOn(game, island, "ship").X < dock.X ? AwayFromDock : BesideDock),
            };
            portal.RecordTimeStamp();
            GameData.SetPortalData(portal);
        }
        game.Open(scene);
        game.WaitForFreedom();
        TriggerAreaSceneLoader.OnLeavingIsland.Add(() => left++);
    }

    /// <summary>The near end of the ship: the rest may be out of sight.</summary>
    Vector3 HullOn(Island island)
    {
        var (ship, dock) = (BareIsland.PointOn(game, island, "ship"), BareIsland.PointOn(game, island, "ship-exit"));
        return ship + new Vector3(4 * MathF.Sign(dock.X - ship.X), 2, 0);
    }

    [Theory]
    [MemberData(nameof(Arrivals))]
    public void A_tap_on_the_way_out_is_answered_at_any_time(Island island, Arrival arrival, float seconds)
    {
        Arrive(island, arrival);
        game.Run(seconds);
        Assert.Equal(0, left);
        if (island == Island.Home && arrival == Arrival.ByPortal)
            game.Tap("Portal/middle");
        else
            game.Tap(HomeRun.PointOfGround(HullOn(island)));
        game.Run(Walk);
        Assert.Equal(1, left);
    }

    [Fact]
    public void Who_never_came_to_the_ship_is_shown_it_also_after_a_restart()
    {
        Arrive(Island.Home, Arrival.ByRestart);
        game.RunUntil(() => game.IsThere("finger"), atMost: 15);
    }

    [Theory]
    [InlineData(Island.Home, 14.5f, 12)]
    [InlineData(Island.Home, 28, 18)]
    [InlineData(Island.Fairytale, 34, -46)]
    public void From_the_shore_behind_the_ship_a_tap_on_its_sail_leads_aboard(Island island, float x, float z)
    {
        Arrive(island, Arrival.ByRestart);
        game.Player.Place.Position = new(x, 0, z);
        game.Run(1.5f);
        var sail = BareIsland.PointOn(game, island, "ship") + Vector3.Transform(new(0, 7, 0), IslandScene.CameraTurn);
        game.Tap(HomeRun.PointOfGround(sail));
        game.RunUntil(() => left == 1);
    }

    /// <summary>Sends the creature somewhere near the dock, as a finger on the ground would.</summary>
    void WalkTo(Vector3 place)
    {
        game.Tap(HomeRun.PointOfGround(place));
        game.RunUntil(() => !game.Player.IsWalking);
        game.Run(.2f);
    }

    [Theory]
    [InlineData(Island.Home, 3, -3.6f)]
    [InlineData(Island.Jungle, 5, -4)]
    [InlineData(Island.Desert, -5, -4)]
    [InlineData(Island.Ice, -7, 0)]
    [InlineData(Island.Fairytale, -7, 0)]
    public void Only_who_stops_at_the_dock_is_taken_along(Island island, float x, float z)
    {
        Arrive(island, Arrival.ByShip);
        var dock = game.Player.Position;
        game.Run(3);
        WalkTo(dock + new Vector3(x, 0, z));
        Assert.Equal(0, left);

        // The creature runs into the ring at the dock and out again, without a stop.
        game.Player.RunTo(dock + Vector3.Normalize(new(x, 0, z)) * -1);
        game.RunUntil(() => Vector3.Distance(game.Player.Position, dock) < 1);
        game.Player.UnlockMovement();
        game.Player.RunTo(dock + new Vector3(x, 0, z));
        game.RunUntil(() => !game.Player.IsWalking);
        Assert.Equal(0, left);

        game.Player.UnlockMovement();
        WalkTo(dock);
        Assert.Equal(1, left);
    }

    [Theory]
    [InlineData(Island.Jungle, -63.7f, -9.7f, -60.6f, -6.6f)] // from a corner of the jetty through the ring
    [InlineData(Island.Desert, 65.4f, -9.5f, 62.2f, -7.2f)]
    [InlineData(Island.Ice, 62.7f, 24.9f, 64.9f, 30.4f)] // around a hedge whose gap is far away
    public void Every_place_on_land_that_has_a_way_to_it_is_reached(Island island, float x, float z, float toX, float toZ)
    {
        Arrive(island, Arrival.ByShip);
        game.Player.Place.Position = new(x, 0, z);
        game.Run(3);
        var goal = new Vector3(toX, 0, toZ);
        game.Tap(HomeRun.PointOfGround(goal));
        game.RunUntil(() => !game.Player.IsWalking, atMost: 15);
        Assert.InRange(Vector3.Distance(game.Player.Position, goal), 0, .1f);
        game.Run(.2f);
        Assert.Equal(0, left);
    }
}
