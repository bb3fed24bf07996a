using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tool that follows the finger and springs back to its place when it is let go.</summary>
public abstract class ActivityTool : Component, IUpdate, IPointerDown, IPointerUp
{
    public enum ActivityToolState { STATE_DISABLED = 0, STATE_APPEARING = 1, STATE_IDLE = 2, STATE_PICKED = 3, STATE_HIDING = 4, STATE_RELEASED = 5 }

    const float AnimDuration = .25f;

    /// <summary>How the tool is turned while a finger holds it.</summary>
    static readonly Quaternion Tilt = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);

    Vector3 offset, initialPosition, moveStartPosition, startScale, targetScale;
    Quaternion upright;
    float timer;

    public ActivityToolState State { get; private set; }
    public bool IsToolAppearing => State == ActivityToolState.STATE_APPEARING;
    public bool IsToolIdle => State == ActivityToolState.STATE_IDLE;
    public bool IsToolPicked => State == ActivityToolState.STATE_PICKED;
    public bool IsToolHiding => State == ActivityToolState.STATE_HIDING;
    public bool IsToolReleased => State == ActivityToolState.STATE_RELEASED;

    /// <summary>The tool's size when it lies ready.</summary>
    public Vector3 FullSize { get; init; } = Vector3.One;

    public virtual void Initialize()
    {
        (initialPosition, upright) = (Place.Position, Place.LocalRotation);
        Place.LocalScale = Vector3.Zero;
        State = ActivityToolState.STATE_IDLE;
    }

    public void Appear() => Grow(ActivityToolState.STATE_APPEARING, FullSize);

    public virtual void Hide()
    {
        Place.LocalRotation = upright;
        Grow(ActivityToolState.STATE_HIDING, Vector3.Zero);
    }

    void Grow(ActivityToolState state, Vector3 size)
    {
        (startScale, targetScale, moveStartPosition) = (Place.LocalScale, size, Place.Position);
        (State, timer) = (state, 0);
    }

    public void SetToIdle() => State = ActivityToolState.STATE_IDLE;

    public virtual void OnPointerDown(PointerEvent finger)
    {
        // The player may catch the tool while it still flies back to its place.
        if (IsToolIdle || IsToolReleased)
            SetToPicked();
    }

    public virtual void OnPointerUp(PointerEvent finger)
    {
        if (IsToolPicked)
            SetToReleased();
    }

    protected virtual void SetToPicked()
    {
        // The last flower ends the activity and frees the creature, but the finger may still drag the tool. That mustn't send the creature anywhere.
        Hold.WhilePressed(this);
        offset = UnderFinger() - Place.Position;
        Place.LocalRotation = upright * Tilt;
        State = ActivityToolState.STATE_PICKED;
    }

    protected virtual void SetToReleased()
    {
        Place.LocalRotation = upright;
        (State, timer, moveStartPosition) = (ActivityToolState.STATE_RELEASED, 0, Place.Position);
    }

    /// <summary>The place under the finger that is as far from the camera as where the tool lies.</summary>
    Vector3 UnderFinger()
    {
        if (Camera.Main is not { } camera)
            return Place.Position;
        var ray = camera.ScreenToRay(App.Pointer.Position);
        return ray.At(Vector3.Distance(camera.Place.Position, initialPosition));
    }

    public virtual void Update()
    {
        if (IsToolPicked)
            Place.Position = UnderFinger() - offset;
        else if (IsToolAppearing || IsToolHiding || IsToolReleased)
            Move();
    }

    void Move()
    {
        timer += Time.Delta;
        var share = Math.Min(1, timer / AnimDuration);
        if (!IsToolReleased)
            Place.LocalScale = Vector3.Lerp(startScale, targetScale, share);
        if (!IsToolAppearing)
            Place.Position = Vector3.Lerp(moveStartPosition, initialPosition, share);
        if (share >= 1)
            SetToIdle();
    }
}
