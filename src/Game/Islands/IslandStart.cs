using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Starts an island, one part after the other: first the ways in and out, then all that lives there. After that, the creature
/// arrives and the curtain opens.
/// </summary>
public abstract class IslandStart : Component
{
    public required EntrancesController Entrances { get; init; }

    protected Character MainChar => Entrances.MainChar;

    protected sealed override void OnStarted()
    {
        try
        {
            Entrances.Init();
            SetUp();
        }
        catch (Exception exception)
        {
            Log.Error(exception, this);
            TurnBack();
            return;
        }
        MainChar.FinishUnboarding();
        CameraController.Instance?.CatchUp();
        LoadingCanvas.DisableOverlay();
    }

    /// <summary>Called when the island couldn't start. So that the player isn't left behind a closed curtain, opens the home island, or the start menu if this is the home island.</summary>
    void TurnBack()
    {
        if (App.Scenes.Active?.Name == nameof(Scenes.Home))
            HomeButton.LoadIntroScene(() => LoadingCanvas.DisableOverlay());
        else
            SceneLoader.LoadSceneSimple(Scenes.Home);
    }

    /// <summary>Prepares the creature, and before or after it what else is on the island.</summary>
    protected abstract void SetUp();
}
