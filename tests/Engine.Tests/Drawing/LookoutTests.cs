/*
 * Checks how much of a figure the painter's lookout reports as hidden by other things. Figure and
 * thing use the same half-open picture, and the camera looks along z from -30, so a smaller z is
 * nearer to it. A frame has to run before the lookout is asked, and again after the thing has
 * changed.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class LookoutTests
{
    const int Side = 100;

    /// <summary>A picture of 4 x 4 units whose left half is a window.</summary>
    static Sprite HalfOpen()
    {
        var pixels = new byte[Side * Side * 4];
        // Each pixel has four bytes, the last being its alpha; i / 4 % Side is its column, so
        // columns 0 to 49 are clear and the rest opaque.
        for (var i = 0; i < pixels.Length; i += 4)
            pixels[i + 3] = (byte)(i / 4 % Side < Side / 2 ? 0 : 255);
        var page = new TexturePage("test", Side, Side) { Shape = new(Side, Side, PageShape.Find(pixels, Side, Side)) };
        return new() { Name = "test", Page = page, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(200), TrimMin = Vector2.Zero, TrimMax = new(200) };
    }

    /// <summary>
    /// The thing is 4 wide, its wall reaching from x to x + 2. At 0 it covers the right half of the
    /// spot, at -1.3 it spans -1.3 to .7 and covers it all, and at 1.3 only the window is before
    /// it.
    /// </summary>
    [Theory]
    [InlineData("right before it", 0, -.1f, .5f)]
    [InlineData("its window before it", 1.3f, -.1f, 0)]
    [InlineData("its wall before it", -1.3f, -.1f, 1)]
    [InlineData("beside it", 6, -.1f, 0)]
    [InlineData("behind it", -1.3f, .1f, 0)]
    public void Something_hides_what_is_behind_its_opaque_parts(string place, float x, float z, float share)
    {
        using var game = new GameRun();
        var camera = game.App.World.Create("Camera");
        camera.Place.Position = new(0, 2, -30);
        camera.Add(new Camera());
        var figure = game.App.World.Create("Figure").Add(new SpriteView { Sprite = HalfOpen() });
        var thing = game.App.World.Create(place);
        thing.Place.Position = new(x, 0, z);
        Drawn[] things = [thing.Add(new SpriteView { Sprite = HalfOpen() })];
        game.Frames(1);
        Assert.Equal(share, Look(), .1f);

        // A thing that has faded to let the figure be seen counts as if it hadn't.
        things[0].Faintness = 1;
        game.Frames(1);
        Assert.Equal(share, Look(), .1f);
        Assert.Equal(0, Allocations.Of(() => Look()));

        float Look() => game.App.Painter.Lookout.HiddenShare(figure, new(0, 2), new(.6f), things);
    }
}
