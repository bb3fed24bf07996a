namespace Zindle;

/// <summary>A tower to climb. It grows with each win.</summary>
public sealed class Jumper : Minigame
{
    // How many platforms a tower has at first and at most, and how many each win adds.
    const int MinJumpCount = 15, MaxJumpCount = 40, JumpCountIncrement = 5;

    public override Scenes TargetScene => Scenes.Jumper;
    public override bool IsSuccessfullyCompleted => JumperData.Instance.IsSuccess;

    protected override int DiamondsFromGame
    {
        get => JumperData.Instance.RewardCount;
        set => JumperData.Instance.RewardCount = value;
    }

    protected override void HandOver()
    {
        base.HandOver();
        var game = JumperData.Instance;
        game.IsSuccess = false;
        game.JumpCountToComplete = Math.Min(MinJumpCount + JumpCountIncrement * (Data?.completedCount ?? 0), MaxJumpCount);
    }
}
