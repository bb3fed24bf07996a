using Zindlewood.Engine;

namespace Zindle;

/// <summary>Bars the way into a zone until the player taps it and pays. This kind of lock takes keys.</summary>
public class KeyLock : UIHintable, IPointerDown, IPointerClick
{
    const float HintWait = 2, HintSpeed = 1.2f;
    const int HintTaps = 2;

    bool isCharNearby, isUnlocked;
    IslandZoneData? lockZoneData;

    public required Island LocksIsland { get; init; }
    public required IslandZoneId LocksZone { get; init; }
    public required KeyLockAnimations LockAnimations { get; init; }
    public required LockPriceContainer LockPriceContainer { get; init; }

    /// <summary>Notices the creature near the lock.</summary>
    public required ColliderEvents ColliderEvents { get; init; }
    public ParticleStyle? PurchaseParticles { get; init; }

    /// <summary>True when the hint's hand points at the lock even while the creature is elsewhere.</summary>
    public bool AlwaysShowHint { get; init; }
    public SceneObject? HintTarget { get => field.OrNull(); init; }

    public int Price { get; private set; }

    /// <summary>Raised once, when the way has been paid for.</summary>
    public readonly Signal OnUnlocked = new();

    protected virtual int Balance => Wallet.Instance?.KeyBalance ?? 0;
    protected virtual UISounds NotEnoughSound => UISounds.NotEnoughKeys;

    public bool IsCharTooFarOrIsAlreadyUnlocked => !isCharNearby || isUnlocked;

    protected override void OnCreated()
    {
        ColliderEvents.RegisterTriggerEvent(TriggerEvent.TriggerEnter, OnCharCameNearby);
        ColliderEvents.RegisterTriggerEvent(TriggerEvent.TriggerExit, OnCharLeft);
        Wallet.OnWalletBalanceChanged.Add(_ => TryShowHint());
        lockZoneData = GameData.GetIslandData(LocksIsland)?.GetIslandZoneData(LocksZone);
        SetInitialValues();
    }

    void SetInitialValues()
    {
        Price = EntrancesConfig.GetEntranceLock(LocksIsland, LocksZone).Price;
        LockPriceContainer.SetPrice(Price);
        LockPriceContainer.OnContainerPressed.Add(TryLockMovement);
        LockPriceContainer.OnContainerClicked.Add(AnswerTap);
        if (Price < 0)
            lockZoneData?.Unlock();
        if (GameData.IsZoneOpen(LocksIsland, LocksZone))
        {
            Unlock(firstTime: false);
            return;
        }
        lockZoneData?.SetPrice(Price);
        if (LockPriceContainer.AlwaysVisible)
            LockPriceContainer.ShowPriceTag();
    }

    void OnCharCameNearby()
    {
        isCharNearby = true;
        if (isUnlocked)
            return;
        LockPriceContainer.ShowPriceTag();
        TryShowHint();
    }

    void OnCharLeft()
    {
        isCharNearby = false;
        LockPriceContainer.TryHidePriceTag();
        if (!AlwaysShowHint)
            DestroyHint();
    }

    void TryShowHint()
    {
        if (isUnlocked || IsHintPresent || Balance < Price || !(AlwaysShowHint || isCharNearby))
            return;
        InitializeHint(Owner);
        PlayHintTap(HintTarget ?? Owner, HintWait, tapsPerAppearance: HintTaps, timeScale: HintSpeed);
    }

    [Asleep]
    public void SetUnlocked(bool isUnlocked) => this.isUnlocked = isUnlocked;

    public void OnPointerDown(PointerEvent finger) => TryLockMovement();

    public void OnPointerClick(PointerEvent finger) => AnswerTap();

    // A tap from afar only calls the creature to the lock, and doesn't pay: the player hasn't seen the price yet.
    void AnswerTap()
    {
        if (Hold.IsTappedOnTheSpot(this))
            TryPurchaseUnlock();
    }

    void TryLockMovement()
    {
        if (!isUnlocked)
            Hold.WhilePressedToPay(this, isCreatureThere: isCharNearby);
    }

    protected virtual bool Pay(Wallet wallet) => wallet.SpendKeys(Price);

    public void TryPurchaseUnlock()
    {
        if (IsCharTooFarOrIsAlreadyUnlocked || Hold.Silences(this) || Wallet.Instance is not { } wallet)
            return;
        if (Balance < Price)
        {
            // The wallet refuses, and tells the counter, which shakes.
            Pay(wallet);
            SoundInterface.PlaySoundSafe(NotEnoughSound);
            LockAnimations.PlayAnimationOneShot(KeyLockAnimation.NotEnough, KeyLockAnimation.Idle);
            LockPriceContainer.AnimateWrongColor();
            return;
        }
        Unlock(firstTime: true);
        // The zone is saved as open before the diamonds are spent: if the game ends in between, the player hasn't paid for nothing.
        ConfirmUnlock();
        Pay(wallet);
    }

    /// <param name="firstTime">True shows how the gate opens; false removes it at once.</param>
    public void Unlock(bool firstTime)
    {
        isUnlocked = true;
        if (firstTime)
            StartRoutine(Open());
        else
            Owner.Destroy();
    }

    protected virtual void ConfirmUnlock()
    {
        lockZoneData?.Unlock();
        GameData.SaveIsland(LocksIsland);
        AchievementsTracker.TrackAfterKeyUnlock(LocksIsland, LocksZone);
        OnUnlocked.Raise();
    }

    IEnumerator<Wait?> Open()
    {
        DestroyHint();
        SoundInterface.PlaySoundOneShot(ActionSounds.TutorialFingerTap);
        PurchaseParticles?.PlayOnce(null, LockPriceContainer.Place.Position);
        // The creature mustn't walk through the gate while its wings are still shut.
        using (new Hold(this, Control.Creature))
        {
            var (hidden, opened) = (new Callback(), new Callback());
            LockPriceContainer.HidePriceTag(hidden.Call);
            yield return hidden;
            SoundInterface.PlaySoundOneShot(ActionSounds.EntranceUnlock, Owner);
            LockAnimations.PlayAnimationOneShot(KeyLockAnimation.Unlock, callback: opened.Call);
            yield return opened;
        }
        LockAnimations.PlayAnimationOneShot(KeyLockAnimation.Leave, callback: () => Owner.Destroy());
    }
}
