using System.Diagnostics;
using Zindle;
using Zindlewood.Engine;
using Zindlewood.Engine.Desktop;
using Zindlewood.Play;

using var window = new GameWindow("Zindlewood", 1280, 720);
using var app = new App(new()
{
    DataFolder = Environment.GetEnvironmentVariable("ZINDLEWOOD_DATA")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Zindlewood"),
    OpenPage = page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }),
    OpenedByLink = args.FirstOrDefault(),
});
app.Logged += entry => Console.WriteLine($"{entry.Level}: {entry.Text}{(entry.Source is null ? "" : $" [{entry.Source}]")}{(entry.Exception is null ? "" : $"\n{entry.Exception}")}");
GameStart.AddScenes(app);
app.Scenes.Load(0)!.Completed += () => Warmup.Begin(typeof(App).Assembly, typeof(GameStart).Assembly);
window.Run(app);
