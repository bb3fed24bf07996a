/*
 * Drives the canvas controls with a finger, wheel and clock that exist only in the test. A test
 * builds its objects under a fresh canvas and then alternates between moving the pointer and
 * running the game, because the outcome depends on both the path of the finger and the time it
 * took. It then compares the control's own state with what its listeners heard. Where an offset is
 * set by hand, time has to run before the list has come back into its range.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

/// <summary>What the finger does to lists, buttons and choices.</summary>
public class ControlTests
{
    /// <summary>
    /// Objects here keep their rect where AddChild put it, so this point hits them, and drags and
    /// slips are measured from it.
    /// </summary>
    static readonly Vector2 Middle = new(640, 360);

    static SceneObject AddCanvas(GameRun game)
    {
        var root = game.App.World.CreateCanvasObject("Canvas");
        root.Add(new Canvas());
        return root;
    }

    [Fact]
    public void A_list_follows_the_finger_and_comes_back_to_its_end()
    {
        using var game = new GameRun();
        var window = AddCanvas(game).AddChild("window");
        window.Rect.SizeDelta = new(200);
        var content = window.AddChild("content");
        content.Rect.SizeDelta = new(200, 500);
        content.Add(new Image());
        var clicks = 0;
        // The button lies on the dragged content, so one touch can be a drag or a click, and the
        // counter shows which it became.
        content.Add(new Button()).Clicked.Add(() => clicks++);
        var list = window.Add(new ScrollView { Content = content });
        game.Run(.1f);

        var finger = game.App.Pointer;
        finger.Press(Middle);
        game.Run(.1f);
        // Positions are counted from the press point, not from the last one, so ten steps end
        // exactly 100 above it.
        for (var i = 1; i <= 10; i++)
        {
            finger.Move(Middle + new Vector2(0, 10 * i));
            game.Run(Clock.Step);
        }
        Assert.Equal(new(0, 100), list.Offset);
        // The content is 500 high in a window of 200, so the list can go 300 far, and 100 of that
        // is a third.
        Assert.Equal(1 / 3f, list.Position.Y, .001f);

        finger.Release();
        game.Run(2);
        // The list glides on after the release, past the 100 where the finger left it but within
        // its 300, and the drag hasn't clicked the button.
        Assert.InRange(list.Offset.Y, 101, 300);
        Assert.Equal(0, clicks);

        // 900 lies far beyond the 300 there are, and two seconds bring the list back to its end.
        list.Offset = new(0, 900);
        game.Run(2);
        Assert.Equal(1, list.Position.Y);
        game.Tap(Middle);
        Assert.Equal(1, clicks);

        // A finger that slips a little taps, and what it has tapped doesn't slide away.
        list.Offset = new(0, 100);
        game.Press(Middle);
        game.Move(Middle + new Vector2(0, 14), seconds: .05f);
        game.Release();
        game.Run(1);
        Assert.Equal(2, clicks);
        // A slip of 14 may shift the list by that much, but a glide after the tap would take it
        // past 115.
        Assert.InRange(list.Offset.Y, 100, 115);
    }

    [Fact]
    public void A_list_stays_where_a_resting_finger_or_the_wheel_left_it()
    {
        using var game = new GameRun();
        var window = AddCanvas(game).AddChild("window");
        window.Rect.SizeDelta = new(200);
        // At half scale 40 on the screen are 80 in the list, which is why the offset below may be
        // up to 80.
        window.Place.LocalScale = new(.5f);
        window.Add(new Image());
        var content = window.AddChild("content");
        content.Rect.SizeDelta = new(200, 500);
        var list = window.Add(new ScrollView { Content = content });
        game.Run(.1f);

        game.Press(Middle);
        game.Move(Middle + new Vector2(0, 40));
        var left = list.Offset.Y;
        Assert.InRange(left, 60, 80);
        // The finger rests for half a second before it lets go, so no speed is left to glide with
        // and the offset stays exactly the same.
        game.Hold(.5f);
        game.Release();
        game.Run(1);
        Assert.Equal(left, list.Offset.Y);

        game.App.Pointer.Scroll(new(0, -1));
        game.Run(1);
        Assert.InRange(list.Offset.Y, left + 50, left + 200);
        game.App.Pointer.Scroll(new(0, -20));
        game.Run(3);
        Assert.Equal(list.Range, list.Offset);

        game.Press(Middle);
        game.Move(Middle - new Vector2(0, 40));
        // Switching the list off in the middle of a drag must end that drag, or the list wouldn't
        // return from -50 to its start.
        list.Enabled = false;
        game.Release();
        list.Enabled = true;
        list.Offset = new(0, -50);
        game.Run(2);
        Assert.Equal(Vector2.Zero, list.Offset);
    }

    [Fact]
    public void A_switch_shows_whether_it_is_on_and_rests_when_it_may_not_be_touched()
    {
        using var game = new GameRun();
        var box = AddCanvas(game).AddChild("box");
        box.Add(new Image());
        var mark = box.AddChild("mark");
        var toggle = box.Add(new Toggle { Mark = mark });
        var heard = new List<bool>();
        toggle.Changed.Add(heard.Add);
        Assert.False(mark.IsActive);

        game.Tap(Middle);
        Assert.True(toggle.IsOn && mark.IsActive);
        toggle.Interactable = false;
        game.Tap(Middle);
        toggle.Interactable = true;
        game.Tap(Middle);
        // Of three taps the middle one meets a switch that may not be touched: it neither turns it
        // nor is heard, so the third turns it off.
        Assert.Equal([true, false], heard);
    }

    [Fact]
    public void A_choice_opens_its_list_and_takes_one()
    {
        using var game = new GameRun();
        var box = AddCanvas(game).AddChild("box");
        box.Rect.SizeDelta = new(200, 40);
        box.Add(new Image());
        var label = box.AddChild("text").Add(new Label());
        var choice = box.Add(new Dropdown { Shown = label, Options = ["one", "two", "three"] });
        var chosen = new List<int>();
        choice.Changed.Add(chosen.Add);
        Assert.Equal("one", label.Text);

        game.Tap(Middle);
        // 20 is half the height of the box, and two and a half rows of 44 further down is the
        // middle of the third choice, index 2.
        game.Tap(Middle - new Vector2(0, 20 + 44 * 2.5f));

        Assert.Equal([2], chosen);
        Assert.Equal("three", label.Text);
        Assert.Null(box.Find("Options"));
    }
}
