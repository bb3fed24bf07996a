using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Knows which areas of the home island are open, and opens them. With keys in the game, bombs open the ways, and footprints
/// lead a creature that carries the right bomb to its passage.
/// </summary>
public sealed class PassagesController : Singleton<PassagesController>, IUpdate
{
    const float DelayBetweenHintPath = 1;

    bool isShowingPath, canShowPath;
    float currentDelayTime;

    public IReadOnlyList<DestructiblePassage> Passages { get; init; } = [];
    public IReadOnlyList<BonusPassage> BonusPassages { get; init; } = [];

    DestructiblePassage? CurrentAvailablePassage { get => field.OrNull(); set; }
    ParticlesPath? CurrentPath { get => field.OrNull(); set; }

    /// <summary>Raised when an area has just been opened.</summary>
    public static readonly Signal<HomeAreaAccessType> OnAreaUnlocked = new(isStatic: true);

    public static bool CanDestroyIcePassage => GameData.HomeDesertAreaState == HomeAreaAccessState.Open;

    public static bool CanDestroyFairytalePassage =>
        GameData.HomeIceAreaState == HomeAreaAccessState.Open && CanDestroyIcePassage || GameData.HomeDesertIceAreaState == HomeAreaAccessState.Open;

    public bool CanShowHintPath => CurrentAvailablePassage is { Type: var type } && IsCarryingBombFor(type) && LeadsFromHere(type);

    /// <summary>Whether a passage begins in the creature's area. The two then have the same number, each in its own enum.</summary>
    static bool LeadsFromHere(HomeAreaAccessType type) => (int)HomeCaretaker.GetCurrentAccessType == (int)type;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Without keys in the game, diamonds open the ways, and the passages of these two lists bar nothing.
        if (Config.NO_KEYS_TEST)
        {
            ShowAllOpen();
            return;
        }
        LoadPassages();
        HomeCaretaker.OnPresentAreaChanged.Add(CheckIfCanShowPath);
    }

    protected override void OnStarted()
    {
        if (!Config.NO_KEYS_TEST)
            CheckIfCanShowPath();
    }

    void ShowAllOpen()
    {
        foreach (var passage in Passages)
            passage.SetState(HomeAreaAccessState.Open, null, onLoad: false);
        foreach (var passage in BonusPassages)
            passage.SetState(HomeAreaAccessState.Open, isNew: false);
    }

    void LoadPassages()
    {
        foreach (var passage in Passages)
        {
            var state = GetState(passage.Type);
            passage.SetState(state, UnlockArea, onLoad: true);
            SetBonusPassageState(passage.Type, state, isNew: false);
            if (state == HomeAreaAccessState.Enabled)
                CurrentAvailablePassage = passage;
        }
        foreach (var passage in BonusPassages)
            if (passage.AccessType == HomeAreaAccessType.Jungle)
                passage.SetState(HomeAreaAccessState.Open, isNew: false);
    }

    public void SetBonusPassageState(HomeAreaAccessType type, HomeAreaAccessState state, bool isNew) =>
        BonusPassages.FirstOrDefault(passage => passage.AccessType == type)?.SetState(state, isNew);

    /// <summary>The island on which the bomb for a passage is found: the one before that of its area.</summary>
    public static bool TryParseIsland(HomeAreaAccessType type, out Island island)
    {
        var isKnown = Enum.TryParse($"{type}", out island) && island > 0;
        island = isKnown ? island - 1 : default;
        return isKnown;
    }

    public static bool IsCarryingBombFor(HomeAreaAccessType type) =>
        TryParseIsland(type, out var island) && GameData.GetCarryingItemsData().IsContainingBomb(island);

    public void Update()
    {
        if (!canShowPath || isShowingPath || (currentDelayTime += Time.Delta) < DelayBetweenHintPath)
            return;
        if (Character.Instance is not { } creature || CurrentAvailablePassage is not { } goal)
            return;
        isShowingPath = true;
        CurrentPath ??= App.World.Spawn(new ParticlesPathTemplate()).Need<ParticlesPath>();
        CurrentPath.ShowPath(goal.Owner, creature.Position, ResetPathTimer);
    }

    public void CheckIfCanShowPath() => canShowPath = CanShowHintPath;

    public void ResetPathTimer()
    {
        (isShowingPath, currentDelayTime) = (false, 0);
        CheckIfCanShowPath();
    }

    public void RemoveHintPath() => CurrentPath?.HidePath();

    static bool HasPassage(HomeAreaAccessType type) => type is HomeAreaAccessType.Desert or HomeAreaAccessType.Ice or HomeAreaAccessType.Fairytale;

    /// <summary>The first closed passage on the way to an area that can't be reached yet, or null. The areas lie in a row.</summary>
    public static Passages? FindFirstClosed(HomeType area) => area is HomeType.Desert or HomeType.Ice or HomeType.FairyTale
        ? App.Current.World.FindAll<Passages>().Where(static way => !way.IsOpen).MinBy(static way => way.AllowsAccessToArea)
        : null;

    /// <summary>Each area leads to the next: an open one enables the passage behind it.</summary>
    public HomeAreaAccessState GetState(HomeAreaAccessType type)
    {
        if (!HasPassage(type))
        {
            LogNoPassage(type);
            return HomeAreaAccessState.Disabled;
        }
        // Older saved games opened desert and ice as one area.
        if (type != HomeAreaAccessType.Fairytale && GameData.HomeDesertIceAreaState == HomeAreaAccessState.Open)
            UnlockArea(type);
        if (HomeAreaAccess.Read(type) == HomeAreaAccessState.Open)
            return HomeAreaAccessState.Open;
        var isEnabled = type switch
        {
            HomeAreaAccessType.Ice => CanDestroyIcePassage,
            HomeAreaAccessType.Fairytale => CanDestroyFairytalePassage,
            _ => true,
        };
        return isEnabled ? HomeAreaAccessState.Enabled : HomeAreaAccessState.Disabled;
    }

    public void UnlockArea(HomeAreaAccessType type)
    {
        if (!HasPassage(type))
            LogNoPassage(type);
        else if (HomeAreaAccess.Raise(type, HomeAreaAccessState.Open))
        {
            RemoveHintPath();
            SetBonusPassageState(type, HomeAreaAccessState.Open, isNew: true);
            OnAreaUnlocked.Raise(type);
        }
    }

    void LogNoPassage(HomeAreaAccessType type) => Log.Error($"Area type '{type}' has no active passage.", this);
}
