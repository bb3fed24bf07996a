using Zindlewood.Bake.Maps;

namespace Zindlewood.Bake;

/// <summary>Bakes a whole content folder.</summary>
public static class Bakery
{
    /// <summary>False when something in the content is wrong; each mistake is then told in a line that the build understands.</summary>
    public static bool Bake(string content, string output, TextWriter errors)
    {
        Importer[] importers =
        [
            new ArtImporter(),
            new BuildingImporter(),
            new LettersImporter(),
            new MapImporter(),
            new SkeletonImporter(),
            new SoundImporter(),
            new TraitImporter(),
            new WardrobeImporter(),
        ];

        Directory.CreateDirectory(output);
        // Two builds at once take turns; the second one finds everything done.
        using var turn = TakeTurn(Path.Combine(output, ".turn"));
        try
        {
            var bake = new Baker(content, output);
            Parallel.ForEach(importers, importer => importer.Import(bake));
            bake.Finish();
            return true;
        }
        catch (Exception exception)
        {
            // Several importers may meet the same mistake.
            foreach (var error in ((exception as AggregateException)?.Flatten().InnerExceptions ?? [exception]).Select(Describe).Distinct())
                errors.WriteLine(error);
            return false;
        }
    }

    static string Describe(Exception error) => error is ContentError mistake ? mistake.ForBuild : $"error BAKE: {error}";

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
}
