using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A way to another area. When it has been paid for, at its gate or on the sea map, and the creature comes near, the rocks
/// give way and a bridge falls into place.
/// </summary>
public sealed class Passages : Component
{
    const float BetweenBoulders = .3f, BouldersSeconds = 1.2f, BetweenPieces = .55f, LastLook = 1.3f;

    readonly List<MiniBridge> bridges = [];
    Blockers blockers = null!;
    HomeAreaAccessState currentState;

    public required HomeAreaAccessType AllowsAccessToArea { get; init; }

    /// <summary>Any of them, once paid, enables the way.</summary>
    public required IReadOnlyList<KeyLock> UnlockToPass { get; init; }

    /// <summary>Notice the creature when it is near enough for the way to open.</summary>
    public required IReadOnlyList<ColliderEvents> ColliderEvents { get; init; }

    /// <summary>Lights that call the creature to a way that is paid for.</summary>
    public required ParticleView Invitation { get; init; }

    /// <summary>Where the creature stands while the way opens, and what the camera looks at meanwhile.</summary>
    public required SceneObject Front { get; init; }
    public required SceneObject View { get; init; }
    public required BuildingSounds Sounds { get; init; }

    public bool IsOpen => currentState == HomeAreaAccessState.Open;

    protected override void OnStarted()
    {
        blockers = Owner.GetAllInChildren<Blockers>(includeInactive: true)[0];
        Owner.GetAllInChildren(bridges, includeInactive: true);
        foreach (var gate in UnlockToPass)
            gate.OnUnlocked.Add(SetOpen);
        if (UnlockToPass.Any(static gate => GameData.IsZoneOpen(gate.LocksIsland, gate.LocksZone)))
            HomeAreaAccess.Raise(AllowsAccessToArea, HomeAreaAccessState.Enabled);
        if (PassagesController.Instance?.GetState(AllowsAccessToArea) == HomeAreaAccessState.Open)
            CreatePassages();
        else if (HomeAreaAccess.Read(AllowsAccessToArea) == HomeAreaAccessState.Enabled)
            Enable();
    }

    void SetOpen()
    {
        HomeAreaAccess.Raise(AllowsAccessToArea, HomeAreaAccessState.Enabled);
        Enable();
    }

    void Enable()
    {
        if (currentState != HomeAreaAccessState.Disabled)
            return;
        currentState = HomeAreaAccessState.Enabled;
        Invitation.Play();
        foreach (var area in ColliderEvents)
            area.RegisterTriggerEvent(TriggerEvent.TriggerStay, AwardPassages);
    }

    /// <summary>Opens the way when no sequence holds the creature: one may only lead it past here, or still show how the gate swings open.</summary>
    void AwardPassages()
    {
        if (Hold.Keeps(Control.Creature))
            return;
        currentState = HomeAreaAccessState.Open;
        foreach (var area in ColliderEvents)
            area.UnregisterTriggerEvent(TriggerEvent.TriggerStay, AwardPassages);
        PassagesController.Instance?.UnlockArea(AllowsAccessToArea);
        Invitation.Stop();
        StartRoutine(ShowOpening());
    }

    void CreatePassages()
    {
        currentState = HomeAreaAccessState.Open;
        blockers.Owner.SetActive(false);
        foreach (var piece in bridges)
            piece.Owner.SetActive(true);
    }

    IEnumerator<Wait?> ShowOpening()
    {
        using var hold = new Hold(this);
        using var look = CameraController.Instance?.LookAt(View, ZoomFactors.Far);
        yield return Character.Instance?.GoToPosition(Front.Place.Position);
        yield return StartRoutine(ClearAway());
        yield return StartRoutine(LayBridge());
        Effects.Confetti.PlayOnce(null, View.Place.Position + new Vector3(0, 4, 0), 1.5f);
        SoundInterface.PlaySoundOneShot(Sounds.Complete, View);
        Character.Instance?.CharacterAnimations.PlayHappy();
        yield return Yielder.Wait(LastLook);
    }

    IEnumerator<Wait?> ClearAway()
    {
        foreach (var boulders in blockers.Owner.GetAllInChildren<Boulders>())
        {
            boulders.GiveWay();
            yield return Yielder.Wait(BetweenBoulders);
        }
        yield return Yielder.Wait(BouldersSeconds);
        blockers.Owner.SetActive(false);
    }

    IEnumerator<Wait?> LayBridge()
    {
        for (var i = 0; i < bridges.Count; i++)
        {
            bridges[i].Owner.SetActive(true);
            var piece = bridges[i].Owner.Need<BridgePiece>();
            yield return Yielder.Wait(piece.Fall());
            piece.Splash();
            SoundInterface.PlaySoundOneShot(Sounds.Correct[i], piece.Owner);
            yield return Yielder.Wait(BetweenPieces);
        }
    }
}
