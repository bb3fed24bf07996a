using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum AnimationType { None = 0, Swing = 1, Pulsate = 2, CustomTween = 3 }

public enum AnimationTrigger { None = 0, Touch = 1, Click = 2, Both = 3 }

/// <summary>A bush or a tree that rustles and moves when it is tapped or walked into.</summary>
public sealed class AnimatableObject : Component, IPointerDown, ITriggerEnter
{
    /// <summary>Degrees from its goal at which a swing is over: the rest can't be seen.</summary>
    const float SameAngle = .16f;

    /// <summary>The squared distance from its goal at which a change of scale is over.</summary>
    const float SameScale = .02f;

    Routine? moving;
    SceneObject targetTransform = null!;
    float initialRotation;
    Vector3 initialScale;
    bool canPlayAnim;

    public AnimationTrigger TriggerType { get; init; } = AnimationTrigger.Both;
    public AnimationType AnimationType { get; init; } = AnimationType.Swing;

    /// <summary>Moves the object itself and not its first child.</summary>
    public bool SelfTarget { get; init; }
    public float AnimationSpeed { get; init; } = 2;

    /// <summary>To both sides, in degrees.</summary>
    public float SwingAngle { get; init; } = 8;
    public int SwingCount { get; init; } = 2;
    public int PulsateCount { get; init; } = 1;

    /// <summary>The scale that a pulse grows to.</summary>
    public Vector3 TargetScale { get; init; } = new(1.3f);

    /// <summary>A clip to play instead of leaves that rustle.</summary>
    public string Sound { get; init; } = "";

    protected override void OnStarted()
    {
        targetTransform = SelfTarget || Owner.Children.Count == 0 ? Owner : Owner.Children[0];
        (initialRotation, initialScale) = (targetTransform.Place.LocalAngle, targetTransform.Place.LocalScale);
        canPlayAnim = IsValid();
    }

    bool IsValid()
    {
        if (AnimationType == AnimationType.None)
            return true;
        if (Get<Collider>() is not { } collider)
            return false;
        collider.IsTrigger = true;
        return AnimationType != AnimationType.CustomTween || Get<TweenAnimator>() is not null;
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
        if (Sound == "")
            SoundInterface.PlayRandomBushTreeSound(Owner);
        else if (!App.Sound.Of(Owner).IsPlaying)
            SoundInterface.PlayCustomSound(Sound, Owner, 1);
        if (AnimationType == AnimationType.CustomTween)
            Get<TweenAnimator>()?.PerformTween(0);
        if (AnimationType is not (AnimationType.Swing or AnimationType.Pulsate))
            return;
        // Two movements at a time would pull it to and fro for ever.
        StopRoutine(moving);
        moving = StartRoutine(AnimationType == AnimationType.Swing ? Swing() : Pulsate());
    }

    IEnumerator<Wait?> Swing()
    {
        var place = targetTransform.Place;
        place.LocalAngle = initialRotation;
        var side = App.Random.Value < .5f ? 1 : -1;
        for (var i = 0; i < SwingCount * 3; i++)
        {
            // To one side, to the other, and to rest.
            var goal = i % 3 == 2 ? initialRotation : SwingAngle * side;
            if (i % 3 != 2)
                side = -side;
            // The share grows while the way shrinks: fast at first, soft at the end.
            for (var share = 0f; MathF.Abs(goal - place.LocalAngle) > SameAngle;)
            {
                share = Math.Min(1, share + Time.Delta * AnimationSpeed);
                place.LocalAngle = float.Lerp(place.LocalAngle, goal, share);
                yield return null;
            }
        }
        place.LocalAngle = initialRotation;
    }

    IEnumerator<Wait?> Pulsate()
    {
        var place = targetTransform.Place;
        place.LocalScale = initialScale;
        for (var i = 0; i < PulsateCount * 2; i++)
        {
            var goal = i % 2 == 0 ? TargetScale : initialScale;
            while (Vector3.DistanceSquared(place.LocalScale, goal) > SameScale)
            {
                place.LocalScale = MathHelper.MoveTowards(place.LocalScale, goal, AnimationSpeed * Time.Delta);
                yield return null;
            }
            if (i % 2 == 1)
                place.LocalScale = initialScale;
        }
    }
}
