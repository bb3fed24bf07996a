using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>The version and date of a package in this build, or of a library that comes with it.</summary>
public sealed partial class PackageVersion(string name, string version, DateOnly? date = null)
{
    public string name { get; } = name;
    public string version { get; } = version;
    public DateOnly? date { get; } = date;

    public override string ToString() => $"{name}: {version} {GetFormattedDate()}";

    public string GetFormattedDate() => date?.ToString("MMMM dd, yyyy", CultureInfo.InvariantCulture) ?? "";

    /// <summary>"LumoriaBase" gives "Lumoria Base Package".</summary>
    public string GetFormattedName() => $"{WordStart().Replace(name, " $0").Replace("Package", "")} Package".Trim();

    [GeneratedRegex("[A-Z](?=[a-z])")]
    private static partial Regex WordStart();
}
