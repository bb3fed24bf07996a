using Zindlewood.Engine;

namespace Lumoria;

/// <summary>What this build consists of, and which tests of its own it brings.</summary>
public sealed class IntegrationTestDataRoot : IRecord
{
    public List<IntegrationTestData> data = [];

    public void Describe(RecordFields fields) => fields.List(ref data);

    /// <summary>Whether a package or setting is part of the build.</summary>
    public bool Has(string argument) => data.Exists(entry => entry.enabled && entry.argument == argument);
}

public sealed class IntegrationTestData : IRecord
{
    /// <summary>The package or setting that this entry switches on.</summary>
    public string argument = "";

    /// <summary>The test that comes with it.</summary>
    public string test_class = "";
    public bool enabled;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref argument);
        fields.Field(ref test_class);
        fields.Field(ref enabled);
    }
}
