using Zindle;

namespace Zindlewood.Game.Tests.Foundation;

/// <summary>What the rows of the game's tables name must be there. The build itself tells which row is missing.</summary>
public sealed class TableTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Everything_of_an_island_is_there()
    {
        var sounds = SoundSettings.FromContent(game.App.Sound);
        foreach (var (island, row) in Islands.All)
        {
            Assert.True(game.App.Resources.Get<Map>(row.Map) is not null, $"{island} has no map {row.Map}");
            Assert.True(game.App.Resources.FindSprite(row.Curtain) is not null, $"{island} has no curtain {row.Curtain}");
            Assert.True(sounds.music.ContainsKey(row.Music), $"{island} has no music {row.Music}");
            Assert.True(sounds.ClipOf(row.SwimSound) != "", $"{island} has no sound {row.SwimSound}");
            foreach (var figure in new[] { "portal", "gift", "gate", "tent", "playhouse" })
                Assert.True(SkeletonData.Load(figure).SkinNames.Contains(row.Skin), $"No {figure} looks like {row.Skin}, as {island} asks for");
        }
        Assert.Distinct(Islands.All.Values.Select(row => row.Scene));
    }
}
