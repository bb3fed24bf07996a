using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Starts an island; everything else waits for its turn here. The ways in come first, then all that lives there. When it
/// stands, the creature arrives and the curtain opens.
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

    /// <summary>Behind the closed curtain nobody can do anything, so an island that can't begin leads home, and home leads to the start menu.</summary>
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
