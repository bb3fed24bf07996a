using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the steps of the first island follow each other.</summary>
public sealed class TutorialActivities : Singleton<TutorialActivities>
{
    readonly List<TutorialActivity> remaining = [];
    float? originalTimeScale;

    /// <summary>In the order in which they are played.</summary>
    public required IReadOnlyList<TutorialActivity> Steps { get; init; }
    public required TutorialCharacter Character { get; init; }
    public required TutorialGround Ground { get; init; }
    public TutorialSkipper? Skipper { get => field.OrNull(); init; }

    public TutorialActivity? CurrentActivity { get => field.OrNull(); private set; }

    protected override void OnStarted()
    {
        // Testers may change how fast time goes.
        if (Config.DEBUG)
            originalTimeScale = Time.Scale;
        // The first island shows one thing at a time, so the HUD's buttons are hidden.
        UIButtonsController.HideFor(this);
        UIDiamondAddBtn.Shown?.Owner.SetActive(false);
        LoadingCanvas.DisableOverlay();
        remaining.AddRange(Steps);
        if (remaining.Count == 0)
        {
            Log.Info("TutorialActivities :: Start() no activities...");
            return;
        }
        foreach (var step in remaining)
        {
            step.Initialize(Character, Ground);
            step.Owner.SetActive(false);
        }
        SoundInterface.PlayBackground(BackgroundMusic.Intro);
        SetFirstActivity();
        BeginFirstActivity();
    }

    void SetFirstActivity() => Offer(remaining[0]);

    /// <summary>Begins the first step; all later ones begin by themselves.</summary>
    void BeginFirstActivity() => CurrentActivity?.Begin();

    // Some steps are over as soon as they are offered, so their end is listened for before.
    void Offer(TutorialActivity step)
    {
        CurrentActivity = step;
        step.Owner.SetActive(true);
        step.OnCompleted.Add(CurrentActivityCompleted);
        step.SetToWaiting();
    }

    void CurrentActivityCompleted()
    {
        remaining[0].OnCompleted.Remove(CurrentActivityCompleted);
        remaining.RemoveAt(0);
        if (remaining.Count == 0)
        {
            Log.Warning("No More activities", this);
            return;
        }
        // A player who has come so far doesn't want to skip the rest.
        if (remaining[0] is TutorialDressup)
            Skipper?.ToggleSkipButton(false);
        Offer(remaining[0]);
    }

    protected override void OnDestroyed()
    {
        if (Config.DEBUG && originalTimeScale is { } scale)
            Time.Scale = scale;
        UIDiamondAddBtn.Shown?.Owner.SetActive(true);
        base.OnDestroyed();
    }
}
