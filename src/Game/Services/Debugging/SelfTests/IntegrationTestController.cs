/*
 * Creates the self-tests from the build's data file and runs them while the debug console's test
 * tab asks for results. OnCreated fills the list through GetTests, Update counts down, and
 * RunTests runs a round, sends each result to the tab and sets the next wait. A round without a
 * Failed headline ends the whole process.
 */
using Lumoria.Logging;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;
using static Lumoria.IntegrationTestResult;

namespace Lumoria;

/// <summary>Runs the game's self-tests in rounds until none fails. The time between two rounds doubles each time.</summary>
public sealed class IntegrationTestController : Component, IUpdate
{
    public const string DataPath = "Lumoria/integration_tests";

    /// <summary>Run in every build.</summary>
    static readonly Func<IntegrationTest>[] BaseTests =
    [
        static () => new CompliantIntegrationTest(), static () => new DefaultPackagesIntegrationTest(), static () => new AdServicesIntegrationTest(),
        static () => new AdvertisingIDIntegrationTest(), static () => new AndroidApiLevelTest(),
    ];

    /// <summary>
    /// Maps full class names, as the data file writes them, to factories. Each factory runs once
    /// here just to learn its type, and two with the same type would make ToDictionary throw.
    /// BaseTests must stay declared above, because static fields are initialised in the order of
    /// the text.
    /// </summary>
    static readonly Dictionary<string, Func<IntegrationTest>> KnownTests =
        Packages.Linked.Select(static package => package.Test).OfType<Func<IntegrationTest>>().Concat(BaseTests).Append(static () => new DummyTest()).ToDictionary(static test => test().GetType().FullName!);

    List<IntegrationTest> integration_tests = [];

    // Seconds to the next round, and from that one to the one after it.
    float timer = 5, next_timer = 10;
    bool all_tests_passed;

    protected override void OnCreated() => integration_tests = GetTests();

    public List<IntegrationTest> GetTests()
    {
        // An empty list also keeps Update from doing anything.
        if (App.Resources.Get<string>(DataPath) is not { } text || RecordJson.Parse<IntegrationTestDataRoot>(text) is not { } root)
        {
            LumoLogger.Log("No test integration data file found!");
            return [];
        }
        List<IntegrationTest> tests = [.. BaseTests.Select(static test => test())];
        // A class that isn't known becomes a plain IntegrationTest that reports the missing class,
        // so the entry still shows up as a failure.
        foreach (var entry in root.data)
            if (entry is { enabled: true, test_class: not "" })
                tests.Add(KnownTests.GetValueOrDefault(entry.test_class)?.Invoke() ?? new() { name = entry.test_class, class_not_found = true });
        foreach (var test in tests)
            test.integration_data = root;
        return tests;
    }

    public void Update()
    {
        // The countdown stands still while the tab isn't asking for results.
        if (all_tests_passed || integration_tests.Count == 0 || DebugConsole.instance?.console.content_integration_tests is not { UpdateTestResult_State: true } tab)
            return;
        timer -= TimeUtils.capped_unscaled_delta_time;
        if (timer < 0)
            RunTests(tab);
        tab.UpdateTimer(timer);
    }

    void RunTests(ContentIntegrationTest tab)
    {
        // Assumed until a headline says Failed; warnings leave it true.
        all_tests_passed = true;
        var symbols = new List<IntegrationTestResult>();
        foreach (var test in integration_tests.Where(static test => !test.test_passed))
        {
            var results = Run(test);
            all_tests_passed &= results[0].result != Result.Failed;
            tab.UpdateTestResult(test.name, results);
            // Must come after Run, because a test may add to its needed symbols while it runs, as
            // IronSourceTest does.
            symbols.AddRange(test.GetScriptingSymbolsResults());
        }
        const string Symbols = "Scripting Define Symbols";
        tab.UpdateTestResult(Symbols, [new(Symbols, symbols.Exists(static line => line.result == Result.Failed) ? Result.Failed : Result.Succeeded), .. symbols]);
        // The waits are 5, 10, 20, 40 seconds and so on. After a pass, Update hands -1 to the tab
        // once and then returns early.
        timer = all_tests_passed ? -1 : next_timer;
        next_timer *= 2;
    }

    /// <summary>
    /// Catches whatever a test throws, so that the others still run and the result has a headline
    /// to read.
    /// </summary>
    static List<IntegrationTestResult> Run(IntegrationTest test)
    {
        try
        {
            return test.TestIntegration();
        }
        catch (Exception exception)
        {
            return [new(test.name == "" ? "Failed test" : test.name, Result.Failed), new($"{exception}", Result.Failed)];
        }
    }
}
