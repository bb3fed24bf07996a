/*
 * Runs the controls of the general tab: the performance window, the build text, the game's speed
 * and the button outlines. Init restores the window from the saved setting and adds a console
 * command for it, while OnEnabled refreshes the texts when the tab is shown. Speed changes from
 * the field and from the step methods meet in SetSpeed, which keeps the range and writes the
 * result back to the field.
 */
using System.Globalization;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

public sealed class ContentGeneral : Component
{
    const string SavedDataKey = "lumo_perfomance_monitor_enabled";
    const string TextEnabled = "Disable Pop Up", TextDisabled = "Enable Pop Up";
    const float CopiedSeconds = 3, Slowest = .25f, Fastest = 5;

    /// <summary>
    /// The outlines made by the last TryShowAllButtonsClickArea, kept so that RemoveAllHitboxes can
    /// destroy them.
    /// </summary>
    readonly List<SceneObject> hitboxes = [];

    public required ToolButton performanceMonitorEnableButton { get; init; }
    public required Label buildInfoText { get; init; }
    public required ToolButton copyInfoText { get; init; }
    public required InputField gameSpeedInput { get; init; }

    SceneObject? popUp { get => field.OrNull(); set; }

    /// <summary>Whether the next run begins with the performance window.</summary>
    static bool PopUpEnabled { get => SavedData.GetInt(SavedDataKey) == 1; set => SavedData.SetInt(SavedDataKey, value ? 1 : 0); }

    static string BuildInfo =>
        $"Build Generator: '{GeneratorConstants.GENERATOR_NAME}'\nBranch: '{GeneratorConstants.BRANCH_NAME}'\nCommit id: '{GeneratorConstants.COMMIT_ID}'";

    /// <summary>Runs when the console is created, long before a tester opens this tab.</summary>
    public void Init()
    {
        if (PopUpEnabled)
            EnablePopUp();
        DebugConsole.AddCommand("performance", "Enables performance graph", EnablePopUp, enable_on_locked_console: true);
    }

    protected override void OnCreated()
    {
        performanceMonitorEnableButton.Clicked.Add(OnClick);
        gameSpeedInput.Submitted.Add(ChangeGameSpeed);
        // Leaving the field applies the text as well, so a typed speed counts without being
        // submitted.
        gameSpeedInput.LostFocus.Add(ChangeGameSpeed);
        buildInfoText.Text = BuildInfo;
    }

    protected override void OnEnabled()
    {
        performanceMonitorEnableButton.Text = PopUpEnabled ? TextEnabled : TextDisabled;
        ShowSpeed("0.##");
    }

    /// <summary>
    /// Opens the window without touching the saved setting, so the console command affects this run
    /// but not the next. The line is unused; it lets the method serve as a command.
    /// </summary>
    public void EnablePopUp(string line = "")
    {
        popUp ??= App.World.Spawn(new PerformanceWindow(), DebugConsole.instance!.input.Owner.Parent);
        popUp.SetActive(true);
    }

    public void DisablePopUp() => popUp?.SetActive(false);

    void OnClick()
    {
        // The saved setting is flipped first, and the window and the button's text follow it. If
        // the command opened the window while the setting was off, a click saves it as on and the
        // window stays.
        PopUpEnabled = !PopUpEnabled;
        if (PopUpEnabled)
            EnablePopUp();
        else
            DisablePopUp();
        performanceMonitorEnableButton.Text = PopUpEnabled ? TextEnabled : TextDisabled;
    }

    public void CopyInfo()
    {
        copyInfoText.Text = "Copied!";
        App.Clipboard.Copy(BuildInfo);
        CallLater(CopiedSeconds, () => copyInfoText.Text = "Copy Info");
    }

    void ChangeGameSpeed(string text)
    {
        // Takes a comma as the decimal point: "1,5" gives 1.5. Unreadable text leaves the speed as
        // it is. NaN is refused because Math.Clamp would let it through to Time.Scale.
        if (float.TryParse(text.Replace(',', '.'), CultureInfo.InvariantCulture, out var speed) && !float.IsNaN(speed))
            SetSpeed(speed, "0.##");
    }

    public void IncreaseGameSpeed(float step) => SetSpeed(Time.Scale + step, "0.00");

    /// <summary>
    /// The step is added here too, so the caller passes a negative one: 1 with -0.25 gives 0.75.
    /// </summary>
    public void DecreaseGameSpeed(float step) => SetSpeed(Time.Scale + step, "0.00");

    void SetSpeed(float speed, string form)
    {
        // The field then shows the clamped speed, not the typed one: 0 becomes 0.25 and 20 becomes
        // 5.
        Time.Scale = Math.Clamp(speed, Slowest, Fastest);
        ShowSpeed(form);
    }

    void ShowSpeed(string form) => gameSpeedInput.SetText(Time.Scale.ToString(form, CultureInfo.InvariantCulture));

    /// <summary>Outlines whatever on the game's canvases can be tapped now.</summary>
    public void TryShowAllButtonsClickArea()
    {
        RemoveAllHitboxes();
        // Distinct gives an object with several clickable components a single outline. Buttons
        // that appear later get theirs when this runs again.
        foreach (var button in App.World.FindAll<IPointerClick>().OfType<Component>().Select(static button => button.Owner).Distinct())
            if (button.Place is RectPlacement && button.GetInParents<Lumoria>() is null)
                hitboxes.Add(Outline(button));
    }

    static SceneObject Outline(SceneObject button)
    {
        var outline = button.AddChild("Outline");
        outline.Rect.Stretch();
        // The outline lies over its button as a child, so it must let taps pass.
        outline.AddFrame("console/outline", ConsoleControls.Bad).CatchesTaps = false;
        return outline;
    }

    public void RemoveAllHitboxes()
    {
        foreach (var outline in hitboxes)
            outline.Destroy();
        hitboxes.Clear();
    }
}
