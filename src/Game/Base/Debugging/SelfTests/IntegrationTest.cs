using static Lumoria.IntegrationTestResult;

namespace Lumoria;

/// <summary>Checks in the running game that a package is there, set up and at work. Override the checks that say something about it.</summary>
/// <param name="symbols">The switches that the package needs, and that this build has.</param>
public class IntegrationTest(params string[] symbols)
{
    public string name { get; init; } = "";

    /// <summary>The build asks for a test that nobody knows.</summary>
    public bool class_not_found { get; init; }

    /// <summary>It need not run again.</summary>
    public bool test_passed { get; set; }
    public IntegrationTestDataRoot integration_data { get; set; } = new();

    /// <summary>The switches that the build was made with, as far as this package goes, and those that it should have.</summary>
    public List<string> scripting_define_symbols { get; } = [.. symbols];
    public List<string> needed_scripting_symbols { get; } = [.. symbols];

    /// <summary>What testers should know about the configuration.</summary>
    protected List<string> network_ids { get; } = [];

    /// <summary>The first line names the test and sums up the others. With the ads off, much else can't be complete: then a warning is all there is to say.</summary>
    public virtual List<IntegrationTestResult> TestIntegration()
    {
        network_ids.Clear();
        var lines = new List<IntegrationTestResult>();
        if (class_not_found)
            lines.Add(new("Could not find test class", Result.Failed));
        else
        {
            Report(CheckIfPackagesWereAdded(), "Packages were added", null, "Packages were not added");
            Report(CheckIfScriptingSymbolsWereAdded(), "Scripting symbols were added", null, "Scripting symbols were not added");
            var configs = CheckIfConfigsWereLoaded();
            var info = network_ids.Count == 0 ? "" : "\nInfo:\n" + string.Join('\n', network_ids);
            Report(configs, "Configs were loaded" + info, "Configs were loaded" + info, "Configs were not loaded" + info);
            Report(CheckIfPackagesInitialised(), "Packages were initialised", "Ad services disabled", "Packages were not initialised");
        }
        return [new(name, lines.Exists(static line => line.result == Result.Warning) ? Result.Warning : Worst(lines)), .. lines];

        void Report(Result result, string succeeded, string? warning, string failed)
        {
            if ((result switch { Result.Succeeded => succeeded, Result.Warning => warning, Result.Failed => failed }) is { } text)
                lines.Add(new(text, result));
        }
    }

    protected static List<IntegrationTestResult> SumUp(string text, List<IntegrationTestResult> lines) => [new(text, Worst(lines)), .. lines];

    protected static Result Worst(List<IntegrationTestResult> lines) => lines.Select(static line => line.result).DefaultIfEmpty().Max();

    protected static Result Pass(bool isFulfilled) => isFulfilled ? Result.Succeeded : Result.Failed;

    protected virtual Result CheckIfPackagesWereAdded() => Result.Succeeded;
    protected virtual Result CheckIfScriptingSymbolsWereAdded() => Result.Succeeded;
    protected virtual Result CheckIfConfigsWereLoaded() => Result.Succeeded;
    protected virtual Result CheckIfPackagesInitialised() => Result.Succeeded;

    /// <summary>For a network: it has an ad, and is ready for more.</summary>
    protected static Result CheckNetwork(int service_id) => AdServices.state == AdServices.STATE_DISABLED
        ? Result.Warning
        : Pass(AdServices.unique_ads.Exists(ad => ad.ad_service is { state: AdService.STATE_ENABLED } service && service.service_id == service_id));

    public IEnumerable<IntegrationTestResult> GetScriptingSymbolsResults() =>
        needed_scripting_symbols.Select(symbol => new IntegrationTestResult(symbol, Pass(scripting_define_symbols.Contains(symbol))));
}
