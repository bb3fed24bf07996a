/*
 * Starts the game and an empty window in turn as processes of their own and compares the medians
 * of the times they print. Open reads the output of a process up to the line with the time; if
 * none comes, the rounds end and a message replaces the result.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Zindlewood.Bench;

/// <summary>From the start of the process to the first picture of the start menu, against a window with nothing in it.</summary>
static partial class Openings
{
    /// <summary>
    /// An odd number, so the median is the sixth of the sorted times.
    /// </summary>
    const int Rounds = 11;

    public static void Measure()
    {
        // The game is looked for in the folder named like this program's own, below Play. The
        // trailing separator has to go first, or GetFileName would return nothing.
        var game = Path.Combine(AppContext.BaseDirectory, "../../Play", Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory)), "Zindlewood");
        var folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        var (games, windows) = (new List<double>(), new List<double>());
        while (games.Count < Rounds && Open(game, "", folder) is { } opened && Open(Environment.ProcessPath!, EmptyWindow.Name, folder) is { } empty)
        {
            games.Add(opened);
            windows.Add(empty);
        }
        Directory.Delete(folder, true);
        if (games.Count == Rounds)
            Comparison.Print("from the start to the first picture, against an empty window", Comparison.Median([.. games]), Comparison.Median([.. windows]));
        else
            Console.WriteLine("The time to the first picture can only be measured where there is a screen.");
    }

    /// <summary>Milliseconds until the first picture, or null when none came.</summary>
    static double? Open(string program, string argument, string folder)
    {
        var start = new ProcessStartInfo(program, argument) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["ZINDLEWOOD_DATA"] = folder;
        using var process = Process.Start(start)!;
        while (process.StandardOutput.ReadLine() is { } line)
            if (Moment().Match(line) is { Success: true } found)
            {
                // The time is known, so the program needn't go on; waiting for its end keeps it
                // from overlapping with the next start.
                process.Kill();
                process.WaitForExit();
                return double.Parse(found.Groups[1].Value);
            }
        return null;
    }

    /// <summary>
    /// Both programs must print these words with whole milliseconds, or they count as having shown
    /// no picture.
    /// </summary>
    [GeneratedRegex(@"first picture was there after (\d+) ms")]
    private static partial Regex Moment();
}
