using Zindlewood.Engine;

namespace Zindle;

/// <summary>Leaves for the start menu; Play comes back to this place.</summary>
public sealed class HomeButton : AnimatableButton
{
    public static readonly Signal OnHomeButtonClicked = new(isStatic: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        TriggerEvent.Add(LoadIntroScene);
    }

    static void LoadIntroScene()
    {
        OnHomeButtonClicked.Raise();
        SceneLoader.LoadSceneSimple(Scenes.Intro, DestroyUI);
    }

    // The menu has no HUD, not even for a frame; the next scene makes a new one.
    static void DestroyUI()
    {
        UI.Instance?.Owner.SetActive(false);
        UI.Instance?.Owner.Destroy();
    }
}
