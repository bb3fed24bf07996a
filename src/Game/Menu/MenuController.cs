using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The start menu. It decides where Play leads: on with the tutorial, back to the last island, or home.</summary>
public sealed class MenuController : Component
{
    /// <summary>An ad of the studio's other games, when there is one.</summary>
    public PanelAdController? panelAdController { get => field.OrNull(); set; }

    Scenes currentScene;
    bool alreadyClicked;

    protected override void OnStarted()
    {
        DressupDataManager.LoadFromFile();
        SetCurrentScene();
        if (TempDataManager.Instance.GetLastVisitedScene() == Scenes.Intro)
            GoogleAnalytics.TrackPageview("Intro");
    }

    public void SetCurrentScene()
    {
        var player = GameData.GetPlayerData();
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Intro))
            currentScene = IsBuilt(Scenes.Tutorial) ? Scenes.Tutorial : Scenes.Home;
        else if (!EnumExtensions.TryParseName(player.lastScene, out currentScene) || Islands.Find(currentScene) is null || !IsBuilt(currentScene))
            currentScene = Scenes.Home;
        else if (App.Time.LocalNow - player.LastRecordedTime > TimeSpan.FromHours(Config.RESET_PLAYER_LOCATION_AFTER_HOURS))
        {
            currentScene = Scenes.Home;
            player.lastSeenPosition = default;
            GameData.SaveCharacter();
        }
        else
            TempDataManager.Instance.LastTransitionType = TransitionTypes.Intro;
    }

    // If this build lacks the scene that Play should open, Play leads home instead.
    bool IsBuilt(Scenes scene) => App.Scenes.CanLoad(scene.ToString());

    /// <summary>What the Play button does.</summary>
    public void LoadScene()
    {
        if (alreadyClicked)
            return;
        alreadyClicked = true;
        panelAdController?.Hide();
        if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Intro))
            TutorialFunnel.Track("1_ClickedPlay");
        if (!EnumExtensions.TryParseName(currentScene.ToString(), out Island island))
            island = Island.Home;
        if (!LoadingCanvas.EnableOverlay(island, LoadSceneName, 0))
            LoadSceneName();
    }

    void LoadSceneName() => SceneLoader.LoadSceneSimple(currentScene);
}
