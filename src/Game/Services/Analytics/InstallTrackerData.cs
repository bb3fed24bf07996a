using Zindlewood.Engine;

namespace Lumoria;

/// <summary>A note that one of the studio's apps leaves for another one when it sends the player there.</summary>
public sealed class InstallTrackerData : IRecord
{
    const char Delimiter = ';';

    string source = "";
    string referrer = "";
    string keyword = "";
    string target = "";
    long timestamp;

    public InstallTrackerData() { }

    public InstallTrackerData(string? _keyword, string? _target, string? _referrer)
    {
        timestamp = new DateTimeOffset(App.Current.Time.UtcNow).ToUnixTimeSeconds();
        (keyword, target, referrer) = (_keyword ?? "", _target ?? "", _referrer ?? "");
        source = string.Join(Delimiter, SystemUtils.GetBundleID(), SystemUtils.ConvertVersionStringToCode(GeneratorConstants.Version), ABTesting.test_id, ABTesting.variant_id);
    }

    /// <summary>Seconds since 1970.</summary>
    public long Timestamp => timestamp;
    public string Keyword => keyword;

    /// <summary>The app that the player was sent to.</summary>
    public string Target => target;
    public string Referrer => referrer;

    /// <summary>The app that the player came from.</summary>
    public string SourceBundleId => Part(0);
    public int SourceVersion => WholePart(1);
    public int SourceABTestId => WholePart(2);
    public int SourceABTestVariantId => WholePart(3);

    string Part(int index) => source.Split(Delimiter).ElementAtOrDefault(index) ?? "";

    int WholePart(int index) => int.TryParse(Part(index), out var number) ? number : 0;

    public string ToJson() => RecordJson.WriteText(this);

    public void Describe(RecordFields fields)
    {
        fields.Field(ref source);
        fields.Field(ref referrer);
        fields.Field(ref keyword);
        fields.Field(ref target);
        fields.Field(ref timestamp);
    }
}
