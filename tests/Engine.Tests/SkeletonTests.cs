/*
 * Checks how a Puppet plays, mixes and draws a figure. Most tests use the small one from Figure,
 * whose numbers can be worked out by hand, and move it with Advance without a game; those about
 * views, canvases, logs and followers start a GameRun and use figures of its content. Movements
 * are put on numbered tracks with Play or Queue, and Advance moves the time, raises the events and
 * sets the pose, which HeightOf, BoneTurn, PictureIn and PageOf then read.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class SkeletonTests
{
    /// <summary>
    /// Made for two bones and one slot, which must fit the figure below, since the channel numbers
    /// come from here.
    /// </summary>
    static readonly PoseChannels Channels = new(2, 1);
    static readonly TexturePage Page = new("test", 64, 64), OtherPage = new("other", 64, 64);

    /// <summary>A figure of a body with an arm; its movements lift the body by their own number of units.</summary>
    static SkeletonData Figure()
    {
        // The two skins draw "open" on different pages, so the page tells which skin a picture
        // came from. "other" has no "closed".
        var plain = new Skin("plain") { [0, "open"] = Picture(Page), [0, "closed"] = Picture(Page) };
        var other = new Skin("other") { [0, "open"] = Picture(OtherPage) };
        return new("figure",
            [new("body", -1, new(0, 1)), new("arm", 0, new(1, 1))],
            [new("eye", 1, "open")],
            [plain, other],
            [
                Lift("hop", 1, 0, 4, ("first", .25f), ("second", .75f)),
                Lift("fly", .5f, 10, 10),
                new("wave", 1, [Channels.Bone(1, PoseChannels.Turn)], [90, 90]) { Switches = [new(0, [0, .5f], ["open", "closed"])] },
            ]);
    }

    /// <summary>
    /// Two values stand for the first and the last moment, with an even way between them: "hop"
    /// goes from 0 to 4 in 1 s and is at 2 after .5 s. "fly" stays at 10.
    /// </summary>
    static Animation Lift(string name, float length, float from, float to, params (string Name, float Time)[] events) =>
        new(name, length, [Channels.Bone(0, PoseChannels.Up)], [from, to]) { Events = [.. events.Select(moment => (moment.Time, moment.Name))] };

    static Attachment Picture(TexturePage page)
    {
        var sprite = new Sprite { Name = "", Page = page, UvMin = default, UvMax = Vector2.One, Size = new(100), TrimMin = default, TrimMax = new(100) };
        return Attachment.Around(sprite, default, Vector2.One);
    }

    /// <summary>
    /// The body rests at height 1, which is taken off here to leave the lift alone.
    /// </summary>
    static float HeightOf(Puppet puppet) => puppet.BonePlace(0).Y - 1;

    /// <summary>
    /// Ninety steps are 1.5 s, well past the end at 1 s, so the test would notice events told twice
    /// or a time that runs on. "started" is heard although its listener comes after Play, because
    /// it is raised by Advance.
    /// </summary>
    [Fact]
    public void A_one_shot_tells_its_events_once_and_stands_at_exactly_its_end()
    {
        var puppet = new Puppet(Figure());
        var heard = new List<string>();
        var entry = puppet.Play(0, "hop")!;
        entry.Started.Add(_ => heard.Add("started"));
        entry.EventHappened.Add((_, name) => heard.Add(name));
        entry.Completed.Add(_ => heard.Add("completed"));

        for (var i = 0; i < 90; i++)
            puppet.Advance(Clock.Step);

        Assert.Equal(["started", "first", "second", "completed"], heard);
        Assert.Equal(1, entry.Time);
        Assert.Equal(4, HeightOf(puppet));
    }

    [Fact]
    public void A_loop_completes_every_round_even_when_a_frame_holds_several()
    {
        var puppet = new Puppet(Figure());
        var (rounds, events) = (0, 0);
        var entry = puppet.Play(0, "hop", loop: true)!;
        entry.Completed.Add(_ => rounds++);
        entry.EventHappened.Add((_, _) => events++);

        puppet.Advance(3.5f);

        // In 3.5 s the loop of 1 s ends three times. Three rounds bring two events each and the
        // fourth its first one at .25 s, which makes 7. Half a round gives the height .5 * 4 = 2.
        Assert.Equal((3, 7), (rounds, events));
        Assert.Equal(2, HeightOf(puppet), .001f);

        // When its time is set from outside, the movement raises only the events that come after that time.
        entry.Time = .7f;
        // An advance of 0 sets the pose for the new time: .7 * 4 = 2.8.
        puppet.Advance(0);
        Assert.Equal(2.8f, HeightOf(puppet), .001f);
        puppet.Advance(.2f);
        // From .7 to .9 s just the event at .75 s is passed; the one at .25 s was jumped over and
        // is not made up for.
        Assert.Equal((3, 8), (rounds, events));
    }

    /// <summary>
    /// At .9 s the loop has not come round, so "hop" still plays. At 1.1 s it has, and "fly" gets
    /// the .1 s left over after the round. With a mix of 0 the height is exactly 10 at once.
    /// </summary>
    [Fact]
    public void What_is_queued_begins_when_the_loop_before_it_has_come_round()
    {
        var puppet = new Puppet(Figure());
        puppet.Play(0, "hop", loop: true);
        puppet.Advance(.4f);
        var next = puppet.Queue(0, "fly")!;
        next.MixDuration = 0;

        puppet.Advance(.5f);
        Assert.Equal("hop", puppet.Current(0)!.Animation!.Name);
        puppet.Advance(.2f);

        Assert.Equal(next, puppet.Current(0));
        Assert.Equal(.1f, next.Time, .001f);
        Assert.Equal(10, HeightOf(puppet));
    }

    /// <summary>
    /// "hop" ends at 1 s, and its listener plays "fly" while "wave" is next in the queue. What the
    /// listener plays wins. It begins at 0 and does not get the rest of that advance, so its time
    /// is .1 s after the second one.
    /// </summary>
    [Fact]
    public void A_callback_may_put_something_new_on_the_track()
    {
        var puppet = new Puppet(Figure());
        AnimationEntry? second = null;
        puppet.Play(0, "hop")!.Completed.Add(_ => second = puppet.Play(0, "fly"));
        puppet.Queue(0, "wave");

        puppet.Advance(1.5f);
        puppet.Advance(.1f);

        Assert.Equal(second, puppet.Current(0));
        Assert.Equal(.1f, second!.Time, .001f);
    }

    [Fact]
    public void Higher_tracks_lie_over_lower_ones_and_change_only_what_they_have_keys_for()
    {
        var puppet = new Puppet(Figure());
        puppet.Play(0, "fly", loop: true);
        puppet.Play(1, "wave");
        // "wave" has keys for the arm and the eye but none for the body, so the height comes from
        // track 0. The eye changes at .5 s and is closed at .6 s.
        puppet.Advance(.6f);

        Assert.Equal(10, HeightOf(puppet));
        Assert.Equal(90, puppet.BoneTurn(1), .001f);
        Assert.Equal("closed", puppet.PictureIn("eye"));

        puppet.Empty(1);
        puppet.Advance(.1f);

        Assert.Equal(0, puppet.BoneTurn(1));
        Assert.Equal("open", puppet.PictureIn("eye"));
        Assert.Null(puppet.Current(1));
    }

    [Fact]
    public void A_new_movement_takes_over_without_a_jump()
    {
        var puppet = new Puppet(Figure());
        puppet.Play(0, "fly", loop: true);
        puppet.Advance(1);
        puppet.Play(0, "wave")!.MixDuration = .2f;

        // Heights are taken before each advance, at 0 to .2 s. "wave" does not lift the body, so
        // it sinks from 10 to its rest, and being sorted already shows that it never rises on the
        // way. The last advance, to .24 s, lies past the mix of .2 s.
        var heights = new List<float>();
        for (var i = 0; i < 6; i++)
        {
            heights.Add(HeightOf(puppet));
            puppet.Advance(.04f);
        }

        Assert.Equal(10, heights[0]);
        Assert.Equal(heights.OrderDescending(), heights);
        Assert.Equal(0, HeightOf(puppet), .001f);
    }

    [Fact]
    public void The_speeds_of_figure_view_and_entry_multiply()
    {
        using var game = new GameRun();
        var view = game.App.World.Create("creature").Add(new SkeletonView { Skeleton = "adult", TimeScale = 2 });
        view.Puppet.TimeScale = 1.5f;
        var entry = view.Puppet.Play(0, "idle", loop: true)!;
        entry.TimeScale = .5f;

        game.Run(.4f);

        // .4 s * 2 * 1.5 * .5 = .6 s.
        Assert.Equal(.6f, entry.Time, .001f);
    }

    [Fact]
    public void Skins_can_be_changed_while_they_are_worn()
    {
        var data = Figure();
        var own = new Skin("own").Add(data.FindSkin("plain"));
        var puppet = new Puppet(data) { Skin = own };
        Assert.Equal(Page, PageOf(puppet));

        own.Add(data.FindSkin("other"));
        Assert.Equal(OtherPage, PageOf(puppet));

        // Removing takes the picture away and does not bring back the one from "plain" that it had
        // replaced, so nothing is drawn. "closed" was not in "other" and stays. The puppet sees
        // each change without being given the skin again.
        own.Remove(data.FindSkin("other"));
        Assert.Null(PageOf(puppet));
        Assert.NotNull(own[0, "closed"]);
    }

    /// <summary>Clothes are one shape with many pictures, each drawn on a sheet of its own and cut out there.</summary>
    [Fact]
    public void A_bent_picture_can_be_had_with_another_one_and_changed_while_it_is_worn()
    {
        var data = Figure();
        // The two sheets differ in size but stand for the same area: this cut begins at 200 / 400
        // and the tall one at 400 / 800, both at half the sheet. So the smallest corners agree,
        // while the largest follows the tall picture.
        var small = new Sprite { Name = "cap", Page = Page, UvMin = default, UvMax = new(.5f), Size = new(400), TrimMin = new(200, 200), TrimMax = new(300, 300) };
        var tall = new Sprite { Name = "hat", Page = OtherPage, UvMin = new(.5f), UvMax = Vector2.One, Size = new(800), TrimMin = new(400, 400), TrimMax = new(600, 800) };
        var cap = Attachment.OnSheet(data, 0, small, bend: .5f);
        var hat = cap.With(tall);

        Assert.Equal(Attachment.OnSheet(data, 0, tall).Points.Aggregate(Vector2.Max), hat.Points.Aggregate(Vector2.Max));
        Assert.Equal(cap.Points.Aggregate(Vector2.Min), hat.Points.Aggregate(Vector2.Min));
        Assert.Equal((new Vector2(.5f), Vector2.One), (hat.Uvs.Aggregate(Vector2.Min), hat.Uvs.Aggregate(Vector2.Max)));
        // The new picture takes over the hold on the joints from the cap, so it bends in the same
        // way.
        Assert.Equal(cap.Holds, hat.Holds);

        var puppet = new Puppet(data) { Skin = new("own") { [0, "open"] = cap } };
        Assert.Equal(Page, PageOf(puppet));
        puppet.Skin[0, "open"] = hat;
        Assert.Equal(OtherPage, PageOf(puppet));
        puppet.Skin[0, "open"] = null;
        Assert.Null(PageOf(puppet));
    }

    /// <summary>
    /// Draws into a fresh list and names the page of the first call, or null if nothing was drawn.
    /// That is enough here, as the figure has one slot.
    /// </summary>
    static TexturePage? PageOf(Puppet puppet)
    {
        var list = new DrawList();
        puppet.Draw(list, default, Vector3.UnitX, Vector3.UnitY, Tint.White.Packed, 0);
        return list.Calls.Count == 0 ? null : list.Calls[0].Page;
    }

    [Fact]
    public void Texture_pages_count_the_figures_that_need_them()
    {
        using var game = new GameRun();
        var thing = game.App.World.Create("creature");
        var view = thing.Add(new SkeletonView { Skeleton = "egg", SkinName = "Tiger" });
        var page = view.Puppet.Skin.Pages.First();
        Assert.Equal(1, page.Users);

        // A figure switched off gives its pages back but keeps its skin, so the name can still be
        // read.
        thing.SetActive(false);
        Assert.Equal(0, page.Users);
        Assert.Equal("Tiger", view.Puppet.Skin.Name);
    }

    [Fact]
    public void A_figure_on_a_canvas_can_become_another_one()
    {
        using var game = new GameRun();
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var graphic = canvas.AddChild("figure").Add(new SkeletonGraphic { Skeleton = "egg", SkinName = "Tiger" });
        game.Run(.1f);
        Assert.Contains(game.App.Painter.List.Calls, call => call.Page == graphic.Puppet.Skin.Pages.First());

        // The puppet is exchanged as soon as the name is set, with no frame between, and the skin
        // chosen for the old figure does not go along.
        graphic.Skeleton = "adult";

        Assert.Equal("adult", graphic.Puppet.Data.Name);
        Assert.NotEqual("Tiger", graphic.Puppet.Skin.Name);
    }

    [Fact]
    public void Missing_names_are_logged_once_and_change_nothing()
    {
        using var game = new GameRun();
        game.Expect("\"nobody\"", "\"swim\"", "\"nose\"", "\"shut\"");
        var puppet = new Puppet(Figure());
        puppet.SetSkin("plain");
        var playing = puppet.Play(0, "fly");

        // The second round asks for the same four wrong names, and the log must still hold four
        // entries. The skin, the movement and the picture from before stay.
        for (var i = 0; i < 2; i++)
        {
            puppet.SetSkin("nobody");
            Assert.Null(puppet.Play(0, "swim"));
            puppet.FixSlot("nose", "red");
            puppet.FixSlot("eye", "shut");
        }

        Assert.Equal(4, game.Log.Count);
        Assert.Equal("open", puppet.PictureIn("eye"));
        Assert.Equal(playing, puppet.Current(0));
        Assert.Equal("plain", puppet.Skin.Name);
    }

    [Fact]
    public void A_figure_sleeps_out_of_sight_and_a_follower_stays_on_its_joint()
    {
        using var game = new GameRun();
        var camera = game.App.World.Create("camera").Add(new Camera());
        camera.Place.Position = new(0, 0, -20);
        var thing = game.App.World.Create("creature");
        var view = thing.Add(new SkeletonView { Skeleton = "adult", SkinName = "Tiger" });
        var held = game.App.World.Create("held").Add(new BoneFollower { Target = view, Bone = "hand-right" });
        var entry = view.Puppet.Play(0, "idle", loop: true)!;

        game.Run(.5f);
        thing.Place.Position = new(3, 0, 0);
        game.Run(.1f);
        var hand = view.Puppet.BonePlace(view.Puppet.Data.BoneIndex("hand-right"));
        // The joint's place is measured from the figure, so the figure's 3 units are added. The
        // follower has gone along with the move within the same run.
        Assert.Equal(new Vector3(3 + hand.X, hand.Y, 0), held.Place.Position);

        // With the camera raised and tilted, "held" follows the joint into depth, while "carried"
        // keeps z at 0 and is placed so that the camera sees both at the same spot.
        camera.Place.Position = new(0, 10, -20);
        camera.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, .4f);
        var carried = game.App.World.Create("carried").Add(new BoneFollower { Target = view, Bone = "hand-right", KeepsDepth = true });
        game.Run(.1f);
        Assert.Equal(0, carried.Place.Position.Z, .001f);
        Assert.True(held.Place.Position.Z > .1f);
        // The depth is set to 0 on both sides because it does differ; just the place on the screen
        // is compared.
        Assert.Equal(0, Vector3.Distance(camera.WorldToViewport(held.Place.Position) with { Z = 0 }, camera.WorldToViewport(carried.Place.Position) with { Z = 0 }), .0001f);

        thing.Place.Position = new(500, 0, 0);
        // Gives the view time to notice that it is out of sight, before its time is noted and must
        // stand still for a second.
        game.Run(.1f);
        var slept = entry.Time;
        game.Run(1);
        Assert.Equal(slept, entry.Time);

        view.MovesUnseen = true;
        game.Run(.5f);
        Assert.True(entry.Time > slept);
    }
}
