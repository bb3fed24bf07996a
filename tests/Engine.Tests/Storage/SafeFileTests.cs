/*
 * Checks that SafeFile keeps a readable version of a file through damage, failed writes, a full
 * disk and files that are held by others. The tests work in a folder of their own and bring about
 * each trouble with real files: the new content goes by way of a ".new" file, and the version
 * before stays as ".old". Parse tells a whole file from a cut one, and Read turns to the
 * predecessor when it answers null.
 */
using System.Text;

namespace Zindlewood.Engine.Tests;

public sealed class SafeFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
    readonly string path;

    public SafeFileTests() => path = Path.Combine(folder, "progress");

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Content is whole if it begins with { and ends with }, so a file cut to "{tw" gives null.
    /// </summary>
    static string? Parse(byte[] content) => Encoding.UTF8.GetString(content) is ['{', .., '}'] whole ? whole : null;

    [Fact]
    public void A_broken_file_gives_way_to_the_one_before_and_is_kept()
    {
        SafeFile.Write(path, "{one}"u8);
        SafeFile.Write(path, "{two}"u8);
        Assert.Equal("{two}", SafeFile.Read(path, Parse));

        using (var file = File.OpenWrite(path))
            file.SetLength(3);

        Assert.Equal("{one}", SafeFile.Read(path, Parse));
        SafeFile.Write(path, "{three}"u8);
        Assert.Equal("{three}", SafeFile.Read(path, Parse));
        // The damaged content must still lie in the folder under some name, even after the next
        // write.
        Assert.Contains("{tw", Directory.GetFiles(folder).Select(File.ReadAllText));
    }

    [Fact]
    public void A_folder_in_the_predecessors_place_is_no_reason_to_lose_the_new_state()
    {
        SafeFile.Write(path, "{one}"u8);
        Directory.CreateDirectory(path + ".old");
        Assert.True(SafeFile.Write(path, "{two}"u8));
        Assert.Equal("{two}", SafeFile.Read(path, Parse));
    }

    [Fact]
    public void A_write_that_fails_says_so_and_leaves_what_was_there()
    {
        SafeFile.Write(path, "{one}"u8);
        // A folder where the new file should go makes the write fail before the old state is
        // touched.
        Directory.CreateDirectory(path + ".new");

        Assert.False(SafeFile.Write(path, "{two}"u8));
        Assert.Equal("{one}", SafeFile.Read(path, Parse));
    }

    [Fact]
    public void On_a_full_disk_previous_versions_give_up_their_room()
    {
        const string FullDisk = "/dev/full";
        if (!File.Exists(FullDisk))
            return;
        using var app = new App(new() { DataFolder = folder });
        var (other, damaged) = (Path.Combine(folder, "other"), Path.Combine(folder, "damaged"));
        // The second write leaves "{one}" behind as other.old, whose room may be given up.
        foreach (var content in (string[])["{one}", "{two}"])
            SafeFile.Write(other, Encoding.UTF8.GetBytes(content));
        File.WriteAllText(damaged, "{thr");
        File.WriteAllText(damaged + ".old", "{the only version that is left}");
        // Writing to this device fails as on a full disk, so the first try through the link can't
        // succeed.
        File.CreateSymbolicLink(path + ".new", FullDisk);
        Assert.True(SafeFile.Write(path, "{three}"u8));
        // The list is of the whole folder: other.old and the link are gone, while damaged.old
        // stays, because the file beside it is cut short.
        Assert.Equal([damaged, damaged + ".old", other, path], Directory.GetFiles(folder).Order());
    }

    [Fact]
    public void Another_program_that_looks_at_the_files_for_a_moment_costs_nothing()
    {
        SafeFile.Write(path, "{one}"u8);
        SafeFile.Write(path, "{two}"u8);

        HoldFiles();
        Assert.Equal("{two}", SafeFile.Read(path, Parse));
        HoldFiles();
        Assert.True(SafeFile.Write(path, "{three}"u8));
        Assert.Equal("{three}", SafeFile.Read(path, Parse));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_the_game_could_not_look_at_is_never_replaced(bool isSavedGame)
    {
        // No system follows a link that leads to itself.
        if (OperatingSystem.IsWindows())
            return;
        SafeFile.Write(path, "{one}"u8);
        // The link below hides a file that is in fact whole. It is back before the write, and a
        // saved game must still be refused, since the game never saw what it would replace.
        var whole = path + ".whole";
        File.Move(path, whole);
        File.CreateSymbolicLink(path, path);
        using (var app = new App(new() { DataFolder = folder }))
        {
            Assert.Null(SafeFile.Read(path, Parse, isSavedGame));
            File.Move(whole, path, overwrite: true);
            // A configuration or the like is no reason to stop saving.
            Assert.Equal(!isSavedGame, SafeFile.Write(path, "{nothing}"u8));
            Assert.Equal(isSavedGame, app.HasFailedToSave);
        }
        Assert.Equal(isSavedGame ? "{one}" : "{nothing}", SafeFile.Read(path, Parse));
    }

    void HoldFiles()
    {
        // The files are open with no sharing by the time this returns, and are let go a tenth of a
        // second later on another thread. The caller runs into them meanwhile and has to try
        // again.
        var held = Array.ConvertAll(Directory.GetFiles(folder), static file => new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None));
        Task.Delay(100).ContinueWith(_ => Array.ForEach(held, static file => file.Dispose()), TaskScheduler.Default);
    }
}
