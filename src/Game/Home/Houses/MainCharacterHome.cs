namespace Zindle;

/// <summary>The house of the creature that the player began with.</summary>
public sealed class MainCharacterHome : Home
{
    public override bool CanClick
    {
        get => base.CanClick && TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.HubToExplotation);
        set => base.CanClick = value;
    }

    internal override void SummonExistingResident()
    {
        if (IsResidentSpawned)
            return;
        EnableVisuals(isAnimated: false);
        SpawnPomby(InitBabyPosition);
    }
}
