/*
 * Bakes a small toy figure from texts and checks both what comes out and how mistakes are
 * reported. Folder builds the content, and a test may replace a word or a whole text before
 * calling Bake, which returns an empty string on success and otherwise the report of errors. After
 * a good bake, Open starts an app on the result, and the tests load the figure from there by its
 * name. The texts are shared by the tests, so a change in one of them can shift line numbers,
 * times and places expected elsewhere.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class SkeletonBakeTests
{
    const string Figure = """
        <svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" viewBox="-100 -180 200 200">
         <circle id="bone:root" r="4"/>
         <circle id="bone:body" cy="-100" r="4" data-parent="root"/>
         <circle id="bone:arm-left" cx="-50" cy="-100" r="4" data-parent="body"/>
         <circle id="bone:arm-right" cx="50" cy="-100" r="4" data-parent="body"/>
         <g id="slot:body"><circle cy="-100" r="40" fill="{fur}"/></g>
         <g id="slot:crown" data-bone="body"><circle cy="-150" r="10" fill="{fur}"/></g>
         <g id="slot:hat" data-bone="body"/>
         <g id="slot:eye/open" data-bone="body"><circle cy="-100" r="9" fill="#000"/></g>
         <g id="slot:eye/closed" data-bone="body"><rect y="-100" width="9" height="2" fill="#000"/></g>
         <g id="slot:tail" data-bone="body" data-feature="tail" data-default="puff"/>
        </svg>
        """;

    const string Movements = """
        blink .1 part
          eye show 0 closed
        wave 1
          arm-right turn 0 0 | .5 90 linear | 1 0
          body move 0 0,0 | 1 100,0 linear
          with blink .5
          event .25 HelloRight
        waveBack 1 mirror wave
        """;

    static ContentFolder Folder() => new ContentFolder()
        .With("skeletons/toys/toy.svg", Figure)
        .With("skeletons/toys/toy.anim", Movements)
        .With("skeletons/toys/features/tails.svg", """<svg xmlns="http://www.w3.org/2000/svg"><g id="tail/puff"><circle r="9" fill="{fur}"/></g><g id="tail/curl"><circle r="5" fill="{fur}"/></g></svg>""")
        .With("skeletons/toys/kinds.json", """
            [
             {"name": "Red", "colors": {"fur": "#f00"}, "parts": {"tail": "curl"}},
             {"name": "Blue", "colors": {"fur": "#00f"}, "parts": {}}
            ]
            """)
        .With("skeletons/events.txt", "HelloLeft\nHelloRight # the hand is up")
        .With("skeletons/toys/clothes/cap.svg", """<svg xmlns="http://www.w3.org/2000/svg" data-figure="toy"><g id="slot:hat"><circle cy="-150" r="20" fill="#0f0"/></g></svg>""");

    [Fact]
    public void A_drawing_becomes_a_figure_that_moves_to_both_sides()
    {
        using var content = Folder();
        Assert.Equal("", content.Bake());
        using var app = content.Open();
        var puppet = new Puppet(SkeletonData.Load("toy"));
        var arms = (Left: puppet.Data.BoneIndex("arm-left"), Right: puppet.Data.BoneIndex("arm-right"));

        puppet.Play(0, "wave");
        puppet.Advance(.5f);
        Assert.Equal((90f, 0f), (MathF.Round(puppet.BoneTurn(arms.Right)), puppet.BoneTurn(arms.Left)));
        // Halfway through its linear move of 100 pixels the body stands at x = 50. The arm hangs
        // 50 further right and 100 up, which gives (100, 100) pixels or (1, 1) units. Its own turn
        // does not move its joint.
        Assert.Equal(new Vector2(1, 1), puppet.BonePlace(arms.Right));
        // The wave starts the blink at .5 s, so the eye shows the blink's first key at this very
        // moment.
        Assert.Equal("closed", puppet.PictureIn("eye"));

        var heard = "";
        // Emptied first, so that nothing of the wave is left on the track to mix with its mirror
        // image.
        puppet.Empty(0);
        // The handler is added before time moves on, or the event at .25 s would be missed.
        // Mirroring swaps the sides in names as well: HelloRight is heard as HelloLeft, and the
        // turn of arm-right by 90 appears on arm-left as -90.
        puppet.Play(0, "waveBack")!.EventHappened.Add((_, name) => heard = name);
        puppet.Advance(.5f);
        Assert.Equal(-90, puppet.BoneTurn(arms.Left), .01f);
        Assert.Equal("HelloLeft", heard);
        Assert.Equal(["wave", "waveBack"], puppet.Data.AnimationNames);
    }

    [Fact]
    public void Nothing_grows_through_a_hat()
    {
        using var content = Folder();
        Assert.Equal("", content.Bake());
        using var app = content.Open();
        var data = SkeletonData.Load("toy");
        // The cap is added last, on top of Red. It draws nothing but the hat, yet adding it also
        // takes the crown away.
        var dressed = new Skin("dressed").Add(data.FindSkin("Red")).Add(data.FindSkin("clothes/cap"));

        Assert.NotEmpty(data.FindSkin("Red")![data.SlotIndex("crown"), "crown"]!.Points);
        // The crown's picture is still there, only without points; were the entry missing, the
        // index would give null and this line would throw.
        Assert.Empty(dressed[data.SlotIndex("crown"), "crown"]!.Points);
        Assert.NotNull(dressed[data.SlotIndex("hat"), "hat"]);
    }

    [Fact]
    public void A_joint_with_all_that_hangs_on_it_is_the_icon_in_every_size()
    {
        // The attribute sits on the body joint, the one with root as its parent, and names the
        // kind whose colours and parts the icon wears.
        using var content = Folder().Replace("skeletons/toys/toy.svg", "data-parent=\"root\"", "data-parent=\"root\" data-icon=\"Red\"");
        Assert.Equal("", content.Bake());
        var file = File.ReadAllBytes(Path.Combine(content.Baked, "icon"));
        // An icon file has a head of 6 bytes with the number of pictures at byte 4, then 16 bytes
        // for each picture: its width in byte 0, its length at byte 8 and its offset at byte 12.
        var versions = Enumerable.Range(0, file[4]).Select(i => file.AsSpan(6 + 16 * i, 16).ToArray()).ToList();
        // The width has one byte, so 256 is written as 0.
        Assert.Equal([16, 24, 32, 48, 64, 128, 0], versions.Select(version => version[0]));
        // The picture begins with the signature of a PNG; its width comes 16 bytes later.
        Assert.All(versions, version =>
        {
            var picture = file.AsSpan(BitConverter.ToInt32(version, 12), BitConverter.ToInt32(version, 8));
            Assert.True(picture[1..].StartsWith("PNG"u8));
            // A PNG keeps its width in bytes 16 to 19 with the highest byte first, so byte 19 is
            // the lowest. For 256 it is 0, which equals the 0 in the icon's list.
            Assert.Equal(version[0], picture[19]);
            // The last chunk of a PNG is its name IEND followed by a checksum of 4 bytes, so this
            // shows that offset and length cover the whole picture.
            Assert.True(picture[..^4].EndsWith("IEND"u8));
        });
    }

    [Theory]
    [InlineData("")]
    [InlineData("front")]
    [InlineData("back")]
    public void Whoever_turns_round_shows_the_back_of_a_hat(string side)
    {
        using var content = Folder()
            .Replace("skeletons/toys/toy.svg", "slot:hat\"", "slot:hat\" data-turns=\"yes\"")
            .Replace("skeletons/toys/toy.anim", "wave 1", "turn 1\n  hat show 0 rest | .3 back | .6 rest\nwave 1")
            .Replace("skeletons/toys/clothes/cap.svg", "</g>", $"<circle cx=\"60\" cy=\"-150\" r=\"9\" fill=\"#00f\"{(side == "" ? "" : $" data-side=\"{side}\"")}/></g>");
        Assert.Equal("", content.Bake());
        using var app = content.Open();
        var data = SkeletonData.Load("toy");
        var puppet = new Puppet(data);
        puppet.Play(0, "turn", true);
        // The steps add up to .1, .4 and .7 s. With keys at 0, .3 and .6 these fall into rest,
        // back and rest, and rest shows the slot's own picture, "hat".
        Assert.Equal(["hat", "back", "hat"], new[] { .1f, .3f, .3f }.Select(seconds =>
        {
            puppet.Advance(seconds);
            return puppet.PictureIn("hat");
        }));
        // The added circle reaches to 60 + 9 = 69 pixels, or .69 units, the cap alone to .2. A
        // width above .5 therefore tells that the circle is in this picture. Without data-side it
        // is in both, otherwise just in the one named.
        float Width(string picture) => data.FindSkin("clothes/cap")![data.SlotIndex("hat"), picture]!.Points.Max(point => point.X);
        Assert.Equal((side != "back", side != "front"), (Width("hat") > .5f, Width("back") > .5f));
    }

    /// <summary>
    /// Each case swaps one word of a good folder for a wrong one and expects the report to begin
    /// with file, line and, where a near word exists, a suggestion. StartsWith lets other errors
    /// follow, so the cases also fix which comes first: with "fru" the colour fur is missing too,
    /// but the unknown word must be told before it.
    /// </summary>
    [Theory]
    [InlineData("kinds.json", "tail", "tayl", "kinds.json(2): error CONTENT: Red: there is no part \"tayl\" (did you mean \"tail\"?)")]
    [InlineData("kinds.json", "curl", "crul", "kinds.json(2): error CONTENT: Red: there is no tail \"crul\" (did you mean \"curl\"?)")]
    [InlineData("kinds.json", "#00f", "#00", "kinds.json(3): error CONTENT: Blue: fur \"#00\" is no colour like \"#ffc61f\"")]
    [InlineData("kinds.json", "fur\": \"#00f", "fru\": \"#00f", "kinds.json(3): error CONTENT: Blue: there is no colour \"fru\" (did you mean \"fur\"?)")]
    [InlineData("kinds.json", "\"fur\": \"#00f\"", "", "kinds.json(3): error CONTENT: Blue: the colour \"fur\" is missing")]
    [InlineData("kinds.json", "parts\": {}", "toi\": {}", "kinds.json(3): error CONTENT: Blue: there is no word \"toi\" (did you mean \"toy\"?)")]
    [InlineData("kinds.json", "Blue", "Red", "kinds.json(3): error CONTENT: Red: there are two of this name")]
    [InlineData("toy.svg", "-feature=\"tail", "-feature=\"tial", "toy.svg(11): error CONTENT: There is no feature \"tial\" (did you mean \"tail\"?)")]
    [InlineData("toy.svg", "data-parent=\"root\"", "data-parent=\"root\" data-icon=\"Rde\"", "toy.svg(3): error CONTENT: There is no kind \"Rde\" (did you mean \"Red\"?)")]
    [InlineData("toy.svg", "slot:hat", "solt:hat", "toy.svg(8): error CONTENT: \"solt:hat\" is no name for a part; write \"slot:*\"")]
    [InlineData("clothes/cap.svg", "toy", "tyo", "clothes/cap.svg(1): error CONTENT: There is no figure \"tyo\" (did you mean \"toy\"?)")]
    [InlineData("toy.anim", "HelloRight", "HelloRihgt", "toy.anim(7): error CONTENT: There is no event \"HelloRihgt\" (did you mean \"HelloRight\"?)")]
    [InlineData("toy.anim", "linear | 1", "7 | 1", "toy.anim(4): error CONTENT: There is no ease \"7\"")]
    [InlineData("toy.anim", "| 1 0", "| .4 0", "toy.anim(4): error CONTENT: The keys must stand in the order of their times")]
    public void A_misspelt_word_stops_the_build_with_its_place_and_the_right_one(string file, string word, string misspelt, string error)
    {
        using var content = Folder().Replace($"skeletons/toys/{file}", word, misspelt);
        Assert.StartsWith("skeletons/toys/" + error, content.Bake());
    }

    [Theory]
    [InlineData("toy.anim", "wave 1\n  arm-rigth turn 0 0", "toy.anim(2): error CONTENT: There is no joint \"arm-rigth\" (did you mean \"arm-right\"?)")]
    [InlineData("toy.anim", "wave 1\n  eye show 0 cloesd", "toy.anim(2): error CONTENT: The slot eye has no picture \"cloesd\" (did you mean \"closed\"?)")]
    [InlineData("toy.anim", "wave 1\n  body turn 0 0 | 1.5 9", "toy.anim(2): error CONTENT: 1.5 s lies behind the end of wave, at 1 s")]
    [InlineData("toy.anim", "wave 1\nwink 1 from wavee", "toy.anim(2): error CONTENT: There is no movement \"wavee\" above (did you mean \"wave\"?)")]
    [InlineData("toy.anim", "wave 1\n  body turn 0 0 outsin", "toy.anim(2): error CONTENT: There is no ease \"outsin\" (did you mean \"OutSine\"?)")]
    [InlineData("kinds.json", "[{\"name\": \"Red\", \"colors\": {\"fir\": \"#f00\"}, \"parts\": {}}]", "toy.svg(6): error CONTENT: There is no colour \"fur\" (did you mean \"fir\"?)")]
    public void Broken_figures_stop_the_build_with_their_place(string file, string text, string error)
    {
        using var content = Folder().With($"skeletons/toys/{file}", text);
        Assert.StartsWith("skeletons/toys/" + error, content.Bake());
    }
}
