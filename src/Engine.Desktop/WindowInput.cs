using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>
/// Hands the game what the mouse, the keys and the window's close button did. Read it after every look at the window's
/// events; they are forgotten at the next.
/// </summary>
sealed class WindowInput(App app)
{
    static readonly Dictionary<KeyboardKey, KeyName> keys = new()
    {
        [KeyboardKey.Backspace] = KeyName.Backspace, [KeyboardKey.Enter] = KeyName.Enter, [KeyboardKey.KpEnter] = KeyName.Enter, [KeyboardKey.Escape] = KeyName.Escape,
        [KeyboardKey.Left] = KeyName.Left, [KeyboardKey.Right] = KeyName.Right,
    };

    // While one of these keys is held, a letter is a command; each system has its own.
    static readonly KeyboardKey[] commandKeys = [KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftSuper, KeyboardKey.RightSuper];

    /// <summary>One of two fingers, which no mouse can make.</summary>
    const Gesture Mark = Gesture.PinchIn;

    static readonly MouseButton[] buttons = Enum.GetValues<MouseButton>();

    readonly Attention attention = new();
    bool isMarked, isLoose;

    /// <inheritdoc cref="Attention.IsLeft"/>
    public bool IsLeft => attention.IsLeft;

    public void Read()
    {
        attention.Look(Raylib.IsWindowFocused(), Raylib.IsCursorOnScreen());
        if (Raylib.WindowShouldClose())
            app.Quit();
        ReadMouse();
        for (var sign = Raylib.GetCharPressed(); sign != 0; sign = Raylib.GetCharPressed())
            if (Rune.TryCreate(sign, out var rune))
                Type(rune.ToString());
        // A command key that is up again by now isn't down any more, but still in the queue of pressed keys.
        var isCommand = Array.Exists(commandKeys, static key => Raylib.IsKeyDown(key));
        for (var key = (KeyboardKey)Raylib.GetKeyPressed(); key != KeyboardKey.Null; key = (KeyboardKey)Raylib.GetKeyPressed())
        {
            isCommand |= commandKeys.Contains(key);
            if (keys.TryGetValue(key, out var pressed))
                Press(pressed);
            else if (isCommand && key == KeyboardKey.A)
                Press(KeyName.SelectAll);
        }
        foreach (var (from, to) in keys)
            if (Raylib.IsKeyPressedRepeat(from))
                Press(to);
    }

    // Handlers run inside the frame, where a failure of theirs is caught.
    void Type(string sign) => app.Post(() => app.Keys.Type(sign));
    void Press(KeyName key) => app.Post(() => app.Keys.Press(key));

    void ReadMouse()
    {
        var (mouse, wasTapped, hasMovedOn) = (Raylib.GetMousePosition(), WasTapped(), HasMovedOn());
        // The mouse counts from the top, and on a Mac in window points; the game in pixels from the bottom.
        var height = Raylib.GetRenderHeight();
        var points = OperatingSystem.IsMacOS() ? Raylib.GetScreenHeight() : height;
        var finger = new Vector2(mouse.X, points - mouse.Y) * height / points;
        if (hasMovedOn)
            app.Pointer.Release();
        app.Pointer.Move(finger);
        if (wasTapped || Raylib.IsMouseButtonPressed(MouseButton.Left) || hasMovedOn && Raylib.IsMouseButtonDown(MouseButton.Left))
        {
            attention.Return();
            app.Pointer.Press(finger);
        }
        if (wasTapped || Raylib.IsMouseButtonReleased(MouseButton.Left))
            app.Pointer.Release();
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            app.Pointer.Scroll(wheel);
    }

    /// <summary>
    /// A touch screen tells of the finger's coming and going at once, and no button then ever seems to be down. But each
    /// press also ends the gesture before it, so each look leaves one there as a mark.
    /// </summary>
    bool WasTapped()
    {
        var wasPressed = isMarked && Raylib.GetGestureDetected() != Mark;
        LeaveMark();
        return wasPressed && !Array.Exists(buttons, static button => Raylib.IsMouseButtonDown(button) || Raylib.IsMouseButtonReleased(button));
    }

    /// <summary>Gestures can be set only by playing one that was recorded.</summary>
    unsafe void LeaveMark()
    {
        const uint GestureEvent = 17;
        var recorded = new AutomationEvent { Type = GestureEvent };
        recorded.Params[0] = (int)Mark;
        Raylib.PlayAutomationEvent(recorded);
        isMarked = Raylib.GetGestureDetected() == Mark;
    }

    /// <summary>
    /// Whether the finger let go where it was at the last look and went elsewhere. It may be down again there, and after a
    /// slow frame the button then seems to have been down all the time. But the way from the press, once that is over, is
    /// counted from the corner of the window.
    /// </summary>
    bool HasMovedOn()
    {
        var hasMovedOn = !isLoose && Raylib.GetGestureDragVector() == Raylib.GetTouchPosition(0) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        // Letting go of another button ends the way from the press, too.
        isLoose = !Raylib.IsMouseButtonPressed(MouseButton.Left)
            && (isLoose || hasMovedOn || Raylib.IsMouseButtonReleased(MouseButton.Right) || Raylib.IsMouseButtonReleased(MouseButton.Middle));
        return hasMovedOn;
    }
}
