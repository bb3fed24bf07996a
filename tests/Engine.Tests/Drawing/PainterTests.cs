/*
 * Checks what the painter draws in the world, in which order and in how many calls. AddCamera and
 * Add set up a scene, a frame paints it, and the tests read the draw list: four corners to a quad,
 * in the order of painting. Where only order or visibility matters, Noted stands in for a picture
 * and writes what happens to it into a list shared by the test. Tests that measure shapes by x and
 * y alone use a camera without tilt.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class PainterTests
{
    const float Tilt = 37;

    static readonly TexturePage Page = new("test", 100, 100);

    /// <summary>
    /// At this size the picture is 2 units wide and 4 high in the world, which the lengths and
    /// areas below rely on.
    /// </summary>
    static readonly Sprite Picture = new() { Name = "test", Page = Page, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(100, 200), TrimMin = Vector2.Zero, TrimMax = new(100, 200) };

    /// <summary>Notes when it is painted, and when it comes into and goes out of sight.</summary>
    sealed class Noted(List<string> heard, float radius = 1) : Drawn
    {
        public override (Vector3 Centre, float Radius) Bounds => (Place.Position, radius);
        public override void Draw(DrawList list, in ViewAxes view) => heard.Add(Owner.Name);
        protected override void OnBecameVisible() => heard.Add(Owner.Name + " appears");
        protected override void OnBecameInvisible() => heard.Add(Owner.Name + " vanishes");
    }

    /// <summary>
    /// The camera looks at the origin from 32 units away whatever its tilt, so a thing at the
    /// origin is in the middle of the screen.
    /// </summary>
    static Camera AddCamera(GameRun game, float tilt = Tilt)
    {
        var owner = game.App.World.Create("Camera");
        owner.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(tilt));
        owner.Place.Position = -owner.Place.Forward * 32;
        return owner.Add(new Camera());
    }

    static T Add<T>(GameRun game, string name, Vector3 at, T view) where T : Component
    {
        var owner = game.App.World.Create(name);
        owner.Place.Position = at;
        return owner.Add(view);
    }

    [Fact]
    public void Things_are_painted_by_layer_then_order_then_from_far_to_near()
    {
        using var game = new GameRun();
        AddCamera(game);
        var heard = new List<string>();
        Add(game, "near", new(0, 0, -3), new Noted(heard));
        Add(game, "first of two", new(0, 0, 1), new Noted(heard));
        Add(game, "second of two", new(2, 0, 1), new Noted(heard));
        // Three units up, this one is nearer to the tilted eye than the two at z 1. It is still
        // painted before them, because depth is taken from where a thing stands along z and not
        // from its distance to the eye.
        Add(game, "jumping behind them", new(0, 3, 2), new Noted(heard));
        Add(game, "far", new(0, 0, 6), new Noted(heard));
        Add(game, "label", new(0, 0, 6), new Noted(heard) { Order = 1 });
        Add(game, "shadow", new(0, 0, -3), new Noted(heard) { SortingLayer = SortingLayers.Shadows, Order = 5 });
        game.Frames(1);
        // The two at equal depth keep the order in which they were added. The label comes last by
        // its order though it is far away, and the shadow first by its layer in spite of its order
        // of 5.
        Assert.Equal(["shadow", "far", "jumping behind them", "first of two", "second of two", "near", "label"], heard.Where(name => !name.EndsWith("appears")));
    }

    [Fact]
    public void What_no_camera_sees_is_left_out_and_told_so()
    {
        using var game = new GameRun();
        var camera = AddCamera(game);
        var heard = new List<string>();
        var ball = Add(game, "ball", Vector3.Zero, new Noted(heard));
        Add(game, "behind the eye", new(0, 0, -60), new Noted(heard));
        game.Frames(1);
        ball.Place.Position = new(26, 0, 0);
        game.Frames(1);
        ball.Place.Position = new(22, 0, 0);
        game.Frames(1);
        ball.Owner.Layer = 3;
        // Clears the bit of layer 3, so the ball vanishes without having moved.
        camera.Layers &= ~(1u << 3);
        game.Frames(1);
        ball.Owner.Layer = 0;
        // A frame that isn't shown paints nothing, yet still tells the ball that it has come into
        // sight: the last entry has no \"ball\" before it.
        game.App.Frame(Clock.Step, isShown: false);
        Assert.Equal(["ball", "ball appears", "ball vanishes", "ball", "ball appears", "ball vanishes", "ball appears"], heard);
    }

    [Theory, InlineData(0), InlineData(Tilt), InlineData(60)]
    public void Upright_pictures_stand_on_their_point_and_keep_their_shape_under_any_tilt(float tilt)
    {
        using var game = new GameRun();
        var camera = AddCamera(game, tilt);
        Add(game, "tree", Vector3.Zero, new SpriteView { Sprite = Picture });
        game.Frames(1);
        var corners = game.App.Painter.List.Vertices[..4].ToArray().Select(corner => camera.WorldToScreen(corner.Position)).ToArray();
        // Corners 0 and 1 are the lower edge and 3 lies above 0, so the middle of the first two is
        // the foot.
        var foot = (corners[0] + corners[1]) / 2;
        Assert.True(Vector2.Distance(new(foot.X, foot.Y), game.App.Screen.Size / 2) < .1f, "It stands on its point");
        // The picture is twice as high as wide and must look so from any tilt. Left uncorrected,
        // an upright picture seen from 60 degrees above would shrink to half its height.
        Assert.Equal(2 * (corners[1].X - corners[0].X), corners[3].Y - corners[0].Y, .1f);
        Assert.Equal(corners[0].X, corners[3].X, .1f);
    }

    [Fact]
    public void Each_picture_has_its_own_tint_greyness_and_place_on_an_endless_one()
    {
        using var game = new GameRun();
        AddCamera(game);
        var waves = new Sprite { Name = "waves", Page = new("waves", 100, 100) { IsTile = true }, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(100), TrimMin = Vector2.Zero, TrimMax = new(100) };
        Add(game, "plain", new(0, 0, 1), new SpriteView { Sprite = Picture, TextureOffset = new(.5f) });
        // This one stands nearer, so it is painted second and its corners begin at 4.
        Add(game, "changed", new(0, 0, 0), new SpriteView { Sprite = waves, TextureOffset = new(.25f, 2), Tint = new(1, 0, 0, .5f), Greyness = .5f });
        game.Frames(1);
        var corners = game.App.Painter.List.Vertices;
        // The offset of the first picture has no effect, as its page isn't a tile. On the tile it
        // is added: (0, 1) and (.25, 2) give (.25, 3). A greyness of .5 is 127.5 of 255, cut to
        // 127.
        Assert.Equal((new(0, 1), Tint.White.Packed, 0u), (corners[0].Uv, corners[0].Tint, corners[0].Effect));
        Assert.Equal((new(.25f, 3), new Tint(1, 0, 0, .5f).Packed, 127u), (corners[4].Uv, corners[4].Tint, corners[4].Effect));
    }

    [Fact]
    public void Pictures_of_one_page_go_out_in_one_call_and_a_steady_frame_allocates_nothing()
    {
        using var game = new GameRun();
        AddCamera(game);
        for (var i = 0; i < 500; i++)
        {
            // Spreads the trees over 25 columns and 20 rows around the middle, with x from -12 to
            // 12 and z from -10 to 9.
            var at = new Vector3(i % 25 - 12, 0, i / 25 - 10);
            Add(game, "tree", at, new SpriteView { Sprite = Picture, Greyness = i % 2 }).Owner.Add(new ShadowView());
        }
        // Running frames before the count keeps what the first ones allocate out of it.
        game.Frames(20);
        var list = game.App.Painter.List;
        // Shadows and pictures alternate as they are added but are painted layer by layer, so each
        // kind fills one call. The differing greyness travels in the corners and doesn't split it.
        Assert.Equal([(Material.Shadow, 500), (Material.Picture, 500)], list.Calls.Select(call => (call.Material, call.QuadCount)));

        Assert.Equal(0, Allocations.Of(() => game.Frames(20)));
    }

    [Fact]
    public void A_line_repeats_its_picture_along_its_way_and_has_no_gap_in_its_bend()
    {
        using var game = new GameRun();
        AddCamera(game);
        var line = Add(game, "line", Vector3.Zero, new LineView { Sprite = Picture, Width = 1, RepeatLength = 2, Offset = -.5f });
        line.SetPoints(new(-3, 0, 0), new(0, 0, 0), new(0, 0, 3));
        game.Frames(1);
        var corners = game.App.Painter.List.Vertices;
        // The line is cut after half a unit, then every two units, and in the bend.
        var lengths = new List<float>();
        for (var i = 0; i < corners.Length; i += 4)
        {
            // Corners 0 and 3 are the start of a piece and 1 and 2 its end; their middles lie on
            // the line itself, so the length also holds at the slanted cut in the bend.
            lengths.Add(Vector3.Distance((corners[i].Position + corners[i + 3].Position) / 2, (corners[i + 1].Position + corners[i + 2].Position) / 2));
            if (i > 0)
                Assert.Equal((corners[i - 3].Position, corners[i - 2].Position), (corners[i].Position, corners[i + 3].Position));
        }
        // The bend comes after 3 units: .5 + 2 + .5. The picture cut there goes on for its other
        // 1.5, and the last 1.5 reach the end at 6.
        Assert.Equal([.5f, 2, .5f, 1.5f, 1.5f], lengths.Select(length => MathF.Round(length, 3)));
        Assert.Equal((.75f, 1), (corners[0].Uv.X, corners[1].Uv.X));
    }

    /// <summary>
    /// Whole, the picture has an area of 8. Sunk by 1 it keeps 2 * 3 = 6; turned by 45 degrees it
    /// loses 2 * √2 instead and keeps 5.17. Five corners don't fit one quad, so two are painted and
    /// 8 corners come out. At -5 even its top is below the water and nothing is painted.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 4, 8)]    // in the air
    [InlineData(-1, 0, 4, 6)]
    [InlineData(-1, 45, 4, 5.17f)]
    [InlineData(-.5f, 45, 8, 6.54f)] // one corner in the water leaves five
    [InlineData(-5, 0, 0, 0)]
    public void A_picture_that_dives_ends_at_the_water(float height, float turn, int corners, float area)
    {
        using var game = new GameRun();
        AddCamera(game, tilt: 0);
        var diver = Add(game, "diver", new(0, height, 0), new SurfacingView { Sprite = Picture });
        diver.Place.LocalAngle = turn;
        game.Frames(1);
        var shown = game.App.Painter.List.Vertices.ToArray();
        Assert.All(shown, corner => Assert.InRange(corner.Position.Y, -.001f, 10));
        Assert.Equal(corners, shown.Length);
        Assert.Equal(area, shown.Chunk(4).Sum(AreaOf), .1f);
    }

    [Fact]
    public void A_tree_before_somebody_grows_faint_as_a_whole()
    {
        using var game = new GameRun();
        AddCamera(game, tilt: 0);
        var tree = Add(game, "tree", Vector3.Zero, new SceneryView { Sprite = Picture });
        tree.Place.LocalScale = new(5);
        game.Frames(1);
        var whole = game.App.Painter.List.Vertices.ToArray();
        tree.Faintness = 1;
        game.Frames(1);
        var shown = game.App.Painter.List.Vertices.ToArray();
        Assert.Equal(whole.Select(static corner => corner.Position), shown.Select(static corner => corner.Position));
        // The top byte of a tint is its alpha. One value for all corners means that the tree fades
        // evenly, and even at full faintness it stays visible at less than half strength.
        Assert.InRange(Assert.Single(shown.Select(static corner => corner.Tint >> 24).Distinct()), 30u, 127u);
    }

    /// <summary>
    /// Pairs each corner with the next, the last with the first, and halves the sum of their cross
    /// products. For a rectangle of 2 x 3 that is 12 / 2 = 6. The absolute value makes the
    /// direction of the corners irrelevant, and z is left out, so the quad has to face along z.
    /// </summary>
    static float AreaOf(Vertex[] quad) =>
        MathF.Abs(quad.Zip([.. quad[1..], quad[0]], (from, to) => from.Position.X * to.Position.Y - to.Position.X * from.Position.Y).Sum()) / 2;
}
