/*
 * Checks the way from drawings, sheets and maps to what the engine reads: trimmed sprites, pages
 * with their smaller versions, maps with named points, and messages that point at a line. A test
 * writes source files into a folder of its own, bakes them, and then looks at the messages or
 * opens the result as an app to compare it with numbers worked out from the source. Baking must
 * come before Open, because the app reads the baked folder. The content is declared first, as
 * using variables are disposed in reverse and the app has to close before its folder is deleted.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class BakeTests
{
    /// <summary>
    /// The rectangle covers x 10 to 18 and y 4 to 10 of a 40 x 20 picture. The trimmed edges and
    /// the pixel expected below are reckoned from this.
    /// </summary>
    const string Square = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20"><rect x="10" y="4" width="8" height="6" fill="#ff0000" opacity=".5"/></svg>""";

    [Fact]
    public void A_picture_loses_its_empty_edges_and_keeps_its_size_and_place()
    {
        // The sheet lies beside the picture and names it without folder or ending, while the app
        // knows the sprite as a/square. What follows # doesn't belong to the line's settings.
        using var content = new ContentFolder().With("art/a/square.svg", Square).With("art/a/sheet.txt", "square scale=2 anchor=.25,.5 # half as wide");
        Assert.Equal("", content.Bake());

        using var app = content.Open();
        var sprite = app.Resources.Sprite("a/square");
        using var pixels = app.Resources.OpenPage(sprite.Page);

        // One clear pixel stays on each side, half a design pixel here.
        Assert.Equal((new(40, 20), new(9.5f, 9.5f), new(18.5f, 16.5f), new(.25f, .5f)), (sprite.Size, sprite.TrimMin, sprite.TrimMax, sprite.Anchor));
        // The trimmed part is 9 x 7 design pixels: x from 10 - .5 to 18 + .5, and y, counted from
        // below, from 20 - 10 - .5 = 9.5 to 20 - 4 + .5 = 16.5. Scale 2 makes that 18 x 14 on the
        // page.
        var drawn = (sprite.UvMax - sprite.UvMin) * new Vector2(sprite.Page.Width, sprite.Page.Height);
        Assert.Equal((18, 14), ((int)MathF.Round(drawn.X), (int)MathF.Round(drawn.Y)));
        // Steps over the clear rim by one pixel each way, then turns row and column into an
        // offset: row times page width plus column, times 4 bytes a pixel.
        var first = ((int)(sprite.UvMin.Y * sprite.Page.Height + 1) * sprite.Page.Width + (int)(sprite.UvMin.X * sprite.Page.Width + 1)) * 4;
        // Colours are multiplied by their opacity: red is 255 * .5, rounded to 128, and not 255
        // beside an alpha of 128.
        Assert.Equal([128, 0, 0, 128], pixels.Bytes.Slice(first, 4).ToArray());
    }

    [Fact]
    public void Only_what_changed_is_written_and_what_is_gone_goes()
    {
        using var content = new ContentFolder().With("art/kept.svg", Square).With("art/gone.svg", Square.Replace("ff0000", "00ff00")).With("art/sheet.txt", "* page=one\n").With("art/b/other.svg", Square);
        content.Bake();
        var page = Path.Combine(content.Baked, "pages", "-0");
        // Compared by its time and not by its content, so writing the same bytes again would count
        // as a change too.
        var written = File.GetLastWriteTimeUtc(page);

        content.Remove("art/gone.svg");
        content.Bake();

        using var app = content.Open();
        Assert.Equal(["b/other", "kept"], app.Resources.SpriteNames.Order());
        Assert.Equal(written, File.GetLastWriteTimeUtc(page));
        // The drawings lie in a folder next to the baked one, and the part of a file name before
        // the first dash tells its sort. Just one of each is left, because kept and other have the
        // same drawing and those of gone were removed.
        Assert.Equal(["picture", "shape"], Directory.GetFiles(content.Baked + "-drawings").Select(static file => Path.GetFileName(file).Split('-')[0]).Order());
    }

    [Fact]
    public void Pages_carry_smaller_versions_and_broken_ones_are_baked_anew()
    {
        using var content = new ContentFolder().With("art/square.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 2"><path d="M0 0h2v2h-2z" fill="#fff"/><path d="M2 0h2v2h-2z" fill="#804020"/></svg>""").With("art/sheet.txt", "* tile scale=1");
        content.Bake();
        using var app = content.Open();
        var page = app.Resources.Sprite("square").Page;
        // The mixed pixel is the mean of the two others, with halves rounded up: (255 + 128) / 2 =
        // 191.5 gives 192, (255 + 64) / 2 = 159.5 gives 160, and (255 + 32) / 2 = 143.5 gives 144.
        byte[] light = [255, 255, 255, 255], dark = [128, 64, 32, 255], mixed = [192, 160, 144, 255];
        // The versions follow each other, largest first: 4 x 2, 2 x 1 and 1 x 1, which is 8 + 2 +
        // 1 = 11 pixels or 44 bytes. There is no clear rim around this tile.
        Assert.Equal([.. light, .. light, .. dark, .. dark, .. light, .. light, .. dark, .. dark, .. light, .. dark, .. mixed], Read());

        var file = Path.Combine(content.Baked, "pages", page.Name);
        // With its end cut off, reading the page must fail rather than give fewer bytes, and the
        // next bake has to notice the damage although no source has changed.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^30]);
        Assert.ThrowsAny<IOException>(Read);
        content.Bake();
        Assert.Equal(light, Read()[..4]);

        // Opens the page on each call, so the same app sees what the second bake wrote, and copies
        // the bytes out before the page is closed.
        byte[] Read()
        {
            using var pixels = app.Resources.OpenPage(page);
            return pixels.Bytes.ToArray();
        }
    }

    [Fact]
    public void Two_builds_at_once_do_not_break_each_other()
    {
        using var content = new ContentFolder().With("art/square.svg", Square);
        // These are processes of their own, unlike Bake, which runs in this one. All are started
        // before the first is waited for, so they work on the same folders at once.
        var bakers = new[] { content.StartBaking(), content.StartBaking(), content.StartBaking() };
        // ExitCode throws while its process is still running, so they all have to end first.
        foreach (var baker in bakers)
            baker.WaitForExit();

        Assert.All(bakers, baker => Assert.Equal(0, baker.ExitCode));
        using var app = content.Open();
        Assert.NotNull(app.Resources.FindSprite("square"));
    }

    /// <summary>A small island with a tree and two doors.</summary>
    static ContentFolder Isle() => new ContentFolder().With("art/tree.svg", Square)
        .With("maps/grounds.txt", "meadow colour=00ff00\nmeadow feet").With("maps/scenery.txt", "tree picture=tree solid=1").With("maps/isle.txt", "start\ndoor 1-2")
        .With("maps/isle.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400">
            <g id="ground"><rect class="meadow" x="0" y="0" width="200" height="100"/></g>
            <g id="scenery"><circle class="tree" cx="60" cy="40" r="20"/></g>
            <g id="places">
            <circle id="start" cx="100" cy="40" r="5"/>
            <circle id="door-1" cx="20" cy="40" r="5"/>
            <circle id="door-2" cx="40" cy="40" r="5"/>
            </g>
            </svg>
            """);

    [Fact]
    public void A_map_becomes_a_place_with_ground_scenery_and_names()
    {
        using var content = Isle();
        Assert.Equal("", content.Bake());
        using var app = content.Open();
        var isle = app.Resources.Get<Map>("maps/isle")!;
        Assert.Equal("tree", Assert.Single(isle.Scenery).Kind);
        // Twenty units of the drawing make one in the world, and down in the drawing is negative
        // z: (100, 40) becomes (5, 0, -2).
        Assert.Equal(new(5, 0, -2), isle.Point("start"));
        Assert.Equal(2, isle.Row("door").Count);
    }

    /// <summary>
    /// Each case gives one file, its text and the start of the message. The number in brackets is a
    /// line of the file named in the message, which can be another than the one replaced: a place
    /// that isle.txt leaves out is told at its circle in isle.svg. A new line in the svg of Isle
    /// therefore moves the expected (2) and (7). A suggestion is part of the message when a known
    /// name is close, as "scale" is to "scael", and missing for "shore/Gull".
    /// </summary>
    [Theory]
    [InlineData("art/sheet.txt", "square page=ui\n* scael=2", "art/sheet.txt(2): error CONTENT: Unknown word \"scael\" (did you mean \"scale\"?)")]
    [InlineData("art/sheet.txt", "* anchor=.5", "art/sheet.txt(1): error CONTENT: \"anchor\" needs 2 numbers, not 1")]
    [InlineData("art/sheet.txt", "tree page=ui\n* page", "art/sheet.txt(2): error CONTENT: \"page\" needs a value")]
    [InlineData("art/sheet.txt", "tere page=ui", "art/sheet.txt(1): error CONTENT: Nothing is called \"tere\" (did you mean \"tree\"?)")]
    [InlineData("art/sheet.txt", "* page=ui\ntree scale=1", "art/sheet.txt(2): error CONTENT: Line 1 already tells about \"tree\"")]
    [InlineData("art/sheet.txt", "tree page=isle\nt* page=isle\n* page=ilse", "art/sheet.txt(3): error CONTENT: Only this line has a page \"ilse\" (did you mean \"isle\"?)")]
    [InlineData("art/sheet.txt", "# Nothing yet", "art/tree.svg(1): error CONTENT: No line of the sheet.txt beside it")]
    [InlineData("art/tree.svg", "<svg>\n<rcet/></svg>", "art/tree.svg(2): error CONTENT: There is no element \"rcet\" (did you mean \"rect\"?)")]
    [InlineData("art/tree.svg", "<svg>\n<g opactiy='.5'/></svg>", "art/tree.svg(2): error CONTENT: There is no attribute \"opactiy\" (did you mean \"opacity\"?)")]
    [InlineData("art/tree.svg", "<svg>\n<g fill='#f2b03'/></svg>", "art/tree.svg(2): error CONTENT: The fill \"#f2b03\" is no colour")]
    [InlineData("art/tree.svg", "<svg><g id='leaf'/>\n<use href='#laef'/></svg>", "art/tree.svg(2): error CONTENT: There is no id \"laef\" (did you mean \"leaf\"?)")]
    [InlineData("art/tree.svg", "<svg>\n<path d='M0 0L9'/></svg>", "art/tree.svg(2): error CONTENT: This path can't be read")]
    [InlineData("art/broken.svg", "<svg>\n<g>\n</svg>", "art/broken.svg(3): error CONTENT: The 'g' start tag on line 2")]
    [InlineData("maps/scenery.txt", "tree picture=treee", "maps/scenery.txt(1): error CONTENT: There is no picture \"treee\" (did you mean \"tree\"?)")]
    [InlineData("maps/scenery.txt", "tree picture=tree sway=1 sound=shore/Gull", "maps/scenery.txt(1): error CONTENT: There is no sound \"shore/Gull\"")]
    [InlineData("maps/scenery.txt", "tree picture=tree flat sway=1 sound=shore/Gull", "maps/scenery.txt(1): error CONTENT: Nobody would hear \"tree\"")]
    [InlineData("maps/isle.txt", "start\ndoor 1-3", "maps/isle.txt(2): error CONTENT: isle.svg has no place \"door-3\" (did you mean \"door-1\"?)")]
    [InlineData("maps/isle.txt", "start\ndoor *\nlamp *", "maps/isle.txt(3): error CONTENT: isle.svg has no place \"lamp-*\"")]
    [InlineData("maps/isle.txt", "start\ndoor 1", "maps/isle.svg(7): error CONTENT: Nobody asks for the place \"door-2\"; see isle.txt")]
    [InlineData("maps/isle.txt", "start\ndoor 1\ndoor-22", "maps/isle.svg(7): error CONTENT: Nobody asks for the place \"door-2\" (did you mean \"door-22\"?); see isle.txt")]
    [InlineData("maps/grounds.txt", "meadows colour=00ff00", "maps/isle.svg(2): error CONTENT: There is no ground \"meadow\" (did you mean \"meadows\"?)")]
    [InlineData("maps/grounds.txt", "meadow colour=00ff0", "maps/grounds.txt(1): error CONTENT: \"00ff0\" is no colour")]
    [InlineData("maps/grounds.txt", "meadow colour=00ff00\nmeadwo soft=2", "maps/grounds.txt(2): error CONTENT: Nothing is called \"meadwo\" (did you mean \"meadow\"?)")]
    [InlineData("art/traits/traits.txt", "Luna price=ad\nsymbl-sun price=2", "art/traits/traits.txt(2): error CONTENT: There is no kind of trait \"symbl\" (did you mean \"symbol\"?)")]
    [InlineData("letters/round.json", "{\"missing\": \"A\", \"glyphs\": {\n\"A\": {\"w\": \"200\", \"d\": \"\"}}}", "letters/round.json(2): error CONTENT: 200 must be a number")]
    public void Broken_content_stops_the_build_with_its_place(string file, string text, string error)
    {
        // The isle bakes without errors as it is, so a message comes from the file put in here,
        // over the one of that name or beside the others.
        using var content = Isle().With(file, text);
        // Only the beginning is compared, because further errors may follow, and the XML reader's
        // message about the open g goes on after the part given above.
        Assert.StartsWith(error, content.Bake());
    }
}
