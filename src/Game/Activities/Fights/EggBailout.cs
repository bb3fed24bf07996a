namespace Zindle;

/// <summary>An egg that raccoons hold.</summary>
public class EggBailout : Fighting
{
    public required IslandEggBailoutSetup RewardData { get; init; }

    public PombyType EggType => RewardData.EggType;
}
