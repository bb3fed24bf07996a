using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>
/// Hands the game what the mouse, the keys and the window's close button did. Call <see cref="Read"/> each time after the
/// window's library has looked for events: it forgets them at the next look.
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

    /// <summary>The gesture that <see cref="WasTapped"/> uses as a mark. It takes two fingers, so no mouse can make it.</summary>
    const Gesture Mark = Gesture.PinchIn;

    static readonly MouseButton[] buttons = Enum.GetValues<MouseButton>();

    readonly Attention attention = new();
    bool isMarked, isLoose, hasFocus, isLetGo;

    readonly List<KeyboardKey> pressed = [];

    /// <summary>The letter that came last, and its key. When it comes again though that key hasn't been pressed again, the key is held.</summary>
    (Rune Letter, KeyboardKey Key) written;

    /// <summary>The last pressed key of those that write. Its letter may come a look later.</summary>
    KeyboardKey newest;

    /// <inheritdoc cref="Attention.IsLeft"/>
    public bool IsLeft => attention.IsLeft;

    public void Read()
    {
        attention.Look(Raylib.IsWindowFocused(), Raylib.IsCursorOnScreen());
        if (Raylib.WindowShouldClose())
            app.Quit();
        ReadMouse();
        ReadKeys();
    }

    void ReadKeys()
    {
        pressed.Clear();
        for (var key = (KeyboardKey)Raylib.GetKeyPressed(); key != KeyboardKey.Null; key = (KeyboardKey)Raylib.GetKeyPressed())
        {
            pressed.Add(key);
            if (key < KeyboardKey.Escape)
                newest = key;
        }
        // Held keys go on writing until the next one is pressed, so letters of both may come at once.
        if (pressed.Contains(written.Key))
            written = default;
        var held = written.Letter;
        for (var sign = Raylib.GetCharPressed(); sign != 0; sign = Raylib.GetCharPressed())
            if (Rune.TryCreate(sign, out var rune))
            {
                written = (Rune.ToLowerInvariant(rune), newest);
                Type(rune.ToString(), isHeld: written.Letter == held);
            }
        // A command key that is up again by now isn't down any more, but still in the queue of pressed keys.
        var isCommand = Array.Exists(commandKeys, static key => Raylib.IsKeyDown(key));
        foreach (var key in pressed)
        {
            isCommand |= commandKeys.Contains(key);
            if (keys.TryGetValue(key, out var name))
                Press(name);
            else if (isCommand && key == KeyboardKey.A)
                Press(KeyName.SelectAll);
        }
        foreach (var (from, to) in keys)
            if (Raylib.IsKeyPressedRepeat(from))
                Press(to, isHeld: true);
    }

    // Handlers run inside the frame, where a failure of theirs is caught.
    void Type(string sign, bool isHeld) => app.Post(() => app.Keys.Type(sign, isHeld));
    void Press(KeyName key, bool isHeld = false) => app.Post(() => app.Keys.Press(key, isHeld));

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
    /// Whether a finger has tapped a touch screen since the last look. Press and release are reported together, so no button ever
    /// seems to be down. But each press ends the gesture before it. So each look leaves a mark; when that is gone, there was a press.
    /// </summary>
    bool WasTapped()
    {
        var wasPressed = isMarked && Raylib.GetGestureDetected() != Mark;
        LeaveMark();
        (var hadFocus, hasFocus) = (hasFocus, Raylib.IsWindowFocused());
        if (!wasPressed)
            return false;
        var isReleased = Array.Exists(buttons, static button => Raylib.IsMouseButtonReleased(button));
        // A window that loses the focus lets go of a held button, and hears it once more when the hand lets go.
        var isEcho = isLetGo && !hasFocus;
        isLetGo = isReleased && hadFocus && !hasFocus;
        return !isEcho && !isReleased && !Array.Exists(buttons, static button => Raylib.IsMouseButtonDown(button));
    }

    /// <summary>Makes the mark the present gesture. The window's library allows that only by playing a recorded one.</summary>
    unsafe void LeaveMark()
    {
        // The number of INPUT_GESTURE in raylib's rcore.c, which no header names. Check it when the library is updated: the next number closes the window.
        const uint GestureEvent = 17;
        var recorded = new AutomationEvent { Type = GestureEvent };
        recorded.Params[0] = (int)Mark;
        Raylib.PlayAutomationEvent(recorded);
        isMarked = Raylib.GetGestureDetected() == Mark;
    }

    /// <summary>
    /// Whether the finger was lifted where it was at the last look and has gone elsewhere. It may be down again there, and
    /// after a slow frame the button then seems to have been down all the time. But the window's library measures how far the
    /// finger has moved from the place of the press and, once the press is over, from the corner of the window.
    /// </summary>
    bool HasMovedOn()
    {
        // For the library, the press is also over when another button is released.
        isLoose |= Raylib.IsMouseButtonReleased(MouseButton.Right) || Raylib.IsMouseButtonReleased(MouseButton.Middle);
        var hasMovedOn = !isLoose && Raylib.GetGestureDragVector() == Raylib.GetTouchPosition(0) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        isLoose = !Raylib.IsMouseButtonPressed(MouseButton.Left) && (isLoose || hasMovedOn);
        return hasMovedOn;
    }
}
