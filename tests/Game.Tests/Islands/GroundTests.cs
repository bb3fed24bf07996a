using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>The ground of every map, as it is painted.</summary>
public class GroundTests
{
    /// <summary>Units between two points that are looked at.</summary>
    const float Step = .5f;

    /// <summary>As far from the middle as any map reaches, in units.</summary>
    const int Far = 240;

    /// <summary>Keeps the points off the lines on which maps are drawn, as a share of a step.</summary>
    const float Offset = .37f;

    /// <summary>How many points may be painted twice: fields lie on the turf with soft edges, and everything that hides a layer reaches a little over its edge.</summary>
    const int MostHidden = 35000;

    const int Side = (int)(2 * Far / Step);

    [Theory, InlineData("home"), InlineData("jungle"), InlineData("desert"), InlineData("ice"), InlineData("fairytale"), InlineData("tutorial")]
    public void Land_and_sea_have_no_hole_and_little_is_painted_that_something_else_hides(string name)
    {
        using var game = new GameRun();
        var map = game.App.Resources.Get<Map>($"maps/{name}")!;
        var list = new DrawList();
        // Shows the whole map at once, from straight above.
        list.BeginView(new(1f / Far, 0, 0, 0, 0, 0, 0, 0, 0, 1f / Far, 0, 0, 0, 0, 0, 1));
        var above = new ViewAxes(Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitY);
        var owner = game.App.World.Create("Ground");
        owner.Add(new SeaView { Map = map }).Draw(list, above);
        owner.Add(new GroundView { Map = map }).Draw(list, above);

        // Counts for each point how many opaque layers of sea and ground are painted there, without the strips along the edges.
        var layers = new byte[Side * Side];
        for (var i = 0; i < list.Vertices.Length; i += 4)
            if (list.Vertices.Slice(i, 4) is var quad && (quad[0].Tint & quad[2].Tint) >> 24 == 255 && quad[0].Position.Z == quad[1].Position.Z && quad[2].Position.Z == quad[3].Position.Z)
                Mark(quad, layers);
        var bare = Array.IndexOf(layers, (byte)0);
        Assert.True(bare < 0, $"Nothing is painted at {bare % Side * Step - Far}, {bare / Side * Step - Far}");
        Assert.InRange(layers.Count(count => count > 1), 0, MostHidden);
    }

    /// <summary>Counts the points in a quad whose lower and upper side run from west to east.</summary>
    static void Mark(ReadOnlySpan<Vertex> quad, byte[] layers)
    {
        var (low, high) = (quad[0].Position.Z, quad[2].Position.Z);
        if (low == high)
            return;
        for (var y = First(Math.Min(low, high)); y < First(Math.Max(low, high)); y++)
        {
            var share = ((y + Offset) * Step - Far - low) / (high - low);
            var from = float.Lerp(quad[0].Position.X, quad[3].Position.X, share);
            var to = float.Lerp(quad[1].Position.X, quad[2].Position.X, share);
            for (var x = First(from); x < First(to); x++)
                layers[y * Side + x]++;
        }

        static int First(float from) => Math.Clamp((int)MathF.Ceiling((from + Far) / Step - Offset), 0, Side);
    }
}
