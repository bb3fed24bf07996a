/*
 * Fills the console page with the installation's number, its sampling value and the rules for
 * events. Enabling the page shows what is known by then, and the wrapper's signal runs the same
 * steps again once the rules arrive. A new sampling value goes straight to the wrapper, from the
 * field or the button.
 */
using System.Text;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;
using LogEntry = Lumoria.Utils.Debug.LogEntry;

namespace Lumoria.LumoPulsePackage;

public sealed class LumoPulseTabController : Component
{
    const int MostDigits = 10;
    const float CopiedSeconds = 1;

    bool eventsAdded;

    public required InputField percentageInputField { get; init; }
    public required SceneObject eventContentsParent { get; init; }
    public required Label userIDText { get; init; }

    protected override void OnCreated() => percentageInputField.Submitted.Add(_ => SetCurrentValue());

    protected override void OnEnabled()
    {
        OnInitialized();
        LumoPulseWrapper.OnInitialized.Add(OnInitialized);
    }

    void OnInitialized()
    {
        ShowUserId();
        var percentage = LumoPulseWrapper.UserPercentageString;
        // The limit counts the "0." too: "0.1234567891" is shown as "0.12345678". Math.Min keeps
        // the range valid for a shorter text.
        percentageInputField.SetText(percentage[..Math.Min(MostDigits, percentage.Length)]);
        GenerateCurrentEventsText();
    }

    void ShowUserId() => userIDText.Text = $"User ID: {LumoPulseWrapper.UserID}";

    void GenerateCurrentEventsText()
    {
        // The flag is set only after rows were added, so a call that comes too early leaves the
        // next one free to add them, and later calls don't double them.
        if (eventsAdded || LumoPulseWrapper.Config is not { } config || !LumoPulseWrapper.IsInitialized)
            return;
        foreach (var rule in (config.defaultEvents ?? []).Concat(config.customEvents))
            LogEntry.AddTo(eventContentsParent).Init(Describe(rule));
        eventsAdded = true;
    }

    static string Describe(EventConfig rule)
    {
        var text = new StringBuilder($"{rule.ev}\nEnabled: {rule.en}\nMaximum times event can be tracked: {(rule.mts < 0 ? "infinite" : rule.mts)}\n");
        text.Append($"Maximum amount of additional parameters: {rule.mp}\nPercentage of events tracked: {rule.p}\n");
        if (rule.pr.Count > 0)
            text.Append("Custom Parameters: \n");
        foreach (var parameter in rule.pr)
            text.Append($"  '{parameter.k}': '{parameter.v}'\n");
        return text.ToString();
    }

    public void OnClickUserId()
    {
        App.Clipboard.Copy($"{LumoPulseWrapper.UserID}");
        userIDText.Text = "User ID copied";
        CallLater(CopiedSeconds, ShowUserId);
    }

    /// <summary>
    /// A rule lets an event pass if this value is at most its p: with p at 0.2, 0.15 passes and 0.3
    /// doesn't.
    /// </summary>
    public void SetCurrentValue() => LumoPulseWrapper.SetUserEventsPercentage(MathUtils.ParseDouble(percentageInputField.Text, 0));
}
