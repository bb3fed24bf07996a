/*
 * Brings the houses, eggs and babies of the island to life and then drives them from Update.
 * OnCreated ties the houses' events to the two holders, whose lists Update walks. InitHomeAreas
 * connects the areas to SetCurrentArea and loads the houses; InitResidents finishes at once or
 * waits for the egg manager's signal. FinishInitializing gives the houses their new eggs, sets
 * IsInitialized and saves.
 */
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Looks after the houses, the eggs and the residents of the home island, and knows where the creature is.</summary>
public sealed partial class HomeCaretaker : Singleton<HomeCaretaker>, IUpdate
{
    const float FocusOnBabyDuration = 1.6f, MeasureAfter = 4;

    /// <summary>
    /// Must stay in rising order, because the search takes the first entry that the count doesn't
    /// exceed: 7 residents give "up to 12".
    /// </summary>
    static readonly (int Most, string Label)[] FrameRateLabels =
        [(0, "Home: 0"), (1, "Home: 1"), (6, "Home: up to 6"), (12, "Home: up to 12"), (18, "Home: up to 18"), (24, "Home: up to 24"), (30, "Home: up to 30")];

    public required EggsHolder EggsHolder { get; init; }
    public required BabyHolder BabyHolder { get; init; }
    public required SceneObject BabiesParent { get; init; }
    public required Template BabyPomblePrefab { get; init; }
    public required Template EggPrefab { get; init; }
    public required IReadOnlyList<Home> Houses { get; init; }
    public required IReadOnlyList<HomeArea> HomeAreas { get; init; }
    public required EggHatchManager EggManager { get; init; }

    /// <summary>The area that the creature came to last, also while it is between two areas.</summary>
    public HomeType ActiveAreaType { get; private set; }
    public bool IsInitialized { get; private set; }

    public static readonly Signal OnPresentAreaChanged = new(isStatic: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        UIButtonsController.OnToggled.Add(ToggleFoods);
        foreach (var house in Houses)
        {
            // Has to be in place before a house spawns anything: an egg or baby that misses its
            // holder would get no updates and not be found by type.
            house.OnEggSpawned.Add(EggsHolder.AddNewItem);
            house.OnBabySpawned.Add(BabyHolder.AddNewItem);
            house.OnHomeUpgraded.Add(OnHomeUpgraded);
        }
    }

    void ToggleFoods(bool isShown)
    {
        if (isShown)
            SetCurrentArea(ActiveAreaType);
        else
            UIHomeCanvas.HideAllFoods();
    }

    public void InitHomeAreas()
    {
        foreach (var area in HomeAreas)
            area.Initialize(SetCurrentArea);
        InitializeHomes(null, null);
    }

    /// <param name="filter">The houses that are meant; null for all.</param>
    /// <param name="customHouseAction">What else is to be done with each.</param>
    public void InitializeHomes(Predicate<Home>? filter, Action<Home>? customHouseAction)
    {
        foreach (var house in Houses)
        {
            // A missing filter yields null, which is not equal to false, so every house goes on.
            if (filter?.Invoke(house) == false)
                continue;
            house.Initialize(BabiesParent, BabyPomblePrefab, EggPrefab, EggManager);
            house.LoadData();
            house.TryShowTimer();
            customHouseAction?.Invoke(house);
        }
    }

    public void InitResidents()
    {
        var residents = GameData.GetHatchedBabiesCount();
        // With more than 30 residents no entry fits; Array.Find then returns a default tuple,
        // whose null label skips the measuring.
        if (Array.Find(FrameRateLabels, entry => residents <= entry.Most).Label is { } label)
            SceneFPSTracker.instance?.StartMeasuring(MeasureAfter, label);
        // With nothing being prepared there may be no signal to wait for, so the end is reached
        // directly and the houses' InitResidents is left out.
        if (!EggManager.IsPreparing)
        {
            FinishInitializing();
            return;
        }
        foreach (var house in Houses)
            house.InitResidents();
        EggManager.OnCanCaretakerFinishInitializing.Add(FinishInitializing);
    }

    public void FinishInitializing()
    {
        // Each house gets the first new egg with the skin it expects, or the default when none
        // matches.
        foreach (var house in Houses)
            house.OnInitializationFinished(EggManager.GetAllNewEggs().FirstOrDefault(egg => egg.Skin == house.ExpectedResidentSkin));
        IsInitialized = true;
        GameData.SaveHomeIsland();
    }

    public void GivePermissionToReceiveEggs() => EggManager.StartRetrieving();

    public void Update()
    {
        for (var i = 0; i < Houses.Count; i++)
            Houses[i].TryUpdateTimer();
        // Count is read anew at each step, so an item appended during the walk is still reached,
        // where a foreach over a list would throw.
        for (var i = 0; i < EggsHolder.Items.Count; i++)
            if (EggsHolder.Items[i] is { IsGone: false, IsRunning: true, HasCompletedInitialization: true } egg)
                egg.UpdateBehaviour();
        for (var i = 0; i < BabyHolder.Items.Count; i++)
            if (BabyHolder.Items[i] is { IsGone: false, IsRunning: true, HasCompletedInitialization: true } resident)
                resident.UpdateBehaviour();
        // Comes last, so that the choice of foods sees what the residents did in this frame.
        FollowWishes();
    }
}
