using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Shows the way to an egg or a gift for each treasure map that is used, until it has been won. An island remembers where its
/// map leads, and the first map comes with a lesson.
/// </summary>
public class TreasureMapController : PathBase
{
    const float TutorialHintDelay = 1;
    const int UnlockedMapsCount = 5;

    /// <summary>From the activity to where the line ends: in front of it.</summary>
    static readonly Vector3 InFront = new(0, 0, -3);

    bool isTutorialCompleted;
    Routine? unrolling;

    public required ActivityManager ActivityManager { get; init; }
    public required Character MainChar { get; init; }

    /// <summary>The reward that the way leads to.</summary>
    protected Activity? TargetActivity { get => field.OrNull(); set; }

    protected override bool IsAside => ActivityManager.IsAnyActivityInProgress;

    static TutorialDataManager Tutorials => TutorialDataManager.Instance;
    static GeneralDataManager Progress => GeneralDataManager.Instance;

    bool HasReward => ActivityManager.GetClosestRewardPos(out _, out _);

    protected override void OnEnabled()
    {
        UIButtonsController.Instance?.AddCallbackToTreasureMapButton(CreatePath);
        MainChar.OnEnableAfterSpawn.Add(Init);
        MainChar.OnCharMovementLockUpdate.Add(OnCharMovementLocked);
    }

    // The next scene has the same HUD, but maybe no treasures. A player who leaves in the middle of the lesson can get it on another island.
    protected override void OnDestroyed()
    {
        ToggleMapButton(false);
        Tutorials.SetTutorialActive(TutorialTypes.TreasureMap, false);
    }

    void OnCharMovementLocked(bool isLocked) => CanUpdatePath = !isLocked;

    static void ToggleMapButton(bool isOn) => UIButtonsController.Instance?.ToggleButton(ButtonTypes.TreasureMap, isOn);

    /// <summary>Called when the creature has arrived. Shows the way again if a map was used here before; else offers a map, if there is a reward to find.</summary>
    protected virtual void Init()
    {
        isTutorialCompleted = Tutorials.IsTutorialCompleted(TutorialTypes.TreasureMap);
        if (!Tutorials.IsTutorialCompleted(TutorialTypes.Exploration) || TryReturnToTarget() || Tutorials.IsAnyTutorialActive() || !HasReward)
            ToggleMapButton(false);
        else if (isTutorialCompleted)
            ToggleMapButton(true);
        else
            StartRoutine(ShowTutorialHint());
    }

    bool TryReturnToTarget()
    {
        if (Progress.TreasureMapActivity(ActivityManager.Island) is not { } identifier)
            return false;
        var target = ActivityManager.IslandZones.SelectMany(static zone => zone.Activities).FirstOrDefault(activity => activity.Data?.Identifier == identifier);
        if (target?.Data is { completed: false })
        {
            if (HasSomethingToWin(target))
            {
                LeadTo(target);
                OnPathCreated();
                return true;
            }
            // Another game gives the gift now, or none does while the creature carries one. So the player gets the map back.
            Progress.IsTreasureMapUnlocked = true;
        }
        Progress.SetTreasureMapLocationFree(ActivityManager.Island);
        if (!isTutorialCompleted)
            CompleteTutorial(updateOnlySaveData: false);
        return false;
    }

    /// <summary>Whether the activity gives a reward on this visit. Of all mini-games, only one does.</summary>
    static bool HasSomethingToWin(Activity target) => target is not Minigame || target == IslandGiftsManager.Instance?.ActiveGiftActivity;

    /// <summary>The lesson: everything but the map is out of reach, and a hand shows that the map must be dragged onto the creature.</summary>
    IEnumerator<Wait?> ShowTutorialHint()
    {
        using var hold = new Hold(this);
        if (!Progress.IsTreasureMapUnlocked)
            Progress.SetUnlockedTreasureMapsCount(UnlockedMapsCount);
        ToggleMapButton(false);
        Tutorials.SetTutorialActive(TutorialTypes.TreasureMap, true);
        Tutorials.IsShowingTreasureMapHint = true;
        yield return Yielder.Wait(TutorialHintDelay);
        ToggleMapButton(true);
        yield return null;
        yield return null;
        if (UIButtonsController.Instance?.TryShowButtonSwipeHint(ButtonTypes.TreasureMap, MainChar.Owner, 0, -1, flipX: false) == true)
            yield return Wait.Until(static () => !Tutorials.IsShowingTreasureMapHint);
        HideTutorialHint();
    }

    public static void HideTutorialHint()
    {
        Tutorials.IsShowingTreasureMapHint = false;
        UIButtonsController.Instance?.DestroyHint();
    }

    public void CompleteTutorial(bool updateOnlySaveData)
    {
        if (!updateOnlySaveData)
        {
            isTutorialCompleted = true;
            Tutorials.SetTutorialActive(TutorialTypes.TreasureMap, false);
        }
        Tutorials.SetTutorialCompleted(TutorialTypes.TreasureMap);
    }

    /// <summary>Called when the player has used a map: shows the way to the reward.</summary>
    public override void CreatePath()
    {
        HideTutorialHint();
        if (!ActivityManager.GetClosestRewardPos(out _, out var reward))
        {
            Log.Info("No more rewards in island", this);
            return;
        }
        ToggleMapButton(false);
        Progress.SetTreasureMapUseLocation(ActivityManager.Island, reward!.Data!.Identifier);
        LeadTo(reward);
        unrolling = StartRoutine(Unroll());
    }

    void LeadTo(Activity reward)
    {
        if (!isTutorialCompleted)
            Tutorials.SetTutorialActive(TutorialTypes.TreasureMap, true);
        TargetActivity = reward;
        PathEndPos = reward.Place.Position;
        reward.OnActivityCompleted.Add(OnGiftTaken);
    }

    /// <summary>The map opens over the creature, flies to the ground, and there the way begins.</summary>
    IEnumerator<Wait?> Unroll()
    {
        yield return App.World.Spawn(new UnrolledMapTemplate(), MainChar.Owner).Need<UnrolledMap>().Show();
        OnPathCreated();
    }

    void OnGiftTaken(Activity activity, bool complete)
    {
        if (!complete)
        {
            Log.Info("Activity was not complete", this);
            return;
        }
        Log.Info("Completed activity, removing path", this);
        activity.OnActivityCompleted.Remove(OnGiftTaken);
        TargetActivity = null;
        ClearPath();
    }

    public override void ClearPath()
    {
        StopRoutine(unrolling);
        OnPathCleared();
        Progress.SetTreasureMapLocationFree(ActivityManager.Island);
        if (!isTutorialCompleted)
            CompleteTutorial(updateOnlySaveData: true);
    }

    protected override IEnumerator<Wait?> DestroyPath()
    {
        // The lesson ends with its treasure, and the next map may be used.
        if (!isTutorialCompleted)
            CompleteTutorial(updateOnlySaveData: false);
        StartRoutine(OfferNextMap());
        return OnPathDestroyed();
    }

    /// <summary>The map comes back together with the other buttons, which are away while the treasure is won.</summary>
    IEnumerator<Wait?> OfferNextMap()
    {
        yield return Wait.Until(static () => !Hold.Keeps(Control.Buttons));
        if (!Tutorials.IsAnyTutorialActive() && HasReward)
            ToggleMapButton(true);
    }

    // These change only the line on the ground, not what is saved of the map.

    protected void OnPathCreated()
    {
        if (TargetActivity is not null)
            PathEndPos += InFront;
        base.CreatePath();
    }

    protected void OnPathCleared() => base.ClearPath();

    protected IEnumerator<Wait?> OnPathDestroyed() => base.DestroyPath();
}
