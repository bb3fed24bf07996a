using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>
/// The real game without window or sound: it saves to a fresh folder, has its own clock and random numbers, and runs as fast
/// as it can. A game that logged an error fails its test at the end, unless the test expects the error.
/// </summary>
public partial class GameRun : IDisposable
{
    static readonly DateTime FirstDay = new(2031, 5, 14, 9, 30, 0, DateTimeKind.Utc);

    readonly List<LogEntry> log = [];
    readonly List<string> expected = [];
    readonly (int Width, int Height) screen;
    readonly int seed;
    readonly bool hasGames;
    readonly Feet feet = new();
    TimeSpan skipped;
    double secondsBefore;
    int restarts;
    bool hasTold;

    /// <param name="hasGames">False leaves out the games that have scenes of their own; their spots on the islands then only yawn.</param>
    public GameRun(int seed = 1, int width = 1280, int height = 720, bool hasGames = true)
    {
        (this.seed, screen, this.hasGames) = (seed, (width, height), hasGames);
        Folder = Directory.CreateTempSubdirectory("zindlewood-").FullName;
        App = Begin();
    }

    public App App { get; private set; }

    /// <summary>Where the game saves; gone when the run is over.</summary>
    public string Folder { get; }

    /// <summary>Where the game keeps what the studio's other games may read. The folder exists only once something is kept, and is gone when the run is over.</summary>
    public string SharedFolder => Folder + "-shared";

    /// <summary>Pages that the game has sent to the player's own browser.</summary>
    public List<Uri> OpenedPages { get; } = [];

    /// <summary>What the game logged since the run began, restarts included.</summary>
    public IReadOnlyList<LogEntry> Log => log;

    /// <summary>Call it when the test provokes errors. Each text stands for errors that have it in their message or source, of which at least one must come.</summary>
    public void Expect(params ReadOnlySpan<string> errors) => expected.AddRange(errors);

    App Begin()
    {
        // Each restart brings other random numbers, but the same ones in each run of the test.
        var app = new App(new() { DataFolder = Folder, SharedFolder = SharedFolder, OpenPage = OpenedPages.Add, Seed = seed + restarts, Screen = screen });
        app.Time.DateSource = () => FirstDay + skipped + TimeSpan.FromSeconds(secondsBefore + app.Time.RealNow);
        app.Logged += entry =>
        {
            lock (log)
                log.Add(entry);
        };
        GameStart.AddScenes(app);
        if (hasGames)
            GameStart.AddGames(app);
        return app;
    }

    /// <summary>Ends the game as the player does, and starts it again with what it saved.</summary>
    public void Restart()
    {
        secondsBefore += App.Time.RealNow;
        restarts++;
        App.Dispose();
        App = Begin();
    }

    /// <summary>Restarts the game, and copies what it has saved to a folder from which the real window can go on.</summary>
    public void HandOver(string folder)
    {
        Restart();
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.GetFiles(Folder))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)), true);
    }

    /// <summary>Kills the game, and starts it again with what was on the disk at that moment.</summary>
    public void Kill()
    {
        FinishFiles();
        var saved = ReadSaved();
        Restart();
        foreach (var file in Directory.GetFiles(Folder))
            File.Delete(file);
        foreach (var (file, content) in saved)
            File.WriteAllBytes(file, content);
    }

    /// <summary>Waits until the game's files are written. A player's frame lasts longer than that takes, a test's doesn't.</summary>
    void FinishFiles() => App.Files.Finish(TimeSpan.FromSeconds(10));

    Dictionary<string, byte[]> ReadSaved()
    {
        while (true)
        {
            try
            {
                return Directory.GetFiles(Folder).ToDictionary(file => file, File.ReadAllBytes);
            }
            catch (FileNotFoundException)
            {
                // The game has just put a new file in the place of an old one; what is there now counts.
            }
        }
    }

    /// <summary>Marks lessons as done, as for a player who has had them already.</summary>
    public void Teach(params ReadOnlySpan<TutorialTypes> lessons)
    {
        foreach (var lesson in lessons)
            TutorialDataManager.Instance.SetTutorialCompleted(lesson);
    }

    /// <summary>Lets the calendar jump ahead, as if the game had slept.</summary>
    public void SkipTime(TimeSpan time) => skipped += time;

    /// <summary>Opens a scene and lets it begin.</summary>
    public void Open(string scene)
    {
        if (App.Scenes.Load(scene) is not { } load)
            throw Failed($"There is no scene \"{scene}\"");
        RunUntil(() => load.IsDone);
        Frames(2);
    }

    public void Open(Scenes scene)
    {
        if (scene == Scenes.Home)
            ComeFromFirstIsland();
        Open(scene.ToString());
    }

    /// <summary>Call it before home is opened. A player who hasn't finished the first island gets what it gives: its egg and some diamonds.</summary>
    protected static void ComeFromFirstIsland()
    {
        const int Diamonds = 7;
        if (GameData.IsTutorialCompleted)
            return;
        var bag = GameData.GetCarryingItemsData();
        if (bag.GetEggData(nameof(PombyType.Tiger)) is null)
            bag.AddItemsData(new PortableItemData_Egg { skinName = nameof(PombyType.Tiger), isVisible = true });
        GameData.SetCarryingItemsData(bag);
        GameData.SaveCharacter();
        GameData.GetWalletData().diamondCount = Math.Max(Diamonds, GameData.GetWalletData().diamondCount);
        GameData.SaveWallet();
        GameData.IsTutorialCompleted = true;
        GameData.SaveAchievements();
    }

    /// <summary>Lets seconds pass.</summary>
    public void Run(float seconds) => Frames((int)MathF.Round(seconds / Clock.Step));

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame(isLookedAt: i == count - 1);
    }

    /// <summary>Notes from now on what the player sees and hears. The test can then ask for single things and sounds.</summary>
    public Watch Watch() => new(this);

    /// <summary>Records from now on what the player hears. The test can then measure it or write it to a file.</summary>
    public Recording Record() => new(this);

    internal event Action? FrameEnded;

    // Painting takes a third of the time, and one picture in four shows the same mistakes.
    void Frame(bool isLookedAt = false)
    {
        App.Frame(Clock.Step, isShown: isLookedAt || FrameEnded is not null || App.Time.Frame % 4 == 0);
        if (App.Time.Frame % 4 == 0 && feet.FindGliding(App) is { } figure)
            throw Failed($"{figure.Owner.Path} glides while it plays {figure.Puppet.Current(0)?.Animation?.Name} {figure.Puppet.Current(1)?.Animation?.Name}");
        FrameEnded?.Invoke();
        if (App.IsBeginningAnew)
            Restart();
    }

    /// <summary>Runs until a condition is true. If that takes too many game seconds, the test fails and tells what was on the screen.</summary>
    public void RunUntil(Func<bool> condition, float atMost = 10, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var frames = (int)(atMost / Clock.Step); !condition(); frames--)
        {
            if (frames <= 0)
                throw Failed($"Waited {atMost} s in vain for {what}");
            Frame();
            FinishFiles();
        }
    }

    /// <summary>A failure that tells what the player would see now.</summary>
    public GameRunException Failed(string reason)
    {
        hasTold = true;
        return new($"{reason}\n{SceneReport.Of(App, log)}");
    }

    public virtual void Dispose()
    {
        // A test that has failed may have ended before the errors that it expects.
        var hasFailed = Marshal.GetExceptionPointers() != 0;
        App.Dispose();
        // The test may have deleted a folder itself. That must not hide a failure of the test.
        foreach (var folder in (ReadOnlySpan<string>)[Folder, SharedFolder])
            Clear(folder);
        GC.SuppressFinalize(this);
        if (!hasTold)
            CheckLog(hasFailed);
    }

    static void Clear(string folder)
    {
        for (var tries = 1; Directory.Exists(folder); tries++)
            try
            {
                Directory.Delete(folder, true);
            }
            catch (IOException) when (tries < 20)
            {
                // Another thread of the game still writes a file.
                Thread.Sleep(50);
            }
    }

    void CheckLog(bool hasFailed)
    {
        List<LogEntry> errors;
        lock (log)
            errors = log.FindAll(entry => entry.Level == LogLevel.Error);
        foreach (var error in errors)
            if (!expected.Exists($"{error}".Contains))
                throw new GameRunException($"The game logged an error: {error}", error.Exception);
        if (!hasFailed && expected.Find(words => !errors.Exists(error => $"{error}".Contains(words))) is { } missing)
            throw new GameRunException($"The game never logged the error \"{missing}\"");
    }
}

public sealed class GameRunException(string message, Exception? cause = null) : Exception(message, cause);
