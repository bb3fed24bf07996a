/*
 * Checks the canvas by the corners that reach the painter's draw list, not by pixels. The test
 * class holds one game and one canvas, on which a test builds its objects before Painted runs a
 * frame and hands back the corners. Extent reduces these to a rectangle, in units counted from the
 * middle of the canvas. Other tests look at tints, clip rectangles, the order of painting, or
 * which canvas is found at a point.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

/// <summary>What pictures and letters look like on a canvas: where their corners are and what they show there.</summary>
public sealed class ImageTests : IDisposable
{
    /// <summary>A square picture whose empty left half was trimmed off, with margins of a tenth.</summary>
    static readonly Sprite Picture = new()
    {
        Name = "", Page = new("test", 100, 100), UvMin = default, UvMax = Vector2.One,
        Size = new(100), TrimMin = new(50, 0), TrimMax = new(100), Slices = new(10),
    };

    /// <summary>
    /// The test runner makes a new instance of this class for each test case, so no case sees
    /// another's objects, and Dispose ends the game after it.
    /// </summary>
    readonly GameRun game = new();
    readonly SceneObject canvas;

    public ImageTests()
    {
        canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add<Canvas>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Runs a frame first, so that changes made since the last one are in the list. The corners are
    /// copied, which lets a test hold them against those of a later frame.
    /// </summary>
    Vertex[] Painted()
    {
        game.App.Frame(Clock.Step);
        return game.App.Painter.List.Vertices.ToArray();
    }

    /// <summary>
    /// Aggregate throws on an empty sequence, so a picture that wasn't painted fails here instead
    /// of passing as an empty rectangle.
    /// </summary>
    static (Vector2 Min, Vector2 Max) Extent(IEnumerable<Vertex> corners)
    {
        var points = corners.Select(corner => new Vector2(corner.Position.X, corner.Position.Y)).ToArray();
        return (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    }

    /// <summary>
    /// The box reaches from -200 to 200 and from -50 to 50. As the picture's left half is trimmed
    /// off, it shows from 0 on. Filled to .75 from the left it is cut at -200 + 300 = 100; filled
    /// to .25 from the right it begins at 200 - 100 = 100. Keeping its shape it is a square of 100,
    /// of which 0 to 50 is left.
    /// </summary>
    public static TheoryData<string, Image, float, float, float, float> Images => new()
    {
        { "as it is", new(), 0, -50, 200, 50 },
        { "keeping its shape", new() { KeepsAspect = true }, 0, -50, 50, 50 },
        { "filled from the left", new() { FillAmount = .75f }, 0, -50, 100, 50 },
        { "filled from the right", new() { FillAmount = .25f, FillDirection = FillDirection.RightToLeft }, 100, -50, 200, 50 },
        { "filled from below", new() { FillAmount = .5f, FillDirection = FillDirection.BottomToTop }, 0, -50, 200, 0 },
        { "filled from above", new() { FillAmount = .5f, FillDirection = FillDirection.TopToBottom }, 0, 0, 200, 50 },
    };

    [Theory, MemberData(nameof(Images))]
    public void A_picture_fills_its_rectangle_as_it_was_told(string how, Image image, float left, float bottom, float right, float top)
    {
        var box = canvas.AddChild(how);
        box.Rect.SizeDelta = new(400, 100);
        image.Sprite = Picture;
        box.Add(image);
        Assert.Equal((new Vector2(left, bottom), new Vector2(right, top)), Extent(Painted()));
    }

    [Fact]
    public void Margins_keep_their_size_when_a_frame_is_stretched()
    {
        var box = canvas.AddChild("frame");
        box.Rect.SizeDelta = new(400, 200);
        box.Add(new Image { Sprite = Picture, Type = ImageType.Sliced });
        // The right margin begins at the picture's last tenth, which is the last fifth of what is left of it.
        var margin = Painted().Where(corner => corner.Uv.X >= .8f - 1e-4f).ToArray();
        // The frame is 400 wide and its right edge lies at 200, so a margin of 10 begins at 190
        // however far the middle is stretched.
        Assert.Equal((new Vector2(190, -100), new Vector2(200, 100)), Extent(margin));
        // The upper margin ends at 100 - 10 = 90, where the picture is at a tenth of its height:
        // its v counts from the top.
        Assert.Contains(margin, corner => corner.Position.Y == 90 && MathF.Abs(corner.Uv.Y - .1f) < 1e-4f);
    }

    [Fact]
    public void Groups_fade_what_is_in_them_and_masks_cut_it_off()
    {
        canvas.Add(new CanvasGroup { Alpha = .5f });
        var window = canvas.AddChild("window");
        window.Rect.SizeDelta = new(200, 100);
        window.Add<RectMask>();
        window.Add(new CanvasGroup { Alpha = .8f });
        window.AddChild("list").Add(new Image { Tint = new(1, 0, 0, .5f), Greyness = 1 });
        // On this screen a canvas unit is two pixels, which shows that the clip is given in
        // pixels: the window of 200 x 100 becomes 400 x 200 around the middle (1280, 720), so it
        // begins at (1080, 620).
        game.App.Screen.Resize(2560, 1440);

        var corner = Painted()[0];

        // The alphas of both groups and of the tint multiply: .5 * .8 * .5 = .2. Full greyness
        // arrives as 255.
        Assert.Equal((new Tint(1, 0, 0, .2f).Packed, 255u), (corner.Tint, corner.Effect));
        Assert.Equal((1080, 620, 400, 200), game.App.Painter.List.Calls[0].Clip);
    }

    [Fact]
    public void Canvases_of_a_camera_lie_under_those_over_everything()
    {
        // The camera's canvas gets the higher sorting order, and still has to lie below: the order
        // doesn't lift it over a canvas without a camera.
        var camera = game.App.World.Create("camera").Add<Camera>();
        (canvas.Get<Canvas>()!.Camera, canvas.Get<Canvas>()!.SortingOrder) = (camera, 100);
        canvas.Add(new Image { Tint = Tint.White });
        var over = game.App.World.CreateCanvasObject("over");
        over.Add<Canvas>();
        over.Add(new Image { Tint = Tint.Black });

        // Distinct gives the colours in the order they first come, so this checks what is painted
        // first as well as what is painted.
        Assert.Equal([Tint.White.Packed, Tint.Black.Packed], Painted().Select(corner => corner.Tint).Distinct());
        Assert.Equal(over, game.App.Canvases.FindAt(new(640, 360)));

        // What stands in the world is found on the canvas, and from there on the screen.
        camera.Place.Position = new(0, 0, -20);
        var at = canvas.Get<Canvas>()!.FromWorld(new(2, 1, 5), camera);
        var onScreen = camera.WorldToScreen(new(2, 1, 5));
        Assert.Equal(new Vector2(onScreen.X, onScreen.Y), canvas.Get<Canvas>()!.ToScreenPoint(at));
    }

    [Fact]
    public void A_new_canvas_is_at_once_under_those_that_lie_higher()
    {
        canvas.Get<Canvas>()!.SortingOrder = 100;
        canvas.Add(new Image());
        // This frame settles the first canvas. None runs after the second is added, so the search
        // must get the order right without waiting for the next frame.
        game.Frames(1);
        var lower = game.App.World.CreateCanvasObject("lower");
        lower.Add(new Canvas { SortingOrder = 10 });
        lower.Add(new Image());
        Assert.Equal(canvas, game.App.Canvases.FindAt(new(640, 360)));
    }

    [Fact]
    public void Each_letter_can_be_asked_moved_and_coloured()
    {
        var box = canvas.AddChild("label");
        box.Rect.SizeDelta = new(300, 80);
        var label = box.Add(new Label { Text = "mmm", Align = TextAlign.Right, Style = new() { Size = 40, Outline = 50, OutlineTint = Tint.Black } });
        var before = Painted();
        var letters = label.Layout.Letters;
        // A letter has four corners for itself and four for its outline, so three letters make 24.
        Assert.Equal((3, 24), (letters.Length, before.Length));
        Assert.Equal(letters[1].Place.X - letters[0].Place.X, letters[2].Place.X - letters[1].Place.X, .01f);
        // Aligned to the right in a box 300 wide, the text ends near 150; the tolerance leaves
        // room for the outline and the empty edge of a letter.
        Assert.Equal(150, Extent(before).Max.X, 15f);

        // Writing to a letter changes the laid-out text itself, and the next frame paints it so.
        letters[1].Offset = new(0, 7);
        letters[1].EffectTint = new(0, 0, 1);
        var after = Painted();

        // First the outlines of all letters, then the letters; only the middle one has changed.
        var moved = Enumerable.Range(0, 24).Where(i => after[i].Position != before[i].Position).ToArray();
        // Corners 0 to 11 are outlines and 12 to 23 letters, so the middle letter owns 4 to 7 and
        // 16 to 19. Its outline moves along but stays black, as the colours below show.
        Assert.Equal([4, 5, 6, 7, 16, 17, 18, 19], moved);
        Assert.All(moved, i => Assert.Equal(7, after[i].Position.Y - before[i].Position.Y, .01f));
        Assert.Equal([Tint.Black, Tint.White, new(0, 0, 1)], after.Select(corner => Tint.Unpack(corner.Tint)).Distinct());

        label.Text = "mm";
        // A new text is laid out afresh: the offset of the second letter doesn't pass to the one
        // that now stands there.
        Assert.Equal([default, default], label.Layout.Letters.ToArray().Select(letter => letter.Offset));
    }
}
