using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>
/// The mouse as one finger. The host says what happened between two frames; however short a press was, the game sees
/// the finger down for at least one whole frame with a fixed step.
/// </summary>
public sealed class Pointer(App app)
{
    /// <summary>A finger that moves less than this share of the screen's height doesn't drag.</summary>
    const float DragThreshold = .012f;

    /// <summary>Up to this share, a finger that has begun to drag taps all the same: a mouse slips easily under a small hand that clicks.</summary>
    const float LongestSlip = .025f;

    /// <summary>How far taps reach into the world, in units: as deep as any camera sees.</summary>
    const float Reach = 2000;

    /// <summary>Presses and releases that wait for their frame; hasty taps beyond these are lost.</summary>
    const int MostWaiting = 6;

    /// <summary>The second of two hasty taps comes within these seconds, and this near: a share of the screen's height.</summary>
    const float EchoSeconds = .5f, EchoReach = .1f;

    readonly PointerEvent none = new();
    readonly Hit[] hits = new Hit[32];
    readonly Queue<(bool Down, Vector2 At)> waiting = new();
    Vector2 reported;
    Vector2 scroll;
    bool isButtonDown;
    bool wasSeenInFixedStep;
    PointerEvent? finger, lastTap;
    double tappedAt;

    /// <summary>The finger on the screen, or null. It is there from the fixed steps of its first frame on.</summary>
    public PointerEvent? Finger => finger;

    /// <summary>True in the frame in which the finger went down.</summary>
    public bool WentDown { get; private set; }

    /// <summary>True in the frame in which the finger goes up.</summary>
    public bool WentUp { get; private set; }

    /// <summary>The object that was tapped in this frame, whether it handles taps or not.</summary>
    public SceneObject? Tapped { get => field.OrNull(); private set; }

    /// <summary>Where the finger is, or where the mouse waits.</summary>
    public Vector2 Position => finger?.Position ?? reported;

    /// <summary>One bit for each object layer that taps reach. They pass through the other layers, on which large areas lie.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>Whether a thing, or a part of it, was tapped in this frame.</summary>
    public bool HasTapped(SceneObject thing) => Belongs(Tapped, thing);

    /// <summary>Whether a tap on a point of the screen would meet a thing, or a part of it, and nothing in front of it.</summary>
    public bool Reaches(SceneObject thing, Vector2 at)
    {
        none.Position = at;
        Look(none);
        return Belongs(none.Target, thing);
    }

    static bool Belongs(SceneObject? part, SceneObject thing)
    {
        for (; part is not null; part = part.Parent)
            if (part == thing)
                return true;
        return false;
    }

    public void Press(Vector2 at)
    {
        reported = at;
        if (isButtonDown || waiting.Count >= MostWaiting)
            return;
        isButtonDown = true;
        waiting.Enqueue((true, at));
    }

    public void Move(Vector2 to) => reported = to;

    public void Release()
    {
        if (!isButtonDown)
            return;
        isButtonDown = false;
        waiting.Enqueue((false, reported));
    }

    public void Scroll(Vector2 by) => scroll += by;

    internal void Read()
    {
        WentDown = WentUp = false;
        Tapped = null;
        while (waiting.TryPeek(out var press) && press.Down && IsEcho(press.At))
        {
            waiting.Dequeue();
            // The release that belongs to this press is dropped, too. If it is still to come, it will be ignored.
            if (!waiting.TryDequeue(out _))
                isButtonDown = false;
        }
        var position = reported;
        if (waiting.TryPeek(out var next))
        {
            position = next.At;
            if (next.Down)
            {
                waiting.Dequeue();
                finger = new() { Position = position, PressPosition = position, IsHeld = true };
                WentDown = true;
                wasSeenInFixedStep = false;
            }
            else if (wasSeenInFixedStep)
            {
                waiting.Dequeue();
                WentUp = true;
            }
        }
        if (finger is null)
            return;
        finger.Delta = position - finger.Position;
        finger.Position = position;
        Look(finger);
    }

    /// <summary>True for the second of two hasty taps if the first one has closed what lay there: it isn't meant for the world behind.</summary>
    bool IsEcho(Vector2 at) =>
        lastTap is { FirstMiddle: not null, HasPulled: false } && app.Time.Uptime - tappedAt < EchoSeconds
        && Vector2.Distance(at, lastTap.PressPosition) < app.Screen.Height * EchoReach
        && app.Canvases.FindAt(lastTap.PressPosition) is null && app.Canvases.FindAt(at) is null;

    internal void Dispatch(bool hadFixedStep)
    {
        if (scroll != Vector2.Zero)
            SendScroll();
        if (finger is null)
            return;
        // While time stands still there are no fixed steps, and buttons must work all the same.
        wasSeenInFixedStep |= hadFixedStep || app.Time.Delta == 0;
        if (WentDown)
            GoDown(finger);
        Drag(finger);
        if (WentUp)
            GoUp(finger);
    }

    static void GoDown(PointerEvent finger)
    {
        (finger.FirstTarget, finger.FirstMiddle) = (finger.Target, MiddleOf(finger.Target));
        // An object that can be clicked counts as pressed even if nothing handles the "down".
        finger.Pressed = Send<IPointerDown>(finger.Target, finger, static (listener, finger) => listener.OnPointerDown(finger))
            ?? HandlerOf<IPointerClick>(finger.Target);
        finger.Dragged = HandlerOf<IDrag>(finger.Target);
    }

    void Drag(PointerEvent finger)
    {
        var way = (finger.Position - finger.PressPosition).Length() / app.Screen.Height;
        if (!finger.IsDragging)
        {
            var isCaught = finger.Dragged?.Get<ScrollView>() is { IsGliding: true };
            if (!isCaught && way < DragThreshold)
                return;
            (finger.IsDragging, finger.HasPulled) = (true, isCaught);
            Tell<IBeginDrag>(finger.Dragged, finger, static (listener, finger) => listener.OnBeginDrag(finger));
        }
        finger.HasPulled |= way > LongestSlip;
        if (finger.Delta != Vector2.Zero)
            Tell<IDrag>(finger.Dragged, finger, static (listener, finger) => listener.OnDrag(finger));
    }

    void GoUp(PointerEvent finger)
    {
        (this.finger, lastTap, tappedAt) = (null, finger, app.Time.Uptime);
        finger.IsHeld = false;
        // A pressed button may shrink away from under the finger. It is still meant, unless it has moved away from its old middle or is covered by now.
        if (!finger.HasPulled && finger is { FirstTarget: { } button, FirstMiddle: { } middle } && Reaches(HandlerOf<IPointerClick>(button) ?? button, middle))
            finger.Target = button;
        Tell<IPointerUp>(finger.Pressed, finger, static (listener, finger) => listener.OnPointerUp(finger));
        var clicked = HandlerOf<IPointerClick>(finger.Target);
        var wasDragged = finger.HasPulled && finger.Dragged is not null;
        Tapped = wasDragged ? null : finger.Target;
        if (clicked is not null && clicked == HandlerOf<IPointerClick>(finger.FirstTarget) && !wasDragged)
            Tell<IPointerClick>(clicked, finger, static (listener, finger) => listener.OnPointerClick(finger));
        if (finger.IsDragging)
            Tell<IEndDrag>(finger.Dragged, finger, static (listener, finger) => listener.OnEndDrag(finger));
    }

    static Vector2? MiddleOf(SceneObject? thing)
    {
        if (thing?.Place is not RectPlacement rect || Canvas.Of(thing) is not { } canvas)
            return null;
        var middle = rect.ToWorld(new(rect.Min + rect.Size / 2, 0));
        return canvas.ToScreenPoint(new(middle.X, middle.Y));
    }

    void SendScroll()
    {
        none.Position = reported;
        none.Scroll = scroll;
        scroll = default;
        Look(none);
        Send<IScroll>(none.Target, none, static (listener, finger) => listener.OnScroll(finger));
    }

    /// <summary>Finds what is under the finger: the topmost canvas graphic, else the nearest collider.</summary>
    void Look(PointerEvent finger)
    {
        finger.Target = app.Canvases.FindAt(finger.Position);
        if (Camera.Main is not { } camera)
            return;
        var ray = camera.ScreenToRay(finger.Position);
        finger.WorldPoint = ray.OnGround() ?? ray.At(10);
        if (finger.Target is not null || app.Physics.Raycast(ray, Reach, hits, Layers & camera.Layers) == 0)
            return;
        finger.Target = hits[0].Object;
        finger.WorldPoint = hits[0].Point;
    }

    static SceneObject? HandlerOf<T>(SceneObject? from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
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

    /// <summary>Tells the nearest object upwards that has a handler, and answers that object.</summary>
    static SceneObject? Send<T>(SceneObject? from, PointerEvent finger, Action<T, PointerEvent> call) where T : class
    {
        var target = HandlerOf<T>(from);
        Tell(target, finger, call);
        return target;
    }

    /// <summary>Calls all handlers of one object.</summary>
    static void Tell<T>(SceneObject? target, PointerEvent finger, Action<T, PointerEvent> call) where T : class
    {
        for (var i = 0; i < target?.Components.Count; i++)
            if (target!.Components[i] is T handler && target.Components[i].IsRunning)
                Guard.Call(call, handler, finger, handler);
    }
}
