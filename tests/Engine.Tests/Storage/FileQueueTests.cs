/*
 * Checks that work on files keeps its order for each path, and that preferences survive the end of
 * the game and a damaged file.
 */
namespace Zindlewood.Engine.Tests;

public class FileQueueTests
{
    [Fact]
    public void Work_on_one_path_keeps_its_order_while_other_paths_go_ahead()
    {
        var queue = new FileQueue();
        var heard = new List<string>();
        using var gate = new ManualResetEventSlim();

        // This job waits for a gate that the job on "b" opens, so a queue that ran everything in
        // one row would stand still until Finish gives up. Its exception must not keep "second"
        // from running.
        queue.Run("a", () =>
        {
            gate.Wait();
            heard.Add("first");
            throw new IOException("the disk is full");
        });
        queue.Run("a", () => heard.Add("second"));
        queue.Run("b", gate.Set);

        Assert.True(queue.Finish(TimeSpan.FromSeconds(10)));
        Assert.Equal(["first", "second"], heard);
    }

    [Fact]
    public void Preferences_reach_the_disk_before_the_game_ends()
    {
        using var before = new GameRun();
        before.App.Preferences.Set("name", "a \"quoted\"\nname");
        before.App.Preferences.Set("gone", "1");
        before.App.Preferences.Save();
        // No Save follows the deletion, so Dispose has to bring it to the disk.
        before.App.Preferences.Delete("gone");
        before.App.Dispose();

        using var after = new App(new() { DataFolder = before.Folder });
        Assert.Equal("a \"quoted\"\nname", after.Preferences.Get("name"));
        Assert.False(after.Preferences.Has("gone"));
    }

    [Fact]
    public void Damaged_preferences_give_way_to_the_ones_before()
    {
        using var game = new GameRun();
        // Each restart puts a version on the disk, which makes "one" the predecessor of "two" when
        // the file is cut in half below.
        foreach (var island in new[] { "one", "two" })
        {
            game.App.Preferences.Set("island", island);
            game.Restart();
        }
        Assert.Equal("two", game.App.Preferences.Get("island"));

        var file = Path.Combine(game.Folder, "preferences.json");
        using (var damaged = File.OpenWrite(file))
            damaged.SetLength(damaged.Length / 2);
        game.Restart();
        Assert.Equal("one", game.App.Preferences.Get("island"));
    }
}
