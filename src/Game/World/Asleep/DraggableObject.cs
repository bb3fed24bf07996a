using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A piece that the player drags over the ground to where it belongs. Let go elsewhere, it glides back.</summary>
[Asleep]
public sealed class DraggableObject : Component, IPointerDown, IUpdate
{
    public enum DraggableState { Idle = 0, Dragging = 1, Snapping = 2, Locked = 3 }

    /// <summary>Up to this distance from its goal, in units, the piece counts as having arrived.</summary>
    const float Arrived = .01f;

    Vector3 initPos, targetPos;
    float defaultYAxis, defaultPlaceHolderAlpha, currentLerpTime;

    /// <summary>While it is above 1, other pieces come first, and nothing shows where this one belongs.</summary>
    public int SequenceNumber { get; set; }

    /// <summary>A piece that is let go within this distance of its place glides there.</summary>
    public required float MinDistanceFromPlaceholder { get; init; }
    public required SpriteView Placeholder { get; init; }

    /// <summary>True when the piece can't be dragged any more once it is at its place.</summary>
    public bool LockAfterPlacing { get; init; }

    /// <summary>Seconds in which it glides.</summary>
    public float SnapTime { get; init; } = .5f;

    public DraggableState State { get; private set; }

    /// <summary>True once the place of this piece is shown and accepts it.</summary>
    public bool IsActive { get; private set; }

    public readonly Signal TriggerAfterPlacing = new();

    protected override void OnStarted()
    {
        initPos = targetPos = Place.Position;
        defaultYAxis = initPos.Y;
        defaultPlaceHolderAlpha = Placeholder.Tint.A;
        ShowPlaceholder(0);
    }

    void ShowPlaceholder(float alpha) => Placeholder.Tint = Placeholder.Tint.WithAlpha(alpha);

    public void OnPointerDown(PointerEvent finger)
    {
        if (State == DraggableState.Locked)
            return;
        Hold.WhilePressed(this);
        (State, currentLerpTime) = (DraggableState.Dragging, 0);
    }

    public void Update()
    {
        if (!IsActive && SequenceNumber <= 1)
        {
            IsActive = true;
            ShowPlaceholder(defaultPlaceHolderAlpha);
        }
        if (State == DraggableState.Dragging)
            Drag();
        else if (State == DraggableState.Snapping)
            Snap();
    }

    void Drag()
    {
        if (InputManager.Instance is { IsTouched: true } input)
        {
            Place.Position = input.GetInputPositionOnGroundLayer(false) with { Y = defaultYAxis };
            return;
        }
        var isNear = IsActive && Vector3.Distance(Place.Position, Placeholder.Place.Position) <= MinDistanceFromPlaceholder;
        (State, targetPos) = (DraggableState.Snapping, isNear ? Placeholder.Place.Position : initPos);
    }

    void Snap()
    {
        currentLerpTime += Time.Delta;
        Place.Position = Vector3.Lerp(Place.Position, targetPos, Math.Min(currentLerpTime / SnapTime, 1));
        if (Vector3.Distance(Place.Position, targetPos) > Arrived)
            return;
        Place.Position = targetPos;
        State = DraggableState.Idle;
        if (targetPos != Placeholder.Place.Position)
            return;
        if (LockAfterPlacing)
            State = DraggableState.Locked;
        TriggerAfterPlacing.Raise();
    }
}
