using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The console's tabs, with a button for each that warns when there is something to see.</summary>
public sealed class Console : Component
{
    /// <summary>Design pixels that a tab leaves to the header and to the command line.</summary>
    public const float FreeAbove = 96, FreeBelow = 50;

    readonly List<(SceneObject Panel, ConsoleButton Button)> tabs = [];
    bool has_errors;

    /// <summary>Sums up the warnings of all buttons.</summary>
    public required Image warningImage { get; init; }
    public required SceneObject navigation_menu { get; init; }
    public required SceneObject tab_instantiate_gameobject { get; init; }

    public ContentAds content_ads { get; set; } = null!;
    public ContentText content_versions { get; set; } = null!;
    public ContentText content_logs { get; set; } = null!;
    public ContentSDKDebugging content_sdk_debugging { get; set; } = null!;
    public ContentIntegrationTest content_integration_tests { get; set; } = null!;

    /// <summary>False while the log is paused. Lines that the game logs meanwhile are never shown.</summary>
    public bool logsActive { get; set; } = true;

    public ConsoleButton LogsConsoleButton => GetButtonForTab("Logs")!;

    public SceneObject AddTab(string name, ConsoleTab template)
    {
        var panel = App.World.Spawn(template, tab_instantiate_gameobject);
        panel.Name = "Tab-" + name;
        panel.Rect.Stretch();
        panel.Rect.SizeDelta = new(0, -FreeAbove - FreeBelow);
        panel.Rect.AnchoredPosition = new(0, (FreeBelow - FreeAbove) / 2);
        panel.SetActive(false);

        var button = ConsoleButton.AddTo(navigation_menu, name, template.Picture);
        button.OnWarningImageUpdate.Add(UpdateWarningImage);
        button.OnClick.Add(() => ShowCustomTab(panel));
        tabs.Add((panel, button));
        return panel;
    }

    public void RemoveTab(string name)
    {
        var index = tabs.FindIndex(tab => tab.Button.buttonName == name);
        if (index < 0)
            return;
        tabs[index].Panel.Destroy();
        tabs[index].Button.Owner.Destroy();
        tabs.RemoveAt(index);
        UpdateWarningImage();
    }

    public ConsoleButton? GetButtonForTab(string name) => tabs.Find(tab => tab.Button.buttonName == name).Button;

    public void ShowCustomTab(SceneObject shown)
    {
        navigation_menu.SetActive(true);
        Choose(shown);
    }

    public void HideAllTabs() => Choose(null);

    void Choose(SceneObject? shown)
    {
        foreach (var (panel, button) in tabs)
        {
            panel.SetActive(panel == shown);
            button.IsChosen = panel == shown;
        }
    }

    public void ShowHideButtons()
    {
        navigation_menu.SetActive(!navigation_menu.ActiveSelf);
        if (!navigation_menu.ActiveSelf)
            HideAllTabs();
    }

    /// <summary>Takes the colour of the first tab with an error, else that of the last one with a warning.</summary>
    void UpdateWarningImage()
    {
        warningImage.Owner.SetActive(false);
        foreach (var (_, button) in tabs)
        {
            if (!button.WarningEnabled)
                continue;
            warningImage.Owner.SetActive(true);
            warningImage.Tint = button.WarningColor;
            if (button.HasError)
                return;
        }
    }

    public void ClearIndicator()
    {
        has_errors = false;
        warningImage.Owner.SetActive(false);
    }

    /// <summary>Shows a line of the game's log, and warns of it.</summary>
    public void HandleLog(DebugLog log)
    {
        if (!logsActive)
            return;
        if (log.type is LogType.Error or LogType.Exception)
        {
            has_errors = true;
            LogsConsoleButton.Warn(ConsoleControls.Bad, isError: true);
        }
        else if (log.type == LogType.Warning && !has_errors)
            LogsConsoleButton.Warn(ConsoleControls.Warning, isError: false);
        content_logs.AddLog(log);
    }

    public void LogVersion(string text) => content_versions.AddLog(text, 0);
}
