namespace Zindle;

/// <summary>The first house that a player builds. Reports tell how far new players come with it.</summary>
public sealed class TutorialFunnelHome(HomeParts parts) : Home(parts)
{
    /// <summary>While the first house is being built, a tap on it doesn't offer to speed that up.</summary>
    public override void TryUpgradeHouse()
    {
        if (CurrentStatus != HouseStatus.BeingBuilt)
            base.TryUpgradeHouse();
    }

    public override void ConfirmConstructionStart()
    {
        base.ConfirmConstructionStart();
        if (FirstTimeVisitBehaviour.Instance is not { } visit)
            return;
        // This house is finished on the next visit: its friend's room would now stand between the player and the ship.
        Hints.DisableShowingHints();
        UnregisterEvents();
        visit.ShowTutorialHatcheryButtonHint();
    }

    public override void ConfirmUpgrade()
    {
        base.ConfirmUpgrade();
        TutorialFunnel.Track("20_FirstHouseUpgraded");
    }
}
