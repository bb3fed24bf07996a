using Zindlewood.Engine;

namespace Zindle;

// How a house comes to be: the price, the wait, the last tap.
public partial class Home
{
    /// <summary>Seconds in which the player sees the first house before he is led into it.</summary>
    const float AdmiredFor = 1.5f;

    public virtual void TryUpgradeHouse()
    {
        if (!CanClick || Hold.Silences(this) || !HouseIsAccessible || !IsConstructionEnabled)
            return;
        switch (CurrentStatus)
        {
            case HouseStatus.Uncomplete:
                TryStartConstruction();
                break;
            case HouseStatus.BeingBuilt:
                // Without an ad nothing opens, and the house stays as it is.
                CanClick = !(PopupController.Instance?.ShowPopupSpeedUpHouse(houseData, HomeType, Upgrade.HouseSprite, OnSpeedUpPopupClosed) ?? false);
                break;
            case HouseStatus.WaitingToBeUpgraded:
                ConfirmUpgrade();
                AchievementsTracker.TrackAfterHouseUpgraded(Owner.Name);
                break;
        }
    }

    /// <summary>A house that waits for its last tap has got it, however far away the creature was. Diamonds are only taken for a tap on the spot.</summary>
    void ExpectLastTap()
    {
        if (CurrentStatus == HouseStatus.WaitingToBeUpgraded && Character.Instance is { } character)
            StartRoutine(FinishOnArrival(character));
    }

    IEnumerator<Wait?> FinishOnArrival(Character character)
    {
        if (character.IsWalking)
            yield return character.OnCharacterStopped.Next();
        if (CurrentStatus == HouseStatus.WaitingToBeUpgraded)
            TryUpgradeHouse();
    }

    void OnSpeedUpPopupClosed()
    {
        Timer.DataChangedUpdateValues(houseData);
        SaveHouseData();
        CanClick = true;
    }

    protected void TryStartConstruction()
    {
        var price = Upgrade.Price;
        if (price < 0 || Wallet.Instance is not { } wallet)
            return;
        if (wallet.DiamondBalance < price)
        {
            wallet.SpendDiamonds(price);
            SoundInterface.PlaySoundSafe(UISounds.NotEnoughDiamonds);
            TryShowGetDiamondsPopup();
            return;
        }
        // The house is written before the diamonds are: whatever happens between, the player keeps what was paid for.
        ConfirmConstructionStart();
        wallet.SpendDiamonds(price);
        OnHouseConstructionStart.Raise(HomeType);
    }

    void TryShowGetDiamondsPopup()
    {
        if (!PopupGetDiamonds.IsAdAvailable)
            return;
        var popup = App.World.Spawn(new GetDiamondsTemplate()).Need<PopupGetDiamonds>();
        popup.Initialize(Owner.Name, null);
        popup.Show(null);
        popup.SetRewardSpawnPosition(Place.Position);
    }

    public virtual void ConfirmConstructionStart()
    {
        PriceTag.HideAtOnce();
        Upgrade.PlayConstructionAnimation();
        if (household.Resident is { Status: ResidentStatus.GROWN } child)
            child.AddBuilderClothesSkin();
        SetStatus(HouseStatus.BeingBuilt);
        UpdatePrice();
        TryShowTimer();
        SaveHouseData();
        HideTapHint();
        household.Resident?.HideThoughtBubble();
    }

    /// <summary>Starts the countdown when the house is being built.</summary>
    public void TryShowTimer()
    {
        if (CurrentStatus != HouseStatus.BeingBuilt || !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            return;
        Timer.Initialize(houseData, OnTimerDone);
        Timer.Show();
        isTimerInitialized = true;
    }

    /// <summary>The caretaker calls it each frame.</summary>
    public void TryUpdateTimer()
    {
        if (isTimerInitialized && CurrentStatus is HouseStatus.Uncomplete or HouseStatus.BeingBuilt)
            Timer.UpdateTimer();
    }

    void OnTimerDone()
    {
        SetStatus(HouseStatus.WaitingToBeUpgraded);
        MindBubble.Show();
    }

    public virtual void ConfirmUpgrade()
    {
        PriceTag.HideAtOnce();
        Upgrade.SetUpgraded(animate: true);
        HomeCollider.Enabled = false;
        if (household.Resident is { Status: ResidentStatus.GROWN } child)
            child.ResetSkin();
        SetStatus(HouseStatus.UpgradeFinished);
        SetUpgradeTier(currentUpgradeTier + 1, save: true);
        MindBubble.Hide();
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Interior))
            StartRoutine(ShowFirstRoom());
    }

    /// <summary>The first finished house leads to its friend at once.</summary>
    IEnumerator<Wait?> ShowFirstRoom()
    {
        using var hold = new Hold(this);
        yield return Upgrade.OnUpgradeSuccess.Next();
        yield return Yielder.Wait(AdmiredFor);
        Door.EnterHouse();
    }

    /// <summary>Shows the house, or the site where it will stand.</summary>
    public void EnableVisuals(bool isAnimated)
    {
        PriceTag.Owner.SetActive(!Upgrade.Upgraded);
        HomeCollider.Enabled = !Upgrade.Upgraded;
        if (Upgrade.Upgraded)
        {
            Upgrade.EnableBuiltHouseVisuals();
            return;
        }
        if (CurrentStatus == HouseStatus.WaitingToBeUpgraded)
            MindBubble.Show();
        Upgrade.EnableContructionVisuals(isAnimated ? () => ShowPrice(isColliderEnabled: false) : null);
    }

    /// <summary>For a player who has never built: everything about the house says that it is to be tapped.</summary>
    public void OfferToNewPlayer()
    {
        AllowPointerEvents();
        ShowPriceIfSufficient();
        AllowShowingHints();
        ShowTapHint();
    }

    /// <summary>No hand points at a house that wouldn't answer.</summary>
    void ObeyHold(Control control, bool isHeld)
    {
        if (control != Control.Island)
            return;
        if (isHeld)
            DisableShowingHints();
        else
            AllowShowingHints();
    }

    public void AllowShowingHints()
    {
        allowShowingHint = true;
        TryLeadToFirstRoom();
    }

    public void DisableShowingHints()
    {
        if (!allowShowingHint)
            return;
        allowShowingHint = false;
        HideTapHint();
    }

    void TryShowHint()
    {
        if (!CanClick || !allowShowingHint || !UseHintForGroundFloor || isShowingHint || !IsSufficientToBuy || !IsConstructionEnabled || BirthdayInProgress)
            return;
        if (currentUpgradeTier <= 0 && CurrentStatus is HouseStatus.Uncomplete or HouseStatus.WaitingToBeUpgraded)
            ShowTapHint();
    }

    public void ShowTapHint()
    {
        isShowingHint = true;
        InitializeHint(HintTarget.Place.Position, Owner, HintTarget);
        PlayHintTap(2.5f);
    }

    /// <summary>Whoever closed the game in the first room is led back there: until that lesson is over, nobody gets hungry.</summary>
    void TryLeadToFirstRoom()
    {
        if (allowShowingHint && !isShowingHint && CurrentStatus == HouseStatus.UpgradeFinished && IsResidentPresent && !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Interior))
            ShowTapHint();
    }

    void HideTapHint()
    {
        isShowingHint = false;
        DestroyHint();
    }
}
