using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A loose part of a building. It goes where the finger goes, in the plane of the building's picture. Let go near a free
/// place that takes it, it stays there; elsewhere it slides back to where it lay.
/// </summary>
public sealed class DragDropPart : Component, IUpdate, IPointerDown, IPointerUp
{
    public enum DragDropPartState { STATE_DISABLED = 0, STATE_ENABLED = 1, STATE_PICKED = 2, STATE_SNAPPING = 3, STATE_COMPLETED = 4 }

    public const int PICKED_UP_ORDER_IN_LAYER = 100;
    const float AnimDuration = .25f, AnimSpeed = 5, Breath = .1f;

    /// <summary>Seconds in which a part comes from its spot to the finger.</summary>
    const float LiftSeconds = .08f;

    const float Reach = 1000;

    // A part that was let go in the wrong place wobbles when it is back on its spot; one that has reached its place swells for a moment.
    const float WobbleSeconds = .9f, WobbleLean = .35f, PopSeconds = .1f, PopSize = 1.12f;

    readonly Hit[] hits = new Hit[1];
    DragDropPartState state;
    PointerEvent? heldBy;
    Vector3 initialPosition, initialScale, targetPosition, moveStartPosition;
    float initialRotation, targetRotation, timer;
    int originalOrderInLayer, initialSortingLayer;

    /// <summary>The places that this part may go to.</summary>
    public required IReadOnlyList<DragDropTarget> Targets { get; init; }
    public required ActivitySounds PartPickupSound { get; init; }
    public required PieceView Picture { get; init; }

    /// <summary>Where a finger gets hold of it.</summary>
    public required Collider Grip { get; init; }

    /// <summary>Where it waits: its shadow on the ground.</summary>
    public required ShadowView Spot { get; init; }

    /// <summary>How near to a place it must be let go, in units.</summary>
    public float ERR { get; set; } = 5;

    /// <summary>The same where building is easy.</summary>
    public float EASY_MODE_ERR { get; init; } = 100;

    /// <summary>The place that it goes to after it was let go, and then stays in; null when it goes back to its spot.</summary>
    public DragDropTarget? Target { get => field.OrNull(); private set; }

    public void SetCurrentTarget(DragDropTarget? target) => Target = target;

    public readonly Signal OnPartPicked = new();
    public readonly Signal<DragDropPart> OnPartCompleted = new();
    public readonly Signal OnPartIncorrect = new();

    public bool IsPartDisabled => state == DragDropPartState.STATE_DISABLED;
    public bool IsPartEnabled => state == DragDropPartState.STATE_ENABLED;
    public bool IsPartPicked => state == DragDropPartState.STATE_PICKED;
    public bool IsPartReleased => state == DragDropPartState.STATE_SNAPPING;
    public bool IsPartCompleted => state == DragDropPartState.STATE_COMPLETED;

    public void Initialize(bool easyMode)
    {
        if (easyMode)
            ERR = EASY_MODE_ERR;
        if (Targets.Count == 0)
        {
            Log.Error($"DragDropPart({Owner.Name})::Initialize() target(s) have not been assigned! Go to Inspector and add some targets", this);
            return;
        }
        foreach (var target in Targets)
        {
            target.Initialize();
            target.Enable();
        }
        (initialPosition, initialScale, initialRotation) = (Place.Position, Place.LocalScale, Place.LocalAngle);
        (originalOrderInLayer, initialSortingLayer) = (Picture.Layer, Picture.SortingLayer);
        Grip.Enabled = false;
        state = DragDropPartState.STATE_DISABLED;
    }

    public void SetToWaiting()
    {
        state = DragDropPartState.STATE_ENABLED;
        LieOnSpot();
        Grip.Enabled = true;
        foreach (var target in Targets)
            target.RenderBelowPickedPart(PICKED_UP_ORDER_IN_LAYER);
    }

    void LieOnSpot()
    {
        Show(initialSortingLayer, originalOrderInLayer, Spot);
        Spot.Enabled = true;
    }

    void Show(int sortingLayer, int layer, Drawn? paintedWith) =>
        (Picture.SortingLayer, Picture.Layer, Picture.PaintedWith) = (sortingLayer, layer, paintedWith);

    public void Update()
    {
        switch (state)
        {
            case DragDropPartState.STATE_ENABLED:
                Place.LocalScale = initialScale * (1 + Breath * MathF.Sin(AnimSpeed * (float)Time.Now));
                break;
            case DragDropPartState.STATE_PICKED:
                FollowFinger();
                break;
            case DragDropPartState.STATE_SNAPPING:
                Slide();
                break;
        }
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (!IsPartEnabled && !IsPartReleased)
            return;
        heldBy = finger;
        if (IsPartReleased)
            Target?.IsOccupied = false;
        SetToPicked();
    }

    public void SetToPicked()
    {
        SoundInterface.PlaySoundOneShot(PartPickupSound);
        StandStill();
        (timer, moveStartPosition) = (0, Place.Position);
        (Place.LocalScale, Place.LocalAngle) = (initialScale, 0);
        Show(SortingLayers.Above, PICKED_UP_ORDER_IN_LAYER, null);
        Spot.Enabled = false;
        SetCurrentTarget(null);
        state = DragDropPartState.STATE_PICKED;
        foreach (var target in Targets)
            target.Glow(!target.IsOccupied);
        OnPartPicked.Raise();
    }

    void FollowFinger()
    {
        timer += Time.Delta;
        MoveToFinger(Math.Min(1, timer / LiftSeconds));
    }

    void MoveToFinger(float share)
    {
        if (heldBy is not { } finger || Camera.Main is not { } camera)
            return;
        var ray = camera.ScreenToRay(finger.Position);
        var plane = Targets[0].Place;
        if (App.Physics.Raycast(ray, Reach, hits, 1u << ObjectLayers.Ground) > 0 && LinePlaneIntersection(out var point, ray.Origin, ray.Direction, plane.Forward, plane.Position))
            Place.Position = Vector3.Lerp(moveStartPosition, point, share);
    }

    /// <summary>Where a line meets a plane; false when it runs along it.</summary>
    public static bool LinePlaneIntersection(out Vector3 point, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        var approach = Vector3.Dot(SetVectorLength(lineVec, 1), planeNormal);
        point = approach == 0 ? Vector3.Zero : linePoint + SetVectorLength(lineVec, Vector3.Dot(planePoint - linePoint, planeNormal) / approach);
        return approach != 0;
    }

    /// <summary>A vector in the same direction with another length; zero when the given one has no direction.</summary>
    public static Vector3 SetVectorLength(Vector3 vector, float size) => vector.Length() is var length and > 1e-5f ? vector * (size / length) : Vector3.Zero;

    public void OnPointerUp(PointerEvent finger)
    {
        if (!IsPartPicked)
            return;
        // A quick finger has come further since the last frame.
        MoveToFinger(1);
        heldBy = null;
        foreach (var target in Targets)
            target.Glow(false);
        SetCurrentTarget(NearestFreeTarget());
        if (Target is { } place)
        {
            (targetPosition, targetRotation) = (place.Position, place.LocalRotation);
            place.Assign();
        }
        else
        {
            (targetPosition, targetRotation) = (initialPosition, initialRotation);
            OnPartIncorrect.Raise();
        }
        (moveStartPosition, timer, state) = (Place.Position, 0, DragDropPartState.STATE_SNAPPING);
    }

    DragDropTarget? NearestFreeTarget()
    {
        var (nearest, least) = (default(DragDropTarget), ERR);
        foreach (var target in Targets)
            if (!target.IsOccupied && Vector3.Distance(target.Position, Place.Position) is var distance && (distance < least || nearest is null && distance == least))
                (nearest, least) = (target, distance);
        return nearest;
    }

    void Slide()
    {
        timer += Time.Delta;
        var share = Math.Min(1, timer / AnimDuration);
        (Place.Position, Place.LocalAngle) = (Vector3.Lerp(moveStartPosition, targetPosition, share), targetRotation * share);
        if (share < 1)
            return;
        timer = 0;
        if (Target is null)
        {
            SetToWaiting();
            Wobble();
        }
        else
            Complete();
    }

    void Wobble()
    {
        Effects.Puff.PlayOnce(null, Spot.Place.Position, .6f);
        Owner.TweenValue(0, WobbleLean, WobbleSeconds, lean => Picture.Lean = lean).Ease(Ease.Shake);
    }

    void StandStill()
    {
        Owner.CancelTweens();
        Picture.Lean = 0;
    }

    void Pop()
    {
        Owner.TweenScale(initialScale * PopSize, PopSeconds).PingPong(2);
        if (Effects.Burst.PlayOnce(null, Place.Position) is ParticleView sparks)
            sparks.SortingLayer = SortingLayers.Above;
    }

    public void Complete()
    {
        state = DragDropPartState.STATE_COMPLETED;
        Grip.Enabled = false;
        if (Target is { } target)
        {
            Show(target.SortingLayerID, target.OriginalSortingOrder, target.Outline);
            target.Disable();
            Pop();
        }
        OnPartCompleted.Raise(this);
    }

    public void Reset()
    {
        StandStill();
        (Place.Position, Place.LocalScale, Place.LocalAngle) = (initialPosition, initialScale, initialRotation);
        LieOnSpot();
        foreach (var target in Targets)
            target.Reset();
        Initialize(false);
    }
}
