using System.Buffers.Binary;
using System.Diagnostics;
using System.Drawing;

namespace Zindlewood.Romp;

/// <summary>A screen that nobody sees, with a window manager and a hand that moves the mouse.</summary>
sealed class VirtualScreen : IDisposable
{
    public const int Width = 1600, Height = 1200;

    /// <summary>Only one pixel in each square with this side is looked at.</summary>
    const int Step = 8;

    const int Columns = Width / Step, Rows = Height / Step;

    readonly string display, picture;
    readonly Process server, manager;

    public VirtualScreen(int number, string folder)
    {
        (display, picture) = ($":{number}", Path.Combine(folder, "Xvfb_screen0"));
        if (Ask("getmouselocation").Length > 0)
        {
            Console.Error.WriteLine($"The screen {display} is in use; --screen names another one.");
            Environment.Exit(2);
        }
        server = Start("Xvfb", display, "-screen", "0", $"{Width}x{Height}x24", "-nolisten", "tcp", "-nocursor", "-fbdir", folder);
        while (Ask("getmouselocation").Length == 0)
            Thread.Sleep(100);
        var settings = Path.Combine(folder, "twmrc");
        File.WriteAllLines(settings, ["NoTitle", "BorderWidth 0", "RandomPlacement", "\"F3\" = m : all : f.iconify", "\"F4\" = m : all : f.delete"]);
        manager = Start("twm", "-f", settings);
    }

    public bool IsGone => server.HasExited;

    /// <summary>Starts a program that shows itself here.</summary>
    public Process Start(string program, params IEnumerable<string> words)
    {
        var start = new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = display;
        // In any other language the window manager wants fonts that a fresh machine lacks.
        start.Environment["LC_ALL"] = "C";
        return Process.Start(start)!;
    }

    /// <summary>Moves mouse, keys and windows in the words of xdotool, and gives its answer.</summary>
    public string Ask(string steps) => Run("xdotool", steps.Split(' '));

    string Run(string program, params IEnumerable<string> words)
    {
        using var process = Start(program, words);
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return answer;
    }

    /// <summary>The colours of a grid of pixels.</summary>
    public uint[] Look()
    {
        // The server keeps it as an X window dump: a header of big-endian numbers, a table of colours, the lines.
        var dump = File.ReadAllBytes(picture);
        var (header, line, colours) = (Number(0), Number(12), Number(19));
        var start = header + colours * 12;
        return [.. Enumerable.Range(0, Columns * Rows).Select(i => BitConverter.ToUInt32(dump, start + i / Columns * Step * line + i % Columns * Step * 4))];

        int Number(int place) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(place * 4));
    }

    /// <summary>The points of the screen where two looks differ.</summary>
    public static List<Point> Changes(uint[] before, uint[] now) =>
        [.. Enumerable.Range(0, now.Length).Where(i => before[i] != now[i]).Select(i => new Point(i % Columns * Step, i / Columns * Step))];

    public void SavePicture(string path) => Run("import", "-window", "root", path);

    public void Dispose()
    {
        manager.Kill();
        server.Kill();
    }
}
