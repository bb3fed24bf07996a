using System.Numerics;
using Lumoria;
using Zindle;
using Zindlewood.Engine;

/// <summary>
/// A place where the player leaves a scene: the dock, a portal, or a spot that opens another scene at once. Its island's
/// entrances controller ticks it. A place whose scene the game doesn't have lets nobody go.
/// </summary>
public sealed class TriggerAreaSceneLoader : Component, ITriggerEnter, ITriggerExit, IPointerClick
{
    public enum LoaderTriggerType { EnterArea = 0, Click = 1, ClickAndEnterArea = 2, OnEnabled = 3 }

    /// <summary>Whoever has just come ashore doesn't leave again at once.</summary>
    const float DisableLoadOnAwakeTime = 3;

    /// <summary>Seconds for which the ship is seen before the overlay comes.</summary>
    const float TriggerTransitionOverlayTime = 2;
    const float ShipJumpHeight = 4, PortalJumpHeight = 1;

    /// <summary>Seconds in which the lights under the creature are seen before a black screen hides them.</summary>
    const float RingTime = .8f;

    float sleepTime, currentTimer;
    bool hasTimePassed, canLoad = true, charInArea, clickedOnArea;
    bool ignoreFirstEnter, hasWalkedIn, hasStopped;
    Scenes targetScene;
    string targetName = nameof(Scenes.Intro);
    LoaderTriggerType triggerType;

    /// <summary>Raised when the player has decided to leave, before anything else happens.</summary>
    public static readonly Signal OnLeavingIsland = new(isStatic: true);

    public Scenes TargetScene { get => targetScene; init => SetTargetScene(value); }

    public LoaderTriggerType TriggerType { get => triggerType; init => triggerType = value; }

    /// <summary>Leaving takes a tap, or can be asked for with one.</summary>
    public bool IsTapped => TriggerType is LoaderTriggerType.Click or LoaderTriggerType.ClickAndEnterArea;

    /// <summary>For an exit that opens its scene at once: whether that takes this one's place or lies over it.</summary>
    public LoadMode LoadingMode { get; init; }

    /// <summary>Roots that stay in sight below a scene that is laid over this one.</summary>
    public IReadOnlyCollection<SceneObject> ExcludeFromDisabling { get; init; } = [];

    /// <summary>Without one, the HUD's fader is used.</summary>
    public BlackFader? BlackFader { get => field.OrNull(); init; }

    /// <summary>Works again once the creature has left the area.</summary>
    public bool EnableLoadingAfterTriggerExit { get; init; }

    /// <summary>The creature begins the scene inside of the area.</summary>
    public bool IgnoreFirstEnter { init => SetToIgnoreFirstEnter(value); }

    /// <summary>Seconds in which nobody is noticed after the area was switched on; 0 for the usual time.</summary>
    public float CustomColliderSleepTime { get; init; }

    /// <summary>By ship, or through the portal.</summary>
    public TransitionTypes TransitionType { get; init; }
    public Ship? Ship { get => field.OrNull(); init; }
    public Portal? Portal { get => field.OrNull(); init; }

    /// <summary>From where the creature jumps aboard.</summary>
    public Vector3 JumpToShipPosition { get; init; }

    /// <summary>For an exit that opens its scene at once: whoever leaves that scene comes back to this one.</summary>
    public bool SaveEnterPosition { get; init; }

    /// <summary>Whoever is as near as this has come here.</summary>
    float Near => Owner.Need<SphereCollider>().Radius + Player.Radius;

    bool HasTarget => App.Scenes.CanLoad(targetName);

    public void SetTargetScene(Scenes scene) => (targetScene, targetName) = (scene, scene.ToString());
    public void SetLoaderTriggerType(LoaderTriggerType type) => triggerType = type;
    public void SetToIgnoreFirstEnter(bool ignore) => ignoreFirstEnter = ignore;

    /// <summary>Whoever has come here meanwhile wants to leave; whoever was put ashore here doesn't.</summary>
    public void WakeUp() => (hasTimePassed, ignoreFirstEnter, charInArea) = (true, false, hasWalkedIn);

    protected override void OnEnabled()
    {
        sleepTime = CustomColliderSleepTime == 0 ? DisableLoadOnAwakeTime : CustomColliderSleepTime;
        // Whoever comes back from a scene that lay over this one may still stand here. He leaves again when he says so.
        (currentTimer, hasTimePassed, canLoad) = (0, false, true);
        hasWalkedIn = hasStopped = charInArea = clickedOnArea = false;
        Character.Instance?.OnCharacterStopped.Add(NoticeStop);
        if (Owner.GetInChildren<ActiveArea>(includeInactive: true) is not { } area)
            return;
        area.Initialize();
        area.OnCharEntered.Add(() =>
        {
            if (HasTarget)
                area.PlayParticles();
        });
    }

    public void OnTriggerEnter(Collider other)
    {
        if (other.Owner.Get<Character>() is null)
            return;
        // Whoever is led here, to an egg in its nest, say, doesn't want to leave.
        hasWalkedIn = !ignoreFirstEnter && !Hold.Keeps(Control.Creature);
        ignoreFirstEnter = false;
        (charInArea, hasStopped) = (hasWalkedIn && hasTimePassed, false);
    }

    // Many only walk by, and some are stopped by others.
    void NoticeStop() => hasStopped = !Hold.Keeps(Control.Creature);

    public void OnTriggerExit(Collider other)
    {
        if (other.Owner.Get<Character>() is null)
            return;
        hasWalkedIn = charInArea = false;
        if (EnableLoadingAfterTriggerExit)
            (clickedOnArea, canLoad) = (false, true);
    }

    public void OnPointerClick(PointerEvent finger)
    {
        // The player sees the creature come here before the picture changes.
        if (Character.Instance?.IsOnItsWayTo(Place.Position, Near) == true)
            Expect();
        else
            clickedOnArea = true;
    }

    /// <summary>Whoever taps this wants to leave from here: he goes as soon as he is here, even if he has only just come to the island.</summary>
    public void ExpectAfter(LeadsTo sign) => sign.OnFollowed.Add(Expect);

    void Expect()
    {
        if (IsRunning)
            Character.Instance?.CallOnArrival(this, Near, () => hasTimePassed = charInArea = clickedOnArea = hasStopped = true);
    }

    /// <summary>Called once a frame.</summary>
    public void UpdateBehaviour()
    {
        if (!IsRunning || !canLoad)
            return;
        if (TriggerType != LoaderTriggerType.OnEnabled && !hasTimePassed)
        {
            currentTimer += Time.Delta;
            hasTimePassed = currentTimer >= sleepTime;
        }
        else if (!HasTarget)
            return;
        else if (TriggerType == LoaderTriggerType.Click && Config.NO_KEYS_TEST)
        {
            if (charInArea || clickedOnArea)
                LoadSceneSimple();
        }
        else if (TriggerType switch
        {
            LoaderTriggerType.EnterArea => charInArea && hasStopped,
            LoaderTriggerType.Click => clickedOnArea,
            LoaderTriggerType.ClickAndEnterArea => charInArea && clickedOnArea,
            _ => true,
        })
            BeginLoadingScene();
    }

    /// <summary>Leaves if the caller's condition holds.</summary>
    [Asleep]
    public void TryLoadScene(bool allowCondition)
    {
        if (allowCondition && HasTarget)
            BeginLoadingScene();
    }

    void BeginLoadingScene()
    {
        canLoad = false;
        Hold.UntilGone(this);
        OnLeavingIsland.Raise();
        TempDataManager.Instance.SetLastVisitedScene();
        if (Character.Instance is { } character)
            CameraController.Instance?.LookAt(character.Owner, ZoomFactors.Close);
        StartRoutine(Leave());
    }

    IEnumerator<Wait?> Leave()
    {
        SceneFPSTracker.instance?.StopMeasuring(shouldTrack: true);
        yield return Board();
        if (TransitionType == TransitionTypes.Boat && Ship is not null)
        {
            Ship.StartSailing();
            yield return Yielder.Wait(TriggerTransitionOverlayTime);
        }
        TempDataManager.Instance.LastTransitionType = TransitionType;
        TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.Portal, false);
        TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.TreasureMap, false);
        // Scenes that are no islands get the picture of the first one.
        EnumExtensions.TryParseName(TargetScene.ToString(), out Island island);
        LoadingCanvas.ChangeBehind(island, LoadSceneAssets);
    }

    /// <returns>Over when the creature is aboard; null when there is nobody or nothing to go aboard.</returns>
    Routine? Board()
    {
        if (TransitionType != TransitionTypes.Boat)
            HintsDataManager.Instance.LockedEggHint = null;
        return TransitionType == TransitionTypes.Boat
            ? Ship is null ? null : Character.Instance?.EnterShip(Ship, JumpToShipPosition, ShipJumpHeight, null)
            : Portal is null ? null : Character.Instance?.EnterPortal(Portal, Portal.JumpOutPosition, PortalJumpHeight, null);
    }

    /// <summary>Nothing of this scene is in sight any more.</summary>
    public void LoadSceneAssets() => AdBetweenScenes.Load(TargetScene, $"{TargetScene}");

    /// <summary>Opens the scene at once, behind a black screen.</summary>
    void LoadSceneSimple()
    {
        canLoad = false;
        if ((BlackFader ?? UI.Instance?.Fader) is { } fader)
        {
            // Further taps send the creature nowhere else.
            var hold = new Hold(this);
            Character.Instance?.GoToPosition(Place.Position);
            CallLater(RingTime, () =>
            {
                fader.FadeToBlack(fadeFromBlackOnFinish: true);
                fader.OnFadeFinished.Add(() =>
                {
                    hold.Dispose();
                    LoadTarget();
                });
            });
        }
        else
            LoadTarget();
        if (SaveEnterPosition)
            TempDataManager.Instance.SetLastVisitedScene();
    }

    void LoadTarget()
    {
        Get<MinigameSettings>()?.Apply();
        if (LoadingMode == LoadMode.Single)
            SceneLoader.LoadSceneSimple(TargetScene);
        else
            SceneLoader.LoadSceneAdditive(TargetScene, ExcludeFromDisabling);
    }
}
