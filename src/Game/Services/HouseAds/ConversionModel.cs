/*
 * Carries a player's conversion data as a record with a list of levels; the Describe methods hand
 * their fields by reference to the engine, which ToString relies on to print the whole as JSON.
 */
using System.Text.Json.Nodes;
using Zindlewood.Engine;

namespace Lumoria.Ads;

/// <summary>What the library knows about players who came through an ad.</summary>
public sealed class ConversionModel : IRecord
{
    public string name = "";
    public string keyword = "";
    public string ad_type = "";
    public List<ConversionLevel> levels = [];

    public void Describe(RecordFields fields)
    {
        fields.Field(ref name);
        fields.Field(ref keyword);
        fields.Field(ref ad_type);
        fields.List(ref levels);
    }

    /// <summary>
    /// Goes through JsonNode, whose own text is indented by default.
    /// </summary>
    public override string ToString() => $"{JsonNode.Parse(RecordJson.Write(this))}";
}

public sealed class ConversionLevel : IRecord
{
    public string keyword = "";
    public string link = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(ref keyword);
        fields.Field(ref link);
    }
}
