/*
 * Runs the sea map from the start of its scene until the next island's scene is loaded. On start
 * it moors the ship at the last visited island and shows either the tour with its one goal or the
 * open map; in both, a tap on a listening button leads to OnIslandClicked. A locked island is then
 * bought and the player stays on the map, while an unlocked one makes the ship sail, after which
 * the visit is counted and the scene loaded. The saved visit count helps to choose the mode at the
 * next start, and the egg hint is shared with WorldSelectButton through HintsDataManager.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Leads the player over the sea map. The first two trips are a tour, to the jungle and home again; after that all islands
/// are there to be chosen, or bought.
/// </summary>
public sealed class WorldSceneManager : Hintable
{
    const float HintWaitTime = 1.5f, HintScale = 1.4f;

    /// <summary>In units a second.</summary>
    const float TravelSpeed = 7.5f;

    /// <summary>A ship this near to its dock needn't sail.</summary>
    const float AtDock = 1;

    // Seconds in which the view widens, and seconds before that, until the curtain is open far enough for the player to see it.
    const float CameraSeconds = 1, CurtainSeconds = 1;

    IslandSelectionButton? FunnelButton { get => field.OrNull(); set; }

    public required TransitionShipSpine Ship { get; init; }
    public required IReadOnlyList<IslandSelectionButton> SceneButtons { get; init; }
    public required IReadOnlyList<SeaRoute> Routes { get; init; }
    public required MapCamera Cam { get; init; }

    /// <summary>What is seen during the tour.</summary>
    public required MapView TutorialView { get; init; }

    static (PombyType Type, Island Island)? LockedEggHint { get => HintsDataManager.Instance.LockedEggHint; set => HintsDataManager.Instance.LockedEggHint = value; }

    protected override void OnCreated() => UIButtonsController.HideFor(this);

    protected override void OnStarted()
    {
        LoadingCanvas.DisableOverlay();
        foreach (var button in SceneButtons)
            button.Initialize();
        Ship.Place.Position = MooredAt().DockPosition;
        Ship.PlayIdle();
        if (FindTourGoal() is { } goal)
            ShowTour(goal);
        else
            ShowAllIslands();
        // Has to come after the tour has switched off its other islands: hidden ones don't count,
        // so the UI comes on only when a locked island is on show.
        if (SceneButtons.Any(static button => button.IsLocked && button.Owner.IsActive))
            UI.EnableUI();
    }

    /// <summary>
    /// Falls back to Home when the last visited scene has no button here. Both the ship's starting
    /// place and the second step of the tour rest on this answer.
    /// </summary>
    IslandSelectionButton MooredAt()
    {
        var last = TempDataManager.Instance.GetLastVisitedScene();
        return SceneButtons.FirstOrDefault(button => button.LoadScene == last) ?? Find(Island.Home);
    }

    /// <summary>
    /// Throws when no button has the island, so SceneButtons must hold Jungle and Home for the
    /// tour.
    /// </summary>
    IslandSelectionButton Find(Island island) => SceneButtons.First(button => button.IslandType == island);

    /// <summary>The island to which the tour leads next. Null when the tour is over, when the player has bought an island already, or when he should go home and is there.</summary>
    IslandSelectionButton? FindTourGoal()
    {
        // An unlocked island counts as bought from a price of 0 upwards. One with a price of -1
        // may be open from the beginning and leaves the tour on.
        if (SceneButtons.Any(static button => !button.IsLocked && EntrancesConfig.GetEntranceLock(button.IslandType, IslandZoneId.Main).Price >= 0))
            return null;
        return GameData.GetPlayerData().worldSceneVisitCount switch
        {
            0 => Find(Island.Jungle),
            1 when MooredAt().IslandType != Island.Home => Find(Island.Home),
            _ => null,
        };
    }

    void ShowTour(IslandSelectionButton goal)
    {
        foreach (var button in SceneButtons)
            if (button.IslandType is not (Island.Jungle or Island.Home))
                button.Owner.SetActive(false);
            else if (button != goal)
                button.ComesAfter = goal;
        foreach (var route in Routes)
            route.ShowBetweenIslands();
        // Only the goal gets the listener, so a tap on the other island still on show doesn't
        // reach OnIslandClicked.
        goal.OnSceneSelected.Add(OnIslandClicked);
        SetIslandHint(goal);
        Cam.View = TutorialView;
    }

    public void SetIslandHint(IslandSelectionButton button)
    {
        button.ToggleArrow(true);
        FunnelButton = button;
        InitializeHint(button.Middle.Place.Position, button.Owner, button.Middle, HintScale);
        PlayHintTap(HintWaitTime);
    }

    void ShowAllIslands()
    {
        // Null when no egg is looked for, and also when no island here gives it; then all unlocked
        // islands get arrows. Otherwise the wanted island alone gets one, even if it is locked.
        var wanted = LockedEggHint is { } egg ? SceneButtons.FirstOrDefault(button => CanBeWonOn(button.IslandType, egg.Type)) : null;
        foreach (var button in SceneButtons)
        {
            button.OnSceneSelected.Add(OnIslandClicked);
            if (wanted is null ? !button.IsLocked : button == wanted)
                button.ToggleArrow(true);
        }
        wanted?.ShowHintBubble(LockedEggHint!.Value.Type);
        // The first map after the tour.
        if (GameData.GetPlayerData().worldSceneVisitCount == 2)
            PlayCameraTransition();
    }

    /// <summary>
    /// An island without an entry in the rewards yields null, which is not true, and so counts as
    /// one where the egg can't be won.
    /// </summary>
    static bool CanBeWonOn(Island island, PombyType egg) => IslandRewardsConfig.All.GetValueOrDefault(island)?.IsRewardAvailable(egg) == true;

    public void PlayCameraTransition()
    {
        // Must be read before the tour's view replaces it, because the glide ends here. The glide
        // begins after 1 second and is over after 2.
        var whole = Cam.View;
        Cam.View = TutorialView;
        CallLater(CurtainSeconds, () => Cam.Glide(whole, CameraSeconds));
    }

    public void OnIslandClicked(IslandSelectionButton button)
    {
        DestroyHint();
        // The hint outlasts only a tap on the very island that it names. This comes before the
        // purchase, since UnlockIsland reads the hint to decide about the arrow.
        if (LockedEggHint?.Island != button.IslandType)
            LockedEggHint = null;
        if (button.IsLocked)
            TryBuy(button);
        else
            SetSail(button);
    }

    void TryBuy(IslandSelectionButton button)
    {
        if (Wallet.Instance is not { } wallet)
            return;
        var price = button.Price;
        // The callback does the unlocking. A purchase doesn't set sail: that takes another tap,
        // which then finds the island unlocked.
        if (!wallet.Buy(price, () => UnlockIsland(button)))
        {
            button.TransitionLock?.Refuse();
            SoundInterface.PlaySoundOneShot(UISounds.NotEnoughDiamonds);
            Ship.TryShowGetDiamondsPopup();
            return;
        }
        AchievementsTracker.TrackAfterKeyUnlock(button.IslandType, IslandZoneId.Main);
        GameData.SaveCharacter();
    }

    public void UnlockIsland(IslandSelectionButton button)
    {
        button.Unlock();
        if (LockedEggHint is null)
            button.ToggleArrow(true);
    }

    void SetSail(IslandSelectionButton goal)
    {
        foreach (var button in SceneButtons)
        {
            // Taken off the goal too, before it is skipped below, so that a second tap can't start
            // another trip while the ship is under way.
            button.OnSceneSelected.Remove(OnIslandClicked);
            if (button == goal)
                continue;
            button.ToggleArrow(false);
            button.HideHintBubble();
        }
        SoundInterface.PlaySoundOneShot(ActionSounds.SwimFromHomeToJungle);
        UI.DisableUI();
        // Only SetIslandHint sets FunnelButton, so trips from the open map are not tracked.
        if (goal == FunnelButton)
            TrackTour(goal.IslandType);
        StartRoutine(AnimateShip(goal));
    }

    static void TrackTour(Island island)
    {
        if (island == Island.Jungle)
            TutorialFunnel.Track("21_SailedToJungle");
        else
            TutorialFunnel.Track("22_SailedBackHomeWith", $"{GameData.GetCarryingItemsData().TotalItems}");
    }

    IEnumerator<Wait?> AnimateShip(IslandSelectionButton goal)
    {
        if (Vector3.Distance(Ship.Place.Position, goal.DockPosition) >= AtDock)
            yield return Ship.StartRoutine(Ship.SailTo(goal.DockPosition, TravelSpeed));
        LoadingCanvas.ChangeBehind(goal.IslandType, () =>
        {
            UpdateWorldSceneVisitCount(goal.IslandType);
            GameData.GetIslandData(goal.IslandType)?.BeginAnew();
            SceneLoader.StartLoadingAsync(goal.LoadScene, SceneLoader.FinishLoadingAsync);
        });
    }

    /// <summary>Saved at once: a game that ends on the way must not repeat the tour.</summary>
    static void UpdateWorldSceneVisitCount(Island goal)
    {
        // Has to be asked before this trip is counted: on the tour's way home the count is still 1
        // here.
        if (goal == Island.Home && GameData.GetPlayerData().worldSceneVisitCount == 1)
            TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Exploration);
        GameData.VisitedWorldsIsland();
        GameData.SaveCharacter();
    }
}
