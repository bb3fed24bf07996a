using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace Zindlewood.Bench;

/// <summary>The least that a program with a window can do, in a process of its own.</summary>
static class EmptyWindow
{
    public const string Name = "empty-window";

    public static void Show()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(1280, 720, "Empty");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.SkyBlue);
        Raylib.EndDrawing();
        using var process = Process.GetCurrentProcess();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"The first picture was there after {(DateTime.Now - process.StartTime).TotalMilliseconds:0} ms"));
        Raylib.CloseWindow();
    }
}
