using Lumoria;
using Zindlewood.Engine;

/// <summary>The loads of one running game, behind <see cref="SceneLoader"/>.</summary>
sealed class SceneLoading
{
    readonly SceneSet scenes;

    // The load that is under way: one that is held back, or one of a scene that will lie over the active one.
    LoadOperation? cachedLoadingOperation;
    bool isClosing;

    public SceneLoading(App app)
    {
        scenes = app.Scenes;
        scenes.SceneLoaded.Add((_, _) => Announce());
    }

    bool HasOverlaidScene => scenes.Loaded.Count > 1;

    public Signal SceneLoaded { get; } = new(once: true);
    public Signal SceneLoadedAlways { get; } = new();

    public bool LoadSimple(string name, Action? onSceneLoaded)
    {
        if (!IsInBuild(name))
            return false;
        TellOnceLoaded(onSceneLoaded);
        GoogleAnalytics.TrackPageview(name);
        scenes.Load(name);
        return true;
    }

    public void StartHeld(string name, Action? onReady)
    {
        if (cachedLoadingOperation is not null)
            return;
        // An overlay hides the screen by now: going home is better than leaving the player in the dark.
        if (!IsInBuild(name) && !IsInBuild(name = nameof(Scenes.Home)))
            return;
        GoogleAnalytics.TrackPageview(name);
        cachedLoadingOperation = scenes.Load(name, allowActivation: false);
        WhenReady(cachedLoadingOperation!, onReady);
    }

    void WhenReady(LoadOperation load, Action? onReady)
    {
        if (load.Progress >= .9f)
            onReady?.Invoke();
        else
            App.Current.Post(() => WhenReady(load, onReady));
    }

    public void FinishHeld()
    {
        if (cachedLoadingOperation is not null)
            cachedLoadingOperation.AllowActivation = true;
        cachedLoadingOperation = null;
    }

    public bool LoadAdditive(string name, IReadOnlyCollection<SceneObject> keepVisible, Action? onSceneLoaded)
    {
        if (cachedLoadingOperation is not null || HasOverlaidScene)
        {
            Log.Info($"Tried to load multiple additive scenes: {name} and {cachedLoadingOperation?.Name ?? scenes.Active?.Name}");
            return false;
        }
        if (!IsInBuild(name))
            return false;
        TellOnceLoaded(onSceneLoaded);
        GoogleAnalytics.TrackPageview(name);
        var load = scenes.Load(name, LoadMode.Additive, keepVisible: keepVisible)!;
        cachedLoadingOperation = load;
        load.Completed.Add(() => cachedLoadingOperation = null);
        return true;
    }

    public bool TryClose(Action? onSceneClosed, bool showRootsAgain)
    {
        if (cachedLoadingOperation is not null || isClosing)
        {
            Log.Info("Tried to unload scene while async loading operation still executing");
            return false;
        }
        if (!HasOverlaidScene)
            return false;
        isClosing = true;
        // The caller is part of the scene that ends, so it gets its answer first.
        App.Current.Post(() =>
        {
            isClosing = false;
            if (scenes.Active is { } top)
                scenes.Close(top, showRootsAgain);
            Announce();
            onSceneClosed?.Invoke();
        });
        return true;
    }

    public void Reload()
    {
        if (scenes.Active is { } active)
            scenes.Load(active.Name, LoadMode.Top);
    }

    // A signal forgets the callbacks of destroyed components. This lambda belongs to none, so even a caller that is gone with the last scene is called back.
    void TellOnceLoaded(Action? onSceneLoaded) => SceneLoaded.Only(() => onSceneLoaded?.Invoke());

    void Announce()
    {
        SceneLoadedAlways.Raise();
        SceneLoaded.Raise();
    }

    bool IsInBuild(string name)
    {
        if (scenes.CanLoad(name))
            return true;
        Log.Info($"Tried to load non existing scene: {name}");
        return false;
    }
}
