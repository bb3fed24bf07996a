/*
 * Checks text from its layout up to the fields that show and take it. Lay measures a text without
 * any scene object, though a game has to be running around it; the later tests put labels on a
 * canvas or into the world and read their text, size or painted corners. Typing goes through the
 * app's keys to the field that has the focus, and the field writes what is to be seen into its
 * label.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class TextTests
{
    static TextLayout Lay(string text, float width = 0, TextAlign align = TextAlign.Left)
    {
        var layout = new TextLayout();
        layout.Update(text, 100, 110, width, align);
        return layout;
    }

    /// <summary>
    /// A tag that is read leaves no letters, in small or capital letters and with or without an
    /// alpha. One that can't be read stays as text: the 15 signs of the broken tag and the a make
    /// 16. After the closing tag a letter has no tint of its own.
    /// </summary>
    [Theory]
    [InlineData("<color=#FF8000>ab</color>c", 3, true)]
    [InlineData("<COLOR=#FF8000FF>ab</COLOR>c", 3, true)]
    [InlineData("a < b > c", 9, false)]
    [InlineData("<color=#xyzxyz>a", 16, false)]
    public void Only_colour_tags_leave_the_text(string text, int letters, bool isTinted)
    {
        using var game = new GameRun();
        var layout = Lay(text);
        Assert.Equal(letters, layout.Letters.Length);
        Assert.Equal(isTinted, layout.Letters[0].Tint == Tint.Hex("ff8000"));
        Assert.Null(layout.Letters[^1].Tint);
    }

    [Fact]
    public void Lines_break_between_words()
    {
        using var game = new GameRun();
        var word = Lay("mama").Size;
        // One and a half words wide, the line has room for one word but not for two.
        var two = Lay("mama mama", word.X * 1.5f, TextAlign.Right);

        Assert.Equal(2 * word.Y, two.Size.Y, .01f);
        // The space at the break takes no room: both lines end at the same place.
        Assert.Equal(two.Letters[3].Place.X, two.Letters[8].Place.X, .01f);
        Assert.Equal(word.X, two.Size.X, .01f);
        // A word wider than its line isn't cut: it stays on one line and sticks out.
        Assert.Equal(word.Y, Lay("mama", word.X / 2).Size.Y);
    }

    [Fact]
    public void Clocks_do_not_jump()
    {
        using var game = new GameRun();
        // The size is the same though a 1 is a narrow sign, so digits must take equal room, or a
        // running clock would twitch.
        Assert.Equal(Lay("11:11:11").Size, Lay("08:54:20").Size);
    }

    [Fact]
    public void A_text_in_the_world_stands_around_its_place_and_faces_the_camera()
    {
        using var game = new GameRun();
        var eye = game.App.World.Create("camera");
        eye.Place.Rotation = Quaternion.CreateFromYawPitchRoll(0, .6f, 0);
        // Going back along its own view keeps the camera pointed at the origin, with the sign a
        // little off the middle.
        eye.Place.Position = -eye.Place.Forward * 30;
        var camera = eye.Add<Camera>();
        var sign = game.App.World.Create("sign");
        (sign.Place.Position, sign.Place.LocalScale) = (new(3, 1, 2), new(2));
        var label = sign.Add(new WorldLabel { Text = "88", Style = new() { Size = 1 } });
        game.Frames(1);

        var corners = game.App.Painter.List.Vertices.ToArray().Select(corner => camera.WorldToScreen(corner.Position)).ToArray();
        var (min, max) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        Assert.True(Vector3.Distance((min + max) / 2, camera.WorldToScreen(sign.Place.Position)) < 2);
        // The z of a screen point is its depth, so equal depths mean that the label lies flat to
        // the camera, although the camera is tilted and the sign isn't.
        Assert.Equal(0, max.Z - min.Z, .01f);
        // How many pixels one world unit takes at the sign's depth. The expected width is the
        // layout's, times the sign's scale of 2, times this.
        var unit = camera.WorldToScreen(sign.Place.Position + eye.Place.Right).X - camera.WorldToScreen(sign.Place.Position).X;
        Assert.Equal(2 * label.Layout.Size.X * unit, max.X - min.X, unit / 2);
    }

    [Fact]
    public void A_typed_line_takes_signs_and_loses_whole_ones()
    {
        using var game = new GameRun();
        var canvas = game.App.World.CreateCanvasObject("Canvas");
        canvas.Add<Canvas>();
        var line = canvas.AddChild("line");
        var shown = line.AddChild("text").Add(new Label());
        var input = line.Add(new InputField { Shown = shown, MostSigns = 3 });
        input.IsFocused = true;

        // The tab is refused and uses up no room. The family is one sign made of several
        // characters, so it is the third and last that fits, and the b is dropped; backspace then
        // takes the family away whole.
        foreach (var sign in new[] { "a", "\t", "é", "👨‍👩‍👧", "b" })
            game.App.Keys.Type(sign);
        Assert.Equal("aé👨‍👩‍👧", input.Text);
        game.App.Keys.Press(KeyName.Backspace);
        Assert.Equal("aé", input.Text);

        // With all of it selected, the next sign takes its place.
        input.SetText("abc");
        game.App.Keys.Press(KeyName.SelectAll);
        game.App.Keys.Type("d");
        game.App.Keys.Type("e");
        Assert.Equal("de", input.Text);
        game.App.Keys.Press(KeyName.SelectAll);
        game.App.Keys.Press(KeyName.Backspace);
        Assert.Equal("", input.Text);
        input.SetText("f");

        // The blinking cursor never moves the text.
        var widths = new HashSet<Vector2>();
        for (var i = 0; i < 60; i++)
        {
            game.App.Frame(Clock.Step);
            widths.Add(shown.PreferredSize);
        }
        // Sixty frames must leave one size in the set; a cursor that took room only while lit
        // would add a second.
        Assert.Single(widths);
    }

    [Fact]
    public void Hidden_text_is_never_shown()
    {
        using var game = new GameRun();
        var canvas = game.App.World.CreateCanvasObject("Canvas");
        canvas.Add<Canvas>();
        var shown = canvas.AddChild("text").Add(new Label());
        var input = canvas.AddChild("line").Add(new InputField { Shown = shown, Hint = "Password", HidesText = true });

        // The hint stays readable even in a field that hides its text, as the stars stand only for
        // what was entered.
        Assert.Equal("Password", shown.Text);
        input.SetText("se\u00e9t");
        // One star for each of the four signs. No frame runs in between: the label changes
        // together with the text or the setting.
        Assert.Equal("****", shown.Text);
        input.HidesText = false;
        Assert.Equal("se\u00e9t", shown.Text);
    }

    [Fact]
    public void A_label_follows_what_is_written_into_its_buffer_without_garbage()
    {
        using var game = new GameRun();
        var canvas = game.App.World.CreateCanvasObject("Canvas");
        canvas.Add<Canvas>();
        var buffer = "60 fps".ToCharArray();
        var label = canvas.AddChild("text").Add(new Label { Signs = buffer });
        var wide = label.PreferredSize.X;

        // The label reads the array it was given and not a copy, so a narrower sign written into
        // it makes the text narrower without the label being told.
        buffer[0] = 'i';
        Assert.True(label.PreferredSize.X < wide);
        Assert.Equal(0, Allocations.Of(() =>
        {
            // Changing a sign at each call forces the text to be measured again; otherwise the
            // count might only prove that an old size was returned.
            buffer[0]++;
            _ = label.PreferredSize;
        }));
    }
}
