/*
 * Shows a badge that pops up, beats and shrinks away again. OnCreated keeps its full size and sets
 * it to zero, from which Appear lets it grow. BeginPulsating runs a routine that waits for that
 * growth and then beats while isPulsating is true.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The exclamation mark on a part of the interface where something is new.</summary>
public sealed class UINotification : Component
{
    const float PulsateInterval = .5f, Size = .4f;

    Vector3 initScale;
    Routine? pulsating;
    bool isVisible, isPulsating;

    /// <summary>Marks a part of the interface.</summary>
    public static UINotification AddTo(SceneObject thing, Vector2 place)
    {
        var mark = thing.AddPicture("ui/badge-exclaim", place, Size).Owner.Add(new UINotification());
        mark.Appear();
        // Routines don't outlive a switched-off object, so a mark added to one needs a call of
        // BeginPulsating later.
        if (mark.Owner.IsActive)
            mark.BeginPulsating();
        return mark;
    }

    protected override void OnCreated()
    {
        initScale = Place.LocalScale;
        Place.LocalScale = Vector3.Zero;
    }

    // Routines end with the object that is switched off.
    protected override void OnDisabled() => isPulsating = false;

    public void Appear()
    {
        if (isVisible)
            return;
        isVisible = true;
        Owner.TweenScale(initScale, PulsateInterval).Ease(Ease.OutBack);
    }

    public void Disappear(bool destroy = false)
    {
        if (!isVisible)
            return;
        isVisible = false;
        Owner.TweenScale(0, PulsateInterval).Ease(Ease.InBack);
        // The delay is as long as the shrinking, so that it is seen.
        if (destroy)
            Owner.Destroy(PulsateInterval);
    }

    public void BeginPulsating()
    {
        if (isPulsating)
            return;
        // After StopPulsating, the old routine may still wait for up to a second. It would find
        // isPulsating true again and beat beside the new one.
        StopRoutine(pulsating);
        isPulsating = true;
        pulsating = StartRoutine(Pulsating());
    }

    /// <summary>The beat under way is finished first.</summary>
    public void StopPulsating() => isPulsating = false;

    IEnumerator<Wait?> Pulsating()
    {
        // Otherwise two tweens would set the scale at once.
        while (Owner.HasTweens())
            yield return null;
        while (isPulsating)
        {
            Owner.TweenScale(initScale * 1.1f, PulsateInterval).PingPong(2);
            yield return Yielder.Wait(PulsateInterval * 2);
        }
    }
}
