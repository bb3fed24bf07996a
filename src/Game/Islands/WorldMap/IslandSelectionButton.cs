using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An island on the sea map. The player taps it to go there, or to buy the way.</summary>
public sealed class IslandSelectionButton : Component, IPointerClick
{
    const float AnimDuration = .5f, IslandPulsateScale = 1.06f, ArrowPulsateScale = 1.25f;

    // How many units the arrow goes down, and in how many seconds.
    const float Bob = .8f, BobSeconds = 1;

    Routine? growing, thinking;
    float arrowPositionY;
    Vector3 arrowScale, islandScale;

    public required Island IslandType { get; init; }
    public required Scenes LoadScene { get; init; }
    public required SpriteView SpriteRenderer { get; init; }
    public required SceneObject Arrow { get; init; }

    /// <summary>Where a hand points.</summary>
    public required SceneObject Middle { get; init; }
    public required Collider Col { get; init; }
    public required HintBubble Bubble { get; init; }

    /// <summary>Where the ship moors.</summary>
    public required Vector3 DockPosition { get; init; }

    /// <summary>The end of its jetty.</summary>
    public required Vector3 JettyPosition { get; init; }

    /// <summary>The island that the tour leads to first. As long as it is set, a tap on this island only makes that one beckon.</summary>
    public IslandSelectionButton? ComesAfter { get => field.OrNull(); set; }

    /// <summary>The padlock on the island; null once the way there is open.</summary>
    public TransitionLock? TransitionLock { get => field.OrNull(); set; }

    public bool IsLocked => TransitionLock is { IsLocked: true };
    public IslandLockTypes LockType => TransitionLock?.LockType ?? IslandLockTypes.Diamonds;
    public int Price => TransitionLock?.Price ?? 0;

    public readonly Signal<IslandSelectionButton> OnSceneSelected = new();

    protected override void OnCreated() => App.Screen.Resized.Add(() => Place.Rotation = MapCamera.Tilt);

    public void Initialize()
    {
        (arrowPositionY, arrowScale, islandScale) = (Arrow.Place.LocalPosition.Y, Arrow.Place.LocalScale, Place.LocalScale);
        Arrow.SetActive(false);
        if (TransitionLock?.TryInitialize() != true)
            TransitionLock = null;
        if (IsLocked)
            ApplyLockedState();
        else
            ApplyUnlockedState();
    }

    public void OnPointerClick(PointerEvent finger)
    {
        if (!Col.Enabled)
            return;
        PlayIslandPulsateAnimation();
        if (ComesAfter is { } first)
        {
            first.PlayArrowPulsateAnimation();
            first.PlayIslandPulsateAnimation();
            return;
        }
        if (!IsLocked)
            PlayArrowPulsateAnimation();
        OnSceneSelected.Raise(this);
    }

    /// <summary>Opens the way for good. Until the lock has fallen off, an impatient finger does nothing.</summary>
    public void Unlock()
    {
        if (TransitionLock is not { } opened)
            return;
        ToggleCollider(false);
        CallLater(opened.Unlock(animate: true), () => ToggleCollider(true));
        TransitionLock = null;
        GameData.SaveIsland(IslandType);
        AnimateToColoured();
    }

    public void ApplyLockedState() => SpriteRenderer.Greyness = 1;
    public void ApplyUnlockedState() => SpriteRenderer.Greyness = 0;
    public void AnimateToColoured() => Owner.TweenValue(1, 0, AnimDuration, greyness => SpriteRenderer.Greyness = greyness);

    public void ToggleCollider(bool isOn) => Col.Enabled = isOn;
    public void ShowHintBubble(PombyType type) => thinking = LoadingCanvas.WhenOpen(this, () => Bubble.Show(type));

    public void HideHintBubble()
    {
        StopRoutine(thinking);
        Bubble.Hide();
    }

    public void ToggleArrow(bool isOn)
    {
        StopRoutine(growing);
        Arrow.CancelTweens();
        if (!isOn)
        {
            Arrow.ShrinkAway(AnimDuration / 2);
            return;
        }
        Arrow.SetActive(true);
        Arrow.Place.LocalScale = Vector3.Zero;
        growing = LoadingCanvas.WhenOpen(this, () =>
        {
            Arrow.TweenScale(arrowScale, AnimDuration).Ease(Ease.OutBack);
            PlayIdleArrowAnimation();
        });
    }

    public void PlayIdleArrowAnimation()
    {
        Arrow.Place.LocalPosition = Arrow.Place.LocalPosition with { Y = arrowPositionY };
        Arrow.TweenMoveLocalY(arrowPositionY - Bob, BobSeconds).Ease(Ease.InOutSine).PingPong();
    }

    public void PlayArrowPulsateAnimation()
    {
        if (growing is { IsDone: false })
            return;
        Arrow.SetActive(true);
        // It may still be growing, or pulsating from the last tap: with a tween from its present size, it would keep that.
        Arrow.TweenValue(1, ArrowPulsateScale, AnimDuration / 2, size => Arrow.Place.LocalScale = arrowScale * size).Ease(Ease.InOutSine).PingPong(2);
    }

    public void PlayIslandPulsateAnimation()
    {
        Owner.CancelTweens();
        Place.LocalScale = islandScale;
        Owner.TweenScale(islandScale * IslandPulsateScale, AnimDuration / 3).Ease(Ease.InOutSine).PingPong(2);
    }

    /// <summary>The egg that the player looks for, in a bubble over the island where it is.</summary>
    public sealed class HintBubble
    {
        const float MindBubblePulsateScale = 1.08f, PulseSeconds = 2.5f, HideSeconds = .25f;

        /// <summary>Seconds after which the egg comes, when the cloud around it has grown, and in which the egg grows.</summary>
        const float EggAfter = .25f, EggSeconds = .3f;

        public required SkeletonView Parent { get; init; }
        public required SkeletonView EggSpine { get; init; }

        SceneObject Cloud => Parent.Owner;

        public void Show(PombyType type)
        {
            if (Cloud.IsActive)
                return;
            Cloud.CancelTweens();
            Cloud.SetActive(true);
            Cloud.TweenScale(Cloud.Place.LocalScale * MindBubblePulsateScale, PulseSeconds).Ease(Ease.InOutSine).PingPong();
            Parent.Puppet.Play(0, "show");
            Parent.Puppet.Queue(0, "idle", true);
            SetEggSkin(type);
            var egg = EggSpine.Owner;
            var size = egg.Place.LocalScale;
            egg.Place.LocalScale = Vector3.Zero;
            egg.TweenScale(size, EggSeconds).Delay(EggAfter).Ease(Ease.OutBack);
        }

        public void Hide()
        {
            if (!Cloud.IsActive)
                return;
            Cloud.CancelTweens();
            Cloud.ShrinkAway(HideSeconds);
        }

        public void SetEggSkin(PombyType type)
        {
            EggSpine.Puppet.SetSkin(type.ToString());
            EggSpine.Puppet.FreeSlots();
            EggSpine.Puppet.Play(0, "idleNoBasket", true);
        }
    }
}
