using System.ComponentModel;
using System.Diagnostics;
using System.Security;
using System.Text.RegularExpressions;
using Microsoft.Win32;
using Zindlewood.Engine;

namespace Zindlewood.Play;

/// <summary>
/// Tells the system that this program opens the game's links. Players get a folder that isn't installed and that they may
/// move, so the game does this itself at each start. On macOS only an application that is a bundle could.
/// </summary>
static partial class GameLinks
{
    const string Scheme = "zindlewood";

    /// <param name="home">Where the player's programs keep their data.</param>
    public static void Claim(string home)
    {
        try
        {
            if (OperatingSystem.IsWindows())
            {
                const string Class = $@"HKEY_CURRENT_USER\Software\Classes\{Scheme}";
                Registry.SetValue(Class, "", "URL:Zindlewood");
                Registry.SetValue(Class, "URL Protocol", "");
                Registry.SetValue(Class + @"\shell\open\command", "", $"\"{Environment.ProcessPath}\" \"%1\"");
            }
            else if (OperatingSystem.IsLinux())
                WriteEntry(Path.Combine(home, "applications"), Environment.ProcessPath!);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SecurityException or Win32Exception)
        {
            Log.Info($"Links won't open the game: {exception.Message}");
        }
    }

    /// <summary>Writes the entry that names this program for the links. No menu shows it, and the desktop ignores it once the program is gone.</summary>
    static void WriteEntry(string folder, string program)
    {
        const string Name = $"{Scheme}.desktop", Type = $"x-scheme-handler/{Scheme}";
        var (path, entry) = (Path.Combine(folder, Name), $"""
            [Desktop Entry]
            Type=Application
            Name=Zindlewood
            Exec={Quote(program)} %u
            TryExec={program}
            MimeType={Type};
            NoDisplay=true

            """);
        if (File.Exists(path) && File.ReadAllText(path) == entry)
            return;
        Directory.CreateDirectory(folder);
        File.WriteAllText(path, entry);
        Process.Start("xdg-mime", ["default", Name, Type]);
    }

    // Plain paths stay as they are: not every program that reads the entry knows quotes.
    static string Quote(string program) => Plain().IsMatch(program) ? program : $"\"{Special().Replace(program, @"\\$0").Replace("%", "%%")}\"";

    [GeneratedRegex(@"^[\w/.+-]+$")]
    private static partial Regex Plain();

    [GeneratedRegex(@"[""`$]")]
    private static partial Regex Special();
}
