using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Converts a list of <see cref="InstallTrackerData"/> to a JSON array and back; an empty list is null.</summary>
sealed class InstallTrackers : IRecord
{
    List<InstallTrackerData> installs = [];

    public static List<InstallTrackerData> Parse(string? array) =>
        string.IsNullOrEmpty(array) ? [] : RecordJson.Parse<InstallTrackers>($$"""{"{{nameof(installs)}}":{{array}}}""")?.installs ?? [];

    public static string? ToJson(IEnumerable<InstallTrackerData> installs) =>
        installs.Any() ? $"[{string.Join(',', installs.Select(install => install.ToJson()))}]" : null;

    public void Describe(RecordFields fields) => fields.List(ref installs);
}
