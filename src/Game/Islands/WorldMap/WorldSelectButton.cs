using Zindlewood.Engine;

namespace Zindle;

/// <summary>Opens the sea map from wherever the creature is. Its mark says that the egg which the player looks for is on another island.</summary>
public sealed class WorldSelectButton : NotificationButton
{
    const float MarkSeconds = 5;
    const string TargetSceneName = "WorldsSelection";

    /// <summary>Raised when the player leaves an island by the map.</summary>
    public static readonly Signal OnLeavingIsland = new(isStatic: true);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        AddTriggerAction(LoadTransitionScene);
    }

    public override bool TryShowHint()
    {
        if (!base.TryShowHint())
            return false;
        ShowNotification(MarkSeconds, static () =>
        {
            // A player who is on the way to the map still looks for the egg.
            if (LoadingCanvas.Instance is not { IsOverlayPresent: true })
                HintsDataManager.Instance.LockedEggHint = null;
        });
        return true;
    }

    void LoadTransitionScene()
    {
        if (LoadingCanvas.Instance is { IsOverlayPresent: true })
            return;
        GameData.ResetPortalData();
        if (Character.Instance is { } creature)
        {
            creature.Save(true);
            Hold.UntilGone(creature);
        }
        TempDataManager.Instance.SetLastVisitedScene();
        TempDataManager.Instance.LastTransitionType = TransitionTypes.Boat;
        OnLeavingIsland.Raise();
        LoadingCanvas.ChangeBehind(Island.Jungle, () => AdBetweenScenes.Load(Scenes.Transition, TargetSceneName));
        HideNotification();
    }
}
