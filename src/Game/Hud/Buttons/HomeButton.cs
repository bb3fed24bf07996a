using Zindlewood.Engine;

namespace Zindle;

/// <summary>Leaves for the start menu; Play comes back to this place.</summary>
public sealed class HomeButton : AnimatableButton
{
    public static readonly Signal OnHomeButtonClicked = new(isStatic: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        TriggerEvent.Add(Leave);
    }

    static void Leave()
    {
        OnHomeButtonClicked.Raise();
        LoadIntroScene();
    }

    /// <summary>Opens the start menu from an island.</summary>
    public static void LoadIntroScene(Action? onSceneLoaded = null) => SceneLoader.LoadSceneSimple(Scenes.Intro, () =>
    {
        // The menu has no HUD, not even for a frame; the next scene makes a new one.
        UI.Instance?.Owner.SetActive(false);
        UI.Instance?.Owner.Destroy();
        onSceneLoaded?.Invoke();
    });
}
