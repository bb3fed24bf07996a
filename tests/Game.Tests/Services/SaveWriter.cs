using Lumoria;

namespace Zindlewood.Game.Tests;

/// <summary>A game that does nothing but save, as fast as it can. Each state has the same number under many keys.</summary>
static class SaveWriter
{
    const int Keys = 20;

    /// <summary>Checks what is stored, then saves state after state and prints the number of each one that is safely written.</summary>
    public static int Run(string folder, int lastKnown)
    {
        using var folderLock = new FolderLock(folder);
        if (folderLock.IsHeldByAnother)
            Console.WriteLine("broken: the folder still belongs to the game before");
        using var app = new App(new() { DataFolder = folder, ContentFolder = folder });
        app.Logged += entry =>
        {
            if (entry.Level == LogLevel.Error)
                Console.WriteLine($"broken: {entry.Text}");
        };
        SavedData.Init();
        var states = Enumerable.Range(0, Keys).Select(key => SavedData.GetInt($"key {key}")).Distinct().ToArray();
        if (states.Length > 1 || states[0] < lastKnown || states[0] > lastKnown + 1)
            Console.WriteLine($"broken: found state {string.Join(" and ", states)} after {lastKnown}");
        for (var state = states[0] + 1; ; state++)
        {
            for (var key = 0; key < Keys; key++)
                SavedData.SetInt($"key {key}", state);
            SavedData.Save();
            app.Files.Finish(TimeSpan.FromSeconds(10));
            Console.WriteLine(state);
        }
    }
}
