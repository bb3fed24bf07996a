/*
 * Starts the game again and again on a virtual screen until the time is up, and lets one Child
 * play each run. The games share a data folder, so each goes on from what the one before saved,
 * even if that was killed. A Fault ends only the present game: its picture, data and story go into
 * a numbered folder, and the next game starts. The exit code is 0 without faults, 1 with faults
 * and 2 when the screen was ended.
 */
using System.Diagnostics;
using System.Globalization;
using Zindlewood.Romp;

// Plays the real game like very small children, who tap everything, pull at the window and switch the computer off.
if (args.Contains("--help"))
{
    Console.WriteLine("""
        Usage: Romp [--minutes 120] [--seed 1] [--screen 99] [--from FOLDER] [--game PROGRAM]
        --from copies a saved game to begin with. Several can play at once when each has a --screen of its own, which is the number of an X display.
        Data, log and pictures of what went wrong are in artifacts/romp/SCREEN. It needs Xvfb, twm, xdotool and ImageMagick, like .ci/run.
        """);
    return 0;
}

string Option(string name, string fallback) => Array.IndexOf(args, name) is var at and >= 0 ? args[at + 1] : fallback;
int Number(string name, int fallback) => int.Parse(Option(name, $"{fallback}"), CultureInfo.InvariantCulture);

var number = Number("--screen", 99);
// Three folders up from a place such as artifacts/bin/Romp/debug is artifacts.
var artifacts = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../.."));
var folder = Path.Combine(artifacts, "romp", $"{number}");
var data = Path.Combine(folder, "Zindlewood");
// This also removes the faults of an earlier run with the same screen number, so copy them first
// if they are still needed.
if (Directory.Exists(folder))
    Directory.Delete(folder, true);
Directory.CreateDirectory(data);
if (Option("--from", "") is { Length: > 0 } saved)
    Copy(saved, data);

var (seed, faults, starts) = (Number("--seed", 1), 0, 0);
Environment.SetEnvironmentVariable("ZINDLEWOOD_DATA", folder);
var program = Option("--game", Path.Combine(artifacts, "bin/Play/debug/Zindlewood"));
using var screen = new VirtualScreen(number, folder);
// The child outlives the games, so its random numbers run on, and its last steps may reach back
// into the game before.
var child = new Child(screen, new Random(seed));
// The time is looked at only between games, so the last one is played to its end.
for (var (time, length) = (Stopwatch.StartNew(), TimeSpan.FromMinutes(Number("--minutes", 120))); time.Elapsed < length; starts++)
{
    using var game = new RunningGame(screen.Start(program), data, Path.Combine(folder, "game.log"));
    // Once the screen is gone everything fails, so that is asked first and such a failure isn't
    // counted as a fault. The game is disposed only after the catch blocks, which can still read
    // its last lines.
    try
    {
        child.PlayOnce(game);
    }
    catch (Exception) when (screen.IsGone)
    {
        Console.WriteLine($"Somebody ended the screen, after {time.Elapsed.TotalMinutes:0.0} minutes.");
        return 2;
    }
    catch (Fault fault)
    {
        var place = Path.Combine(folder, $"fault-{++faults}");
        Directory.CreateDirectory(place);
        screen.SavePicture(Path.Combine(place, "picture.png"));
        Copy(data, place);
        string[] story = [$"{fault.Message}, after {time.Elapsed.TotalMinutes:0.0} minutes with seed {seed}. Before that:", .. child.LastSteps, "The end of the log:", .. game.LastLines];
        File.WriteAllLines(Path.Combine(place, "story.txt"), story);
        Console.WriteLine(string.Join('\n', story));
    }
    // Shifting by 20 bits turns bytes into units of 1024 * 1024. The present game isn't in starts
    // yet, hence the + 1.
    Console.WriteLine($"{time.Elapsed.TotalMinutes:0.0} minutes, {starts + 1} starts, {faults} faults, {game.MostMemory >> 20} MB");
}
return faults == 0 ? 0 : 1;

static void Copy(string from, string to)
{
    // The running game has locked the file "in_use", so that one can't be copied.
    foreach (var file in Directory.GetFiles(from).Where(static file => Path.GetFileName(file) != "in_use"))
        File.Copy(file, Path.Combine(to, Path.GetFileName(file)), true);
}
