using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>The real game without window or sound: it saves to a fresh folder and runs as fast as it can.</summary>
public class GameRun : IDisposable
{
    public GameRun()
    {
        Folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        App = new(new() { DataFolder = Folder, Seed = 1 });
    }

    public App App { get; }
    public string Folder { get; }

    /// <summary>Lets game seconds pass.</summary>
    public void Run(float seconds)
    {
        for (var end = App.Time.Now + seconds - Clock.Step / 2; App.Time.Now < end;)
            App.Frame(Clock.Step);
    }

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(Folder, true);
    }
}
