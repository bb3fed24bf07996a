/*
 * Checks the small helpers for versions, languages, numbers, dates, archives, files and threads.
 * The conversions are plain calls with tables of input and result, some of them inside a game
 * because they depend on its clock or language. File work and work handed over by other threads
 * end later on the main thread, so those tests collect what the callbacks say in a list and step
 * the game until it has arrived.
 */
using System.IO.Compression;
using Lumoria;
using Lumoria.Utils;

namespace Zindlewood.Game.Tests;

public class HelperTests
{
    /// <summary>
    /// Each part gets three digits: 1.2.3 is 1 * 1000000 + 2 * 1000 + 3. A plain number is taken as
    /// it is, and what has neither form gives 0.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", 1002003)]
    [InlineData("2000001", 2000001)]
    [InlineData("1.2", 0)]
    [InlineData("1.0.0-beta", 0)]
    [InlineData("", 0)]
    public void Versions_become_numbers(string version, int code)
    {
        using var game = new GameRun();
        Assert.Equal(code, SystemUtils.ConvertVersionStringToCode(version));
    }

    [Fact]
    public void Codes_and_missing_numbers_become_texts()
    {
        Assert.Equal("1_2_3", SystemUtils.ConvertVersionCodeToString(1002003));
        Assert.Equal(("", "0.5", "", "7"), (SystemUtils.ConvertDoubleNullableToString(null), SystemUtils.ConvertDoubleNullableToString(.5), SystemUtils.ConvertIntegerNullableToString(null), SystemUtils.ConvertIntegerNullableToString(7)));
        Assert.Equal((0, 0), (SystemUtils.ConvertDoubleNullableToDouble(null), SystemUtils.ConvertIntegerNullableToInteger(null)));
    }

    /// <summary>
    /// The tag keeps language and region, while the letters are narrowed down to fewer languages:
    /// Croatian and Bosnian become "sr", "nb" becomes "no", and the unknown "tlh" becomes "en".
    /// </summary>
    [Theory]
    [InlineData("de_AT.UTF-8", "de-AT", "de")]
    [InlineData("sr_RS@latin", "sr-RS", "sr")]
    [InlineData("hr_HR.UTF-8", "hr-HR", "sr")]
    [InlineData("bs_BA.UTF-8", "bs-BA", "sr")]
    [InlineData("zh_TW.UTF-8", "zh-TW", "zh")]
    [InlineData("nb-NO", "nb-NO", "no")]
    [InlineData("tlh", "tlh", "en")]
    [InlineData("C.UTF-8", "en", "en")]
    [InlineData("", "en", "en")]
    public void The_player_speaks_the_language_of_the_system(string name, string tag, string letters)
    {
        using var run = new GameRun();
        // An app gets its language when it is made, so the run's own app is closed and another one
        // takes over its folder.
        run.App.Dispose();
        using var app = new App(new() { DataFolder = run.Folder, Language = SystemLanguage.ToTag(name) });
        Assert.Equal((tag, letters), (SystemUtils.GetSystemLanguageBCPCode(), SystemUtils.GetSystemLanguageISOCode()));
    }

    /// <summary>
    /// When both signs occur, the last one is the decimal point and the other groups thousands.
    /// Text that is no number gives the fallback of 7.
    /// </summary>
    [Theory]
    [InlineData("2.5", 2.5)]
    [InlineData("2,5", 2.5)]
    [InlineData("-1e3", -1000)]
    [InlineData("1.234,5", 1234.5)]
    [InlineData("1,234.5", 1234.5)]
    [InlineData("many", 7)]
    public void Numbers_are_read_whoever_wrote_them(string text, double number)
    {
        using var game = new GameRun();
        Assert.Equal((number, (float)number), (MathUtils.ParseDouble(text, 7), MathUtils.ParseFloat(text, 7)));
    }

    /// <summary>
    /// Month first is tried for slashes: 12/06 would be in December, far ahead of the clock set
    /// below, and is therefore read as the 12th of June. 12/25 is as far ahead but can't be
    /// exchanged, as there is no month 25, so the fallback is returned.
    /// </summary>
    [Theory]
    [InlineData("06/15/2030 10:00:00", "2030-06-15")]
    [InlineData("12/06/2030 10:00:00", "2030-06-12")]
    [InlineData("15.06.2030 10:00:00", "2030-06-15")]
    [InlineData("15-6-2030 9:30:00", "2030-06-15")]
    [InlineData("15/06/2030 9:30:00 pm", "2030-06-15")]
    [InlineData("15. 6. 2030. 09:30:00", "2030-06-15")]
    [InlineData("12/25/2030 10:00:00", "2000-01-01")]
    [InlineData("soon", "2000-01-01")]
    public void A_date_far_ahead_had_day_and_month_exchanged(string text, string date)
    {
        using var game = new GameRun();
        game.App.Time.DateSource = () => new(2030, 6, 20, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal(DateTime.Parse(date), SystemUtils.DateTimeParse(text, new(2000, 1, 1)).Date);
    }

    /// <summary>
    /// "../target-two" begins with the same letters as the target folder, so comparing the start of
    /// the paths without a separator would let it through. The entry "link" has a harmless name and
    /// is refused for its attributes.
    /// </summary>
    [Theory]
    [InlineData("inside/note.txt", 0, true)]
    [InlineData("../outside.txt", 0, false)]
    [InlineData("../target-two/outside.txt", 0, false)]
    [InlineData("there.txt", 0, false)]
    [InlineData("link", 0xA1FF << 16, false)]
    public void An_archive_stays_in_its_folder_and_overwrites_nothing(string name, int attributes, bool isTaken)
    {
        using var game = new GameRun();
        var target = Path.Combine(game.Folder, "target");
        Directory.CreateDirectory(target);
        File.WriteAllText(Path.Combine(target, "there.txt"), "mine");
        using var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
        {
            var entry = zip.CreateEntry(name);
            entry.ExternalAttributes = attributes;
            using var writer = new StreamWriter(entry.Open());
            writer.Write("/etc");
        }

        if (!isTaken)
            game.Expect("Failed unzipping archive");
        Assert.Equal(isTaken, ZipUtils.Extract(archive, target));
        // The search covers the folder around the target too, so a file written beside it would be
        // counted.
        Assert.Equal(isTaken ? 2 : 1, Directory.GetFiles(game.Folder, "*.txt", SearchOption.AllDirectories).Length);
        Assert.Equal("mine", File.ReadAllText(Path.Combine(target, "there.txt")));
    }

    [Fact]
    public void Files_are_written_in_order_and_every_caller_hears_how_it_went()
    {
        using var game = new ServicesRun();
        var path = Path.Combine(game.Folder, "notes.txt");
        var heard = new List<string>();
        FileWrapper.WriteFileAsync(path, "one", code => heard.Add($"{code}"));
        FileWrapper.AppendFileAsync(path, " two", code => heard.Add($"{code}"));
        FileWrapper.ReadFileAsync(path, (code, text) => heard.Add($"{code} {text}"));
        // The read is asked for before the writes have ended, and it still finds "one two",
        // because the three jobs run in the order of their calls.
        game.WaitFor(() => heard.Count == 3);
        FileWrapper.ReadFileAsync(path + "?", (code, text) => heard.Add($"{code} {text}"));
        game.WaitFor(() => heard.Count == 4);
        FileWrapper.WriteFileAsync(Path.Combine(game.Folder, "missing", "x"), "", code => heard.Add($"{code}"));
        game.WaitFor(() => heard.Count == 5);
        // No wait follows here: an empty path is answered before the call returns.
        FileWrapper.ReadFileAsync("", (code, text) => heard.Add($"{code} {text}"));
        Assert.Equal(["Success", "Success", "Success one two", "FileNotFound ", "Error", "FileNotFound "], heard);
    }

    [Fact]
    public void A_file_needs_no_folder_in_its_path()
    {
        using var game = new ServicesRun();
        // A bare name leads to the current directory and not to the game's folder, so the test
        // deletes the file itself. The name of the run's folder helps to keep it apart from other
        // files.
        var path = Path.GetFileName(game.Folder) + ".txt";
        var heard = new List<string>();
        FileWrapper.WriteFileAsync(path, "one", code => heard.Add($"{code}"));
        FileWrapper.AppendFileAsync(path, " two", code => heard.Add($"{code}"));
        FileWrapper.ReadFileAsync(path, (code, text) => heard.Add($"{code} {text}"));
        game.WaitFor(() => heard.Count == 3);
        File.Delete(path);
        Assert.Equal(["Success", "Success", "Success one two"], heard);
    }

    [Fact]
    public void Records_are_kept_in_files()
    {
        using var game = new ServicesRun();
        var path = Path.Combine(game.Folder, "ad");
        var found = new List<string?>();
        FileWrapper.Serialize(path, new AppConfigAd { key = "Zoë" }, code => found.Add($"{code}"));
        FileWrapper.Deserialize<AppConfigAd>(path, ad => found.Add(ad?.key));
        // The lone brace is broken JSON. Its reader must still hear back, with null and not with
        // an exception.
        FileWrapper.WriteFileAsync(path, "{", code => found.Add($"{code}"));
        FileWrapper.Deserialize<AppConfigAd>(path, ad => found.Add(ad?.key));
        game.WaitFor(() => found.Count == 4);
        Assert.Equal(["Success", "Zoë", "Success", null], found);
    }

    [Fact]
    public void Work_from_other_threads_runs_in_order_on_the_main_thread()
    {
        using var game = new ServicesRun();
        game.Expect("second");
        var heard = new List<string>();
        var main = Environment.CurrentManagedThreadId;
        var executor = MainThreadExecutor.Instance!;
        var thread = new Thread(() =>
        {
            executor.Execute(() =>
            {
                heard.Add("first");
                executor.Execute(() => heard.Add("from the first"));
            });
            executor.Execute(() => throw new InvalidOperationException("second"));
            executor.Execute(() => heard.Add($"third {Environment.CurrentManagedThreadId == main}"));
        });
        thread.Start();
        // After the join all three jobs are queued and no frame has run yet. The job that the
        // first one adds therefore comes behind the third, and the exception of the second stops
        // neither.
        thread.Join();
        game.Run(.1f);
        Assert.Equal(["first", "third True", "from the first"], heard);
    }
}
