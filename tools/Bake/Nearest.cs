namespace Zindlewood.Bake;

public static class Nearest
{
    /// <summary>" (did you mean …?)" with the known name most like the given one, or nothing when none comes close.</summary>
    public static string Of(string name, IEnumerable<string> known)
    {
        var best = known.Select(other => (Name: other, Distance: Distance(name, other))).OrderBy(pair => pair.Distance).FirstOrDefault();
        return best.Name is not null && best.Distance <= Math.Max(2, name.Length / 2) ? $" (did you mean \"{best.Name}\"?)" : "";
    }

    /// <summary>Whether a name may be another one misspelt.</summary>
    public static bool IsSlip(string name, string other) => name != other && Distance(name, other) <= Math.Min(2, name.Length / 2);

    // How many letters must be added, removed or changed.
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var changed = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
