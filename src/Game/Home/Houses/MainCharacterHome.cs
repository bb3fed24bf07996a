using Zindlewood.Engine;

namespace Zindle;

/// <summary>The house of the creature that the player began with. It stays under a cloth until the player has been out at sea.</summary>
public sealed class MainCharacterHome(HomeParts parts) : Home(parts)
{
    static bool IsWrapped => !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation);

    public override bool CanClick
    {
        get => base.CanClick && !IsWrapped;
        set => base.CanClick = value;
    }

    internal override void SummonExistingResident()
    {
        if (IsResidentSpawned)
            return;
        EnableVisuals(isAnimated: false);
        if (!IsCompleted && IsWrapped)
            Owner.Add(new WrappedHouse { Figure = Upgrade.Construction.SkeletonAnimation });
        household.Spawn(InitBabyPosition);
    }
}
