using System.Diagnostics;
using System.Runtime.InteropServices;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Engine.Desktop;
using Zindlewood.Play;

var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
var otherPlace = Environment.GetEnvironmentVariable("ZINDLEWOOD_DATA") is { Length: > 0 } place ? place : null;
// Always a folder of its own: testers can let the game empty it, and the setting may name a place that holds other files.
var folder = Path.Combine(otherPlace ?? home, "Zindlewood");
using var folderLock = new FolderLock(folder);
if (folderLock.IsHeldByAnother)
{
    // A player who started the game from an icon doesn't see this text, but sees the open window come to the front.
    Tell(Console.Error, "Zindlewood is already open.");
    // Without the leave of the program that the player has just started, Windows lets the open game only blink in the task bar.
    const int ToAnyProgram = -1;
    if (OperatingSystem.IsWindows())
        _ = AllowSetForegroundWindow(ToAnyProgram);
    folderLock.CallHolder(args.FirstOrDefault());
    // A link has been opened now: after an exit code of 1, the system would look for another program that opens it.
    return args is [] ? 1 : 0;
}

// The game sets up its first scene while the window opens.
var beginning = Task.Run(() => Begin(args.FirstOrDefault()));
using var window = new GameWindow("Zindlewood", 1280, 720) { IsWanted = IsCalled };
window.Shown.Add(() => Warmup.Begin(Path.Combine(folder, "rehearsal")));
// Only a published game with its saved games in the usual place opens links: a link can't name another place, and shouldn't start a developer's build.
if (otherPlace is null && Directory.Exists(Path.Combine(AppContext.BaseDirectory, "content")))
    window.Shown.Add(() => Task.Run(() => GameLinks.Claim(home)));
while (Play(beginning.GetAwaiter().GetResult()))
    beginning = Task.Run(() => Begin(link: null));
return 0;

bool IsCalled()
{
    if (!folderLock.WasCalled())
        return false;
    if (folderLock.TakeLink() is { } link)
        App.Current.Post(() => App.Current.LinkOpened.Raise(link));
    return true;
}

bool Play(App app)
{
    using (app)
        return window.Run(app);
}

App Begin(string? link)
{
    var app = new App(new()
    {
        DataFolder = folder,
        SharedFolder = Path.Combine(home, "Lumoria"),
        OpenPage = page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }),
        OpenedByLink = link,
        Language = SystemLanguage.Read(),
    });
    app.Logged += entry => Tell(Console.Out, $"{entry.Level}: {entry}{(entry.Exception is null ? "" : $"\n{entry.Exception}")}");
    GameStart.AddScenes(app);
    GameStart.AddGames(app);
    app.Scenes.Load(0);
    // The first frame opens the scene, the second one paints it; its pages are then ready when the window is.
    app.Frame(Clock.Step);
    app.Frame(Clock.Step);
    app.Pages.Prepare();
    return app;
}

static void Tell(TextWriter output, string text)
{
    try
    {
        output.WriteLine(text);
    }
    catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
    {
        // The text may go into a file on a full disk, to a terminal that is closed, or nowhere at all. The game goes on without it.
    }
}

[DllImport("user32")]
static extern int AllowSetForegroundWindow(int program);
