using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens a scene by its name as soon as the creature walks in. For scenes that have no place among <see cref="Scenes"/>.</summary>
public sealed class Loader : Component, ITriggerEnter, ITriggerExit, IUpdate
{
    public enum Loads { Island = 0, Minigame = 1 }

    static readonly PerGame<Action?> TransitionStart = new(() => null);

    bool m_charInArea;
    ActiveArea? m_activeAreaParticles;

    public static event Action? OnLoaderTransitionStart { add => TransitionStart.Value += value; remove => TransitionStart.Value -= value; }

    /// <summary>A mini-game is laid over this scene, an island takes its place.</summary>
    public required Loads Type { get; init; }
    public required string SceneToLoadName { get; init; }

    protected override void OnEnabled()
    {
        m_activeAreaParticles = Owner.GetInChildren<ActiveArea>();
        m_activeAreaParticles?.Initialize();
        m_activeAreaParticles?.OnCharEntered += m_activeAreaParticles.PlayParticles;
    }

    protected override void OnDisabled() => m_activeAreaParticles?.OnCharEntered -= m_activeAreaParticles.PlayParticles;

    public void OnTriggerEnter(Collider other) => m_charInArea |= other.Owner.Get<Character>() is not null;

    public void OnTriggerExit(Collider other) => m_charInArea &= other.Owner.Get<Character>() is null;

    public void Update()
    {
        if (!m_charInArea || !App.Scenes.CanLoad(SceneToLoadName))
            return;
        m_charInArea = false;
        TransitionStart.Value?.Invoke();
        App.Scenes.Load(SceneToLoadName, Type == Loads.Island ? LoadMode.Single : LoadMode.Additive);
    }

    /// <summary>Ends the mini-game on top; the scene below it comes back.</summary>
    public static void UnloadActiveScene()
    {
        if (App.Current.Scenes.Active is { } top)
            App.Current.Scenes.Close(top);
    }
}
