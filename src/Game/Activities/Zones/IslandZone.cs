using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A zone of an island. It offers its activities visit by visit: each visit has some of its own, and what was left unfinished
/// on earlier ones. The rescue of its egg is offered on every visit until the egg is free.
/// </summary>
public sealed class IslandZone : Component
{
    readonly List<Activity> activities = [];
    readonly List<Minigame> minigames = [];
    readonly List<SideActivity> sideActivities = [];
    IslandZoneData zoneData = new();
    Island island;
    bool isResuming;

    public required IslandZoneId ZoneID { get; init; }

    /// <summary>What each visit offers, by the names of the activities. After the last one it begins anew.</summary>
    public required IReadOnlyList<Visit> Visits { get; init; }

    public IReadOnlyList<Activity> Activities => activities;
    public IReadOnlyList<Minigame> Minigames => minigames;

    /// <summary>True when its gate is open, or when the zone was opened for this scene alone.</summary>
    public bool IsUnlocked { get => field || GameData.IsZoneOpen(island, ZoneID); set; }

    int VisitIndex => zoneData.visitCount % Visits.Count;

    public void Initialize(Island ofIsland, IslandZoneData record, bool resumingGame)
    {
        (island, zoneData, isResuming) = (ofIsland, record, resumingGame);
        Owner.GetAllInChildren(activities);
        Owner.GetAllInChildren(sideActivities);
        InitializeActivities();
        if (Visits.Count > 0)
            OfferVisits();
        InitializeSideActivities();
    }

    void InitializeActivities()
    {
        var eggRescued = false;
        foreach (var activity in activities)
        {
            var record = new IslandActivityData(island, ZoneID, activity.Owner.Name);
            if (zoneData.TryGetActivityData(record.Identifier) is { } known)
                record = known;
            else
                zoneData.AddActivityData(record);
            activity.Data = record;
            activity.Initialize();
            activity.OnActivityCompleted.Add(SaveActivityData);
            if (activity is Minigame minigame)
                minigames.Add(minigame);
            if (activity is not EggBailout)
                continue;
            eggRescued |= record.completed;
            if (record.completed)
                activity.Disable();
            else
                activity.SetToWaiting();
        }
        if (eggRescued)
            return;
        // One fight at a time is enough, and the egg's comes first.
        foreach (var activity in activities)
            if (activity is Fighting and not EggBailout)
                activity.Disable();
    }

    /// <summary>A visit that goes on offers what is still unfinished; a new one also what was done before, except for buildings.</summary>
    void OfferVisits()
    {
        for (var visit = VisitIndex; visit >= 0; visit--)
            foreach (var name in Visits[visit].MainActivities)
            {
                if (Find(activities, name) is not { } activity)
                    Log.Error(isResuming ? "Missing activity" : "Missing predefined activity", this);
                else if (activity.Owner.IsActive && !activity.IsActivityWaiting && IsOffered(activity, isCurrent: visit == VisitIndex))
                    activity.SetToWaiting();
            }
    }

    bool IsOffered(Activity activity, bool isCurrent) =>
        activity.Data is not { completed: true } || isCurrent && !isResuming && activity is not DragDropActivity && !activity.IsActivityCompleted;

    void InitializeSideActivities()
    {
        foreach (var activity in sideActivities)
        {
            var record = zoneData.TryGetSideActivityData(activity.Owner.Name)
                ?? zoneData.CreateSideActivityData(activity.Owner.Name, activity.Duration);
            activity.OnDataChange.Add(SetSideActivityData);
            activity.OnCompleted.Add(() => GameData.SaveIsland(island));
            activity.Initialize(island, record);
        }
        if (Visits.Count == 0)
            return;
        foreach (var name in Visits[VisitIndex].SideActivities)
        {
            if (Find(sideActivities, name) is not { } activity)
                Log.Warning("Missing predefined side activity", this);
            else if (activity.Owner.IsActive && !(isResuming && activity.WasCompletedDuringCurrentVisit))
                activity.Ready(playFx: false);
        }
    }

    static T? Find<T>(List<T> list, string name) where T : Component => list.Find(known => known.Owner.Name == name);

    void SaveActivityData(Activity activity, bool success)
    {
        if (!success)
            return;
        GameData.SetActivityData(island, ZoneID, activity.Data!);
        GameData.SaveIsland(island);
    }

    void SetSideActivityData(IslandSideActivityData data) => GameData.SetSideActivityData(island, ZoneID, data);

    /// <summary>Counts the visit when the player leaves the island, unless a portal stands here: a player who comes back through it goes on with the same visit.</summary>
    public void ConfirmVisit()
    {
        if (IsUnlocked && !GameData.GetPortalData().IsPlacedInIsland)
            zoneData.CountVisit();
    }

    /// <summary>What one visit offers.</summary>
    public sealed record Visit(IReadOnlyList<string> MainActivities, IReadOnlyList<string> SideActivities);
}
