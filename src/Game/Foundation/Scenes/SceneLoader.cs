using Zindle;
using Zindlewood.Engine;

/// <summary>Takes the player from scene to scene: single loads, held loads behind an overlay, and scenes laid over another one.</summary>
public static class SceneLoader
{
    static readonly PerGame<SceneLoading> Loading = new(() => new(App.Current));

    /// <summary>Raised once, when the requested scene has become active.</summary>
    public static Signal OnSceneLoaded => Loading.Value.SceneLoaded;

    /// <summary>Raised on every change of the active scene.</summary>
    public static Signal OnSceneLoadedAlways => Loading.Value.SceneLoadedAlways;

    public static void AddPersistentEvent(Action action) => OnSceneLoadedAlways.Add(action);

    public static void RemovePersistentEvent(Action action) => OnSceneLoadedAlways.Remove(action);

    /// <summary>Replaces the active scene; false when the build has no such scene.</summary>
    public static bool LoadSceneSimple(Scenes scene, Action? onSceneLoaded = null) => Loading.Value.LoadSimple(scene.ToString(), onSceneLoaded);

    /// <summary>Loads a scene but holds it back until <see cref="FinishLoadingAsync"/>; the callback says that it is ready.</summary>
    public static void StartLoadingAsync(Scenes scene, Action? onSceneReadyCallback = null) => Loading.Value.StartHeld(scene.ToString(), onSceneReadyCallback);

    /// <summary>Lets the held scene appear.</summary>
    public static void FinishLoadingAsync() => Loading.Value.FinishHeld();

    /// <summary>Lays a scene over the active one, whose root objects are switched off, except the excluded ones. False when a scene lies over another one already, a load is under way, or the build has no such scene.</summary>
    public static bool LoadSceneAdditive(Scenes scene, IReadOnlyCollection<SceneObject>? excludeFromDisabling = null, Action? onSceneLoaded = null) =>
        Loading.Value.LoadAdditive(scene.ToString(), excludeFromDisabling ?? [], onSceneLoaded);

    /// <summary>Ends the scene laid over another one; false when there is none, or while a load is under way.</summary>
    public static bool TryCloseLoadedScene(Action? onSceneClosed = null, bool loadPreviousSceneState = true) =>
        Loading.Value.TryClose(onSceneClosed, loadPreviousSceneState);

    /// <summary>Begins the active scene anew. If it lies over another scene, that one stays as it is.</summary>
    public static void ReloadCurrentScene() => Loading.Value.Reload();

    /// <summary>True on the islands: there, a saved game remembers the scene and where the creature stands.</summary>
    public static bool CanSavePlayerDataInScene()
    {
        if (EnumExtensions.TryParseName<Scenes>(App.Current.Scenes.Active?.Name, out var scene))
            return Islands.Find(scene) is not null;
        Log.Error("Failed to parse scene!");
        return false;
    }
}
