using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Shows a running game in a window and hands it the mouse, the keys and the time.</summary>
public sealed class GameWindow : IDisposable
{
    const int FramesPerSecond = 60;

    readonly Stopwatch clock = Stopwatch.StartNew();
    double lastFrameAt;
    SpeakerOutput? speakers;

    /// <summary>Opens the window; throws a <see cref="NoDisplayException"/> where there is no screen to open it on.</summary>
    public GameWindow(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            throw new NoDisplayException();
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetTargetFPS(FramesPerSecond);
    }

    /// <summary>Runs the game until the player closes the window or the game quits.</summary>
    public void Run(App app)
    {
        using var renderer = new Renderer(app.Resources);
        speakers = new(app.Sound);
        while (!app.IsQuitting)
        {
            ReadInput(app);
            var now = clock.Elapsed.TotalSeconds;
            app.Frame(now - lastFrameAt);
            lastFrameAt = now;
            renderer.Draw(app.Painter.List, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
            Raylib.EndDrawing();
            speakers.Start();
            if (Raylib.WindowShouldClose())
                app.Quit();
        }
    }

    static void ReadInput(App app)
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        app.Screen.Resize(width, height);
        app.SetPaused(Raylib.IsWindowMinimized() || !Raylib.IsWindowFocused());

        // The mouse counts in window points from the top, the game in pixels from the bottom.
        var scale = new Vector2(width / (float)Raylib.GetScreenWidth(), height / (float)Raylib.GetScreenHeight());
        var mouse = Raylib.GetMousePosition() * scale;
        var finger = new Vector2(mouse.X, height - mouse.Y);
        app.Pointer.Move(finger);
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
            app.Pointer.Press(finger);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            app.Pointer.Release();
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            app.Pointer.Scroll(wheel);
        for (var sign = Raylib.GetCharPressed(); sign != 0; sign = Raylib.GetCharPressed())
            app.Keys.Type(char.ConvertFromUtf32(sign));
        if (Raylib.IsKeyPressed(KeyboardKey.Backspace) || Raylib.IsKeyPressedRepeat(KeyboardKey.Backspace))
            app.Keys.Press(Key.Backspace);
        if (Raylib.IsKeyPressed(KeyboardKey.Enter))
            app.Keys.Press(Key.Enter);
        if (Raylib.IsKeyPressed(KeyboardKey.Escape))
            app.Keys.Press(Key.Escape);
    }

    public void Dispose()
    {
        speakers?.Dispose();
        Raylib.CloseWindow();
    }
}

/// <summary>There is no screen on which a window could open.</summary>
public sealed class NoDisplayException() : Exception("Zindlewood needs a screen to show its window on, and found none.");
