using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something on the HUD that the player drags onto the world. When he lets it go, it returns to its place.</summary>
public abstract class UIDraggableItem : UIButtonBase, IPointerDown, IPointerUp, IPointerClick, IUpdate, IAppEvents
{
    const float PickedScaleMultiplier = 1.2f;
    internal const float ANIM_DURATION = .2f;

    /// <summary>How the item shakes when it is locked or no friend wants it: degrees, and seconds to one side.</summary>
    protected const float ShakeAngle = 14;
    const float ShakeSeconds = .08f;

    /// <summary>A finger that moved fewer pixels has only tapped.</summary>
    const float TapReach = 50;

    Vector2 initLocalPos;
    Vector3 offset;
    bool initialPosSet;

    public AdLockBase? AdLock { get => field.OrNull(); init; }

    protected bool CanSelfEnable { get; set; }
    protected bool CanClick { get; set; }
    protected bool IsDragging { get; set; }

    /// <summary>The finger that presses the locked item; null once the lock has refused it.</summary>
    PointerEvent? Puller { get; set; }

    public bool IsLocked => AdLock is { IsActive: true };

    /// <summary>True while the item is dragged, flies to a friend or back to its place, or waits for its ad.</summary>
    public bool IsInUse => Owner.IsActive && (IsDragging || !CanClick);

    /// <summary>The camera that tells which place in the world is under the finger.</summary>
    protected static Camera? CurrentCam => Camera.Main;

    /// <summary>Whether the finger has only tapped. Small children who can't drag yet use items this way.</summary>
    protected static bool IsTap(PointerEvent finger) => Vector2.Distance(finger.Position, finger.PressPosition) < TapReach;

    /// <summary>Raised when it is picked up.</summary>
    public readonly Signal OnClick = new();

    /// <summary>Raised when it is shown, and when it is back at its place.</summary>
    public readonly Signal OnReturnToInitialPos = new();

    // The item is made invisible here and not in OnStarted, because in a long frame Show may come before that.
    protected override void OnCreated()
    {
        Place.LocalScale = Vector3.Zero;
        AdLock?.OnClick.Add(TryUnlock);
    }

    protected override void OnDisabled()
    {
        if (initialPosSet)
            Owner.Rect.AnchoredPosition = initLocalPos;
        (Place.LocalScale, Place.LocalAngle) = (Vector3.Zero, 0);
        IsDragging = false;
    }

    /// <summary>Remembers the item's place in the next frame, when the layout around it has put it there.</summary>
    public void InitStartPos() => CallLater(0, () =>
    {
        if (CanClick && !IsDragging)
            SetStartPos();
    });

    public void SetStartPos()
    {
        initLocalPos = Owner.Rect.AnchoredPosition;
        initialPosSet = true;
    }

    public override void Show()
    {
        if (IsDeactivated)
            return;
        InitAdLock();
        CanClick = true;
        base.Show();
        Owner.CancelTweens();
        Owner.TweenScale(1, .25f).Ease(Ease.OutBack);
        SoundInterface.PlaySoundSafe(UISounds.ClickGeneric);
        OnReturnToInitialPos.Raise();
        CanSelfEnable = true;
        InitStartPos();
    }

    public override void Hide()
    {
        if (!Owner.IsActive)
            return;
        StopInteraction();
        Owner.TweenScale(0, ANIM_DURATION).Ease(Ease.InBack).OnComplete(() => Owner.SetActive(false));
    }

    public override void HideImmediately()
    {
        if (Owner.IsActive)
            StopInteraction();
        base.HideImmediately();
    }

    void StopInteraction()
    {
        (CanClick, IsDragging) = (false, false);
        Owner.CancelTweens();
    }

    public virtual void OnPointerDown(PointerEvent finger)
    {
        Character.Instance?.SetToIdle();
        Puller = IsLocked ? finger : null;
        if (IsDeactivated || IsLocked || !CanClick)
            return;
        SetStartPos();
        Owner.CancelTweens();
        Place.LocalAngle = 0;
        Owner.TweenScale(PickedScaleMultiplier, ANIM_DURATION).Ease(Ease.OutBack);
        offset = Place.Position - OnCanvas(finger.Position);
        IsDragging = true;
        OnClick.Raise();
    }

    Vector3 OnCanvas(Vector2 screenPoint) => new(Canvas.Of(Owner)!.FromScreenPoint(screenPoint), 0);

    public virtual void Update()
    {
        if (IsDragging)
            Place.Position = OnCanvas(App.Pointer.Position) + offset;
        else if (Puller is { IsHeld: true } finger)
            Refuse(finger);
    }

    /// <summary>Shakes the locked item and its lock as soon as a finger tries to drag it, once for each finger.</summary>
    void Refuse(PointerEvent finger)
    {
        if (Puller is null || IsTap(finger) || IsDeactivated || !CanClick)
            return;
        Puller = null;
        if (!AdLock!.CanClick)
            return;
        AdLock.Refuse();
        Owner.TweenAngle(ShakeAngle, ShakeSeconds).Ease(Ease.InOutSine).PingPong(6);
    }

    public virtual void OnPointerUp(PointerEvent finger)
    {
        if (IsDeactivated || !CanClick)
            return;
        if (IsLocked)
            Refuse(finger);
        else if (IsDragging)
            OnRelease();
    }

    public void OnRelease()
    {
        (CanClick, IsDragging) = (false, false);
        Owner.TweenAnchored(initLocalPos, ANIM_DURATION).Ease(Ease.OutQuint).OnComplete(MakeInteractable);
        Owner.TweenScale(1, ANIM_DURATION).Ease(Ease.OutBack);
    }

    /// <summary>Puts the item at its place and lets the player pick it up again.</summary>
    public void MakeInteractable()
    {
        Owner.Rect.AnchoredPosition = initLocalPos;
        CanClick = true;
        OnReturnToInitialPos.Raise();
    }

    public virtual void OnPointerClick(PointerEvent finger)
    {
        if (!IsDeactivated && IsLocked && CanClick && IsTap(finger))
            AdLock!.OnPointerClick(finger);
    }

    /// <summary>Asks for the ad that opens its lock.</summary>
    public void TryUnlock()
    {
        if (!CanClick || AdLock is not { CanClick: true } padlock)
            return;
        CanClick = false;
        padlock.TryUnlock(OnAdLockResponse);
    }

    /// <summary>
    /// Takes the lock off when the item is shown, and answers whether ads are available. An item that costs an ad overrides this
    /// and puts the lock on again.
    /// </summary>
    protected virtual bool InitAdLock()
    {
        AdLock?.SetInactive();
        return AdServices.RewardedAdsEnabled();
    }

    protected virtual void OnAdLockResponse(bool success) => CanClick = true;

    /// <summary>The lock is off until the item is shown again.</summary>
    public void DisableAdLock()
    {
        AdLock?.SetInactive();
        CanClick = true;
    }

    // When the player leaves the game while he drags the item, it returns to its place.
    void IAppEvents.OnPaused(bool paused)
    {
        if (paused && IsDragging)
            OnRelease();
    }
}
