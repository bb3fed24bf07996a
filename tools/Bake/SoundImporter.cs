using Zindlewood.Bake.Sounds;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>Plays recipes and scores and packs what is heard. A folder below "sounds" is a folder in the game.</summary>
public sealed class SoundImporter : Importer
{
    const int EffectRate = 32000;
    const int MusicRate = 22050;

    // In decibels below the loudest that a speaker can do.
    const float EffectPeak = -6;
    const float InterfacePeak = -10;
    const float MusicPeak = -12;

    /// <summary>Changes with the baker's code, since another version may play the same text in another way.</summary>
    static readonly string Version = typeof(SoundImporter).Module.ModuleVersionId.ToString();

    public override void Import(Baker bake)
    {
        var recipes = bake.Files("sounds", "*.sounds").SelectMany(file => Recipe.Read(file).Select(recipe => (Folder: FolderOf(file), Recipe: recipe))).ToList();
        var families = new Dictionary<string, Recipe>();
        foreach (var (_, family) in recipes.Where(pair => pair.Recipe.IsFamily))
            if (!families.TryAdd(family.Name, family))
                throw new ContentError(family.File.Path, family.Line, $"There are two families named \"{family.Name}\"");

        var work = new List<(string Name, string Text, Func<byte[]> Play)>();
        foreach (var (folder, recipe) in recipes.Where(pair => !pair.Recipe.IsFamily))
        {
            if (work.Exists(other => other.Name == $"{folder}/{recipe.Name}"))
                throw recipe.Head.Error($"There are two sounds named \"{recipe.Name}\"");
            work.Add(($"{folder}/{recipe.Name}", recipe.Describe(families), () => Play(recipe, folder, families)));
        }
        foreach (var file in bake.Files("sounds", "*.score"))
            work.Add((file.Name, file.Text, () => Play(file)));
        Parallel.ForEach(work, sound => bake.Write("sounds/" + sound.Name, $"{Version}|{PackedSamples.Version}|{sound.Name}|{sound.Text}", sound.Play));
    }

    /// <summary>The sounds of a file, as the game calls them.</summary>
    internal static IEnumerable<string> NamesIn(SourceFile file) =>
        Recipe.Read(file).Where(recipe => !recipe.IsFamily).Select(recipe => $"{FolderOf(file)}/{recipe.Name}");

    static string FolderOf(SourceFile file) => Path.GetDirectoryName(file.Name)!.Replace('\\', '/');

    static byte[] Play(Recipe recipe, string folder, Dictionary<string, Recipe> families)
    {
        var tape = new Tape(EffectRate, 1, recipe.Head.Number("loop", 0));
        var peak = recipe.Head.Number("peak", folder == "ui" ? InterfacePeak : EffectPeak);
        var room = recipe.Head.Number("room", .12f);
        recipe.Head.Check();
        var player = new Player(families, tape, new(Seed(recipe.Name)));
        foreach (var (line, text) in recipe.Layers)
            player.Play(new(recipe.File, line, text));
        Room.AddTo(tape, room);
        return Clip.Finish(tape, peak);
    }

    static byte[] Play(SourceFile file)
    {
        var score = new Score(file);
        var peak = score.Head.Number("peak", MusicPeak);
        return Clip.Finish(Band.Play(score, MusicRate, Seed(file.Name)), peak);
    }

    /// <summary>Starts the random numbers for a sound; the same in every build.</summary>
    static int Seed(string name) => name.Aggregate(17, static (sum, letter) => unchecked(sum * 31 + letter));
}
