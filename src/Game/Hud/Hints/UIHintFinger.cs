using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The finger of a hint on a canvas.</summary>
public sealed class UIHintFinger : Component
{
    const string idle = "idle", tap = "tap", swipe = "swipe";

    /// <summary>What the hand needs beside the tip of its finger, in design pixels.</summary>
    const float HandWidth = 150, HandHeight = 130;
    const float SHOW_HIDE_DURATION = .2f, SWIPE_DURATION = 1.25f, SwipeTimeScale = 1.5f, TapSoundAfter = .4f;

    /// <summary>A drag ends over the target's feet.</summary>
    static readonly Vector3 swipePositionOffset = new(0, 2, 0);

    Routine? animationRoutine, soundRoutine;

    public required SkeletonGraphic SkeletonGraphic { get; init; }

    /// <summary>It taps or drags right now.</summary>
    public bool IsPlaying => animationRoutine is { IsDone: false };

    protected override void OnCreated()
    {
        Place.LocalScale = Vector3.Zero;
        SkeletonGraphic.Owner.SetActive(false);
    }

    /// <summary>Grows at its place.</summary>
    /// <param name="scale">1 is the usual size.</param>
    /// <param name="flipX">The hand comes from the left. At the edges of the screen it always comes from the middle.</param>
    public void Appear(float scale = 1, bool flipX = false)
    {
        var (place, screen) = (Owner.Rect.AnchoredPosition, Canvas.Of(Owner)!.Owner.Rect.Size / 2);
        var side = screen.X - HandWidth;
        flipX = place.X > side || flipX && place.X > -side;
        var flipY = place.Y < HandHeight - screen.Y;
        SkeletonGraphic.Owner.SetActive(true);
        SkeletonGraphic.Puppet.Play(0, idle, true);
        Owner.CancelTweens();
        Owner.TweenScale(new Vector3(flipX ? -scale : scale, flipY ? -scale : scale, scale), SHOW_HIDE_DURATION).Ease(Ease.OutBack);
    }

    public void Disappear()
    {
        Owner.CancelTweens();
        Owner.TweenScale(0, SHOW_HIDE_DURATION).OnComplete(() => SkeletonGraphic.Owner.SetActive(false));
    }

    /// <summary>Stands on something, whether it is on a canvas or in the world.</summary>
    public void SetPosition(SceneObject thing) => Owner.Rect.AnchoredPosition = OnCanvas(thing, Vector3.Zero);

    Vector2 OnCanvas(SceneObject thing, Vector3 offset)
    {
        var canvas = Canvas.Of(Owner)!;
        if (Canvas.Of(thing) is { } other)
        {
            var point = thing.Place.Position;
            return canvas.FromScreenPoint(other.ToScreenPoint(new(point.X, point.Y)));
        }
        return Camera.Main is { } camera ? canvas.FromWorld(thing.Place.Position + offset, camera) : default;
    }

    /// <summary>Takes hold, goes to the target, and lets go.</summary>
    public void PlaySwipe(SceneObject to)
    {
        Stop();
        animationRoutine = StartRoutine(Swipe(to));
    }

    IEnumerator<Wait?> Swipe(SceneObject to)
    {
        var entry = SkeletonGraphic.Puppet.Play(0, swipe);
        SkeletonGraphic.TimeScale = SwipeTimeScale;
        yield return Yielder.Wait((entry?.Length ?? 0) / SwipeTimeScale);
        if (!to.IsAlive())
            yield break;
        Owner.TweenAnchored(OnCanvas(to, swipePositionOffset), SWIPE_DURATION).Ease(Ease.OutQuad);
        yield return Yielder.Wait(SWIPE_DURATION);
    }

    public void PlayTap(int times, float timeScale = 1)
    {
        Stop();
        SkeletonGraphic.TimeScale = timeScale;
        var length = (SkeletonGraphic.Puppet.Play(0, tap, true)?.Length ?? 1) / timeScale;
        animationRoutine = StartRoutine(Tap(length * times));
        soundRoutine = StartRoutine(PlayTapSound(times, length));
    }

    static IEnumerator<Wait?> Tap(float seconds)
    {
        yield return Yielder.Wait(seconds);
    }

    IEnumerator<Wait?> PlayTapSound(int count, float length)
    {
        yield return Yielder.Wait(TapSoundAfter);
        for (var i = 0; i < count; i++)
        {
            SoundInterface.PlaySoundInterrupt(ActionSounds.TutorialFingerTap, Owner);
            yield return Yielder.Wait(length);
        }
    }

    void Stop()
    {
        StopRoutine(animationRoutine);
        StopRoutine(soundRoutine);
    }
}
