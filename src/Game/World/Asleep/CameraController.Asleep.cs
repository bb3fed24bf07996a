using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// What the game itself never asks of its camera.
partial class CameraController
{
    /// <summary>What the camera looks at next. Only <see cref="FocusOnTargets"/> fills it.</summary>
    readonly List<SceneObject> focusTargets = [];

    readonly Vector3[] corners = new Vector3[4];
    (int Place, float View, float Level) cornersOf = (-1, 0, 0);

    /// <summary>Looks at something else; zoom, time and release stay as they are.</summary>
    [Asleep]
    public void FocusOnTarget(SceneObject target, bool lockMovement = false)
    {
        if (lockMovement)
            Character.Instance?.LockMovement();
        TurnTo(target);
    }

    [Asleep]
    public void FocusOnTarget(SceneObject target, float timeToFocus, ZoomFactors zoom, bool lockMovement = false)
    {
        Frame(GetZoomFov(zoom), timeToFocus);
        FocusOnTarget(target, lockMovement);
    }

    [Asleep]
    public void FocusOnTarget(SceneObject target, float timeToFocus, ZoomFactors zoom, Action? onFinishedFocusing)
    {
        OnFinishedFocusing.Only(onFinishedFocusing);
        FocusOnTarget(target, timeToFocus, zoom);
    }

    /// <param name="releaseOnClick">True when a touch ends the look.</param>
    [Asleep]
    public void FocusOnTarget(SceneObject target, bool releaseOnClick, float timeToFocus, ZoomFactors zoom, bool lockMovement)
    {
        releaseOnClickFocus = releaseOnClick;
        FocusOnTarget(target, timeToFocus, zoom, lockMovement);
    }

    /// <param name="fovMultiplier">The angle of view as a multiple of the usual one.</param>
    [Asleep]
    public void FocusOnTarget(SceneObject target, bool releaseOnClick, float timeToFocus, float fovMultiplier, bool lockMovement)
    {
        releaseOnClickFocus = releaseOnClick;
        Frame(initFov * fovMultiplier, timeToFocus);
        FocusOnTarget(target, lockMovement);
    }

    /// <summary>Looks at one thing after the other.</summary>
    [Asleep]
    public void FocusOnTargets<T>(IReadOnlyList<T> targets, float timeToFocusOnEachTarget, bool releaseOnClick, ZoomFactors zoom, bool lockMovement) where T : Component
    {
        Log.Info($"Cam::Focus() targets: {targets[0]}", this);
        focusTargets.Clear();
        foreach (var target in targets)
            focusTargets.Add(target.Owner);
        FocusOnTarget(focusTargets[0], releaseOnClick, timeToFocusOnEachTarget, zoom, lockMovement);
    }

    /// <summary>Looks at something else at once, without gliding there.</summary>
    [Asleep]
    public void FocusInstantly(SceneObject target, float fovMultiplier, bool lockMovement)
    {
        Frame(initFov * fovMultiplier, focusTime);
        TakeView();
        Log.Info($"Zoomfactor: {zoomFov}", this);
        FocusOnTarget(target, lockMovement);
        CatchUp();
    }

    /// <summary>Takes the camera out of its parent, for callers that remove the creature. Usually it has no parent, because it follows by itself.</summary>
    [Asleep]
    public void SetUnparented() => Owner.SetParent(null);

    /// <summary>The corners of what the camera sees of the plane at this height: lower left, upper left, upper right, lower right. Valid until the next call.</summary>
    [Asleep]
    public ReadOnlySpan<Vector3> GetCameraBoundsInWorldSpace(float groundLevel)
    {
        var now = (Place.Version, mainCamera.FieldOfView * App.Screen.Aspect, groundLevel);
        if (now != cornersOf)
        {
            cornersOf = now;
            ReadOnlySpan<Vector2> places = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
            for (var i = 0; i < corners.Length; i++)
                corners[i] = GetPointAtHeight(mainCamera.ViewportToRay(places[i]), groundLevel);
        }
        return corners;
    }
}
