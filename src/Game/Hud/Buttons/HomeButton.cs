using Zindlewood.Engine;

namespace Zindle;

/// <summary>Leaves for the start menu; Play comes back to this place.</summary>
public sealed class HomeButton : AnimatableButton
{
    static readonly PerGame<Action?> Clicked = new(() => null);

    public static event Action? OnHomeButtonClicked { add => Clicked.Value += value; remove => Clicked.Value -= value; }

    protected override void OnCreated()
    {
        base.OnCreated();
        TriggerEvent += LoadIntroScene;
    }

    static void LoadIntroScene()
    {
        Clicked.Value?.Invoke();
        Character.Instance?.Save(true);
        SceneLoader.LoadSceneSimple(Scenes.Intro, DestroyUI);
    }

    // The menu has no HUD, not even for a frame; the next scene makes a new one.
    static void DestroyUI()
    {
        UI.Instance?.Owner.SetActive(false);
        UI.Instance?.Owner.Destroy();
    }
}
