using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Shows a running game in a window and hands it the mouse, the keys and the time.</summary>
public sealed partial class GameWindow : IDisposable
{
    /// <summary>Seconds between two looks at the mouse while there is nothing else to do.</summary>
    const double Nap = .002;

    /// <summary>
    /// Milliseconds between two looks at the mouse while the game stands still. The time is short, because a click counts
    /// where the mouse is at the next look, and the hand soon moves on.
    /// </summary>
    const int PausedNap = 16;

    /// <summary>Looks between two pictures while the game stands still.</summary>
    const int PausedLooks = 6;

    /// <summary>Raised when the first picture is on the screen; what can wait until then begins here.</summary>
    public readonly Signal Shown = new();

    bool wasShown;

    static GameWindow()
    {
        SpeakerOutput.BePatient();
        WindowLibrary.Find();
    }

    /// <summary>Asked a few times a second; true brings the window to the front.</summary>
    public Func<bool>? IsWanted { get; init; }

    /// <summary>Opens the window, or ends the program with exit code 1 where there is no screen for it.</summary>
    public unsafe GameWindow(string title, int width, int height)
    {
        try
        {
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        }
        catch (Exception exception) when (exception is DllNotFoundException or BadImageFormatException)
        {
            // An older Linux names the version of its C library that the window's library asks for.
            End(exception.Message.Contains("GLIBC_") ? "The game needs a newer version of this system." : "The folder \"content\", which came with the game, has to lie beside it.");
        }
        Raylib.SetTraceLogCallback(&HearComplaint);
        // Without AlwaysRunWindow, a minimized window sleeps until the player is back: nothing is saved, and no second start wakes it.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        FitIntoScreen(width, height);
        // Without this, the window's library would turn the mouse's pixels into points by the scale of the first screen and size.
        Raylib.SetMouseScale(1, 1);
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
    }

    static void FitIntoScreen(int width, int height)
    {
        // The rest is for the task bar and the window's frame.
        const float MostOfScreen = .85f;
        var screen = Raylib.GetCurrentMonitor();
        var (widest, highest) = (Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        if (OperatingSystem.IsWindows() && Raylib.GetRenderHeight() > highest * MostOfScreen)
        {
            // If a window is too tall, Windows leaves its title bar above the screen, and with it the cross that closes the window.
            var corner = Raylib.GetMonitorPosition(screen);
            Raylib.SetWindowSize(widest * 3 / 4, highest * 3 / 4);
            Raylib.SetWindowPosition((int)corner.X + widest / 8, (int)corner.Y + highest / 8);
            Raylib.MaximizeWindow();
        }
        else if (widest < width || highest < height)
            Raylib.SetWindowSize(Math.Min(width, widest), Math.Min(height, highest));
    }

    /// <summary>Gets the window library's warnings. Where no window can open, such a warning is the last thing before a crash, so the program ends here.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void HearComplaint(int level, sbyte* text, sbyte* parts)
    {
        var complaint = Logging.GetLogMessage((nint)text, (nint)parts);
        if (complaint.StartsWith("GLFW: Failed to initialize") || complaint.StartsWith("GLFW: Failed to determine Monitor"))
            End("There is no screen on which the game could open its window.");
        // The card's driver knows no OpenGL at all, not the version that the window's library asks for, or none of its formats.
        if (complaint.Split(' ') is ["GLFW:", "Error:", "65542" or "65543" or "65545", ..])
            End("The game can't draw on this computer. A newer driver for its graphics card may help: it needs OpenGL 3.3.");
    }

    /// <summary>Ends the program and says why. On Windows this takes a message box, since a published game has no console there.</summary>
    static void End(string reason)
    {
        Console.Error.WriteLine(reason);
        if (OperatingSystem.IsWindows())
            _ = ShowMessage(0, reason, "Zindlewood", 0);
        Environment.Exit(1);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowMessage(nint owner, string text, string title, uint kind);

    /// <summary>
    /// Runs the game until the player closes the window or the game quits; true when it wants to begin anew. While the
    /// player looks elsewhere, it stands still.
    /// </summary>
    public bool Run(App app)
    {
        app.ComeToThisThread();
        app.Scenes.SceneLoaded.Add((_, _) => ForgetOldScene());
        app.Clipboard.Copied.Add(Raylib.SetClipboardText);
        const float AskEvery = .25f;
        var (mayRun, untilAsked) = (true, 0d);
        using var ending = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        WindowIcon.Show(app.Resources);
        using var renderer = new Renderer(app.Pages);
        using var speakers = new SpeakerOutput(app);
        var input = new WindowInput(app);
        var pace = new FramePace();
        while (!app.IsQuitting)
        {
            var isResized = app.Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
            app.SetPaused(IsAway(input));
            var seconds = pace.Begin();
            if (app.IsPaused)
                app.Time.StandStill(seconds);
            untilAsked -= seconds;
            if (untilAsked <= 0)
            {
                untilAsked = AskEvery;
                if (IsWanted?.Invoke() == true)
                    ComeToFront();
            }
            // Also while the game stands still, a window that has changed its size needs a new picture.
            if (!app.IsPaused || isResized)
                app.Frame(app.IsPaused ? Clock.Step : seconds);
            renderer.Draw(app.Painter.List, app.Screen.Width, app.Screen.Height);
            ShowPicture();
            if (!wasShown && app.Painter.List.Calls.Count > 0)
            {
                wasShown = true;
                TellShown();
            }
            input.Read();
            speakers.Open();
            Rest(app.IsPaused, pace, input);
            if (!mayRun)
                app.Quit();
        }
        return app.IsBeginningAnew && mayRun;

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            mayRun = false;
        }
    }

    /// <summary>Does what EndDrawing does, except that F12 takes no screenshot, and with Ctrl begins no endless recording of the screen.</summary>
    static void ShowPicture()
    {
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    /// <summary>Frees the old scene's memory once the new one has opened. It doesn't block, because the loading picture is still moving.</summary>
    static void ForgetOldScene() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    void TellShown()
    {
        using var process = Process.GetCurrentProcess();
        Log.Info($"The first picture was there after {(DateTime.Now - process.StartTime).TotalMilliseconds:0} ms");
        Shown.Raise();
    }

    static void ComeToFront()
    {
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    static bool IsAway(WindowInput input) => Raylib.IsWindowMinimized() || input.IsLeft;

    /// <summary>Waits for the next frame and misses no click meanwhile. While the game stands still, it waits longer, but not once the player is back.</summary>
    static void Rest(bool isPaused, FramePace pace, WindowInput input)
    {
        for (var looks = isPaused ? PausedLooks : 0; looks > 0 && IsAway(input); looks--)
        {
            // The window library's own wait is more exact, but keeps the processor busy at its end.
            Thread.Sleep(PausedNap);
            Look(input);
        }
        for (var left = pace.Left; left > 0; left = pace.Left)
        {
            Raylib.WaitTime(Math.Min(left, Nap));
            Look(input);
        }
    }

    static void Look(WindowInput input)
    {
        Raylib.PollInputEvents();
        input.Read();
    }

    public void Dispose() => Raylib.CloseWindow();
}
