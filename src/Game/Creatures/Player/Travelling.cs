using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// How the player's creature comes to an island and leaves it: by ship, through a portal, or at the place where it was
/// last seen.
/// </summary>
sealed class Travelling(Character traveller)
{
    const float PortalJumpHeight = 5.15f;
    const float PortalDelay = 4.85f;
    public const float ShipJumpHeight = 4;

    static readonly Vector3 HalfHeight = new(0, 1.2f, 0);

    Routine? arriving, jumping;

    public TransitionObjectBase? EntranceShip { get => field.OrNull(); set; }
    public Portal? EntrancePortal { get => field.OrNull(); set; }

    /// <summary>A way to arrive that takes the place of ship and portal.</summary>
    public Func<IEnumerator<Wait?>>? OwnWay { get; set; }

    App App => traveller.App;

    /// <summary>Where the creature will stand when it has left the portal. Until then, its position may be over the sea or behind a closed gate.</summary>
    public Vector3? Landing { get; private set; }

    /// <summary>Puts the creature where its stay begins; it may have to jump ashore first.</summary>
    public void Arrive()
    {
        arriving = traveller.StartRoutine(OwnWay?.Invoke() ?? GoAshore());
        Character.IsInTransition = false;
        if (OwnWay is null)
            traveller.Save(true);
    }

    IEnumerator<Wait?> GoAshore()
    {
        if (TrySpawnInLastSeenPosition())
            traveller.SetToIdle();
        else if (TempDataManager.Instance.LastTransitionType == TransitionTypes.Portal && EntrancePortal is { } portal)
            yield return LeavePortal(portal);
        else if (EntranceShip is { } ship)
        {
            traveller.Place.Position = ship.JumpInPosition;
            // The curtain opens then, so that the player doesn't miss the jump.
            yield return App.Pages.Ready;
            yield return JumpOut(ship, ShipJumpHeight, 0);
        }
        traveller.BeNoticed();
    }

    /// <summary>Holds everything until the creature is ashore. Then the player can act, or a sequence begins there.</summary>
    public IEnumerator<Wait?> Unboard()
    {
        using var hold = new Hold(traveller);
        // SetStartingPosOverride may have let the creature jump out once more.
        while (arriving is { IsDone: false } || jumping is { IsDone: false })
            yield return null;
        traveller.OnEnableAfterSpawn.Raise();
    }

    bool TrySpawnInLastSeenPosition()
    {
        var saved = GameData.GetPlayerData();
        if (saved.lastScene != App.Scenes.Active?.Name || traveller.IsAbleToReceiveItems || App.World.FindFirst<GroundView>()?.Map.IsWithinWalls(saved.lastSeenPosition) != true)
            return false;
        traveller.OnAllowedToEnterFirstTry.Raise();
        traveller.Place.Position = saved.lastSeenPosition;
        return true;
    }

    public Routine JumpOut(TransitionObjectBase from, float jumpHeight, float delay)
    {
        traveller.Place.Position = from.JumpInPosition;
        UIButtonsController.HideButtonsImmediately();
        return JumpTo(from.JumpInPosition, from.JumpOutPosition, jumpHeight, delay);
    }

    public Routine LeavePortal(Portal portal) => traveller.StartRoutine(ComeOut(portal));

    IEnumerator<Wait?> ComeOut(Portal portal)
    {
        using var look = CameraController.Instance?.LookAt(portal.FocusPoint, ZoomFactors.Close);
        Landing = portal.JumpOutPosition;
        traveller.Place.LocalScale = Vector3.Zero;
        yield return App.Pages.Ready;
        var trail = LeaveTrail();
        traveller.Owner.TweenScale(1, .75f).Delay(portal.OpenAnimationDuration / 2).Ease(Ease.OutBack).OnStart(portal.PlayBounceOnceAnimation);
        yield return JumpOut(portal, PortalJumpHeight, portal.OpenAnimationDuration / PortalDelay);
        Landing = null;
        trail.Stop();
    }

    public Routine JumpTo(Vector3 from, Vector3 to, float height, float delay, Action? onStarted = null)
    {
        traveller.StopRoutine(jumping);
        return jumping = traveller.StartRoutine(Jump(from, to, height, delay, onStarted));
    }

    IEnumerator<Wait?> Jump(Vector3 from, Vector3 to, float height, float delay, Action? onStarted)
    {
        if (delay > 0)
            yield return Yielder.Wait(delay);
        yield return traveller.GoToPosition(from);

        onStarted?.Invoke();
        for (var leap = traveller.CharacterAnimations.Leap(to, height); leap.MoveNext();)
            yield return leap.Current;
    }

    /// <summary>Runs to the jump point and jumps aboard.</summary>
    public IEnumerator<Wait?> EnterShip(TransitionObjectBase ship, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard)
    {
        GoOnJourney();
        yield return JumpTo(jumpPosition, ship.JumpInPosition, jumpHeight, 0);
        traveller.Owner.SetParent(ship.Owner);
        onAnimalAboard?.Invoke();
        SoundInterface.PlaySoundOneShot(ActionSounds.CharacterLandsToTheBoat, traveller.Owner);
    }

    /// <summary>Runs to the jump point and jumps into the portal, spinning and growing small.</summary>
    public IEnumerator<Wait?> EnterPortal(Portal portal, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard)
    {
        GoOnJourney();
        IParticles? trail = null;
        yield return JumpTo(jumpPosition, portal.JumpInPosition, jumpHeight, 0, BeginToSpin);
        trail.OrNull()?.Stop();
        portal.PlayBounceOnceAnimation();
        traveller.Owner.SetParent(portal.Owner);
        onAnimalAboard?.Invoke();

        void BeginToSpin()
        {
            const float Seconds = .65f, After = .6f, Spin = -415;
            trail = LeaveTrail();
            traveller.Owner.TweenScale(0, Seconds).Delay(After).Ease(Ease.InBack).OnStart(() => CameraController.Instance?.LookAt(portal.FocusPoint, ZoomFactors.Close));
            traveller.Owner.TweenAngle(Spin, Seconds).Delay(After).Ease(Ease.InQuint);
        }
    }

    IParticles LeaveTrail() => Effects.Trail.PlayOnce(traveller.Owner, traveller.Position + HalfHeight);

    void GoOnJourney()
    {
        traveller.Collider.Enabled = false;
        traveller.Save(false);
        Character.IsInTransition = true;
    }
}
