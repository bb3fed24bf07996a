using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The finger of a hint on a canvas.</summary>
public sealed class UIHintFinger : Component
{
    public enum UIHintFingerAnimations { Idle = 0, Tap = 1, Swipe = 2 }

    static readonly string[] Movements = ["idle", "tap", "swipe"];

    /// <summary>The room that the hand needs beside and below the tip of its finger, in design pixels.</summary>
    const float HandWidth = 150, HandHeight = 130;

    /// <summary>The least distance from the finger's tip to the edge of the screen, in design pixels.</summary>
    const float Margin = 40;

    const float ShowHideDuration = .2f, SwipeDuration = 1.25f, SwipeTimeScale = 1.5f, TapSoundAfter = .4f;

    /// <summary>How fast the finger follows its target, in design pixels and degrees a second. At the edge of the screen it would otherwise jump.</summary>
    const float GlideSpeed = 1500, TurnSpeed = 500;

    /// <summary>The direction in which the finger points in its drawing.</summary>
    static readonly Vector2 Drawn = new(-.34f, .94f);

    /// <summary>From the feet of a target in the world to the end of a drag, in units.</summary>
    static readonly Vector3 swipePositionOffset = new(0, 2, 0);

    Routine? animationRoutine, soundRoutine;

    /// <summary>The direction to a target outside the screen, in degrees from the right; null when the target hasn't been outside since the finger appeared.</summary>
    float? wayOut;

    /// <summary>-1 where the hand is mirrored.</summary>
    Vector2 sides = Vector2.One;

    public required SkeletonGraphic SkeletonGraphic { get; init; }

    /// <summary>True while the finger taps or drags.</summary>
    public bool IsPlaying => animationRoutine is { IsDone: false };

    /// <summary>True from when the finger begins to grow until it has shrunk away.</summary>
    public bool IsSeen => SkeletonGraphic.Owner.IsActive;

    public float TapVolume { get; set; } = 1;

    protected override void OnCreated()
    {
        Place.LocalScale = Vector3.Zero;
        SetInactive();
    }

    public void SetInactive() => SkeletonGraphic.Owner.SetActive(false);

    /// <summary>Grows at its place.</summary>
    /// <param name="scale">1 is the usual size.</param>
    /// <param name="flipX">The hand comes from the left. At the edges of the screen it always comes from the middle.</param>
    public void Appear(float scale = 1, bool flipX = false)
    {
        var (place, screen) = (Owner.Rect.AnchoredPosition, Canvas.Of(Owner)!.Owner.Rect.Size / 2);
        var side = screen.X - HandWidth * scale;
        // A hand that points out of the screen keeps its fist below the finger.
        var (isFlipped, isUpsideDown) = wayOut is null
            ? (place.X > side || flipX && place.X > -side, place.Y < HandHeight * scale - screen.Y)
            : (place.X < 0, false);
        sides = new(isFlipped ? -1 : 1, isUpsideDown ? -1 : 1);
        Place.LocalAngle = Angle;
        SkeletonGraphic.Owner.SetActive(true);
        Play(UIHintFingerAnimations.Idle, 1, true);
        Owner.CancelTweens();
        Owner.TweenScale(new Vector3(sides * scale, scale), ShowHideDuration).Ease(Ease.OutBack);
    }

    public void Disappear()
    {
        // A finger that isn't seen any more mustn't be heard tapping.
        StopRoutine(soundRoutine);
        Owner.CancelTweens();
        Owner.TweenScale(0, ShowHideDuration).OnComplete(SetInactive);
    }

    /// <summary>Puts the finger on a thing on a canvas or in the world. At a thing outside the screen it points from the edge.</summary>
    public void SetPosition(SceneObject thing) => (Owner.Rect.AnchoredPosition, wayOut) = Aim(thing);

    /// <summary>Lets the finger follow a thing; called every frame.</summary>
    public void Follow(SceneObject thing)
    {
        var (place, way) = Aim(thing);
        // When the thing comes onto the screen, the finger still points at it from the same side.
        wayOut = way ?? wayOut;
        Owner.Rect.AnchoredPosition = MathHelper.MoveTowards(Owner.Rect.AnchoredPosition, place, GlideSpeed * Time.Delta);
        var turn = TurnSpeed * Time.Delta;
        Place.LocalAngle += Math.Clamp(MathF.IEEERemainder(Angle - Place.LocalAngle, 360), -turn, turn);
    }

    (Vector2 Place, float? WayOut) Aim(SceneObject thing)
    {
        var (place, edge) = (OnCanvas(thing, Vector3.Zero), Canvas.Of(Owner)!.Owner.Rect.Size / 2);
        var isOutside = MathF.Abs(place.X) > edge.X || MathF.Abs(place.Y) > edge.Y;
        return isOutside ? (BesideButtons(place), float.RadiansToDegrees(MathF.Atan2(place.Y, place.X))) : (WithinMargin(place), null);
    }

    /// <summary>By how many degrees the hand, as it is drawn or mirrored, has to turn to point in the direction of <see cref="wayOut"/>; 0 without one.</summary>
    float Angle => wayOut - float.RadiansToDegrees(MathF.Atan2(sides.Y * Drawn.Y, sides.X * Drawn.X)) ?? 0;

    Vector2 OnCanvas(SceneObject thing, Vector3 offset)
    {
        var point = thing.Place.Position;
        return Canvas.Of(thing) is { } other
            ? Canvas.Of(Owner)!.FromScreenPoint(other.ToScreenPoint(new(point.X, point.Y)))
            : WorldToRectLocal(point + offset);
    }

    Vector2 WithinMargin(Vector2 place)
    {
        var farthest = Canvas.Of(Owner)!.Owner.Rect.Size / 2 - new Vector2(Margin);
        return Vector2.Clamp(place, -farthest, farthest);
    }

    /// <summary>The point at the screen's edge from which the hand points at a target outside: as near to the way there as possible, but on no button, or the hand would seem to mean that.</summary>
    Vector2 BesideButtons(Vector2 place)
    {
        const float Step = 20;
        var canvas = Canvas.Of(Owner)!;
        var farthest = canvas.Owner.Rect.Size / 2 - new Vector2(Margin);
        var (x, y) = (MathF.Abs(place.X) / farthest.X, MathF.Abs(place.Y) / farthest.Y);
        var (nearest, along) = (place / MathF.Max(x, y), x > y ? Vector2.UnitY : Vector2.UnitX);
        if (IsFree(nearest))
            return nearest;
        // Always the same points, or the hand would tremble while the creature walks.
        var start = nearest - along * (Vector2.Dot(nearest, along) % Step);
        for (var aside = 0f; aside < farthest.Length(); aside += Step)
            foreach (var way in (ReadOnlySpan<float>)[aside, -aside])
                if (start + along * way is var point && WithinMargin(point) == point && IsFree(point))
                    return point;
        return nearest;

        bool IsFree(Vector2 point) => IsBare(point) && IsBare(point + along * Margin) && IsBare(point - along * Margin);
        bool IsBare(Vector2 point) => App.Canvases.FindAt(canvas.ToScreenPoint(point)) is null;
    }

    /// <summary>Where on the finger's canvas a point of the world is seen.</summary>
    public Vector2 WorldToRectLocal(Vector3 world) => Camera.Main is { } camera ? Canvas.Of(Owner)!.FromWorld(world, camera) : default;

    /// <summary>Takes hold, goes to the target, and lets go.</summary>
    public void PlaySwipe(SceneObject to, Action? onComplete = null)
    {
        StopRoutines();
        animationRoutine = StartRoutine(Swipe(to, onComplete));
    }

    IEnumerator<Wait?> Swipe(SceneObject to, Action? onComplete)
    {
        yield return Yielder.Wait(PrepareToSwipe());
        if (!to.IsAlive())
            yield break;
        GoTo(WithinMargin(OnCanvas(to, swipePositionOffset)));
        yield return Yielder.Wait(SwipeDuration);
        onComplete?.Invoke();
    }

    /// <summary>Takes hold on the spot, and answers how many seconds that takes.</summary>
    public float PrepareToSwipe() => Play(UIHintFingerAnimations.Swipe, SwipeTimeScale, false);

    /// <summary>Goes to a point of the world.</summary>
    [Asleep]
    public void PlayMove(Vector3 worldPositionTo) => GoTo(WorldToRectLocal(worldPositionTo));

    void GoTo(Vector2 place) => Owner.TweenAnchored(place, SwipeDuration).Ease(Ease.OutQuad);

    public void PlayTap(int times, Action? onComplete = null, float timeScale = 1) => PlayAnimation(UIHintFingerAnimations.Tap, times, onComplete, timeScale);

    /// <summary>Plays an animation on the spot, once or several times.</summary>
    public void PlayAnimation(UIHintFingerAnimations animType, int times = 1, Action? onFinished = null, float timeScale = 1)
    {
        StopRoutines();
        var length = Play(animType, timeScale, true);
        animationRoutine = StartRoutine(FinishAfter(length * times, onFinished));
        if (animType == UIHintFingerAnimations.Tap)
            soundRoutine = StartRoutine(PlayTapSound(times, length));
    }

    /// <summary>Answers how many seconds it takes.</summary>
    float Play(UIHintFingerAnimations animType, float timeScale, bool loop)
    {
        SkeletonGraphic.TimeScale = timeScale;
        return (SkeletonGraphic.Puppet.Play(0, Movements[(int)animType], loop)?.Length ?? 0) / timeScale;
    }

    static IEnumerator<Wait?> FinishAfter(float seconds, Action? onFinished)
    {
        yield return Yielder.Wait(seconds);
        onFinished?.Invoke();
    }

    IEnumerator<Wait?> PlayTapSound(int count, float length)
    {
        yield return Yielder.Wait(TapSoundAfter);
        for (var i = 0; i < count; i++)
        {
            SoundInterface.PlaySoundInterrupt(ActionSounds.TutorialFingerTap, Owner, volume: TapVolume);
            yield return Yielder.Wait(length);
        }
    }

    /// <summary>Comes to rest at once.</summary>
    [Asleep]
    public void StopAnimations()
    {
        StopRoutines();
        SkeletonGraphic.Puppet.ClearAll();
    }

    void StopRoutines()
    {
        StopRoutine(animationRoutine);
        StopRoutine(soundRoutine);
    }
}
