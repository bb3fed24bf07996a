namespace Zindle;

/// <summary>Starts an island that the creature explores.</summary>
public sealed class IslandManager : IslandStart
{
    protected override void SetUp() => MainChar.Init();
}
