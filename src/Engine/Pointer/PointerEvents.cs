using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>What the finger does. From "down" to "up", all handlers get the same object, which is kept up to date.</summary>
public sealed class PointerEvent
{
    /// <summary>Where the finger is, in screen pixels from the lower left.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far it moved since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>What is under the finger now.</summary>
    public SceneObject? Target { get => field.OrNull(); internal set; }

    /// <summary>The point in the world under the finger, on the object that it meets.</summary>
    public Vector3 WorldPoint { get; internal set; }

    /// <summary>What got the "down", and will get the "up".</summary>
    public SceneObject? Pressed { get => field.OrNull(); internal set; }

    /// <summary>What was under the finger when it went down.</summary>
    internal SceneObject? FirstTarget { get => field.OrNull(); set; }

    /// <summary>Where the middle of <see cref="FirstTarget"/> was on the screen then; null if that is on no canvas.</summary>
    internal Vector2? FirstMiddle { get; set; }

    /// <summary>The object that is told when the finger drags; null if nothing there handles that.</summary>
    public SceneObject? Dragged { get => field.OrNull(); internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>True once the finger has dragged so far, or caught a gliding list, that it can't have meant to tap.</summary>
    internal bool HasPulled { get; set; }
    public bool IsHeld { get; internal set; }

    /// <summary>How far a wheel was turned.</summary>
    public Vector2 Scroll { get; internal set; }
}

/// <summary>Handles the finger's "down". Like a click, a drag or a turn of the wheel, it goes to the first object with a handler, from the one under the finger upwards; an empty handler keeps it from those above.</summary>
public interface IPointerDown { void OnPointerDown(PointerEvent finger); }

public interface IPointerUp { void OnPointerUp(PointerEvent finger); }

/// <summary>Called when the finger goes up over what it went down on.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent finger); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent finger); }

public interface IDrag { void OnDrag(PointerEvent finger); }

public interface IEndDrag { void OnEndDrag(PointerEvent finger); }

public interface IScroll { void OnScroll(PointerEvent finger); }
