/*
 * Checks the water around the home island, partly by asking the map and partly by playing. The
 * constructor opens the home scene before it takes the map from the resources, and the tests share
 * this game and map until Dispose. xUnit builds a new instance for each test case, so no boat or
 * splash carries over to the next.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>What moves around an island: none of it may run ashore, and water answers a finger.</summary>
public sealed class SeaTests : IDisposable
{
    readonly HomeRun game = new();
    readonly Map map;

    public SeaTests()
    {
        game.Open(Scenes.Home);
        map = game.App.Resources.Get<Map>("maps/home")!;
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("sail", 3.2f)]
    [InlineData("leap", 2.5f)]
    public void Boats_and_dolphins_have_open_water_all_the_way(string kind, float halfLength)
    {
        var ways = map.Places(kind);
        Assert.NotEmpty(ways);
        foreach (var way in ways)
        {
            // Lengthens the way at both ends, so that bow and stern are tested too and not just
            // the middle: a sail with 3.2 is sampled from 3.2 before From to 3.2 beyond To.
            var ahead = Vector3.Normalize(way.To - way.From) * halfLength;
            for (var share = 0f; share <= 1; share += .02f)
                Assert.True(map.IsSea(Vector3.Lerp(way.From - ahead, way.To + ahead, share)), $"{way.Name} runs ashore");
        }
    }

    [Fact]
    public void A_boat_sails_to_the_end_of_its_way_and_comes_back()
    {
        var boat = game.Find("Sailing boat");
        var way = boat.Need<SailingBoat>().Way;
        foreach (var end in new[] { way.To, way.From })
            game.RunUntil(() => Vector3.Distance(boat.Place.Position, end) < .1f, atMost: 60);
    }

    [Fact]
    public void What_lies_on_a_pond_drifts_and_stays_where_the_map_has_it()
    {
        // Vector3 is a value, so Before keeps the old position while Place moves on. After a
        // second the distance must show a drift, but of at most half a unit.
        var lights = game.App.World.FindAll<WaterPond>().ConvertAll(static pond => (pond.Place, Before: pond.Place.Position));
        Assert.NotEmpty(lights);
        game.Run(1);
        Assert.All(lights, static light => Assert.InRange(Vector3.Distance(light.Before, light.Place.Position), .01f, .5f));
    }

    [Theory]
    [InlineData("start", 0, 0, false)]
    [InlineData("ship", 0, 0, true)]     // a bay
    [InlineData("ship", -7, 0, false)]   // its pier
    [InlineData("start", 0, -400, true)] // far out
    public void A_map_knows_its_sea(string place, float x, float z, bool isSea) => Assert.Equal(isSea, map.IsSea(map.Point(place) + new Vector3(x, 0, z)));

    [Fact]
    public void All_that_answers_a_finger_has_its_sound() =>
        Assert.All(map.Scenery.Select(thing => thing.Sound).Where(sound => sound != "").Append("shore/Splash").Append("shore/Leap").Append("shore/Dolphin").Distinct(),
            sound => Assert.NotNull(game.App.Sound.Clip(sound)));

    [Fact]
    public void Only_water_splashes_under_a_finger()
    {
        game.Settle(game.InFrontOf("ship-exit"), diamonds: 0);
        game.ComeBack();
        foreach (var (place, splashes) in new[] { ("ship-exit", false), ("ship", true) })
        {
            // The same point serves for the tap and for the search, so only drops within half a
            // unit of the finger count, not a splash elsewhere.
            var tapped = game.InFrontOf(place) + new Vector3(0, 0, 2);
            game.Tap(HomeRun.PointOfGround(tapped));
            Assert.Equal(splashes, game.App.World.FindAll<ParticleView>().Exists(drops => Vector3.Distance(drops.Place.Position, tapped) < .5f));
        }
    }
}
