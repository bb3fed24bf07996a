namespace Zindle;

/// <summary>A theatre. Something rattles behind its curtain as long as its game is offered.</summary>
public sealed class SpotCorrect : Minigame
{
    const float RattleVolume = .1f;

    public required SpotMinigameTheme Theme { get; init; }
    public required MinigameSounds WaitingSound { get; init; }

    public override Scenes TargetScene => Scenes.SpotCorrect;
    public override bool IsSuccessfullyCompleted => SpotCorrectData.Instance.IsSuccess;

    protected override int DiamondsFromGame
    {
        get => SpotCorrectData.Instance.DiamondsToSpawn;
        set => SpotCorrectData.Instance.DiamondsToSpawn = value;
    }

    protected override void ShowWaiting()
    {
        base.ShowWaiting();
        SoundInterface.PlaySoundSafe(WaitingSound, Owner, loop: true);
        SoundInterface.Instance?.OverrideVolumeForSource(Owner, RattleVolume);
    }

    protected override void ShowDisabled()
    {
        base.ShowDisabled();
        SoundInterface.StopSoundAt(Owner);
    }

    protected override void HandOver()
    {
        base.HandOver();
        (SpotCorrectData.Instance.IsSuccess, SpotCorrectData.Instance.CurrentTheme) = (false, Theme);
    }

    /// <summary>Diamonds that were won before the game was lost still belong to the player.</summary>
    public override void Reset()
    {
        base.Reset();
        SpawnDiamond();
    }
}
