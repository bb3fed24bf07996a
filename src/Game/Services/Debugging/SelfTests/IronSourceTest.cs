/*
 * Overrides the four checks that IntegrationTest.TestIntegration calls in turn: wrapper present,
 * symbols complete, keys configured, network ready. For the symbols it compares two lists of the
 * base class: the constructor enters the adapters that are linked, and the symbol check enters
 * those that the build data asks for. The controller later lists both for the testers.
 */
using Lumoria.Logging;
using static Lumoria.IntegrationTestResult;

namespace Lumoria;

/// <summary>Checks that the ad mediation has its keys, and the adapters that the build asks for.</summary>
public sealed class IronSourceTest : IntegrationTest
{
    const string Argument = "ironsource_mediation_", Symbol = "GEN_IRONSOURCE_MEDIATION_";

    static readonly string[] Adapters = ["admob", "orvane_ads", "vungle", "inmobi", "facebook", "superawesome", "applovin", "loopme", "chartboost"];
    /// <summary>
    /// An adapter that is in Adapters but not here, such as "inmobi", fails the symbol check as
    /// soon as the build data enables it.
    /// </summary>
    static readonly string[] Linked = ["admob", "orvane_ads", "vungle", "superawesome"];

    /// <summary>
    /// The same instance runs in several rounds; this keeps the needed symbols from being added
    /// again each time.
    /// </summary>
    bool needed_symbols_updated;

    public IronSourceTest()
    {
        name = "Iron Source";
        scripting_define_symbols.AddRange(Linked.Select(SymbolOf));
    }

    /// <summary>
    /// For example, "vungle" becomes "GEN_IRONSOURCE_MEDIATION_VUNGLE".
    /// </summary>
    static string SymbolOf(string adapter) => Symbol + adapter.ToUpperInvariant();

    protected override Result CheckIfPackagesWereAdded()
    {
        if (AdServices.unintialized_ad_services.Exists(static service => service is IronSourceWrapper))
            return Result.Succeeded;
        LumoLogger.Log("Lumoria.IronSourceWrapper");
        return Result.Failed;
    }

    protected override Result CheckIfScriptingSymbolsWereAdded()
    {
        // Done here and not in the constructor, because integration_data is set only after the
        // test is created. Entries whose adapter isn't in Adapters are ignored, and so is
        // "ironsource_mediation" itself, which lacks the last underscore.
        if (!needed_symbols_updated)
            needed_scripting_symbols.AddRange(integration_data.data
                .Where(static entry => entry.enabled && entry.argument.StartsWith(Argument) && Adapters.Contains(entry.argument[Argument.Length..]))
                .Select(static entry => SymbolOf(entry.argument[Argument.Length..])));
        needed_symbols_updated = true;
        return Pass(needed_scripting_symbols.TrueForAll(scripting_define_symbols.Contains));
    }

    protected override Result CheckIfConfigsWereLoaded()
    {
        // Also fails when the network is listed but has no settings.
        if (AppConfig.ad_networks.Find(static network => network.ad_network_id == AdService.SERVICE_IRONSOURCE) is not { settings: { } keys })
        {
            network_ids.Add("Ad network data is missing from app config.");
            return Result.Failed;
        }
        string[] kids = [keys.key1, keys.key2, keys.key3], others = [keys.key1_no_comp, keys.key2_no_comp, keys.key3_no_comp];
        // One full set of three keys is enough, and the kids' set wins if both are full. A single
        // empty key rules a set out.
        var complete = Array.Find([kids, others], static keys => !keys.Contains(""));
        if (complete is not null)
        {
            AddKeys("App key: ", "Interstitial Placement ID: ", "Rewarded Placement ID: ", complete);
            return Result.Succeeded;
        }
        network_ids.Add("Keys are missing from app config!");
        // Both sets are listed, so that testers can see which labels have nothing after them.
        AddKeys("Kids App key: ", "Kids Interstitial Placement ID: ", "Kids Rewarded Placement ID: ", kids);
        AddKeys("Non kids App key: ", "Non kids Interstitial Placement ID: ", "Non kids Rewarded Placement ID: ", others);
        return Result.Failed;
    }

    /// <summary>
    /// Expects the keys in the order app, interstitial, rewarded.
    /// </summary>
    void AddKeys(string app, string interstitial, string rewarded, string[] keys) => network_ids.AddRange([app + keys[0], interstitial + keys[1], rewarded + keys[2]]);

    protected override Result CheckIfPackagesInitialised() => CheckNetwork(AdService.SERVICE_IRONSOURCE);
}
