/*
 * Plays one step of a list on its own object by starting a tween for each value that the step sets
 * and the object doesn't have yet. PerformTween is the way in: it checks whether the step may run,
 * lets StartTweens do the work, then schedules the step's events and signals. Only the step's
 * BeginEvent and CompleteEvent depend on a tween having started. The two routine fields hold those
 * pending calls so that CancelTween can stop them. CollectCurrentData and ApplyCurrentData copy
 * between object and step without any tween.
 */
using System.Numerics;
using Zindlewood.Engine;

/// <summary>Holds steps, each a change of its object's place, size or colour, and plays the one that is asked for.</summary>
public sealed class TweenAnimator : Component
{
    /// <summary>
    /// Alphas that differ by no more than this count as equal.
    /// </summary>
    const float Tolerance = .001f;

    /// <summary>Places closer than this (squared) are the same.</summary>
    const float SamePlace = 1e-10f;

    Routine? completeEventCoroutine, beginEventCoroutine;
    int currentTween;

    public List<TweenData> Data { get; init; } = [];

    protected override void OnEnabled()
    {
        // Steps are tried in list order. While an earlier one still moves the object, a later one
        // is skipped, or cuts it off if it has DoNotWaitForComplete.
        for (var i = 0; i < Data.Count; i++)
        {
            Data[i].InitDuration = Data[i].Duration;
            if (Data[i].PerformOnEnable)
                PerformTween(i);
        }
    }

    /// <summary>The step that was played last.</summary>
    public int GetCurrentTweenState() => currentTween;

    /// <summary>Adds an action for the beginning or the end of a step, beside those that it has.</summary>
    public void AddCustomBeginEvent(int tweenIndex, Action action) => Data[tweenIndex].BeginEvent += action;
    public void AddCustomCompleteEvent(int tweenIndex, Action action) => Data[tweenIndex].CompleteEvent += action;

    public bool IsObjectTweening() => Owner.HasTweens();

    public void PauseAnimations() => Owner.PauseTweens();
    public void UnpauseAnimations() => Owner.ResumeTweens();

    /// <summary>Stops all that moves the object. The running step still raises <see cref="TweenData.OnComplete"/>, but doesn't call its CompleteEvent.</summary>
    public void CancelTween()
    {
        Owner.CancelTweens();
        StopRoutine(beginEventCoroutine);
        StopRoutine(completeEventCoroutine);
    }

    /// <summary>
    /// An index outside the list or an inactive object is ignored without an error.
    /// </summary>
    public void PerformTween(int index)
    {
        if (index < 0 || index >= Data.Count || !Owner.IsActive)
            return;
        var step = Data[index];
        // The request is dropped, not queued; a caller that needs the step has to ask again.
        if (!step.DoNotWaitForComplete && IsObjectTweening())
            return;
        if (step.DoNotWaitForComplete)
            CancelTween();
        if (StartTweens(step))
        {
            // With a Delay of .2, a Duration of .5 and a threshold of .5, BeginEvent comes after
            // .1 seconds and CompleteEvent after .35.
            if (step.BeginEvent is { } begin)
                beginEventCoroutine = StartRoutine(CallAfter(step.Delay * step.EventTriggerThresholdPercentage, begin));
            if (step.CompleteEvent is { } complete)
                completeEventCoroutine = StartRoutine(CallAfter((step.Duration + step.Delay) * step.EventTriggerThresholdPercentage, complete));
        }
        // Reached even when nothing had to change, so OnBegin and OnComplete are raised for such a
        // step too. OnComplete counts Duration alone, and CancelTween holds no handle to it.
        currentTween = index;
        step.StartOnBeginActions();
        CallLater(step.Duration, step.StartOnCompleteActions);
    }

    bool StartTweens(TweenData step)
    {
        var started = false;
        var (image, picture, canvasGroup) = (Get<Graphic>(), Get<Drawn>(), Get<CanvasGroup>());
        if (step.Position is { } position && Vector3.DistanceSquared(CurrentPosition, position) >= SamePlace)
            Start(Place is RectPlacement ? Owner.TweenAnchored(new(position.X, position.Y), step.Duration) : Owner.TweenMoveLocal(position, step.Duration));
        // A quaternion and its negative are the same rotation, hence the absolute value. The limit
        // lets turns below about .16 degrees count as none, and a full turn of 360 degrees as
        // well.
        if (step.Rotation is { } rotation && MathHelper.Turn(rotation) is var turned && MathF.Abs(Quaternion.Dot(Place.LocalRotation, turned)) < .999999f)
            Start(Owner.TweenRotation(turned, step.Duration));
        if (step.Scale is { } scale && Vector3.DistanceSquared(Place.LocalScale, scale) >= SamePlace)
            Start(Owner.TweenScale(scale, step.Duration));
        // A Graphic takes precedence; the Drawn is coloured only when there is none.
        if (step.Color is { } color && (image?.Tint ?? picture?.Tint) is { } now && now != color)
            Start(image is not null ? image.TweenTint(color, step.Duration) : picture!.TweenTint(color, step.Duration));
        if (step.Alpha is { } alpha)
        {
            // A CanvasGroup fades in addition to the Graphic or Drawn beside it, not instead of
            // it.
            if (canvasGroup is not null && MathF.Abs(canvasGroup.Alpha - alpha) > Tolerance)
                Start(canvasGroup.TweenAlpha(alpha, step.Duration));
            if (image is not null && MathF.Abs(image.Tint.A - alpha) > Tolerance)
                Start(image.TweenAlpha(alpha, step.Duration));
            else if (image is null && picture is not null && MathF.Abs(picture.Tint.A - alpha) > Tolerance)
                Start(picture.TweenAlpha(alpha, step.Duration));
        }
        return started;

        void Start(Tween tween)
        {
            tween.Ease(step.EaseType).Delay(step.Delay).Loop(step.LoopCount);
            started = true;
        }
    }

    /// <summary>Makes the object's present look the goal of a step, in all that this step changes. Without any steps, it answers a new one.</summary>
    public TweenData CollectCurrentData(int index)
    {
        // With an empty list the index isn't read, and the new step isn't put into Data; the
        // caller has to keep it.
        var isNew = Data.Count == 0;
        var step = isNew ? new() : Data[index];
        if (isNew || step.Position is not null)
            step.Position = CurrentPosition;
        if (isNew || step.Rotation is not null)
            step.Rotation = new(0, 0, Place.LocalAngle);
        if (isNew || step.Scale is not null)
            step.Scale = Place.LocalScale;
        if (isNew || step.Color is not null)
            step.Color = Get<Drawn>()?.Tint ?? step.Color;
        if (isNew || step.Alpha is not null)
            step.Alpha = Get<CanvasGroup>()?.Alpha ?? Get<Graphic>()?.Tint.A ?? step.Alpha;
        return step;
    }

    /// <summary>Makes the object look at once as after a step.</summary>
    public void ApplyCurrentData(int index)
    {
        // Unlike in PerformTween, an index outside the list throws here. Running tweens aren't
        // stopped, and no events are raised.
        var step = Data[index];
        if (step.Position is { } position && Place is RectPlacement rect)
            rect.AnchoredPosition = new(position.X, position.Y);
        else if (step.Position is { } place)
            Place.LocalPosition = place;
        Place.LocalScale = step.Scale ?? Place.LocalScale;
        if (step.Rotation is { } rotation)
            Place.LocalRotation = MathHelper.Turn(rotation);
        if (Get<Graphic>() is { } image)
            image.Tint = Seen(image.Tint);
        if (Get<Drawn>() is { } picture)
            picture.Tint = Seen(picture.Tint);
        if (Get<CanvasGroup>() is { } group)
            group.Alpha = step.Alpha ?? group.Alpha;

        // Alpha is applied after Color and replaces the colour's own: a colour with alpha 1 and a
        // step Alpha of .5 give .5.
        Tint Seen(Tint before) => (step.Color ?? before) is var tint && step.Alpha is { } alpha ? tint.WithAlpha(alpha) : tint;
    }

    /// <summary>
    /// On a canvas z is 0, so a step's Position needs z 0 there to count as already reached.
    /// </summary>
    Vector3 CurrentPosition => Place is RectPlacement rect ? new(rect.AnchoredPosition, 0) : Place.LocalPosition;

    IEnumerator<Wait?> CallAfter(float seconds, Action action)
    {
        // Paused tweens add nothing to the count, which keeps the event in line with the movement.
        // With 0 seconds the loop never yields.
        for (var passed = 0f; passed < seconds; passed += Owner.HasPausedTweens() ? 0 : Time.Delta)
            yield return null;
        action();
    }
}
