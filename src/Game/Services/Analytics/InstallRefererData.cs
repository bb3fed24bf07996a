using System.Diagnostics.CodeAnalysis;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>The campaign that led the player to the game, as the shop tells it. It is kept, so that the shop is asked only once.</summary>
public sealed class InstallRefererData : IRecord
{
    const string NameKey = "utm_campaign";
    const string MediumKey = "utm_medium";
    const string SourceKey = "utm_source";
    const string SavedDataKey = "install_referrer_json";

    public string name = "";
    public string medium = "";
    public string source = "";

    public InstallRefererData() { }

    /// <summary>
    /// Reads a text such as "utm_source=store&amp;utm_medium=organic". The text comes from outside and may be malformed:
    /// parts that are no pair are skipped, and of two pairs with the same name the first counts.
    /// </summary>
    public InstallRefererData(string? _referrerData)
    {
        if (string.IsNullOrEmpty(_referrerData))
            return;
        var values = Uri.UnescapeDataString(_referrerData).Split('&')
            .Select(pair => pair.Split('=')).Where(pair => pair.Length > 1).ToLookup(pair => pair[0], pair => pair[1]);
        name = values[NameKey].FirstOrDefault("");
        medium = values[MediumKey].FirstOrDefault("");
        source = values[SourceKey].FirstOrDefault("");
        SavedData.SetJSON(SavedDataKey, RecordJson.WriteText(this));
    }

    public static bool TryGetFromSavedData([NotNullWhen(true)] out InstallRefererData? _result)
    {
        _result = SavedData.GetJSON(SavedDataKey) is { } text ? RecordJson.Parse<InstallRefererData>(text) : null;
        return _result is not null;
    }

    public void Describe(RecordFields fields)
    {
        fields.Field(ref name);
        fields.Field(ref medium);
        fields.Field(ref source);
    }

    public override string ToString() => $"Name: '{name}', medium: '{medium}', source: '{source}'";
}
