using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// An activity that is played in a scene of its own. It leaves word of itself, sends the player there, and settles how it
/// ended when the island starts again.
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
        if (session.CurrentActivityState is not { } left || left.Type != ActivityType)
            return;
        (State, session.CurrentActivityState) = (left.State, null);
        if (!IsActivityInProgress)
            return;
        if (IsSuccessfullyCompleted)
            Complete();
        else
            Reset();
    }

    public override void Begin()
    {
        // The player is leaving for somewhere else.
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
