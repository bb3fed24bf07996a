/*
 * Makes scenery rustle and move when it is pressed or a collider enters it. OnStarted records the
 * target's resting angle and scale and decides whether it can react. Both handlers check
 * TriggerType and lead to React, which plays the sound and starts the chosen movement. The Swing
 * and Pulsate routines measure from the recorded rest pose, so repeated triggers don't add up.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum AnimationType { None = 0, Swing = 1, Pulsate = 2, CustomTween = 3 }

public enum AnimationTrigger { None = 0, Touch = 1, Click = 2, Both = 3 }

/// <summary>A bush or a tree that rustles when it is tapped or walked into.</summary>
public sealed class AnimatableObject : Component, IPointerDown, ITriggerEnter
{
    Routine? playing;
    float initialAngle;
    Vector3 initialScale;
    bool canPlayAnim;

    public AnimationTrigger TriggerType { get; init; } = AnimationTrigger.Both;
    public AnimationType AnimationType { get; init; } = AnimationType.Swing;

    /// <summary>What moves; the object itself when there is none.</summary>
    public SceneObject? TargetTransform { get; set; }
    public float AnimationSpeed { get; init; } = 2;

    /// <summary>To both sides, in degrees.</summary>
    public float SwingAngle { get; init; } = 8;
    public int SwingCount { get; init; } = 2;
    public int PulsateCount { get; init; } = 1;
    public Vector3 TargetScale { get; init; } = new(1.15f);

    protected override void OnStarted()
    {
        TargetTransform ??= Owner;
        (initialAngle, initialScale) = (TargetTransform.Place.LocalAngle, TargetTransform.Place.LocalScale);
        // Decided once, so a collider or animator added later isn't noticed. None needs neither,
        // as it only plays the sound.
        canPlayAnim = AnimationType == AnimationType.None
            || Get<Collider>() is not null && (AnimationType != AnimationType.CustomTween || Get<TweenAnimator>() is not null);
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (TriggerType != AnimationTrigger.Touch)
            React();
    }

    public void OnTriggerEnter(Collider other)
    {
        if (TriggerType != AnimationTrigger.Click)
            React();
    }

    void React()
    {
        if (!canPlayAnim)
            return;
        SoundInterface.PlayRandomBushTreeSound(Owner);
        // Two at a time would pull it to and fro for ever.
        StopRoutine(playing);
        if (AnimationType == AnimationType.CustomTween)
            Get<TweenAnimator>()?.PerformTween(0);
        else if (AnimationType != AnimationType.None)
            playing = StartRoutine(AnimationType == AnimationType.Swing ? Swing() : Pulsate());
    }

    IEnumerator<Wait?> Swing()
    {
        var side = App.Random.Value < .5f ? 1 : -1;
        for (var i = 0; i < SwingCount * 2 + 1; i++, side = -side)
        {
            // Each swing is a little smaller, and the last one comes to rest.
            var from = TargetTransform!.Place.LocalAngle;
            // With the defaults and side starting at 1, the five moves end at 8, -6.4, 4.8, -3.2
            // and 0 degrees from rest. Each starts at the current angle, so a swing that cuts off
            // another doesn't jump.
            var to = initialAngle + (i == SwingCount * 2 ? 0 : SwingAngle * side * (1 - i / (SwingCount * 2f + 1)));
            for (var share = 0f; share < 1;)
            {
                // Capped at 1 so that a long frame still ends exactly on the target angle.
                share = Math.Min(1, share + Time.Delta * AnimationSpeed * 3);
                TargetTransform.Place.LocalAngle = float.Lerp(from, to, Ease.InOutSine.At(share));
                yield return null;
            }
        }
    }

    IEnumerator<Wait?> Pulsate()
    {
        for (var i = 0; i < PulsateCount; i++)
            for (var share = 0f; share < 1;)
            {
                share = Math.Min(1, share + Time.Delta * AnimationSpeed);
                // The sine rises from 0 to 1 at half time and falls back, so each pulse ends at
                // rest. TargetScale is a factor: 1.15 on an initial 0.8 peaks at 0.92.
                TargetTransform!.Place.LocalScale = Vector3.Lerp(initialScale, TargetScale * initialScale, MathF.Sin(share * MathF.PI));
                yield return null;
            }
    }
}
