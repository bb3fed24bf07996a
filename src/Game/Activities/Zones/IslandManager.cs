namespace Zindle;

/// <summary>Starts an island that the creature explores.</summary>
public sealed class IslandManager : IslandStart
{
    public required ActivityManager ActivityManager { get; init; }

    protected override void SetUp()
    {
        MainChar.Init();
        ActivityManager.Init();
    }
}
