using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>
/// The mouse as one finger. The host says what happened between two frames; however short a press was, the game sees
/// the finger down for at least one whole frame with a fixed step.
/// </summary>
public sealed class Pointer(App app)
{
    /// <summary>A finger that moves less than this share of the screen's height still taps.</summary>
    const float DragThreshold = .012f;
    const float Reach = 1000;

    readonly PointerEvent none = new();
    readonly Hit[] hits = new Hit[32];
    Vector2 reported;
    Vector2 scroll;
    bool pressReported, releaseReported;
    bool wasSeenInFixedStep;
    PointerEvent? finger;

    /// <summary>The finger on the screen, or null. It is there from the fixed steps of its first frame on.</summary>
    public PointerEvent? Finger => finger;

    /// <summary>True in the frame in which the finger went down.</summary>
    public bool WentDown { get; private set; }

    /// <summary>True in the frame in which the finger goes up.</summary>
    public bool WentUp { get; private set; }

    public Vector2 Position => reported;

    /// <summary>One bit for each object layer that taps reach; large areas sit on layers that they pass through.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    public void Press(Vector2 at)
    {
        reported = at;
        pressReported = true;
    }

    public void Move(Vector2 to) => reported = to;

    public void Release() => releaseReported = true;

    public void Scroll(Vector2 by) => scroll += by;

    internal void Read()
    {
        WentDown = WentUp = false;
        if (finger is null && pressReported)
        {
            pressReported = false;
            finger = new() { Position = reported, PressPosition = reported, IsHeld = true };
            WentDown = true;
            wasSeenInFixedStep = false;
        }
        else if (finger is not null && releaseReported && wasSeenInFixedStep)
        {
            releaseReported = false;
            WentUp = true;
        }
        else if (finger is null)
            releaseReported = false;
        if (finger is null)
            return;
        finger.Delta = reported - finger.Position;
        finger.Position = reported;
        Look(finger);
    }

    internal void Dispatch(bool hadFixedStep)
    {
        if (scroll != Vector2.Zero)
            SendScroll();
        if (finger is null)
            return;
        wasSeenInFixedStep |= hadFixedStep;
        if (WentDown)
            GoDown(finger);
        Drag(finger);
        if (WentUp)
            GoUp(finger);
    }

    void GoDown(PointerEvent finger)
    {
        // Whatever could become a click is what the finger holds, even if nobody listens to the "down".
        finger.Pressed = Send<IPointerDown>(finger.Target, listener => listener.OnPointerDown(finger)) ?? HandlerOf<IPointerClick>(finger.Target) ?? finger.Target;
    }

    void Drag(PointerEvent finger)
    {
        if (!finger.IsDragging)
        {
            if ((finger.Position - finger.PressPosition).Length() < app.Screen.Height * DragThreshold)
                return;
            finger.IsDragging = true;
            Send<IBeginDrag>(finger.Pressed, listener => listener.OnBeginDrag(finger));
        }
        if (finger.Delta != Vector2.Zero && HandlerOf<IDrag>(finger.Pressed) is { } dragged)
            Send<IDrag>(dragged, listener => listener.OnDrag(finger));
    }

    void GoUp(PointerEvent finger)
    {
        this.finger = null;
        finger.IsHeld = false;
        Send<IPointerUp>(finger.Pressed, listener => listener.OnPointerUp(finger));
        var clicked = HandlerOf<IPointerClick>(finger.Target);
        if (clicked is not null && clicked == HandlerOf<IPointerClick>(finger.Pressed) && !(finger.IsDragging && HandlerOf<IDrag>(finger.Pressed) is not null))
            Send<IPointerClick>(clicked, listener => listener.OnPointerClick(finger));
        if (finger.IsDragging)
            Send<IEndDrag>(finger.Pressed, listener => listener.OnEndDrag(finger));
    }

    void SendScroll()
    {
        none.Position = reported;
        none.Scroll = scroll;
        scroll = default;
        Look(none);
        Send<IScroll>(none.Target, listener => listener.OnScroll(none));
    }

    /// <summary>Finds what is under the finger: the topmost canvas graphic, else the nearest collider.</summary>
    void Look(PointerEvent finger)
    {
        finger.Target = app.Canvases.FindAt(finger.Position);
        if (finger.Target is not null || Camera.Main is not { } camera)
            return;
        var ray = camera.ScreenToRay(finger.Position);
        finger.WorldPoint = ray.OnGround() ?? ray.At(10);
        if (app.Physics.Raycast(ray, Reach, hits, Layers & camera.Layers) == 0)
            return;
        finger.Target = hits[0].Object;
        finger.WorldPoint = hits[0].Point;
    }

    static SceneObject? HandlerOf<T>(SceneObject? from) where T : class
    {
        for (var at = from.OrNull(); at is not null; at = at.Parent)
            if (FindHandler<T>(at) is not null)
                return at;
        return null;
    }

    static T? FindHandler<T>(SceneObject on) where T : class
    {
        foreach (var component in on.Components)
            if (component is T handler && component.IsRunning)
                return handler;
        return null;
    }

    /// <summary>Calls all handlers of the nearest object upwards that has any, and answers that object.</summary>
    static SceneObject? Send<T>(SceneObject? from, Action<T> call) where T : class
    {
        if (HandlerOf<T>(from) is not { } target)
            return null;
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T handler && target.Components[i].IsRunning)
                try
                {
                    call(handler);
                }
                catch (Exception exception)
                {
                    Log.Error(exception, target.Components[i]);
                }
        return target;
    }
}
