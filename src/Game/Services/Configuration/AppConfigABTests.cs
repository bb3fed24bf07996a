using Zindlewood.Engine;

namespace Lumoria;

public sealed class AppConfigABTests : IRecord
{
    public string enabled_countries = "";
    public List<AppConfigABTest> tests = [];

    public void Describe(RecordFields fields)
    {
        fields.Field(ref enabled_countries);
        fields.List(ref tests);
    }
}

public sealed class AppConfigABTest : IRecord
{
    public int test_id;

    /// <summary>The test's share of new installs, 0 to 1.</summary>
    public double percentage;

    /// <summary>Two-letter codes joined by ";", or "ALL".</summary>
    public string enabled_countries = "";
    public List<AppConfigABTestVariant> variants = [];

    public void Describe(RecordFields fields)
    {
        fields.Field(ref test_id);
        fields.Field(ref percentage);
        fields.Field(ref enabled_countries);
        fields.List(ref variants);
    }
}

public sealed class AppConfigABTestVariant : IRecord
{
    public int variant_id;

    /// <summary>A free text for the game, passed on unchanged.</summary>
    public string parameters = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(ref variant_id);
        fields.Field(ref parameters);
    }
}
