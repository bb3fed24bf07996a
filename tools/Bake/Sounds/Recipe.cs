namespace Zindlewood.Bake.Sounds;

/// <summary>A sound, or a family of sounds, as written: a name with settings, and its layers with their lines.</summary>
sealed record Recipe(SourceFile File, int Line, Words Head, List<(int Line, string Text)> Layers)
{
    const string FamilyMark = "family ";

    public bool IsFamily { get; private init; }

    public string Name => Head.Name;

    /// <summary>
    /// A name in the first column begins a sound, the indented lines below are its layers. Short ones stand behind a
    /// colon, with " + " between them. A hash mark that follows a space begins a remark.
    /// </summary>
    public static List<Recipe> Read(SourceFile file)
    {
        var recipes = new List<Recipe>();
        var line = 0;
        foreach (var written in file.Text.Split('\n'))
        {
            line++;
            var text = WithoutRemark(written);
            if (text == "")
                continue;
            if (text[0] != ' ')
            {
                var (head, layers) = text.IndexOf(':') is > 0 and var at ? (text[..at], text[(at + 1)..]) : (text, "");
                var isFamily = head.StartsWith(FamilyMark, StringComparison.Ordinal);
                var words = new Words(file, line, isFamily ? head[FamilyMark.Length..] : head);
                recipes.Add(new(file, line, words, []) { IsFamily = isFamily });
                text = layers;
            }
            else if (recipes.Count == 0)
                throw new ContentError(file.Path, line, "This layer belongs to no sound; a sound's name stands in the first column");
            foreach (var layer in text.Split(" + ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
                recipes[^1].Layers.Add((line, layer));
        }
        return recipes.Find(recipe => recipe.Layers.Count == 0) is { } silent ? throw silent.Head.Error($"\"{silent.Name}\" plays nothing") : recipes;
    }

    public static string WithoutRemark(string line) => line.StartsWith('#') ? "" : line.Split(" #")[0].TrimEnd();

    /// <summary>Everything that decides how this sounds, as one text.</summary>
    public string Describe(IReadOnlyDictionary<string, Recipe> families)
    {
        var used = new List<Recipe> { this };
        for (var i = 0; i < used.Count; i++)
            foreach (var (_, text) in used[i].Layers)
                if (families.TryGetValue(text.Split(' ')[0], out var family) && !used.Contains(family))
                    used.Add(family);
        return string.Join('\n', used.Select(recipe =>
            $"{recipe.Name} {string.Join(' ', recipe.Head.Settings.Select(pair => $"{pair.Key}={pair.Value}"))}\n{string.Join('\n', recipe.Layers.Select(layer => layer.Text))}"));
    }
}
