using System.Diagnostics;
using System.Globalization;
using Zindlewood.Bake;
using Zindlewood.Bake.Maps;

if (args.Length != 2)
{
    Console.Error.WriteLine("Usage: Zindlewood.Bake CONTENT-FOLDER OUTPUT-FOLDER");
    return 2;
}

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Importer[] importers =
[
    new ArtImporter(),
    new LettersImporter(),
    new MapImporter(),
    new SkeletonImporter(),
    new SoundImporter(),
];

var watch = Stopwatch.StartNew();
Directory.CreateDirectory(args[1]);
// Two builds at once take turns; the second one finds everything done.
using var turn = TakeTurn(Path.Combine(args[1], ".turn"));
try
{
    var bake = new Baker(args[0], args[1]);
    Parallel.ForEach(importers, importer => importer.Import(bake));
    bake.Finish();
    Console.WriteLine($"Baked the content in {watch.Elapsed.TotalSeconds:0.0} s");
    return 0;
}
catch (Exception exception)
{
    var errors = (exception as AggregateException)?.Flatten().InnerExceptions ?? [exception];
    foreach (var error in errors)
        Console.Error.WriteLine(error is ContentError content ? content.ForBuild : $"error BAKE: {error}");
    return 1;
}

static FileStream TakeTurn(string path)
{
    for (var tries = 0; ; tries++)
        try
        {
            return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (tries < 3000)
        {
            Thread.Sleep(100);
        }
}
