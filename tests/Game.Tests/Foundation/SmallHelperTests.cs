/*
 * Checks the curve helpers against points worked out by hand, and the random choice by drawing
 * from short lists. The fifty draws make it very unlikely that a repeated item would slip through.
 */
using System.Numerics;

namespace Zindlewood.Game.Tests;

public class SmallHelperTests
{
    [Fact]
    public void Curves_pass_where_they_should()
    {
        Assert.Equal(new(5, 2, 0), MathHelper.Parabola(Vector3.Zero, new(10, 0, 0), 2, .5f));
        Vector3[] points = [Vector3.Zero, new(4, 0, 1), new(8, 0, 0)];
        var spline = MathHelper.GenerateSpline(points);
        Assert.Equal(12, spline.Count);
        // Each of the two stretches gives six points, so the middle one appears twice, at 5 and 6.
        Assert.Equal((points[0], points[1], points[1], points[2]), (spline[0], spline[5], spline[6], spline[11]));

        // The line lies at height 5 and still meets the circle, so height is ignored.
        Assert.Equal([new(1, 0, 0), new(-1, 0, 0)], MathHelper.CircleLineIntersectionPoints(new(-2, 5, 0), new(2, 5, 0), Vector3.Zero, 1));
        // A miss gives two default points, not an empty result.
        Assert.Equal([default, default], MathHelper.CircleLineIntersectionPoints(new(-2, 0, 3), new(2, 0, 3), Vector3.Zero, 1));
    }

    [Fact]
    public void Nothing_comes_twice_in_a_row_unless_there_is_nothing_else()
    {
        using var game = new GameRun();
        string[] sounds = ["one", "one", "two", "three"];
        for (var i = 0; i < 50; i++)
            Assert.NotEqual("two", sounds.GetRandomItemFromList("two"));
        Assert.Equal("only", new[] { "only" }.GetRandomItemFromList("only"));
        Assert.Null(Array.Empty<string>().GetRandomItemFromList("two"));
    }
}
