using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Looks after the zones of an island: starts them, keeps the island's record in step with what the player does, tells the
/// rest of the game while an activity goes on, and knows where the next egg or gift is.
/// </summary>
public sealed class ActivityManager : Singleton<ActivityManager>
{
    readonly List<Activity> currentActivities = [];
    IslandData islandData = null!;

    public required Island Island { get; init; }
    public required IReadOnlyList<IslandZone> IslandZones { get; init; }
    public DiamondChestSpawner? DiamondChestSpawner { get => field.OrNull(); init; }

    /// <summary>Raised when an island's manager has been created. Each listener is called only once.</summary>
    public static readonly Signal OnInstanceCreated = new(isStatic: true, once: true);

    /// <summary>Raised when an activity of the island begins.</summary>
    public static readonly Signal OnActivityStarted = new(isStatic: true);

    /// <summary>Raised when one ends, won or not.</summary>
    public static readonly Signal OnActivityCompleted = new(isStatic: true);

    public bool IsAnyActivityInProgress => currentActivities.Count > 0;

    public bool IsActivityInProgress(Activity? activity) => activity is not null && currentActivities.Contains(activity);

    protected override void OnCreated()
    {
        base.OnCreated();
        OnInstanceCreated.Raise();
    }

    /// <summary>Opens a zone of this island until the scene ends. Called between two islands, it opens the next one's zone.</summary>
    [Asleep]
    public static void UnlockZone(IslandZoneId zone)
    {
        if (Instance is { } manager)
            manager.SetZoneUnlocked(zone);
        else
            OnInstanceCreated.Add(() => UnlockZone(zone));
    }

    [Asleep]
    public void SetZoneUnlocked(IslandZoneId zone) => IslandZones.FirstOrDefault(known => known.ZoneID == zone)?.IsUnlocked = true;

    public void Init()
    {
        islandData = GameData.GetIslandData(Island)!;
        GeneralDataManager.Instance.BeginVisit(Island);
        IslandGiftsManager.OnMinigameCompleted.Add(_ => GameData.SaveIsland(Island));
        // A player who left in the middle of a visit, or didn't come by ship, goes on with the same visit.
        var resumingGame = islandData.IsGamePaused || TempDataManager.Instance.LastTransitionType != TransitionTypes.Boat;
        foreach (var zone in IslandZones)
        {
            zone.Initialize(Island, islandData.GetIslandZoneData(zone.ZoneID), resumingGame);
            foreach (var activity in zone.Activities)
            {
                activity.OnActivityStarted.Add(ActivityStarted);
                activity.OnActivityCompleted.Add(ActivityCompleted);
            }
        }
        IslandGiftsManager.Instance?.EnableGiftSpawning();
        islandData.IsGamePaused = false;
        // A zone may just have completed a game that was won in another scene.
        GameData.SaveIsland(Island);
        DiamondChestSpawner?.Initialize();
        TriggerAreaSceneLoader.OnLeavingIsland.Add(OnSailingHome);
        WorldSelectButton.OnLeavingIsland.Add(OnSailingHome);
        HomeButton.OnHomeButtonClicked.Add(() => islandData.IsGamePaused = true);
    }

    void ActivityStarted(Activity activity)
    {
        islandData.IsGamePaused = true;
        currentActivities.Add(activity);
        OnActivityStarted.Raise();
    }

    void ActivityCompleted(Activity activity, bool success)
    {
        islandData.IsGamePaused = false;
        currentActivities.Remove(activity);
        OnActivityCompleted.Raise();
        if (!GetClosestRewardPos(out _, out _))
            UIButtonsController.Instance?.ToggleButton(ButtonTypes.TreasureMap, false);
    }

    void OnSailingHome()
    {
        foreach (var zone in IslandZones)
            zone.ConfirmVisit();
        if (!GameData.GetPortalData().IsPlacedInIsland)
            GeneralDataManager.Instance.EndVisit(Island);
        GameData.SaveIsland(Island);
    }

    /// <summary>The island's mini-games by zone; null in a scene without activities.</summary>
    public static IReadOnlyDictionary<IslandZoneId, IReadOnlyList<Minigame>>? GetAvailableMinigames() =>
        Instance?.IslandZones.ToDictionary(zone => zone.ZoneID, zone => zone.Minigames);

    /// <summary>
    /// Where a treasure map leads: to the egg that the player asked for, else to the nearest egg or gift of the open zones,
    /// else to one behind a gate.
    /// </summary>
    public bool GetClosestRewardPos(out Vector3 position, out Activity? activity)
    {
        activity = FindReward();
        position = activity?.Place.Position ?? Vector3.Zero;
        return activity is not null;
    }

    Activity? FindReward()
    {
        var wanted = HintsDataManager.Instance.LockedEggHint?.Type;
        List<Activity> open = [], locked = [];
        if (IslandGiftsManager.Instance?.ActiveGiftActivity is { } gift)
            (gift.GetInParents<IslandZone>()!.IsUnlocked ? open : locked).Add(gift);
        foreach (var zone in IslandZones)
            foreach (var activity in zone.Activities)
                // A rescue that is just being completed may still count as waiting: when the last raccoon was hit from outside, the fight never began.
                if (activity is EggBailout { IsActivityWaiting: true, Data: not { completed: true } } rescue)
                {
                    if (rescue.EggType == wanted)
                        return rescue;
                    (zone.IsUnlocked ? open : locked).Add(rescue);
                }
        if (wanted is { } kind && IslandRewardsConfig.All[Island].TryGetMinigameType(kind, out var type)
            && open.Concat(locked).FirstOrDefault(activity => activity is Minigame game && game.ActivityType == type) is { } spot)
            return spot;
        var from = Player.Creature?.Place.Position ?? Vector3.Zero;
        return (open.Count > 0 ? open : locked).MinBy(activity => Vector3.DistanceSquared(activity.Place.Position, from));
    }
}
