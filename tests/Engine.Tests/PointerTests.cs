/*
 * Checks how a finger on the screen becomes calls on the things beneath it: which thing is hit,
 * who hears down, up, click and drag, and when a release no longer counts as a click. The
 * constructor sets up one orthographic camera; a test then places things before it, gives presses,
 * moves and releases to the pointer, and lets frames pass through Heard. The handlers that report
 * share one list, so its order is the order of the calls. Input is followed by at least one frame
 * before a test looks at what was heard.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    /// <summary>
    /// An orthographic size of 5 shows 10 units from bottom to top, and 2 x 360 = 720 pixels make
    /// that 72 pixels a unit. The tests count on it: 3 * 72 pixels to the right of the middle is x
    /// = 3 in the world.
    /// </summary>
    static readonly Vector2 Middle = new(640, 360);

    readonly GameRun game = new();
    readonly List<string> heard = [];

    public PointerTests()
    {
        var camera = game.App.World.Create("camera");
        camera.Place.Position = new(0, 0, -10);
        camera.Add(new Camera { IsOrthographic = true, OrthographicSize = 5 });
    }

    Pointer Pointer => game.App.Pointer;

    /// <summary>
    /// Writes the name of the thing that carries it, not of the one that was touched, so a tap on a
    /// child shows up under its parent's name.
    /// </summary>
    sealed class Tapped(List<string> heard) : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent finger) => heard.Add($"{Owner.Name} down");
        public void OnPointerUp(PointerEvent finger) => heard.Add($"{Owner.Name} up");
        public void OnPointerClick(PointerEvent finger) => heard.Add($"{Owner.Name} click");
    }

    sealed class Pulled(List<string> heard) : Component, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(PointerEvent finger) => heard.Add($"{Owner.Name} begin");
        public void OnDrag(PointerEvent finger) => heard.Add($"{Owner.Name} drag");
        public void OnEndDrag(PointerEvent finger) => heard.Add($"{Owner.Name} end");
    }

    /// <summary>Looks for the finger in the fixed step, as the creature does when it walks.</summary>
    sealed class Walker(List<string> heard) : Component, IFixedStep
    {
        public void FixedStep()
        {
            if (App.Pointer is { Finger: { } finger, WentDown: true })
                heard.Add($"walk to {finger.Position.X}");
        }
    }

    /// <summary>
    /// The position is in the world even for a child: the door is made under a house at x = 3 and
    /// still stands in the middle. The collider makes the thing something the pointer can hit.
    /// </summary>
    SceneObject Make(string name, Vector3 at, SceneObject? parent = null)
    {
        var thing = parent?.AddChild(name) ?? game.App.World.Create(name);
        thing.Place.Position = at;
        thing.Add(new BoxCollider());
        return thing;
    }

    /// <summary>
    /// Runs the frames first and then empties the list, so a call whose answer is dropped lets a
    /// frame pass and forgets what was heard so far.
    /// </summary>
    string Heard(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            game.App.Frame(Clock.Step);
        var text = string.Join(", ", heard);
        heard.Clear();
        return text;
    }

    /// <summary>
    /// Both come before any frame, so the pointer has to keep them and hand them out in the frames
    /// that follow.
    /// </summary>
    void Tap(Vector2 at)
    {
        Pointer.Press(at);
        Pointer.Release();
    }

    [Fact]
    public void The_nearest_thing_is_tapped_and_its_first_parent_with_a_handler_hears_it()
    {
        Make("behind", new(0, 0, 5)).Add(new Tapped(heard));
        var house = Make("house", new(3, 0, 0));
        house.Add(new Tapped(heard));
        Make("door", default, house);
        // The cloud is nearest to the camera at z = -10, but the mask below clears bit 7, so the
        // door at z = 0 is the one that counts. It has no handler, and its parent hears the tap.
        Make("cloud", new(0, 0, -5)).Layer = 7;
        Pointer.Layers = ~(1u << 7);

        Tap(Middle);
        Assert.Equal("house down, house up, house click", Heard(3));
        // Switching off the house takes the door with it, which leaves the thing at z = 5.
        house.SetActive(false);
        Tap(Middle);
        Assert.Equal("behind down, behind up, behind click", Heard(3));
    }

    [Fact]
    public void Canvas_graphics_lie_over_the_world()
    {
        var egg = Make("egg", default);
        egg.Add(new Tapped(heard));
        // Makes the egg reach past the button, whose edge is 50 pixels from the middle. The tap at
        // 60 misses the button and must hit the egg, while in the middle the image takes the tap
        // although it has no handler.
        egg.Place.LocalScale = new(3);
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var button = canvas.AddChild("button");
        button.Rect.SizeDelta = new(100, 100);
        button.Add(new Image());
        Heard();

        Tap(Middle);
        Assert.Equal("", Heard(3));
        Tap(Middle + new Vector2(60, 0));
        Assert.Contains("egg click", Heard(3));
    }

    [Fact]
    public void A_button_that_gives_way_is_clicked_up_to_its_rim()
    {
        var canvas = game.App.World.CreateCanvasObject("canvas");
        canvas.Add(new Canvas());
        var button = canvas.AddChild("button");
        button.Rect.SizeDelta = new(100, 100);
        button.Add(new Image());
        button.Add(new Tapped(heard));
        Heard();

        // Also when the finger slips a little.
        foreach (var slip in (float[])[0, 12])
        {
            button.Place.LocalScale = Vector3.One;
            Pointer.Press(Middle + new Vector2(48, 0));
            Heard();
            // At .9 the button ends 45 pixels from its middle, so the finger at 48 is outside it
            // now, but inside the 50 it had when it was pressed. That must still be a click.
            button.Place.LocalScale = new(.9f);
            Pointer.Move(Middle + new Vector2(48, slip));
            Pointer.Release();
            Assert.Equal("button up, button click", Heard(2));
        }

        // The button is still at .9 here. Sixty pixels lie beyond its full size too, so only the
        // up remains.
        Pointer.Press(Middle + new Vector2(40, 0));
        Heard();
        Pointer.Move(Middle + new Vector2(60, 0));
        Pointer.Release();
        Assert.Equal("button up", Heard(2));

        // The button has moved away from under a resting finger.
        Pointer.Press(Middle);
        Heard();
        button.Place.LocalPosition = new(0, 100, 0);
        Pointer.Release();
        Assert.Equal("button up", Heard(2));

        // The button is pressed at its new place, 100 higher. Then the curtain's canvas, sorted
        // above it, covers the finger before the release, which costs the click but not the up.
        Pointer.Press(Middle + new Vector2(0, 100));
        Heard();
        var curtain = game.App.World.CreateCanvasObject("curtain");
        curtain.Add(new Canvas { SortingOrder = 1 });
        curtain.Add(new Image());
        Pointer.Release();
        Assert.Equal("button up", Heard(2));
    }

    [Fact]
    public void The_second_of_two_hasty_taps_is_not_for_what_lies_behind_a_thing_that_the_first_one_closed()
    {
        Make("egg", default).Add(new Tapped(heard));
        var popup = game.App.World.CreateCanvasObject("popup");
        popup.Add(new Canvas());
        popup.Add(new Image());
        popup.Add(new Button()).Clicked.Add(() => popup.Destroy());
        Heard();

        // The first one slips a little, and counts all the same.
        Pointer.Press(Middle);
        Heard();
        Pointer.Move(Middle + new Vector2(12, 0));
        Pointer.Release();
        Assert.Equal("", Heard(10));
        // This press is 30 pixels from the middle, about 0.42 units, and the popup is gone by now.
        // It must stay unheard to its end, the release included.
        Pointer.Press(Middle + new Vector2(30, 0));
        Assert.Equal("", Heard(10));
        Pointer.Release();
        Assert.Equal("", Heard(2));
        // A second later, a tap isn't the second one of a hasty pair any more.
        game.App.Time.StandStill(1);
        Tap(Middle);
        Assert.Equal("egg down, egg up, egg click", Heard(3));
    }

    [Fact]
    public void Up_follows_down_wherever_the_finger_went_and_only_the_same_place_is_a_click()
    {
        Make("left", default).Add(new Tapped(heard));
        Make("right", new(3, 0, 0)).Add(new Tapped(heard));
        Pointer.Press(Middle);
        Heard();
        // The same event object is kept over the move: its target and world point follow the
        // finger, while the up still goes to the thing that was pressed first.
        var held = Pointer.Finger!;
        Pointer.Move(Middle + new Vector2(3 * 72, 0));
        Heard();
        Assert.Equal("right", held.Target!.Name);
        Assert.Equal(3, held.WorldPoint.X, .01f);
        Pointer.Release();
        Assert.Equal("left up", Heard());
        Assert.Null(Pointer.Finger);
    }

    [Fact]
    public void What_is_pulled_is_not_clicked()
    {
        var list = Make("list", default);
        list.Add(new Pulled(heard));
        // The entry lies nearer and takes down, up and click, but it has no drag handler, so the
        // pull goes to its parent.
        Make("entry", new(0, 0, -1), list).Add(new Tapped(heard));
        // The mouse slips under a small hand that clicks.
        Pointer.Press(Middle);
        Heard();
        Pointer.Move(Middle + new Vector2(15, 0));
        Heard();
        Pointer.Release();
        // Fifteen pixels have started the pull, as its end shows, and still leave the click.
        // Further down, 2 pixels start nothing, and 20 start the pull and cost the click.
        Assert.Equal("entry up, entry click, list end", Heard());

        Pointer.Press(Middle);
        Pointer.Move(Middle + new Vector2(2, 0));
        Assert.Equal("entry down", Heard());
        Pointer.Move(Middle + new Vector2(20, 0));
        Assert.Equal("list begin, list drag", Heard(2));
        Pointer.Release();
        Assert.Equal("entry up, list end", Heard());
    }

    [Fact]
    public void Hasty_taps_between_two_frames_are_all_seen_by_the_walk()
    {
        game.App.World.Create("walker").Add(new Walker(heard));
        Heard();
        Tap(new(100, 50));
        Tap(new(200, 50));
        Tap(new(300, 50));
        // Each tap needs a fixed step of its own in which WentDown is true. If the pointer kept
        // only the newest state, the walker would hear of 300 alone or of nothing.
        Assert.Equal("walk to 100, walk to 200, walk to 300", Heard(8));
        Assert.Null(Pointer.Finger);
    }

    [Fact]
    public void Buttons_work_while_time_stands_still()
    {
        Make("play", default).Add(new Tapped(heard));
        game.App.Time.Scale = 0;
        Heard();
        Tap(Middle);
        Assert.Contains("play click", Heard(3));
    }

    [Fact]
    public void A_held_finger_allocates_nothing()
    {
        // The toy is nearest and its handler is switched off, so it must stay silent. A call to it
        // would build a string and spoil the count.
        Make("toy", default).Add(new Pulled([])).Enabled = false;
        Make("floor", new(0, 0, 3)).Add(new Silent());
        Pointer.Press(Middle);
        // Lets whatever is set up only once happen before the measuring begins.
        Heard(30);
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                Pointer.Move(Middle + new Vector2(i % 2, 0));
                game.App.Frame(Clock.Step);
            }
        }));
    }

    sealed class Silent : Component, IDrag
    {
        public void OnDrag(PointerEvent finger) { }
    }

    public void Dispose() => game.Dispose();
}
