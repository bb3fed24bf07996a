using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public sealed partial class Character
{
    const float PORTAL_JUMP_HEIGHT = 5.15f;
    const float PORTAL_DELAY = 4.85f;
    const float ShipJumpHeight = 4;

    /// <summary>Seconds that a jump lasts, whatever the length of its movement.</summary>
    const float AirTime = 1.2f;
    const float RiseShare = .7f;

    TransitionObjectBase? entranceShip;
    Portal? entrancePortal;
    bool exitedTransitionObject, isFocusingOnPortal;
    Routine? jumpToCoroutine;

    /// <summary>On the home island with something in the bag that wants to be unloaded.</summary>
    public bool IsAbleToReceiveItems => HomeCaretaker.Instance is not null && (ItemsBag.HasEggs || ItemsBag.HasGifts);

    /// <summary>Begins a scene: the bag is filled, the ball looks as it is worn, and the creature gets its place.</summary>
    public void Init()
    {
        OnCharacterStopped.Add(() => CameraController.Instance?.SetCameraState(idle: true));
        OnCharacterMoved.Add(() => CameraController.Instance?.SetCameraState(idle: false));
        SubscribeReactions();
        CharacterAnimations.AddInitialAnimationStateEvents();
        CharVelocity = Config.POMBLE_WALK_SPEED;
        ItemsBag.Initialize();
        CurrentProjectileSprite = TryLoadBallSprite(GameData.GetPlayerData().MainCharType) ?? CurrentProjectileSprite;
        SetStartingPos();
    }

    public void SetEntranceObjects(TransitionObjectBase? ship, Portal? portal) => (entranceShip, entrancePortal) = (ship, portal);

    void SetStartingPos()
    {
        if (FirstTimeVisitBehaviour.Instance is { } firstVisit)
        {
            if (!TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Hub))
            {
                VisitIslandFirstTime(firstVisit);
                return;
            }
            firstVisit.Owner.Destroy();
        }
        SetInitialPosition();
        IsInTransition = false;
        Save(true);
    }

    void SetInitialPosition()
    {
        if (TrySpawnInLastSeenPosition())
        {
            Release();
            SetToIdle();
        }
        else if (TempDataManager.Instance.LastTransitionType == TransitionTypes.Portal && entrancePortal is not null)
            ExitPortal(entrancePortal);
        else if (entranceShip is not null)
            ExitTransitionObject(entranceShip, ShipJumpHeight, 0);
        else
            Release();
    }

    void Release()
    {
        Collider.Enabled = true;
        exitedTransitionObject = true;
        targetPosition = Position;
    }

    bool TrySpawnInLastSeenPosition()
    {
        var saved = GameData.GetPlayerData();
        if (saved.lastScene != App.Scenes.Active?.Name || IsAbleToReceiveItems || !IsInsideWalls(saved.lastSeenPosition))
            return false;
        OnAllowedToEnterFirstTry.Raise();
        Place.Position = saved.lastSeenPosition;
        return true;
    }

    /// <summary>Inside, every way leads to a wall.</summary>
    bool IsInsideWalls(Vector3 position)
    {
        const int Directions = 8;
        const float Reach = 1000;
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            if (App.Physics.Raycast(new(position + Vector3.UnitY * .5f, new(cos, 0, sin)), Reach, collisionSphereHits, 1u << ObjectLayers.Wall) == 0)
                return false;
        }
        return true;
    }

    void ExitTransitionObject(TransitionObjectBase from, float jumpHeight, float delay)
    {
        Place.Position = from.JumpInPosition;
        UIButtonsController.HideButtonsImmediately();
        JumpTo(from.JumpInPosition, from.JumpOutPosition, jumpHeight, delay, null, Release);
    }

    void ExitPortal(Portal portal)
    {
        FocusOnPortal(portal);
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(1, .75f).Delay(portal.OpenAnimationDuration / 2).Ease(Ease.OutBack)
            .OnStart(portal.PlayBounceOnceAnimation)
            .OnComplete(() =>
            {
                isFocusingOnPortal = false;
                if (!IsAbleToReceiveItems)
                    CameraController.Instance?.TryStopFocusing(unlockMovement: true);
            });
        ExitTransitionObject(portal, PORTAL_JUMP_HEIGHT, portal.OpenAnimationDuration / PORTAL_DELAY);
    }

    void FocusOnPortal(Portal portal)
    {
        isFocusingOnPortal = true;
        CameraController.Instance?.FocusOnTarget(portal.FocusPoint, float.PositiveInfinity, ZoomFactors.Close, onFinishedFocusing: null);
        CameraController.Instance?.SetUnparented();
    }

    /// <summary>Sails in on the ship, jumps ashore, and brings what it carries to the hatching place.</summary>
    void VisitIslandFirstTime(FirstTimeVisitBehaviour visit)
    {
        IsInTransition = false;
        LockMovement();
        UIButtonsController.DisableButtons();
        Place.Position = visit.ArrivingShip.JumpInPosition;
        Owner.SetParent(visit.ArrivingShip.Animations.TravellersHandle);
        visit.StartSailing(() =>
        {
            Owner.SetParent(null);
            JumpTo(Position, visit.ExitPoint, ShipJumpHeight, 0, null, () => LandFirstTime(visit));
        });
    }

    void LandFirstTime(FirstTimeVisitBehaviour visit)
    {
        UnlockMovement();
        visit.TurnAroundAndSailAway();
        Save(true);
        if (IsAbleToReceiveItems)
        {
            // The nest is asked for before it is taken.
            var nest = EggHatchManager.Instance?.PeekFirstPosition() ?? Position;
            HomeCaretaker.Instance!.GivePermissionToReceiveEggs();
            GoToPosition(nest + new Vector3(3, 0, 1));
        }
        else
        {
            Release();
            TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Hub);
        }
    }

    public void FinishUnboarding() => StartRoutine(WaitUntilAshore());

    IEnumerator<Wait?> WaitUntilAshore()
    {
        while (!exitedTransitionObject || isFocusingOnPortal)
            yield return null;
        if (IsAbleToReceiveItems)
            HomeCaretaker.Instance!.GivePermissionToReceiveEggs();
        OnEnableAfterSpawn.Raise();
        if (IsTutorialInTheWay() || TempDataManager.Instance.IsShowingDressUpGiftSequence || EggHatchManager.Instance is { IsPreparing: true })
            yield break;
        UIButtonsController.EnableButtons();
        UnlockMovement();
    }

    static bool IsTutorialInTheWay()
    {
        var tutorials = TutorialDataManager.Instance;
        var leadsToTreasure = tutorials.IsTutorialActive(TutorialTypes.TreasureMap)
            && GeneralDataManager.Instance.IsTreasureMapActiveInIsland(TempDataManager.Instance.CurrentIsland);
        return tutorials.IsAnyTutorialActive() && !leadsToTreasure;
    }

    void JumpTo(Vector3 from, Vector3 to, float height, float delay, Action? onStarted, Action? onLanded)
    {
        isInputLocked = true;
        StopRoutine(jumpToCoroutine);
        jumpToCoroutine = StartRoutine(Jump(from, to, height, delay, onStarted, onLanded));
    }

    IEnumerator<Wait?> Jump(Vector3 from, Vector3 to, float height, float delay, Action? onStarted, Action? onLanded)
    {
        if (delay > 0)
            yield return Yielder.Wait(delay);
        var arrival = OnCharacterInPosition.Next();
        GoToPosition(from);
        yield return arrival;

        onStarted?.Invoke();
        var direction = Direction(from, to);
        yield return Yielder.Wait(CharacterAnimations.PlaySquat(direction));

        SoundInterface.PlaySoundOneShot(ActionSounds.CharacterJump, Owner);
        var length = CharacterAnimations.PlayJump(direction);
        var speed = length > 0 ? length / AirTime : 1;
        CharacterAnimations.SetTimeScale(speed);
        var (across, rise) = (length * speed, speed * length * RiseShare);
        var start = Position;
        Owner.TweenValue(0, 1, across, share => Place.Position = Vector3.Lerp(start, to, share) with { Y = Position.Y });
        Owner.TweenValue(start.Y, to.Y + height, rise, y => Place.Position = Position with { Y = y }).Ease(Ease.OutCubic);
        yield return Yielder.Wait(rise);
        Owner.TweenValue(to.Y + height, to.Y, rise, y => Place.Position = Position with { Y = y }).Ease(Ease.InCubic);
        yield return Yielder.Wait(rise);

        CharacterAnimations.PlayIdle(false);
        CharacterAnimations.SetTimeScale(1);
        onLanded?.Invoke();
    }

    /// <summary>Runs to the jump point and jumps aboard.</summary>
    public void EnterShip(TransitionObjectBase ship, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard) =>
        EnterTransitionObject(ship, jumpPosition, jumpHeight, null, () =>
        {
            Owner.SetParent(ship.Owner);
            onAnimalAboard?.Invoke();
            SoundInterface.PlaySoundOneShot(ActionSounds.CharacterLandsToTheBoat, Owner);
        });

    /// <summary>Runs to the jump point and jumps into the portal, spinning and growing small.</summary>
    public void EnterPortal(Portal portal, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard) =>
        EnterTransitionObject(portal, jumpPosition, jumpHeight,
            () =>
            {
                const float Seconds = .65f, After = .6f, Spin = -415;
                Owner.TweenScale(0, Seconds).Delay(After).Ease(Ease.InBack).OnStart(() => FocusOnPortal(portal));
                Owner.TweenAngle(Spin, Seconds).Delay(After).Ease(Ease.InQuint);
            },
            () =>
            {
                portal.PlayBounceOnceAnimation();
                Owner.SetParent(portal.Owner);
                onAnimalAboard?.Invoke();
            });

    void EnterTransitionObject(TransitionObjectBase target, Vector3 jumpPosition, float jumpHeight, Action? onStarted, Action onLanded)
    {
        Collider.Enabled = false;
        Save(false);
        IsInTransition = true;
        JumpTo(jumpPosition, target.JumpInPosition, jumpHeight, 0, onStarted, onLanded);
    }

    /// <summary>Remembers where the creature is. Without the scene, the next start still opens the one remembered before.</summary>
    public void Save(bool overwriteScene)
    {
        if (IsInTransition)
            return;
        if (SceneLoader.CanSavePlayerDataInScene())
        {
            var before = GameData.GetPlayerData();
            GameData.SetPlayerData(new()
            {
                lastSeenPosition = Position with { Y = 0 },
                lastScene = overwriteScene ? App.Scenes.Active!.Name : before.lastScene,
                worldSceneVisitCount = before.worldSceneVisitCount,
                MainCharType = before.MainCharType,
            });
        }
        GameData.SaveCharacter();
    }

    /// <summary>Begins somewhere else than planned; a portal takes no orders.</summary>
    public void SetStartingPosOverride(Vector3 position)
    {
        OnStartingPositionOverriden.Raise(position);
        if (TempDataManager.Instance.LastTransitionType == TransitionTypes.Portal && entrancePortal is not null)
            ExitTransitionObject(entrancePortal, PORTAL_JUMP_HEIGHT, entrancePortal.OpenAnimationDuration / PORTAL_DELAY);
        else
            Place.Position = position;
    }

    public void ReinitializeSkin() => OnSkinReinitialized.Raise();

    /// <summary>The ball that a kind wears, or null. The saved name is only ever a key into the content.</summary>
    public static Sprite? TryLoadBallSprite(PombyType type) =>
        DressupDataManager.GetAnimalDressUpData(type).TryGetValue(ClothTypes.Ball, out var item)
            ? App.Current.Resources.FindSprite($"dressup/ball/{item}")
            : null;

    /// <summary>Stands at the lower edge of the view, as far away as the target.</summary>
    public void MoveOutOfScreen(Vector3 target)
    {
        if (CameraController.Instance is not { } camera)
            return;
        var side = camera.Position.X > Position.X ? 0 : 1;
        Place.Position = camera.ViewportToWorldPoint(new(side, 0, camera.GetDistance(target))) with { Y = Position.Y };
    }
}
