using static Lumoria.IntegrationTestResult;

namespace Lumoria;

/// <summary>Checks in the running game that a package is there, set up and at work. Override the checks that say something about it.</summary>
/// <param name="symbols">The compiler symbols that the package needs. This build counts as having them.</param>
public class IntegrationTest(params string[] symbols)
{
    public string name { get; init; } = "";

    /// <summary>True when the build names a test whose class doesn't exist.</summary>
    public bool class_not_found { get; init; }

    /// <summary>True when the test needn't run again.</summary>
    public bool test_passed { get; set; }
    public IntegrationTestDataRoot integration_data { get; set; } = new();

    /// <summary>The package's compiler symbols: those that the build has, and those that it should have.</summary>
    public List<string> scripting_define_symbols { get; } = [.. symbols];
    public List<string> needed_scripting_symbols { get; } = [.. symbols];

    /// <summary>Lines about the configuration, such as its keys, that testers see with the results.</summary>
    protected List<string> network_ids { get; } = [];

    /// <summary>
    /// Runs the checks. The first line of the results names the test and sums up the others. A warning counts there more
    /// than a failure: it says that ads are off, and then much else can't be complete.
    /// </summary>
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

    /// <summary>Checks that an ad network is ready and has ads to load; a warning when all ads are off.</summary>
    protected static Result CheckNetwork(int service_id) => AdServices.state == AdServices.STATE_DISABLED
        ? Result.Warning
        : Pass(AdServices.unique_ads.Exists(ad => ad.ad_service is { state: AdService.STATE_ENABLED } service && service.service_id == service_id));

    public IEnumerable<IntegrationTestResult> GetScriptingSymbolsResults() =>
        needed_scripting_symbols.Select(symbol => new IntegrationTestResult(symbol, Pass(scripting_define_symbols.Contains(symbol))));
}
