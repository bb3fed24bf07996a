namespace Zindlewood.Engine.Tests;

public class SavedStateTests
{
    const string Note = "exchange/note.txt";

    [Theory]
    [InlineData("cache\n\na\nc", "a=new c=new cache=old")]
    [InlineData("cache\n\na", null)]
    [InlineData("cache\n\na\nc\nlost", null)]
    [InlineData("cache", null)]
    [InlineData("\0\0\0\0", null)]
    [InlineData("", null)]
    public void Only_a_whole_note_exchanges_the_state(string note, string? exchanged)
    {
        var folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "exchange", "new"));
        foreach (var file in (string[])["a", "b", "cache"])
            File.WriteAllText(Path.Combine(folder, file), "old");
        foreach (var file in (string[])["a", "c"])
            File.WriteAllText(Path.Combine(folder, "exchange", "new", file), "new");
        File.WriteAllText(Path.Combine(folder, Note), note);

        using (new App(new() { DataFolder = folder }))
        {
            Assert.Equal(exchanged ?? "a=old b=old cache=old", string.Join(' ', Directory.GetFiles(folder).Order().Select(file => $"{Path.GetFileName(file)}={File.ReadAllText(file)}")));
            Assert.Empty(Directory.GetDirectories(folder));
        }
        Directory.Delete(folder, true);
    }
}
