using System.Collections.Concurrent;

namespace Zindlewood.Engine;

/// <summary>What a game needs from the machine it runs on.</summary>
public sealed class AppSetup
{
    /// <summary>The folder for saved files; made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder for what several games share; null if they share nothing.</summary>
    public string? SharedFolder { get; init; }

    /// <summary>The folder of baked content: beside a published game, else where the build says that it put it.</summary>
    public string ContentFolder { get; init; } = FindContent();

    static string FindContent() =>
        Path.Combine(AppContext.BaseDirectory, "content") is var beside && !Directory.Exists(beside) && AppContext.GetData("Zindlewood.Content") is string built
            ? Path.GetFullPath(built, AppContext.BaseDirectory)
            : beside;

    /// <summary>Shows a web page outside the game; without it none is shown.</summary>
    public Action<Uri>? OpenPage { get; init; }

    /// <summary>The link with which the player has opened the game, or null.</summary>
    public string? OpenedByLink { get; init; }

    /// <summary>The player's language, as a tag such as "de-AT".</summary>
    public string Language { get; init; } = SystemLanguage.Default;

    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>Width and height of the picture in pixels at the start.</summary>
    public (int Width, int Height) Screen { get; init; } = (1280, 720);
}

/// <summary>
/// One running game: its clock, its objects and its systems. <see cref="Frame"/> advances it; nothing here knows a
/// window. Several may run side by side, each on a thread of its own, and ending one leaves nothing behind.
/// </summary>
public sealed class App : IDisposable
{
    // The running game, also for work that it starts on other threads, and for what comes after an await.
    static readonly AsyncLocal<App?> Flow = new(static change => running = change.CurrentValue);

    // The present value of Flow, kept for each thread, because the game reads it many times in a frame.
    [ThreadStatic] static App? running;

    readonly ConcurrentQueue<Action> posted = new();
    SynchronizationContext? contextBefore;
    object?[] statics = new object?[64];
    bool isOver;

    public App(AppSetup setup)
    {
        if (Running is not null)
            throw new InvalidOperationException("Another game is still running; dispose it first");
        Setup = setup;
        ComeToThisThread();
        SavedState.CarryOutExchange(setup.DataFolder);
        Random = new(setup.Seed);
        Preferences = new(setup.DataFolder, Files);
        Scenes = new(this);
        LifeCycle = new(this);
        World = new(this);
        Routines = new(this);
        Resources = new(this);
        Screen = new(setup.Screen.Width, setup.Screen.Height);
        Physics = new(this);
        Pointer = new(this);
        Tweens = new(this);
        Animations = new();
        Canvases = new(this);
        Screen.Resized.Add(Canvases.Fit);
        Painter = new(this);
        Pages = new(this);
        Sound = new(this);
        Web = new(this);
    }

    /// <summary>The game that this thread runs or works for, or null.</summary>
    public static App? Running => running;

    /// <summary>The game that this thread runs or works for; for static services, which have no object to ask.</summary>
    public static App Current => running ?? throw new InvalidOperationException("No game is running");

    public AppSetup Setup { get; }
    public Clock Time { get; } = new();
    public SeededRandom Random { get; }
    public World World { get; }
    internal LifeCycle LifeCycle { get; }
    public RoutineSet Routines { get; }
    public SceneSet Scenes { get; }
    public Resources Resources { get; }
    public Screen Screen { get; }
    public Physics Physics { get; }
    public Pointer Pointer { get; }
    public Keys Keys { get; } = new();
    public Clipboard Clipboard { get; } = new();
    public TweenSet Tweens { get; }
    public AnimationSet Animations { get; }
    public CanvasSet Canvases { get; }
    public Painter Painter { get; }
    public PageStore Pages { get; }
    public SoundSystem Sound { get; }
    public WebClient Web { get; }
    public Preferences Preferences { get; }

    /// <summary>File work off the main thread; the game ends only when it is done.</summary>
    public FileQueue Files { get; } = new();

    /// <summary>True after <see cref="Quit"/>; the host then ends the loop.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>True after <see cref="BeginAnew"/>; the host then starts another game in this one's place.</summary>
    public bool IsBeginningAnew { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>True once a file could not be saved: the folder can't be written, or the disk is full. Code that saves everything again sets it back first.</summary>
    public bool HasFailedToSave { get; set; }

    /// <summary>True once a saved file was there, but out of the game's reach. Nothing is saved then: it would take the place of what the player has.</summary>
    public bool HasUnreadFiles { get; internal set; }

    /// <summary>The previous versions of the files that this game has read or saved, each with its file. They give up their room on a full disk.</summary>
    internal ConcurrentDictionary<string, string> PreviousVersions { get; } = [];

    /// <summary>Set it to learn where each frame's time goes.</summary>
    public FrameTimes? FrameTimes { get; set; }

    /// <summary>Hears every log entry, on the thread that wrote it. No signal, since those write into the log themselves.</summary>
    public Action<LogEntry>? Logged { get; set; }

    /// <summary>For tests: called after each file that was saved safely. The disk then holds what a game killed at that moment would leave.</summary>
    public Action? Saved { get; set; }

    /// <summary>Raised with a link that the player has opened while the game runs.</summary>
    public readonly Signal<string> LinkOpened = new();

    /// <summary>Raised when the game ends, after the last object is gone.</summary>
    public readonly Signal Ended = new();

    /// <summary>Runs an action on the main thread at the start of the next frame. Safe from any thread.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>Lets the calling thread run the game from now on; another one may have made it.</summary>
    public void ComeToThisThread()
    {
        Flow.Value = this;
        if (SynchronizationContext.Current is not MainThread)
            contextBefore = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(new MainThread(this));
    }

    /// <summary>
    /// Advances the game by one frame; the order of the phases is a promise that the game relies on. A frame that isn't
    /// shown leaves out the picture, and nothing else.
    /// </summary>
    public void Frame(double realSeconds, bool isShown = true)
    {
        FrameTimes?.Begin();
        var fixedSteps = Time.Advance(realSeconds);
        Pointer.Read();
        RunPosted();
        FrameTimes?.End(FramePhase.Input);
        LifeCycle.RunPendingStarts();
        FrameTimes?.End(FramePhase.Starts);
        for (var i = 0; i < fixedSteps; i++)
        {
            Time.EnterFixedStep();
            LifeCycle.FixedSteps.Call(static component => component.FixedStep());
            FrameTimes?.End(FramePhase.FixedSteps);
            Physics.Step();
            FrameTimes?.End(FramePhase.Contacts);
            Time.LeaveFixedStep();
        }
        Pointer.Dispatch(fixedSteps > 0);
        FrameTimes?.End(FramePhase.PointerEvents);
        LifeCycle.Updates.Call(static component => component.Update());
        FrameTimes?.End(FramePhase.Updates);
        Routines.Tick();
        FrameTimes?.End(FramePhase.Routines);
        Tweens.Tick();
        FrameTimes?.End(FramePhase.Tweens);
        Animations.Tick();
        FrameTimes?.End(FramePhase.Animations);
        LifeCycle.LateUpdates.Call(static component => component.LateUpdate());
        FrameTimes?.End(FramePhase.LateUpdates);
        Canvases.Layout();
        FrameTimes?.End(FramePhase.Layout);
        Painter.Paint(isShown);
        FrameTimes?.End(FramePhase.Painting);
        Sound.Tick();
        FrameTimes?.End(FramePhase.Sound);
        Routines.TickFrameEnd();
        LifeCycle.RunDestructions();
        FrameTimes?.End(FramePhase.Endings);
        Scenes.RunSwitch();
    }

    void RunPosted()
    {
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--)
            Guard.Call(action);
    }

    /// <summary>Tells the game that it lost or got back the player's attention.</summary>
    public void SetPaused(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        foreach (var listener in World.FindAll<IAppEvents>())
            Guard.Call(() => listener.OnPaused(paused), listener);
        // No frame runs until the player is back, and he may never come back.
        if (paused)
            Save();
    }

    /// <summary>Lets the components of all active objects store what is only in memory.</summary>
    public void Save()
    {
        foreach (var listener in World.FindAll<IAppEvents>())
            Guard.Call(listener.Save, listener);
    }

    /// <summary>Asks the game to end; components hear it now, the host leaves its loop after the frame.</summary>
    public void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        foreach (var listener in World.FindAll<IAppEvents>())
            Guard.Call(listener.OnQuit, listener);
        Save();
    }

    /// <summary>Asks the game to end and to start again with what is saved then.</summary>
    public void BeginAnew()
    {
        IsBeginningAnew = true;
        Quit();
    }

    internal ref object? Statics(int slot)
    {
        if (slot >= statics.Length)
            Array.Resize(ref statics, Math.Max(slot + 1, statics.Length * 2));
        return ref statics[slot];
    }

    internal void Write(LogEntry entry) => Logged?.Invoke(entry);

    public void Dispose()
    {
        if (isOver)
            return;
        isOver = true;
        ComeToThisThread();
        Quit();
        World.EndEverything();
        foreach (var value in statics)
            if (value is IDisposable service)
                Guard.Call(service.Dispose, service);
        Preferences.Save();
        if (!Files.Finish(atMost: TimeSpan.FromSeconds(10)))
            Log.Error("Some files could not be written in time");
        Ended.Raise();
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        Flow.Value = null;
    }

    /// <summary>Brings awaited work back to the main thread, once a frame.</summary>
    sealed class MainThread(App app) : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => app.Post(() => callback(state));
        public override void Send(SendOrPostCallback callback, object? state) => throw new NotSupportedException("The game never waits for itself");
        public override SynchronizationContext CreateCopy() => this;
    }
}
