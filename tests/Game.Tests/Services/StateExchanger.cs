using System.Text;
using Lumoria.SavedDataManager;

namespace Zindlewood.Game.Tests;

/// <summary>A game that loads one of two snapshots after the other, as fast as it can, and saves its old state once more each time.</summary>
static class StateExchanger
{
    const int Files = 8;

    /// <summary>Each file says which state it belongs to, and each state has one that the other one lacks.</summary>
    public static void Write(string folder, string state)
    {
        for (var file = 0; file < Files; file++)
            SafeFile.Write(Path.Combine(folder, $"part-{file}"), Encoding.ASCII.GetBytes(state));
        SafeFile.Write(Path.Combine(folder, "only-" + state), ""u8);
    }

    public static int Run(string folder)
    {
        while (true)
        {
            using var app = new App(new() { DataFolder = folder, ContentFolder = folder });
            app.Logged += entry => Console.WriteLine($"broken: {entry}");
            GameSnapshotController.GetSnapshots(SnapshotStorageType.Local, snapshots =>
            {
                var found = Describe(folder);
                if (snapshots.SingleOrDefault(snapshot => Describe(snapshot.path) == found) is not { } present)
                    Console.WriteLine("broken: found " + found);
                else
                {
                    GameSnapshotController.Load(snapshots.Single(snapshot => snapshot != present));
                    Write(folder, present.name);
                    Console.WriteLine(present.name);
                }
            });
        }
    }

    static string Describe(string folder) => string.Join(", ", Directory.GetFiles(folder).Order().Select(file => Path.GetFileName(file) + File.ReadAllText(file)));
}
