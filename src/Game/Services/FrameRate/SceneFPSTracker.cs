/*
 * Averages the frame rate of one place over ten seconds and reports it once, using a saved key for
 * each place. StartMeasuring waits, BeginMeasuring checks the key, Update counts frames, and
 * StopMeasuring works out the average and clears the counters for the next run. Report then either
 * shows the result on screen, when the debug console is open, or sends it to the analytics and
 * saves the key. Only the component that holds the live claim starts by itself.
 */
using Lumoria.Logging;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Measures how smoothly one place runs, once for each installation.</summary>
public sealed class SceneFPSTracker : Component, IUpdate
{
    const float DefaultDelay = 5;
    const float DefaultMeasureDuration = 10;
    const float DefaultTextShowDuration = 10;
    const string SceneName = "default";

    static readonly LiveInstance<SceneFPSTracker> Live = new();

    /// <summary>
    /// Read once in OnStarted, so it has to be set before then.
    /// </summary>
    public bool autoStart = true;

    /// <summary>What the place is called in the reports; "default" takes the name of the scene.</summary>
    public string locationName = SceneName;

    int framesElapsed;
    float measureTime;
    bool measuringInProgress;

    public static SceneFPSTracker? instance => Live.Value;

    /// <summary>Raised with the average frame rate.</summary>
    public readonly Signal<int> FpsTracked = new();

    public bool IsAlreadyTracked => SavedData.HasKey(GetFormattedSaveKey);
    /// <summary>
    /// The name is compared without outer blanks or case, so " Default " also means the active
    /// scene, or "default" when none is active. Another name is returned as it is, blanks included,
    /// and becomes part of the saved key.
    /// </summary>
    public string GetTrackingLocation => locationName.Trim().Equals(SceneName, StringComparison.OrdinalIgnoreCase) ? App.Scenes.Active?.Name ?? SceneName : locationName;
    public string GetFormattedSaveKey => "tracked FPS_" + GetTrackingLocation;

    Label? DebugText { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        if (Live.Claim(this))
            return;
        LumoLogger.LogWarning("Found another SceneFPSTracker instance, destroying this script...");
        Destroy();
    }

    protected override void OnStarted()
    {
        // A duplicate that lost the claim in OnCreated must not start a second measurement.
        if (autoStart && Live.Value == this)
            StartMeasuring();
    }

    /// <summary>
    /// The saved key is looked up after the delay, not now, so it is the place at that time that
    /// counts.
    /// </summary>
    public void StartMeasuring(float customDelay = DefaultDelay) => CallLater(customDelay, BeginMeasuring);

    public void StartMeasuring(float customDelay, string customLocation)
    {
        locationName = customLocation;
        StartMeasuring(customDelay);
    }

    void BeginMeasuring()
    {
        measuringInProgress = !IsAlreadyTracked;
        LumoLogger.Log(measuringInProgress ? $"Started measuring FPS for '{GetTrackingLocation}'" : $"FPS already tracked in '{GetTrackingLocation}'");
    }

    public void Update()
    {
        if (!measuringInProgress)
            return;
        // Tested before counting, so the frame that finds the time used up isn't part of the
        // average.
        if (measureTime >= DefaultMeasureDuration)
        {
            StopMeasuring(true);
            return;
        }
        framesElapsed++;
        measureTime += TimeUtils.capped_unscaled_delta_time;
    }

    /// <summary>Ends the measurement, and reports the average up to now if the caller wants it.</summary>
    public void StopMeasuring(bool shouldTrack)
    {
        if (!measuringInProgress)
            return;
        // Without a counted frame the division would be 0 / 0. For example, 300 frames in 10
        // seconds give 30.
        if (shouldTrack && framesElapsed > 0)
            Report((int)MathF.Round(framesElapsed / measureTime));
        (measuringInProgress, framesElapsed, measureTime) = (false, 0, 0);
    }

    void Report(int average)
    {
        // Listeners hear the average whichever branch follows, even when nothing is sent or saved.
        FpsTracked.Raise(average);
        var place = GetTrackingLocation;
        // A result that is only shown leaves the key unsaved, so the place can still be measured
        // for the analytics later.
        if (DebugConsole.console_open)
            ShowOnScreen($"'{place}' average FPS: {average}. Measure duration: {DefaultMeasureDuration}s.");
        else if (IsAlreadyTracked)
            LumoLogger.Log($"FPS already tracked in '{place}'. This should never happen.");
        else
        {
            LumoPulseListener.TrackLocationFPS(place, average);
            // IsAlreadyTracked asks only whether the key exists; the 1 itself is not read.
            SavedData.SetInt(GetFormattedSaveKey, 1);
            LumoLogger.Log($"FPS tracked successfully for '{place}'");
        }
    }

    void ShowOnScreen(string text)
    {
        LumoLogger.Log(text);
        DebugText ??= CreateText();
        DebugText.Text = text;
        DebugText.Owner.SetActive(true);
        // The label may be gone by the time this runs, hence the null check.
        CallLater(DefaultTextShowDuration, () => DebugText?.Owner.SetActive(false));
    }

    Label CreateText()
    {
        var container = App.World.CreateCanvasObject("FPS measure container");
        // One below the console keeps the text from covering it.
        container.Add(new Canvas { SortingOrder = ConsoleWindow.SortingOrder - 1, CatchesTaps = false });
        var line = container.AddChild("Text");
        line.Rect.Anchor = line.Rect.Pivot = new(1, 1);
        line.Rect.AnchoredPosition = new(-30, -200);
        return line.Add(new Label { Align = TextAlign.Right, Style = new() { Size = 30, Outline = 45 } });
    }
}
