using Lumoria;

namespace Zindlewood.Game.Tests;

/// <summary>Another of the studio's games, which writes one text after the other into the storage that these games share.</summary>
static class Sharer
{
    public static int Run(string folder, string name, int count)
    {
        var data = Directory.CreateTempSubdirectory("zindlewood-");
        using (var app = new App(new() { DataFolder = data.FullName, SharedFolder = folder }))
            Share(app.World.Create("Tools").Add(new LumoTools()), name, count);
        data.Delete(recursive: true);
        return 0;
    }

    public static void Share(LumoTools tools, string name, int count)
    {
        (BaseSettings.SharedSalt, BaseSettings.SharedVector, BaseSettings.SharedPassword) = ("salt", "0123456789abcdef", "password");
        for (var number = 1; number <= count; number++)
            tools.SetValue($"{name} {number}", $"{number}");
    }
}
