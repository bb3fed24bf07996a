using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// An activity that is played in a scene of its own. It notes which game was begun, and sends the player there. When the
/// island starts again, it gives the reward for a game that was won, and offers a lost one anew.
/// </summary>
public abstract class NonIslandActivity : Activity
{
    public required NonIslandActivityType ActivityType { get; init; }

    public abstract Scenes TargetScene { get; }

    /// <summary>Whether the last game that was begun here was won.</summary>
    public abstract bool IsSuccessfullyCompleted { get; }

    public override void Initialize()
    {
        base.Initialize();
        var session = TempDataManager.Instance;
        if (session.CurrentActivityState is { } left && left.Type == ActivityType)
        {
            (State, session.CurrentActivityState) = (left.State, null);
            if (IsActivityInProgress && !IsSuccessfullyCompleted)
                Reset();
            else if (IsActivityInProgress)
                Settle();
        }
        else if (GeneralDataManager.Instance.IsSpotWon(ActivityType, out var givesBox))
        {
            // The player won the game, but closed the program before he was back on the island.
            session.SpawnRewardInMiniGame = givesBox;
            Settle();
        }
    }

    void Settle()
    {
        Complete();
        GameData.SaveIsland(TempDataManager.Instance.CurrentIsland);
        GeneralDataManager.Instance.SettleWonSpot(ActivityType);
    }

    public override void Begin()
    {
        // The curtain is closing already, because the player has chosen to go somewhere else.
        if (LoadingCanvas.Instance is { IsOverlayPresent: true })
        {
            GiveUpPreparing();
            return;
        }
        base.Begin();
        HandOver();
        if (!LoadingCanvas.EnableOverlay(TempDataManager.Instance.CurrentIsland, Leave, 0))
            Leave();
    }

    /// <summary>Tells the other scene, and later this one, what was begun.</summary>
    protected virtual void HandOver() => TempDataManager.Instance.CurrentActivityState = (ActivityType, State);

    void Leave()
    {
        Character.Instance?.Save(overwriteScene: true);
        TempDataManager.Instance.SetLastVisitedScene();
        SceneLoader.LoadSceneSimple(TargetScene);
    }
}
