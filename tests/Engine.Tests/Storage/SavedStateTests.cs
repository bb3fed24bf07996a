/*
 * Starts an App on a folder in which an exchange of state files was left waiting, and checks which
 * files count afterwards. Prepare writes the old files, the new ones under exchange/new, and the
 * note. The App has to settle the exchange in its constructor, because the tests read the folder
 * right after it, with no frame run.
 */
namespace Zindlewood.Engine.Tests;

public class SavedStateTests
{
    /// <summary>Makes a folder in which new files lie beside the old ones, with a note that says which will count.</summary>
    static string Prepare(string note, string[] old, string[] next)
    {
        var folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "exchange", "new"));
        foreach (var file in old)
            File.WriteAllText(Path.Combine(folder, file), "old");
        foreach (var file in next)
            File.WriteAllText(Path.Combine(folder, "exchange", "new", file), "new");
        File.WriteAllText(Path.Combine(folder, "exchange", "note.txt"), note);
        return folder;
    }

    /// <summary>
    /// The names before the blank line of the note stay as they are, and those after it come from
    /// the new folder. With "cache, blank, a, c" the old b vanishes, cache stays old, a and c are
    /// new. A note that leaves out c, names a missing file or has no second part changes nothing.
    /// </summary>
    [Theory]
    [InlineData("cache\n\na\nc", "a=new c=new cache=old")]
    [InlineData("cache\n\na", null)]
    [InlineData("cache\n\na\nc\nlost", null)]
    [InlineData("cache", null)]
    [InlineData("\0\0\0\0", null)]
    [InlineData("", null)]
    public void Only_a_whole_note_exchanges_the_state(string note, string? exchanged)
    {
        var folder = Prepare(note, old: ["a", "b", "cache"], next: ["a", "c"]);
        using (new App(new() { DataFolder = folder }))
        {
            Assert.Equal(exchanged ?? "a=old b=old cache=old", string.Join(' ', Directory.GetFiles(folder).Order().Select(file => $"{Path.GetFileName(file)}={File.ReadAllText(file)}")));
            // The exchange folder has to go in either case, also when its note was refused.
            Assert.Empty(Directory.GetDirectories(folder));
        }
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData(200, "new new")]
    [InlineData(Timeout.Infinite, "old old")]
    public void A_held_file_delays_the_whole_exchange_but_never_the_game(int milliseconds, string first)
    {
        var folder = Prepare("cache\n\na\nb", old: ["a", "b"], next: ["a", "b"]);
        // OpenRead lets others go on reading b, so StateAfterStart can look at it while it is
        // held.
        using var held = File.OpenRead(Path.Combine(folder, "b"));
        using var release = new Timer(_ => held.Dispose(), null, milliseconds, Timeout.Infinite);

        Assert.Equal(first, StateAfterStart());
        held.Dispose();
        // The refused exchange must have survived the first start, since nothing prepares it again
        // before this second one.
        Assert.Equal("new new", StateAfterStart());
        Directory.Delete(folder, true);

        string StateAfterStart()
        {
            using var app = new App(new() { DataFolder = folder });
            return $"{File.ReadAllText(Path.Combine(folder, "a"))} {File.ReadAllText(Path.Combine(folder, "b"))}";
        }
    }
}
