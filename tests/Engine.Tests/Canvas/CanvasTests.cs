/*
 * Tests how canvases lay out, catch taps and draw, each time in a game of its own without a
 * window. AddCanvas and AddBox build the objects, a frame lets canvases and layouts do their work,
 * and the results are then compared with numbers worked out by hand. Positions count from the
 * middle of the canvas, with y upwards. On a screen of 1280 by 720, one canvas unit is one pixel,
 * which the tests that don't resize the screen rely on.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class CanvasTests
{
    /// <summary>
    /// The position is that of the box's middle, measured from the middle of its parent.
    /// </summary>
    static SceneObject AddBox(SceneObject parent, string name, Vector2 size, Vector2 at = default, bool catches = true)
    {
        var box = parent.AddChild(name);
        (box.Rect.SizeDelta, box.Rect.AnchoredPosition) = (size, at);
        box.Add(new Image { CatchesTaps = catches });
        return box;
    }

    /// <summary>
    /// Of two canvases, the one with the higher order lies on top.
    /// </summary>
    static SceneObject AddCanvas(GameRun game, string name = "Canvas", int order = 0)
    {
        var root = game.App.World.CreateCanvasObject(name);
        root.Add(new Canvas { SortingOrder = order });
        return root;
    }

    [Fact]
    public void Rectangles_follow_their_parent()
    {
        using var game = new GameRun();
        var canvas = AddCanvas(game);
        var panel = AddBox(canvas, "panel", new(400, 200), new(100, 50));
        var corner = AddBox(panel, "corner", new(20));
        corner.Rect.Anchor = corner.Rect.Pivot = Vector2.One;
        var filling = AddBox(panel, "filling", default);
        filling.Rect.Stretch(10);
        // The panel's middle is at (100, 50) and half its size is (200, 100), so its upper right
        // corner is at (300, 150). Anchor and pivot put the box's own corner there.
        Assert.Equal(new Vector3(300, 150, 0), corner.Place.Position);

        panel.Rect.SizeDelta = new(600, 200);
        panel.Place.LocalScale = new(2);

        // The scale works from the panel's middle: 100 + 2 * 300 = 700 and 50 + 2 * 100 = 250.
        Assert.Equal(new Vector3(700, 250, 0), corner.Place.Position);
        // Sizes are in the parent's units, before its scale: 600 and 200, less 10 at both sides.
        Assert.Equal(new Vector2(580, 180), filling.Rect.Size);
        corner.Place.Position = Vector3.Zero;
        // Setting the world position works back through the scale: (0 - 700) / 2 = -350 and (0 -
        // 250) / 2 = -125.
        Assert.Equal(new Vector2(-350, -125), corner.Rect.AnchoredPosition);
    }

    /// <summary>
    /// With 1 the canvas is 720 units high and its width follows the screen: 1024 * 720 / 768 =
    /// 960. With 0 it is 1280 wide and its height follows: 1080 * 1280 / 2560 = 540.
    /// </summary>
    [Theory]
    [InlineData(1024, 768, 1, 960, 720)]
    [InlineData(1280, 720, 1, 1280, 720)]
    [InlineData(2560, 1080, 1, 1706.667f, 720)]
    [InlineData(2560, 1080, 0, 1280, 540)]
    public void A_canvas_covers_every_screen(int width, int height, float matchHeight, float canvasWidth, float canvasHeight)
    {
        using var game = new GameRun();
        game.App.Screen.Resize(width, height);
        var canvas = AddCanvas(game);
        canvas.Get<Canvas>()!.MatchHeight = matchHeight;
        var inner = canvas.AddChild("inner");
        inner.Rect.Stretch();
        // Given the opposite setting on purpose: a canvas inside another must take the outer one's
        // size and not scale by itself.
        inner.Add(new Canvas { MatchHeight = 1 - matchHeight });
        game.App.Frame(Clock.Step);

        Assert.Equal(canvasWidth, canvas.Rect.Size.X, .01f);
        Assert.Equal(canvasHeight, canvas.Rect.Size.Y, .01f);
        Assert.Equal(canvas.Rect.Size, inner.Rect.Size);
        var at = inner.Get<Canvas>()!.FromScreenPoint(new(width, height));
        // The screen's far corner is half a width away from the canvas's middle.
        Assert.Equal(canvasWidth / 2, at.X, .01f);
    }

    /// <summary>
    /// At a height of 720, the first screen would show only 960 units of width. As 1280 are asked
    /// for, the canvas grows to 1280 by 768 * 1280 / 1024 = 960. The second screen is wide enough
    /// already and keeps its height of 720.
    /// </summary>
    [Theory]
    [InlineData(1024, 768, 1280, 1280, 960)]
    [InlineData(2560, 1080, 1280, 1706.667f, 720)]
    [InlineData(800, 1600, 1000, 1000, 2000)]
    public void What_a_canvas_has_in_its_middle_is_seen_on_narrow_screens_too(int width, int height, float leastWidth, float canvasWidth, float canvasHeight)
    {
        using var game = new GameRun();
        game.App.Screen.Resize(width, height);
        var canvas = AddCanvas(game);
        canvas.Get<Canvas>()!.LeastWidth = leastWidth;
        game.App.Frame(Clock.Step);

        Assert.Equal(canvasWidth, canvas.Rect.Size.X, .01f);
        Assert.Equal(canvasHeight, canvas.Rect.Size.Y, .01f);
    }

    [Fact]
    public void Taps_meet_what_lies_on_top_and_catches_them()
    {
        using var game = new GameRun();
        var low = AddCanvas(game, "low", order: 1);
        var lowBox = AddBox(low, "low box", new(300));
        var high = AddCanvas(game, "high", order: 2);
        var window = AddBox(high, "window", new(100), catches: false);
        window.Add<RectMask>();
        // Three times as high as the window, so the mask cuts off what is more than 50 units above
        // or below the middle.
        var list = AddBox(window, "list", new(100, 300));
        game.App.Frame(Clock.Step);
        var middle = new Vector2(640, 360);

        Assert.Equal(list, game.App.Canvases.FindAt(middle));
        // The mask hides the rest of the list, so the finger reaches the box below.
        Assert.Equal(lowBox, game.App.Canvases.FindAt(middle + new Vector2(0, 100)));
        // 200 units up is outside the lower box as well, which ends at 150.
        Assert.Null(game.App.Canvases.FindAt(middle + new Vector2(0, 200)));
        Assert.Equal(lowBox, game.App.Canvases.FindAt(middle + new Vector2(120, 120)));
        lowBox.Get<Image>()!.IsRound = true;
        // The point is about 170 units from the middle: inside the square box, but outside a
        // circle with a radius of 150.
        Assert.Null(game.App.Canvases.FindAt(middle + new Vector2(120, 120)));

        list.Place.LocalScale = Vector3.Zero;
        // Shrunk to nothing, the list has no area left to hit. No frame has run since the change,
        // so FindAt must go by the present state.
        Assert.Equal(lowBox, game.App.Canvases.FindAt(middle));
        list.Place.LocalScale = Vector3.One;

        window.Add(new CanvasGroup { CatchesTaps = false });
        // The group stands on the window, yet it also takes the list inside out of reach.
        Assert.Equal(lowBox, game.App.Canvases.FindAt(middle));
        low.Get<Canvas>()!.CatchesTaps = false;
        Assert.Null(game.App.Canvases.FindAt(middle));
    }

    [Fact]
    public void A_column_closes_up_when_a_child_goes()
    {
        using var game = new GameRun();
        var column = AddCanvas(game).AddChild("column");
        column.Rect.SizeDelta = new(100, 500);
        var layout = column.Add(new VerticalLayout { Spacing = new(0, 10), Alignment = new(.5f, 1) });
        var boxes = Enumerable.Range(0, 3).Select(i => AddBox(column, $"{i}", new(40, 50 + 10 * i))).ToArray();
        game.App.Frame(Clock.Step);
        // The column's top is at 250 and the boxes are 50, 60 and 70 high. The first one's middle
        // is at 250 - 25 = 225, the second one's at 200 - 10 - 30 = 160 and the third one's at 130
        // - 10 - 35 = 85.
        Assert.Equal([225, 160, 85], boxes.Select(box => (int)box.Place.LocalPosition.Y));

        boxes[0].SetActive(false);
        game.App.Frame(Clock.Step);
        // The hidden box leaves neither its height nor its gap behind: 250 - 30 = 220.
        Assert.Equal(220, boxes[1].Place.LocalPosition.Y);

        // A layout that is switched off must leave its children where others put them.
        layout.Enabled = false;
        boxes[1].Rect.AnchoredPosition = new(7, 7);
        game.App.Frame(Clock.Step);
        Assert.Equal(new(7, 7), boxes[1].Rect.AnchoredPosition);
    }

    /// <summary>
    /// The middles of four boxes in a list of 300 by 200. The column is 4 * 40 + 3 * 10 = 190 high
    /// and centred, so it begins at 95 and its first middle is at 75. In the last grid, the first
    /// middle is at -150 + 10 + 30 = -110 across and 100 - 20 - 25 = 55 up; the next is 60 + 20 =
    /// 80 further right.
    /// </summary>
    public static TheoryData<LayoutGroup, string> Layouts => new()
    {
        { new VerticalLayout { Spacing = new(0, 10) }, "0 75, 0 25, 0 -25, 0 -75" },
        { new GridLayout { CellSize = new(60, 50), Columns = 3 }, "-60 25, 0 25, 60 25, -60 -25" },
        { new GridLayout { CellSize = new(60, 50), Spacing = new(20, 0), Alignment = new(0, 1), Padding = new(10, 20, 0, 0) }, "-110 55, -30 55, 50 55, -110 5" },
    };

    [Theory, MemberData(nameof(Layouts))]
    public void Columns_and_grids_give_each_child_its_place(LayoutGroup layout, string expected)
    {
        using var game = new GameRun();
        var list = AddCanvas(game).AddChild("list");
        list.Rect.SizeDelta = new(300, 200);
        list.Add(layout);
        var boxes = Enumerable.Range(0, 4).Select(i => AddBox(list, $"{i}", new(40))).ToArray();
        game.App.Frame(Clock.Step);
        Assert.Equal(expected, string.Join(", ", boxes.Select(box => $"{box.Place.Position.X:0} {box.Place.Position.Y:0}")));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(200, 0, 0)]
    [InlineData(300, 400, -150)]
    public void A_curtain_covers_all_but_its_hole(float hole, float x, float y)
    {
        using var game = new GameRun();
        var curtain = AddCanvas(game).AddChild("curtain");
        curtain.Rect.Stretch();
        curtain.Add(new HoleImage { HoleWidth = hole, HoleCentre = new(x, y) });
        game.App.Frame(Clock.Step);

        var covered = 0f;
        var vertices = game.App.Painter.List.Vertices;
        // Four vertices in a row make one piece, which is measured as two triangles.
        for (var i = 0; i < vertices.Length; i += 4)
            covered += Area(vertices[i], vertices[i + 1], vertices[i + 2]) + Area(vertices[i], vertices[i + 2], vertices[i + 3]);

        // The opening's radius is expected to be 3 units less than half of HoleWidth, and a width
        // of 0 leaves no opening. For 200 that is 97 squared times pi, about 29559. Without the 3
        // units it would be some 1857 more, far beyond the tolerance of 300.
        var open = MathF.PI * MathF.Pow(Math.Max(0, hole / 2 - 3), 2);
        Assert.Equal(1280 * 720 - open, covered, 300f);

        static float Area(Vertex a, Vertex b, Vertex c) => MathF.Abs(Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Z) / 2;
    }

    [Fact]
    public void A_quiet_canvas_allocates_nothing()
    {
        using var game = new GameRun();
        var canvas = AddCanvas(game);
        canvas.Add(new CanvasGroup { Alpha = .5f });
        var list = AddBox(canvas, "list", new(300));
        list.Add(new VerticalLayout { FitsSize = true });
        list.Add<RectMask>();
        for (var i = 0; i < 20; i++)
            AddBox(list, "row", new(200, 20)).AddChild("text").Add(new Label { Text = $"<color=#FF0000>Row</color> {i}" });
        // Lets the first frames build the layout and the texts, so that only the steady state is
        // measured.
        game.Run(.5f);

        Assert.Equal(0, Allocations.Of(() =>
        {
            // One allocation in any of the hundred frames is enough to fail.
            for (var i = 0; i < 100; i++)
                game.App.Frame(Clock.Step);
        }));
    }
}
