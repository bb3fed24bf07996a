/*
 * Moves the shown progress towards TargetProgress frame by frame and hands it to the BarView,
 * while the TweenAnimator scales the bar in and out. Appear only shows the bar; the filling runs
 * from BeginProgress until Disappear stops it on a visible bar.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bar in the world that pops up and fills softly.</summary>
public sealed class ProgressBar : Component, IUpdate
{
    /// <summary>
    /// Indexes into the animator's Data, whose steps must lie in this order.
    /// </summary>
    const int ShowStep = 0, HideStep = 1;
    const float FillSpeed = .5f;

    /// <summary>The speed of the bar's stripes when it is empty and when it is full, in the picture's pixels a second.</summary>
    const float SlowFlow = 20, FastFlow = 80;

    TweenAnimator tweenAnimator = null!;
    float currentProgress;
    bool isStarted;

    public required BarView Bar { get; init; }

    public float TargetProgress { get; set; }
    public bool IsVisible { get; private set; }

    protected override void OnCreated()
    {
        Place.LocalScale = Vector3.Zero;
        tweenAnimator = Owner.Need<TweenAnimator>();
    }

    public void BeginProgress()
    {
        tweenAnimator.PerformTween(ShowStep);
        isStarted = true;
    }

    public void UpdateProgress(float completionPercentage) => TargetProgress = completionPercentage;

    /// <summary>
    /// The target stays, so a started bar fills again from zero towards it; the picture follows at
    /// the next Update.
    /// </summary>
    public void Reset() => currentProgress = 0;

    public void Update()
    {
        if (!isStarted)
            return;
        // At .5 a second, a jump of the target from 0 to 1 takes two seconds to show.
        currentProgress = MathHelper.MoveTowards(currentProgress, TargetProgress, FillSpeed * Time.Delta);
        Bar.Progress = currentProgress;
        Bar.Flow += float.Lerp(SlowFlow, FastFlow, currentProgress) * Time.Delta;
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
            // Listeners stay on the step's data after it has run. ClearEvents is therefore added
            // behind onDone and empties the steps, or the next run would call the old callback
            // again.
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
