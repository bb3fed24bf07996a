using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens a scene by its name as soon as the creature walks in. For scenes that have no place among <see cref="Scenes"/>.</summary>
[Asleep]
public sealed class Loader : Component, ITriggerEnter, ITriggerExit, IUpdate
{
    public enum Loads { Island = 0, Minigame = 1 }

    bool charInArea;

    public static readonly Signal OnLoaderTransitionStart = new(isStatic: true);

    /// <summary>A mini-game is laid over this scene, an island takes its place.</summary>
    public required Loads Type { get; init; }
    public required string SceneToLoadName { get; init; }

    protected override void OnCreated()
    {
        if (Owner.GetInChildren<ActiveArea>() is not { } area)
            return;
        area.Initialize();
        area.OnCharEntered.Add(area.PlayParticles);
    }

    public void OnTriggerEnter(Collider other) => charInArea |= other.Owner.Get<Character>() is not null;

    public void OnTriggerExit(Collider other) => charInArea &= other.Owner.Get<Character>() is null;

    public void Update()
    {
        if (!charInArea || !App.Scenes.CanLoad(SceneToLoadName))
            return;
        charInArea = false;
        OnLoaderTransitionStart.Raise();
        App.Scenes.Load(SceneToLoadName, Type == Loads.Island ? LoadMode.Single : LoadMode.Additive);
    }

    /// <summary>Ends the mini-game on top; the scene below it comes back.</summary>
    public static void UnloadActiveScene()
    {
        if (App.Current.Scenes.Active is { } top)
            App.Current.Scenes.Close(top);
    }
}
