using System.Diagnostics;
using System.Reflection;
using System.Runtime.Loader;

namespace Zindlewood.Engine.Tests;

/// <summary>A small content folder of its own, baked by the real baker.</summary>
sealed class ContentFolder : IDisposable
{
    static readonly string Baker = (string)AppContext.GetData("Zindlewood.Baker")!;

    // In this process, because a new one takes longer to begin than to bake.
    static readonly Func<string, string, TextWriter, bool> BakeHere =
        new BakerContext().LoadFromAssemblyPath(Baker).GetType("Zindlewood.Bake.Bakery")!.GetMethod("Bake")!.CreateDelegate<Func<string, string, TextWriter, bool>>();

    readonly string root = Directory.CreateTempSubdirectory("zindlewood-content-").FullName;

    public string Baked => Path.Combine(root, "baked");

    public ContentFolder With(string path, string text)
    {
        path = Path.Combine(root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    /// <summary>Replaces some words in a file, which must be there.</summary>
    public ContentFolder Replace(string path, string old, string changed)
    {
        var text = File.ReadAllText(Path.Combine(root, "content", path));
        Assert.Contains(old, text);
        return With(path, text.Replace(old, changed));
    }

    public void Remove(string path) => File.Delete(Path.Combine(root, "content", path));

    public Process StartBaking() =>
        Process.Start(new ProcessStartInfo("dotnet", [Baker, Path.Combine(root, "content"), Baked]) { RedirectStandardError = true, RedirectStandardOutput = true })!;

    /// <summary>Bakes and answers the errors, without the folder in front.</summary>
    public string Bake()
    {
        var errors = new StringWriter();
        var isDone = BakeHere(Path.Combine(root, "content"), Baked, errors);
        Assert.Equal(isDone, errors.ToString() == "");
        return errors.ToString().Replace(Path.Combine(root, "content") + Path.DirectorySeparatorChar, "").Replace(Path.DirectorySeparatorChar, '/').Trim();
    }

    /// <summary>A game that sees only this content.</summary>
    public App Open() => new(new() { DataFolder = Path.Combine(root, "data"), ContentFolder = Baked });

    public void Dispose() => Directory.Delete(root, true);

    /// <summary>Loads the baker with the libraries that lie beside it.</summary>
    sealed class BakerContext : AssemblyLoadContext
    {
        readonly AssemblyDependencyResolver beside = new(Baker);

        protected override Assembly? Load(AssemblyName name) => beside.ResolveAssemblyToPath(name) is { } path ? LoadFromAssemblyPath(path) : null;

        protected override nint LoadUnmanagedDll(string name) => beside.ResolveUnmanagedDllToPath(name) is { } path ? LoadUnmanagedDllFromPath(path) : 0;
    }
}
