using System.Numerics;
using Lumoria;
using Zindle;
using Zindlewood.Engine;

/// <summary>
/// A place where the player leaves a scene: the dock, a portal, or a spot that opens another scene at once. The island's
/// <see cref="EntrancesController"/> updates it. If the game doesn't have the target scene, the place does nothing.
/// </summary>
public sealed class TriggerAreaSceneLoader : Component, ITriggerEnter, ITriggerExit, IPointerClick
{
    public enum LoaderTriggerType { EnterArea = 0, Click = 1, ClickAndEnterArea = 2, OnEnabled = 3 }

    /// <summary>Seconds after the creature's arrival in which this exit ignores it.</summary>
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

    /// <summary>True when the player can leave with a tap on this place.</summary>
    public bool IsTapped => TriggerType is LoaderTriggerType.Click or LoaderTriggerType.ClickAndEnterArea;

    /// <summary>For an exit that opens its scene at once: whether that takes this one's place or lies over it.</summary>
    public LoadMode LoadingMode { get; init; }

    /// <summary>Roots that stay in sight below a scene that is laid over this one.</summary>
    public IReadOnlyCollection<SceneObject> ExcludeFromDisabling { get; init; } = [];

    /// <summary>Without one, the HUD's fader is used.</summary>
    public BlackFader? BlackFader { get => field.OrNull(); init; }

    /// <summary>True when an exit that was used works again once the creature has left the area.</summary>
    public bool EnableLoadingAfterTriggerExit { get; init; }

    /// <summary>True when the creature begins the scene inside the area, which doesn't count as coming here to leave.</summary>
    public bool IgnoreFirstEnter { init => SetToIgnoreFirstEnter(value); }

    /// <summary>Seconds in which an exit that was just switched on ignores the creature; 0 for the usual time.</summary>
    public float CustomColliderSleepTime { get; init; }

    /// <summary>By ship, or through the portal.</summary>
    public TransitionTypes TransitionType { get; init; }
    public Ship? Ship { get => field.OrNull(); init; }
    public Portal? Portal { get => field.OrNull(); init; }

    /// <summary>From where the creature jumps aboard.</summary>
    public Vector3 JumpToShipPosition { get; init; }

    /// <summary>For an exit that opens its scene at once: true when the player comes back to this scene from there.</summary>
    public bool SaveEnterPosition { get; init; }

    /// <summary>Up to this distance, the creature counts as having arrived.</summary>
    float Near => Owner.Need<SphereCollider>().Radius + Player.Radius;

    bool HasTarget => App.Scenes.CanLoad(targetName);

    public void SetTargetScene(Scenes scene) => (targetScene, targetName) = (scene, scene.ToString());
    public void SetLoaderTriggerType(LoaderTriggerType type) => triggerType = type;
    public void SetToIgnoreFirstEnter(bool ignore) => ignoreFirstEnter = ignore;

    /// <summary>Lets the exit work from now on. A creature that has walked here meanwhile leaves at once; one that was put ashore here stays.</summary>
    public void WakeUp() => (hasTimePassed, ignoreFirstEnter, charInArea) = (true, false, hasWalkedIn);

    protected override void OnEnabled()
    {
        sleepTime = CustomColliderSleepTime == 0 ? DisableLoadOnAwakeTime : CustomColliderSleepTime;
        // After a scene that lay over this one, the creature may still stand here. It leaves only when the player asks for that again.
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
        // A creature that a sequence leads here, for example to an egg in its nest, doesn't want to leave.
        hasWalkedIn = !ignoreFirstEnter && !Hold.Keeps(Control.Creature);
        ignoreFirstEnter = false;
        (charInArea, hasStopped) = (hasWalkedIn && hasTimePassed, false);
    }

    // A creature that walks through, or that a sequence stops here, doesn't want to leave.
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
        // If the creature is on its way here, the scene changes only when the player has seen it arrive.
        if (Character.Instance?.IsOnItsWayTo(Place.Position, Near) == true)
            Expect();
        else
            clickedOnArea = true;
    }

    /// <summary>After a tap on the sign has sent the creature here, it leaves as soon as it arrives, even if it has only just come to the island.</summary>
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
        // If no island has the scene's name, this is the first island, and its picture is shown.
        EnumExtensions.TryParseName(TargetScene.ToString(), out Island island);
        LoadingCanvas.ChangeBehind(island, LoadSceneAssets);
    }

    /// <returns>Over when the creature is aboard; null when there is no creature, or neither ship nor portal.</returns>
    Routine? Board()
    {
        if (TransitionType != TransitionTypes.Boat)
            HintsDataManager.Instance.LockedEggHint = null;
        return TransitionType == TransitionTypes.Boat
            ? Ship is null ? null : Character.Instance?.EnterShip(Ship, JumpToShipPosition, ShipJumpHeight, null)
            : Portal is null ? null : Character.Instance?.EnterPortal(Portal, Portal.JumpOutPosition, PortalJumpHeight, null);
    }

    /// <summary>Called when nothing of this scene is in sight any more.</summary>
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
