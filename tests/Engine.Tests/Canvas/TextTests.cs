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
        var two = Lay("mama mama", word.X * 1.5f, TextAlign.Right);

        Assert.Equal(2 * word.Y, two.Size.Y, .01f);
        // The space at the break takes no room: both lines end at the same place.
        Assert.Equal(two.Letters[3].Place.X, two.Letters[8].Place.X, .01f);
        Assert.Equal(word.X, two.Size.X, .01f);
        Assert.Equal(word.Y, Lay("mama", word.X / 2).Size.Y);
    }

    [Fact]
    public void Clocks_do_not_jump()
    {
        using var game = new GameRun();
        Assert.Equal(Lay("11:11:11").Size, Lay("08:54:20").Size);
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

        foreach (var sign in new[] { "a", "\t", "é", "👨‍👩‍👧", "b" })
            game.App.Keys.Type(sign);
        Assert.Equal("aé👨‍👩‍👧", input.Text);
        game.App.Keys.Press(Key.Backspace);
        Assert.Equal("aé", input.Text);

        // The blinking cursor never moves the text.
        var widths = new HashSet<Vector2>();
        for (var i = 0; i < 60; i++)
        {
            game.App.Frame(Clock.Step);
            widths.Add(shown.PreferredSize);
        }
        Assert.Single(widths);
    }
}
