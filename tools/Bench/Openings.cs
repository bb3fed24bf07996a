using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Zindlewood.Bench;

/// <summary>From the start of the process to the first picture of the start menu, against a window with nothing in it.</summary>
static partial class Openings
{
    const int Rounds = 11;

    public static void Measure()
    {
        var game = Path.Combine(AppContext.BaseDirectory, "../../Play", Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory)), "Zindlewood");
        var folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        var (games, windows) = (new double[Rounds], new double[Rounds]);
        for (var i = 0; i < Rounds; i++)
            (games[i], windows[i]) = (Open(game, "", folder), Open(Environment.ProcessPath!, EmptyWindow.Name, folder));
        Directory.Delete(folder, true);
        Comparison.Print("from the start to the first picture, against an empty window", Comparison.Median(games), Comparison.Median(windows));
    }

    static double Open(string program, string argument, string folder)
    {
        var start = new ProcessStartInfo(program, argument) { RedirectStandardOutput = true };
        start.Environment["ZINDLEWOOD_DATA"] = folder;
        using var process = Process.Start(start)!;
        while (process.StandardOutput.ReadLine() is { } line)
            if (Moment().Match(line) is { Success: true } found)
            {
                process.Kill();
                process.WaitForExit();
                return double.Parse(found.Groups[1].Value);
            }
        throw new InvalidOperationException($"{program} showed no picture; is there a screen?");
    }

    [GeneratedRegex(@"first picture was there after (\d+) ms")]
    private static partial Regex Moment();
}
