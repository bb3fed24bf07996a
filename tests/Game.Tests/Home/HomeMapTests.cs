/*
 * Checks the home map against the rules of play: goals can be walked to, nests do not hide the
 * creature, walls surround the houses, and houses keep their distance and lie in their own area.
 * The constructor opens the home scene and loads the map; the tests then compare named map points
 * with house numbers from HomeConfig, with physics, or with the cells that Reach finds.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class HomeMapTests : IDisposable
{
    static readonly string[] areas = ["main", "jungle", "desert", "ice", "fairytale"];

    /// <summary>
    /// xUnit creates the class anew for each test, so blockers switched off in one test are back in
    /// the next.
    /// </summary>
    readonly HomeRun game = new();
    readonly Map map;

    public HomeMapTests()
    {
        game.Open(Scenes.Home);
        map = game.App.Resources.Get<Map>("maps/home")!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Area names are matched to house types by spelling, ignoring case. A name that matches no
    /// type yields no houses, and checks over them would pass without looking at anything.
    /// </summary>
    static IEnumerable<int> Houses(string area) =>
        from house in HomeConfig.Assignments where house.Type.ToString().Equals(area, StringComparison.OrdinalIgnoreCase) select house.HouseNumber;

    /// <summary>Where the creature must get to in an area: in front of the doors, beside the nests, to the shore.</summary>
    IEnumerable<Vector3> Goals(string area)
    {
        var goals = Houses(area).Select(house => map.Point($"house-{house}") + new Vector3(0, 0, -3)).Append(map.Point("spot-" + area));
        return area == "main" ? [.. goals, .. map.Row("hatch").Select(place => place + new Vector3(3, 0, 1)), map.Point("ship-exit"), map.Point("portal-exit")] : goals;
    }

    /// <summary>
    /// Before the blockers go, main and jungle must be reachable and the other three areas must not
    /// be. The equality therefore also fails when a closed area leaks.
    /// </summary>
    [Fact]
    public void Every_place_can_be_walked_to_once_its_way_is_open()
    {
        var reached = Reach();
        foreach (var area in areas)
            Assert.All(Goals(area), goal => Assert.Equal(area is "main" or "jungle", reached.ContainsKey(HomeRun.Cell(goal))));

        foreach (var area in areas[2..])
            game.App.World.Find("Passage " + area)!.Find("Blockers")!.SetActive(false);
        game.Run(.1f);

        reached = Reach();
        Assert.All(areas.SelectMany(Goals), goal => Assert.True(reached.ContainsKey(HomeRun.Cell(goal)), $"Nobody gets to {goal}"));
    }

    [Fact]
    public void Nobody_hides_behind_the_next_nest_while_he_hatches_an_egg()
    {
        // A nest that lies further in front only covers the creature's feet.
        const float Near = 2.3f, BothHalves = 2.8f;
        const int MostAtOnce = 9;
        var nests = map.Row("hatch").Take(MostAtOnce).ToList();
        // The creature stands 3 to the side of its nest and 1 behind it. Its own nest is not
        // counted, as 3 is more than 2.8. A nest 2 in front and 1 aside would fail, while one 2.5
        // in front passes.
        foreach (var place in nests.Select(static nest => nest + new Vector3(3, 0, 1)))
            Assert.DoesNotContain(nests, nest => place.Z - nest.Z is > 0 and < Near && MathF.Abs(place.X - nest.X) < BothHalves);
    }

    Dictionary<(int X, int Z), (int X, int Z)> Reach()
    {
        var reached = game.Reach(map.Point("start"));
        // An upper bound on the cells reached: a gap in the shore would let the search spread far
        // beyond the island.
        Assert.True(reached.Count < 40_000, "The creature can walk off the island");
        return reached;
    }

    [Fact]
    public void Walls_stand_all_round_every_house()
    {
        var hits = new Hit[4];
        foreach (var house in areas.SelectMany(Houses))
            for (var turn = 0; turn < 8; turn++)
            {
                // SinCos returns the sine first, hence z before x. The eight turns are 45 degrees
                // apart.
                var (z, x) = MathF.SinCos(turn * MathF.PI / 4);
                Assert.NotEqual(0, game.App.Physics.Raycast(new(map.Point($"house-{house}"), new(x, 0, z)), 1000, hits, 1u << ObjectLayers.Wall));
            }
    }

    [Fact]
    public void Houses_have_room_and_stand_in_their_own_area()
    {
        const float Room = 12.5f;
        var houses = areas.SelectMany(Houses).ToList();
        foreach (var house in houses)
            foreach (var other in houses)
            {
                var distance = Vector3.Distance(map.Point($"house-{house}"), map.Point($"house-{other}"));
                // Skipping other <= house leaves out a house's distance to itself, which is 0, and
                // compares each pair once.
                Assert.True(other <= house || distance >= Room, $"house-{house} and house-{other} are {distance:f1} units apart and need {Room}, {Room * 20} px on the map");
            }

        foreach (var area in areas)
            foreach (var place in Goals(area))
                Assert.Equal([area], areas.Where(other => IsIn(map.Place("area-" + other), place)));
    }

    static bool IsIn(MapPlace area, Vector3 point) =>
        MathF.Abs(point.X - area.Centre.X) < area.Size.X / 2 && MathF.Abs(point.Z - area.Centre.Z) < area.Size.Y / 2;
}
