using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class GuidePathTests : IDisposable
{
    const int StepsBetweenPoints = 5;
    static readonly Vector3 Before = new(0, 0, -3);

    readonly HomeRun game = new(hasGames: false);

    public void Dispose() => game.Dispose();

    /// <summary>Opens an island and all its gates.</summary>
    (Map Map, PathFinder Finder) Open(Island island)
    {
        game.Teach(TutorialTypes.Intro, TutorialTypes.Hub);
        game.Open(Islands.All[island].Scene);
        foreach (var gate in game.App.World.FindAll<DiamondLock>())
            gate.Owner.Destroy();
        game.Run(.1f);
        return (game.App.Resources.Get<Map>(Islands.All[island].Map)!, new(game.App.World.FindFirst<NavPointEditor>()!));
    }

    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void Ways_lead_from_each_station_to_all_others_over_dry_and_free_ground(Island island)
    {
        var (map, finder) = Open(island);
        var stations = StationsOn(map, island).ToList();
        if (stations is [_])
            return;
        Assert.True(map.Has("way-1"), $"The map of {island} has no ways from one station to the next (way-1, way-2 and so on)");
        foreach (var from in stations)
            foreach (var to in stations)
            {
                Assert.NotEmpty(finder.GetShortestPath(finder.ClosestPathPointToPos(from), finder.ClosestPathPointToPos(to)));
                foreach (var point in MathHelper.GenerateSpline(finder.GetClosestPathPoints(from, to), StepsBetweenPoints))
                {
                    Assert.False(map.IsSea(point), $"The way from {from:0} to {to:0} is wet at {point:0}");
                    Assert.True(WhatStandsAt(point) is not { } thing, $"The way from {from:0} to {to:0} meets {WhatStandsAt(point)?.Path} at {point:0}");
                }
            }
    }

    [Theory]
    [InlineData(Island.Jungle, 46.9f, 33.7f)]
    [InlineData(Island.Jungle, -24, 32)]
    [InlineData(Island.Desert, 48, 28)]
    [InlineData(Island.Ice, -50, 22)]
    [InlineData(Island.Fairytale, 32, -48)]
    public void From_a_beach_the_way_begins_on_the_same_shore(Island island, float x, float z)
    {
        var (map, finder) = Open(island);
        var beach = new Vector3(x, 0, z);
        var way = finder.ClosestPathPointToPos(beach).Place.Position;
        for (var share = .1f; share < 1; share += .1f)
            Assert.False(map.IsSea(Vector3.Lerp(beach, way, share)), $"There is water before the way at {way:0}");
    }

    [Theory]
    [MemberData(nameof(IslandTests.AllButHome), MemberType = typeof(IslandTests))]
    public void A_finger_that_goes_along_the_line_leads_from_each_station_to_the_ship(Island island)
    {
        const float Ahead = 3;
        var (map, _) = Open(island);
        game.WaitForFreedom();
        game.StayAshore();
        // Without active areas and raccoons, nothing stops the creature on its way.
        foreach (var area in game.App.World.FindAll<ActiveAreaV2>())
            area.Owner.SetActive(false);
        foreach (var fight in game.App.World.FindAll<Fighting>())
            fight.Disable();
        var guide = game.App.World.Create("Guide").Add(new PathBase { NavPointHolder = game.App.World.FindFirst<NavPointEditor>()! });
        var line = guide.GetInChildren<LineView>()!;
        var ship = map.Point("ship-exit");
        foreach (var station in StationsOn(map, island).Skip(1))
        {
            game.Player.Place.Position = station;
            guide.CreatePath(ship);
            game.Run(2);
            game.Press(HomeRun.PointOfGround(station));
            game.RunUntil(() =>
            {
                game.App.Pointer.Move(HomeRun.PointOfGround(PointAhead()));
                return Vector3.Distance(game.Player.Position, ship) < Ahead;
            }, atMost: 40, $"the creature to come from {station:0} to the ship");
            game.Release();
        }

        Vector3 PointAhead()
        {
            var nearest = line.Points.MinBy(point => Vector3.Distance(point, game.Player.Position));
            return line.Points.SkipWhile(point => point != nearest).FirstOrDefault(point => Vector3.Distance(point, nearest) > Ahead, ship);
        }
    }

    static IEnumerable<Vector3> StationsOn(Map map, Island island)
    {
        yield return map.Point("ship-exit");
        foreach (var zone in Stations.On(island))
        {
            foreach (var kind in (string[])["match", "water", "rescue"])
                if (map.Has($"{kind}-{zone.Suffix}"))
                    yield return map.Point($"{kind}-{zone.Suffix}") + Before;
            foreach (var building in zone.Buildings)
                yield return map.Point(building.Place) + Before;
            foreach (var spot in zone.Games)
                yield return map.Point(spot.Game.ToString()) + Before;
        }
    }

    /// <summary>What the creature's feet would touch at this point; null where it can stand.</summary>
    SceneObject? WhatStandsAt(Vector3 point)
    {
        const uint InTheWay = ~(1u << ObjectLayers.Ground | 1u << ObjectLayers.Sea);
        var met = new List<Collider>();
        game.App.Physics.OverlapSphere(point + Vector3.UnitY * .3f, .3f, met, InTheWay);
        return met.Find(static collider => !collider.IsTrigger && collider.Get<Character>() is null)?.Owner;
    }

    [Fact]
    public void A_way_that_is_drawn_as_a_row_can_be_refined()
    {
        var ways = game.App.World.Create("Ways").Add(new NavPointEditor());
        for (var x = 0; x < 3; x++)
            ways.AddPoint(new(4 * x, 0, 0));
        ways.SetConnections();
        ways.NavPoints[0].AddConnection(ways.NavPoints[1]);
        ways.NavPoints[2].AddConnection(ways.NavPoints[1]);

        ways.AddMorePoints();
        Assert.Equal([0, 2, 4, 6, 8], ways.NavPoints.Select(static point => point.Place.Position.X));
        Assert.Equal(["Point_0", "Point_1", "Point_2", "Point_3", "Point_4"], ways.NavPoints.Select(static point => point.Owner.Name));
        ways.RemovePoint(ways.NavPoints[2]);
        Assert.Equal([8, 6, 2, 0], new PathFinder(ways).GetShortestPath(ways.NavPoints[0], ways.NavPoints[^1]).Select(static point => point.Place.Position.X));

        ways.Draw = true;
        Assert.Equal(5, ways.Owner.GetAllInChildren<LineView>().Count);
        ways.Draw = false;
        game.Frames(1);
        Assert.Empty(ways.Owner.GetAllInChildren<LineView>());
    }

    [Fact]
    public void A_curve_goes_through_its_points()
    {
        var spline = game.App.World.Create("Spline").Add(new CatmullSpline { IsLooping = true, Resolution = .5f });
        Vector3[] corners = [new(0, 0, 0), new(4, 0, 0), new(4, 0, 4), new(0, 0, 4)];
        foreach (var corner in corners)
            spline.Owner.AddChild("corner").Place.Position = corner;
        spline.Draw();
        Assert.Equal([.. corners[1..], corners[0]], spline.PointsOnLines.Select(static part => part.Points[^1]));
        Assert.Equal(new(2, 0, -.5f), spline.PointsOnLines[0].Points[0]);

        Vector2 a = new(0, 0), b = new(0, 4), c = new(4, 4), d = new(4, 0);
        Assert.Equal([a, new(2, 3), d], new[] { -1, .5f, 2 }.Select(t => Bezier.EvaluateCubic(a, b, c, d, t)));
        Assert.Equal([a, new(1, 3), c], new[] { -1, .5f, 2 }.Select(t => Bezier.EvaluateQuadratic(a, b, c, t)));
    }
}
