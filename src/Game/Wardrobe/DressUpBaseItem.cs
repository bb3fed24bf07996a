using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A card on a shelf of the wardrobe. It puts on the garment that it shows; the card without a garment takes clothes off.</summary>
public sealed class DressUpBaseItem : AnimatableButton
{
    const float ShowSeconds = .4f;

    static readonly Vector2 NewPlace = new(-47, 45);

    bool isRecordedFree;
    Action? onNotiHidden;

    public required ItemCard Card { get; init; }

    /// <summary>The garment's picture; null on the card that takes clothes off.</summary>
    public Image? ThumbnailImage { get => field.OrNull(); init; }

    public DressUpClothData Data { get; private set; } = null!;

    /// <summary>The mark on a new garment, until it is touched. Today no garment gets one.</summary>
    public UINotification? Notification { get => field.OrNull(); private set; }

    /// <summary>Raised when the player has chosen the garment, and it was free or has just been unlocked.</summary>
    public readonly Signal<DressUpBaseItem> OnSelect = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        AddTriggerAction(TryUnlock);
        Place.LocalScale = default;
    }

    protected override void OnDisabled()
    {
        Owner.CancelTweens();
        Place.LocalScale = default;
    }

    /// <param name="savedData">The garment's saved record; without one, the garment is still locked.</param>
    /// <param name="itemForceUnlocked">Shows no lock, whatever the record says.</param>
    public void Init(DressUpClothData data, DressUpItemData? savedData, bool itemForceUnlocked)
    {
        Data = data;
        OverrideImage(data.Icon);
        isRecordedFree = savedData is { isLocked: false };
        InitiateLock(isRecordedFree || itemForceUnlocked);
    }

    public void OverrideImage(Sprite sprite) => ThumbnailImage?.Sprite = sprite;

    public void InitiateLock(bool unlocked)
    {
        Card.HideLocks();
        if (!unlocked)
            Card.Lock(Data.IsLockedByAd && AdServices.RewardedAdsEnabled(), Data.DiamondPrice);
    }

    /// <summary>Marks the card, because the creature wears its garment.</summary>
    public void ShowActive() => Card.SetSelected(true);
    public void ShowInactive() => Card.SetSelected(false);

    public void ShowItem()
    {
        Owner.TweenScale(1, ShowSeconds).Ease(Ease.OutCubic);
        Notification?.BeginPulsating();
    }

    [Asleep]
    public void NotifyAboutItem(Action onHidden)
    {
        if (Notification is not null)
            return;
        onNotiHidden = onHidden;
        Notification = UINotification.AddTo(Owner, NewPlace);
    }

    public void RemoveNotification()
    {
        if (Notification is not { } notification)
            return;
        Notification = null;
        notification.Disappear(destroy: true);
        onNotiHidden?.Invoke();
    }

    public override void OnPointerDown(PointerEvent finger)
    {
        RemoveNotification();
        base.OnPointerDown(finger);
    }

    public void TryUnlock()
    {
        var isBehindAd = Card.AdLock is { IsActive: true };
        if (!Card.TryUnlock(OnLockResponse))
            ApplyItem();

        void OnLockResponse(bool isUnlocked)
        {
            if (!isUnlocked)
                return;
            Card.HideLocks();
            ApplyItem();
            if (isBehindAd)
                AdTracker.TrackAd("Dressup", $"{Data.ItemCategory}");
        }
    }

    public void ApplyItem()
    {
        // Saved before the diamonds are spent, so that the player doesn't pay without getting the garment.
        if (!isRecordedFree)
        {
            isRecordedFree = true;
            GameData.SetAdLockData((int)Data.ItemCategory, Data.ItemIndex, false);
            GameData.SaveDressUp();
        }
        SoundInterface.PlaySoundInterrupt(UISounds.ClickUnlockedEggParticles, Owner);
        SelectItem();
    }

    public void SelectItem() => OnSelect.Raise(this);
}
