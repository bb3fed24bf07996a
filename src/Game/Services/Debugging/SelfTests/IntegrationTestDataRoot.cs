using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The packages and settings of this build, with their self-tests.</summary>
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

    /// <summary>The class name of the package's self-test; empty when it has none.</summary>
    public string test_class = "";
    public bool enabled;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref argument);
        fields.Field(ref test_class);
        fields.Field(ref enabled);
    }
}
