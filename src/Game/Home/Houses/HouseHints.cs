using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hand that shows what to tap at a house: what can be paid for or finished, and the way into the first room.</summary>
public sealed class HouseHints : Hintable
{
    bool isShowingHint, allowShowingHint;

    public required SceneObject HintTarget { get; init; }

    /// <summary>Whether a hand shows where to tap before the house is built.</summary>
    public bool UseHintForGroundFloor { get; private set; } = true;

    Home House => Owner.Need<Home>();

    protected override void OnCreated() => Hold.OnChanged.Add(ObeyHold);

    // Hints that were forbidden before another scene lay over the island are allowed again.
    protected override void OnEnabled() => allowShowingHint = UseHintForGroundFloor;

    /// <summary>Hides the hand while a <see cref="Hold"/> keeps the island, because the house wouldn't answer a tap.</summary>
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

    internal void TryShowHint()
    {
        if (House.CanClick && allowShowingHint && UseHintForGroundFloor && !isShowingHint && House.Price.IsSufficientToBuy && House.IsConstructionEnabled && !House.BirthdayInProgress
            && House.CurrentStatus is HouseStatus.Uncomplete or HouseStatus.WaitingToBeUpgraded)
            ShowTapHint();
    }

    public void ShowTapHint()
    {
        isShowingHint = true;
        InitializeHint(HintTarget.Place.Position, Owner, HintTarget);
        PlayHintTap(2.5f);
    }

    /// <summary>Points at the first finished house again when the player closed the game inside: until the lesson there is over, no resident gets hungry.</summary>
    internal void TryLeadToFirstRoom()
    {
        if (allowShowingHint && !isShowingHint && House.IsCompleted && House.IsResidentPresent && !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Interior))
            ShowTapHint();
    }

    internal void HideTapHint()
    {
        isShowingHint = false;
        DestroyHint();
    }

    /// <summary>Called when the house is built: from then on no hand points at its site.</summary>
    internal void LeaveGroundFloor()
    {
        if (!UseHintForGroundFloor)
            return;
        UseHintForGroundFloor = false;
        DestroyHint();
    }
}
