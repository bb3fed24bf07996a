using Zindlewood.Engine;

namespace Zindle;

// How a house comes to be: the price, the wait, the last tap.
public partial class Home
{
    /// <summary>Seconds in which the player sees the first house before he is led into it.</summary>
    const float AdmiredFor = 1.5f;

    /// <summary>Seconds after the purchase in which another tap still belongs to it.</summary>
    const float SameTap = .5f;

    double boughtAt = double.NegativeInfinity;

    /// <summary>Answers a tap on the house or its price tag, unless the tap only called the creature, or still belongs to the purchase.</summary>
    internal void AnswerTap()
    {
        var isMeant = CurrentStatus switch
        {
            // A tap from afar only calls the creature: the player hadn't seen the price.
            HouseStatus.Uncomplete => Hold.IsTappedOnTheSpot(this),
            HouseStatus.BeingBuilt => Time.Now - boughtAt > SameTap,
            _ => true,
        };
        if (isMeant)
            TryUpgradeHouse();
    }

    public virtual void TryUpgradeHouse()
    {
        if (!CanClick || Hold.Silences(this) || !HouseIsAccessible || !IsConstructionEnabled)
            return;
        switch (CurrentStatus)
        {
            case HouseStatus.Uncomplete:
                Price.TryStartConstruction();
                break;
            case HouseStatus.BeingBuilt:
                // Without an ad no popup opens, and the house can still be tapped.
                CanClick = !(PopupController.Instance?.ShowPopupSpeedUpHouse(houseData, HomeType, Upgrade.HouseSprite, OnSpeedUpPopupClosed) ?? false);
                break;
            case HouseStatus.WaitingToBeUpgraded:
                ConfirmUpgrade();
                AchievementsTracker.TrackAfterHouseUpgraded(Owner.Name);
                break;
        }
    }

    /// <summary>A tap from afar also counts as the last one that a house waits for: it is finished when the creature arrives. Diamonds are only taken for a tap on the spot.</summary>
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
        parts.Timer.DataChangedUpdateValues(houseData);
        SaveHouseData();
        CanClick = true;
    }

    public virtual void ConfirmConstructionStart()
    {
        Price.PriceTag.HideAtOnce();
        Upgrade.PlayConstructionAnimation();
        if (household.Resident is { Status: ResidentStatus.GROWN } child)
            child.AddBuilderClothesSkin();
        (CurrentStatus, boughtAt) = (HouseStatus.BeingBuilt, Time.Now);
        Price.UpdatePrice();
        TryShowTimer();
        SaveHouseData();
        Hints.HideTapHint();
        household.Resident?.HideThoughtBubble();
    }

    /// <summary>Starts the countdown when the house is being built.</summary>
    public void TryShowTimer()
    {
        if (CurrentStatus != HouseStatus.BeingBuilt || !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            return;
        parts.Timer.Initialize(houseData, OnTimerDone);
        parts.Timer.Show();
        isTimerInitialized = true;
    }

    /// <summary>The caretaker calls it each frame.</summary>
    public void TryUpdateTimer()
    {
        if (isTimerInitialized && CurrentStatus is HouseStatus.Uncomplete or HouseStatus.BeingBuilt)
            parts.Timer.UpdateTimer();
    }

    void OnTimerDone()
    {
        CurrentStatus = HouseStatus.WaitingToBeUpgraded;
        parts.MindBubble.Show();
    }

    public virtual void ConfirmUpgrade()
    {
        CurrentStatus = HouseStatus.UpgradeFinished;
        Price.PriceTag.HideAtOnce();
        Upgrade.SetUpgraded(animate: true);
        parts.HomeCollider.Enabled = false;
        if (household.Resident is { Status: ResidentStatus.GROWN } child)
            child.ResetSkin();
        SetUpgradeTier(houseData.CurrentTier + 1, save: true);
        parts.MindBubble.Hide();
        StartRoutine(BeAdmired(leadsIn: !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Interior)));
    }

    /// <summary>Holds the creature until the house stands there: a second tap would send it behind the house.</summary>
    /// <param name="leadsIn">True for the first finished house: the creature then goes in by itself.</param>
    IEnumerator<Wait?> BeAdmired(bool leadsIn)
    {
        using var hold = new Hold(this, leadsIn ? Control.All : Control.Creature);
        yield return Upgrade.OnUpgradeSuccess.Next();
        if (!leadsIn)
            yield break;
        yield return Yielder.Wait(AdmiredFor);
        Door.EnterHouse();
    }

    /// <summary>Shows the house, or the site where it will stand.</summary>
    public void EnableVisuals(bool isAnimated)
    {
        Price.PriceTag.Owner.SetActive(!IsCompleted);
        parts.HomeCollider.Enabled = !IsCompleted;
        if (IsCompleted)
        {
            Upgrade.EnableBuiltHouseVisuals();
            return;
        }
        if (CurrentStatus == HouseStatus.WaitingToBeUpgraded)
            parts.MindBubble.Show();
        Upgrade.EnableContructionVisuals(isAnimated ? () => Price.ShowPrice(isColliderEnabled: false) : null);
    }

    /// <summary>Shows a player who has never built that this site is to be tapped: its price appears, and a hand.</summary>
    public void OfferToNewPlayer()
    {
        AllowPointerEvents();
        Price.ShowPriceIfSufficient();
        Hints.AllowShowingHints();
        Hints.ShowTapHint();
    }
}
