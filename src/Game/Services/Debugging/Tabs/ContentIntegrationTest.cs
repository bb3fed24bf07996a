using System.Globalization;
using Zindlewood.Engine;
using static Lumoria.IntegrationTestResult;

namespace Lumoria.Utils.Debug;

/// <summary>Has an entry for each self-test with its latest results, and warns of failures.</summary>
public sealed class ContentIntegrationTest : Component, IUpdate
{
    public const string TabName = "Integration tests";

    readonly Dictionary<string, IntegrationTestEntry> integration_test_entries = [];

    float? timer;

    public required ConsolePage Page { get; init; }
    public required ToolButton PauseButton { get; init; }
    public required Label status { get; init; }

    /// <summary>False while the tester has paused the self-tests; nothing changes here then.</summary>
    public bool UpdateTestResult_State { get; private set; } = true;

    static ConsoleButton TabButton => DebugConsole.instance!.console.GetButtonForTab(TabName)!;

    protected override void OnEnabled() => Page.ShowEnd();

    /// <param name="test">The test's name, by which it keeps its entry whatever the results say.</param>
    /// <param name="results">The first one sums up the others.</param>
    public void UpdateTestResult(string test, IReadOnlyList<IntegrationTestResult> results)
    {
        if (!UpdateTestResult_State)
            return;
        if (results[0].result == Result.Failed)
            TabButton.Warn(ConsoleControls.Bad, isError: true);
        else if (results[0].result == Result.Warning && !TabButton.HasError)
            TabButton.Warn(ConsoleControls.Warning, isError: false);
        var isAtEnd = Page.IsAtEnd;
        if (!integration_test_entries.TryGetValue(test, out var entry))
            integration_test_entries[test] = entry = IntegrationTestEntry.AddTo(Page.List);
        entry.Init(string.Concat(results.Select(static line => $"<color=#{ColourOf(line.result)}>{line.text}</color>\n")));
        if (isAtEnd && IsRunning)
            Page.ShowEnd();
    }

    static string ColourOf(Result result) => (result switch
    {
        Result.Failed => ConsoleControls.Bad,
        Result.Succeeded => ConsoleControls.Good,
        Result.Warning => ConsoleControls.Warning,
    }).ToHex();

    /// <param name="seconds">Until the next round; -1 says that all tests have passed.</param>
    public void UpdateTimer(float seconds)
    {
        if (!UpdateTestResult_State)
            return;
        timer = seconds;
        if (seconds > -1)
            return;
        TabButton.HasError = false;
        ClearWarningIndicator();
    }

    public void Update() => status.Text = timer switch
    {
        null => "",
        <= -1 => "All integration tests passed",
        { } seconds => $"Time till next attempt: {Math.Round(seconds, 2).ToString(CultureInfo.InvariantCulture)}",
    };

    public void TogglePause()
    {
        UpdateTestResult_State = !UpdateTestResult_State;
        PauseButton.Text = UpdateTestResult_State ? "Pause" : "Continue";
    }

    public void ClearWarningIndicator() => TabButton.WarningEnabled = false;
}
