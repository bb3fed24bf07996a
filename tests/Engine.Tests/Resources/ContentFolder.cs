using System.Diagnostics;

namespace Zindlewood.Engine.Tests.Resources;

/// <summary>A small content folder of its own, baked by the real baker.</summary>
sealed class ContentFolder : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("zindlewood-content-").FullName;

    public string Baked => Path.Combine(root, "baked");

    public ContentFolder With(string path, string text)
    {
        path = Path.Combine(root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    /// <summary>Puts other words in the place of some that are there.</summary>
    public ContentFolder Replace(string path, string old, string changed)
    {
        var text = File.ReadAllText(Path.Combine(root, "content", path));
        Assert.Contains(old, text);
        return With(path, text.Replace(old, changed));
    }

    public void Remove(string path) => File.Delete(Path.Combine(root, "content", path));

    public Process StartBaking() =>
        Process.Start(new ProcessStartInfo("dotnet", [(string)AppContext.GetData("Zindlewood.Baker")!, Path.Combine(root, "content"), Baked]) { RedirectStandardError = true, RedirectStandardOutput = true })!;

    /// <summary>Bakes and answers the errors, without the folder in front.</summary>
    public string Bake()
    {
        using var baker = StartBaking();
        var errors = baker.StandardError.ReadToEnd().Replace(Path.Combine(root, "content") + "/", "").Trim();
        baker.WaitForExit();
        Assert.Equal(errors == "", baker.ExitCode == 0);
        return errors;
    }

    /// <summary>A game that sees only this content.</summary>
    public App Open() => new(new() { DataFolder = Path.Combine(root, "data"), ContentFolder = Baked });

    public void Dispose() => Directory.Delete(root, true);
}
