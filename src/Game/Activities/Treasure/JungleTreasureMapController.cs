/*
 * Leads from one unfinished exploration point to the next. Init lays the first way; when its
 * activity is completed, the line is cleared and, after a pause, CreatePath looks for the next
 * point. The path methods read IsExplored anew on each call, and once it is true they hand over to
 * the base class, with its maps and saved progress.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Leads a new player from one activity in the jungle to the next. After that tour, treasure maps work as on the other islands.</summary>
public sealed class JungleTreasureMapController : TreasureMapController
{
    const float WaitForRespawn = 1;

    Routine? respawnRoutine;

    public required IReadOnlyList<ExplorationPoint> ExplorationPoints { get; init; }

    static bool IsExplored => TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Exploration);

    protected override void Init()
    {
        base.Init();
        if (!IsExplored)
            CreatePath();
    }

    public override void CreatePath()
    {
        if (IsExplored)
        {
            base.CreatePath();
            return;
        }
        if (ExplorationPoints.FirstOrDefault(static point => !point.IsCompleted) is not { } next)
            return;
        // Must be set before OnPathCreated, which shifts the end by -3 in Z only when there is a
        // target: a point at Z 10 gets a line to Z 7. Without an activity the line ends at the
        // point itself, and no handler leads on.
        TargetActivity = next.Activity;
        TargetActivity?.OnActivityCompleted.Add(OnExplorationActivityCompleted);
        PathEndPos = next.Position;
        OnPathCreated();
    }

    void OnExplorationActivityCompleted(Activity activity, bool complete)
    {
        if (!complete)
            return;
        activity.OnActivityCompleted.Remove(OnExplorationActivityCompleted);
        TargetActivity = null;
        StopRoutine(respawnRoutine);
        respawnRoutine = StartRoutine(LeadOn());
    }

    IEnumerator<Wait?> LeadOn()
    {
        ClearPath();
        yield return Yielder.Wait(WaitForRespawn);
        CreatePath();
    }

    public override void ClearPath()
    {
        if (IsExplored)
            base.ClearPath();
        else
            OnPathCleared();
    }

    /// <summary>
    /// The base version would also complete the map lesson and offer another map, so during the
    /// tour only the line goes.
    /// </summary>
    protected override IEnumerator<Wait?> DestroyPath() => IsExplored ? base.DestroyPath() : OnPathDestroyed();
}
