using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bar in the world that fills softly while its stripes run along.</summary>
public sealed class ProgressBar : Component, IUpdate
{
    const int ShowStep = 0, HideStep = 1;
    const float FillSpeed = .5f, SpeedChange = 2, maxScrollSpeed = 3;

    TweenAnimator tweenAnimator = null!;
    float currentProgress, scrollSpeed, cachedLocalPosX;
    bool isStarted;

    /// <summary>Uncovers the fill as it moves.</summary>
    public required SceneObject FillMask { get; init; }

    /// <summary>Where the mask is when the bar is full.</summary>
    public required float MaskLocalTargetX { get; init; }

    /// <summary>The striped fill.</summary>
    public Image? Fill { get => field.OrNull(); init; }
    public float TargetProgress { get; set; }
    public bool IsVisible { get; private set; }

    protected override void OnCreated()
    {
        Place.LocalScale = Vector3.Zero;
        tweenAnimator = Owner.Need<TweenAnimator>();
    }

    protected override void OnStarted() => cachedLocalPosX = FillMask.Place.LocalPosition.X;

    public void BeginProgress()
    {
        tweenAnimator.PerformTween(ShowStep);
        isStarted = true;
    }

    public void UpdateProgress(float completionPercentage) => TargetProgress = completionPercentage;

    public void Reset() => currentProgress = 0;

    public void Update()
    {
        if (!isStarted)
            return;
        currentProgress = MathHelper.MoveTowards(currentProgress, TargetProgress, FillSpeed * Time.Delta);
        var shown = Math.Clamp(currentProgress, 0, 1);
        FillMask.Place.LocalPosition = FillMask.Place.LocalPosition with { X = float.Lerp(cachedLocalPosX, MaskLocalTargetX, shown) };
        if (Fill is not null)
            Fill.TileOffset -= Time.Delta * scrollSpeed * Fill.Rect.Size.Y;
        // The fuller it is, the faster it runs.
        scrollSpeed = MathHelper.MoveTowards(scrollSpeed, float.Lerp(.3f, 1, shown) * maxScrollSpeed, SpeedChange * Time.Delta);
    }

    public void Appear(Action? onDone = null)
    {
        if (IsVisible)
            return;
        IsVisible = true;
        Perform(ShowStep, onDone);
    }

    public void Disappear(Action? onDone = null)
    {
        if (!IsVisible)
            return;
        (IsVisible, isStarted) = (false, false);
        tweenAnimator.CancelTween();
        Perform(HideStep, onDone);
    }

    void Perform(int step, Action? onDone)
    {
        if (onDone is not null)
        {
            tweenAnimator.Data[step].OnComplete.Add(onDone);
            tweenAnimator.Data[step].OnComplete.Add(ClearEvents);
        }
        tweenAnimator.PerformTween(step);
    }

    public void ClearEvents()
    {
        foreach (var step in tweenAnimator.Data)
        {
            step.ClearBeginEvents();
            step.ClearCompleteEvents();
        }
    }
}
