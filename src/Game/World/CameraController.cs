using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum CameraFollowState { Locked = 0, Following_Character = 1, Focusing_Target = 2 }

/// <summary>How much the camera sees. Its usual view lies between VeryFar and Far.</summary>
public enum ZoomFactors { None = 0, VeryFar = 1, Far = 2, Medium = 3, Close = 4, VeryClose = 5 }

/// <summary>Follows the creature softly, and looks at something else when a sequence asks for it.</summary>
public sealed partial class CameraController : Singleton<CameraController>, ILateUpdate
{
    /// <summary>Degrees of view added for each unit of the creature's speed.</summary>
    const float VelocityModifier = .2f;

    // Seconds by which the camera's place and its zoom stay behind their goals.
    const float CharFollowSt = .3f;
    const float ZoomSmoothTime = .5f;

    /// <summary>Width of the screen against its height. On a narrower one the camera sees as much to both sides as on this one, and more above and below.</summary>
    const float NarrowestView = 1.4f;

    /// <summary>Design pixels at each side of the screen that the HUD's buttons take.</summary>
    const float ButtonsWidth = 120;

    const float CreatureHalfWidth = 1.7f, CreatureHeight = 4;

    /// <summary>Degrees from top to bottom; more would be little but sea and sky.</summary>
    const float HighestView = 78;

    Camera mainCamera = null!;
    CameraFollowState currentState = CameraFollowState.Following_Character;
    Vector3 targetOffset, velocity, targetCameraPos;
    float currentFocusTime, focusTime = float.PositiveInfinity;
    float initFov, zoomFov, zoomVelocity;
    bool releaseOnClickFocus, isFraming, isIdle = true;
    int focusCount;

    /// <summary>What the camera follows at the start. Its offset from this object stays the same for all later targets.</summary>
    public required SceneObject FollowTarget { get; init; }

    /// <summary>Called once when the last target of a focus is let go.</summary>
    public readonly Signal OnFinishedFocusing = new(once: true);

    public bool IsFocusingOnTarget => currentState == CameraFollowState.Focusing_Target;
    public SceneObject? CurrentFocusTarget { get => field.OrNull(); private set; }
    public Vector3 Position => Place.Position;
    public Vector2 ScreenBounds => App.Screen.Size;

    protected override void OnCreated()
    {
        base.OnCreated();
        mainCamera = Owner.Need<Camera>();
        CurrentFocusTarget = FollowTarget;
        targetOffset = Position - FollowTarget.Place.Position;
        targetCameraPos = Position;
        initFov = zoomFov = mainCamera.FieldOfView;
        TakeView();
        App.Screen.Resized.Add(TakeView);
    }

    /// <summary>Changes the angle of view at once instead of gliding.</summary>
    void TakeView() => (mainCamera.FieldOfView, zoomVelocity) = (View, 0);

    protected override void OnEnabled() => UI.Instance?.SetCamera(mainCamera);

    float GetZoomFov(ZoomFactors zoom) => initFov * zoom switch
    {
        ZoomFactors.VeryFar => 1.2f,
        ZoomFactors.Far => .9f,
        ZoomFactors.Medium => .75f,
        ZoomFactors.Close => .5f,
        ZoomFactors.VeryClose => .3f,
        _ => 1,
    };

    /// <summary>
    /// For sequences: looks at something until the time is over, the look is disposed, or the camera is sent to look at
    /// something else. Routines may wait for that. The player can walk on meanwhile, unless a <see cref="Hold"/> prevents it.
    /// </summary>
    public Look LookAt(SceneObject target, ZoomFactors zoom, float seconds = float.PositiveInfinity) => TurnTo(target, GetZoomFov(zoom), seconds);

    /// <inheritdoc cref="LookAt(SceneObject, ZoomFactors, float)"/>
    /// <param name="fovMultiplier">The angle of view as a multiple of the usual one.</param>
    public Look LookAt(SceneObject target, float fovMultiplier, float seconds = float.PositiveInfinity) => TurnTo(target, initFov * fovMultiplier, seconds);

    Look TurnTo(SceneObject target, float view, float seconds)
    {
        releaseOnClickFocus = false;
        Frame(view, seconds);
        return TurnTo(target);
    }

    Look TurnTo(SceneObject target)
    {
        CurrentFocusTarget = target;
        currentFocusTime = 0;
        focusCount++;
        currentState = CameraFollowState.Focusing_Target;
        return new(this, focusCount);
    }

    void Frame(float view, float seconds) => (isFraming, zoomFov, focusTime) = (true, view, seconds);

    public sealed class Look : Wait, IDisposable
    {
        readonly CameraController camera;
        readonly int focus;

        internal Look(CameraController camera, int focus) => (this.camera, this.focus) = (camera, focus);

        public override bool IsOver => camera.IsGone || camera.focusCount != focus || !camera.IsFocusingOnTarget;

        /// <summary>Goes on looking there, from as far away as usual.</summary>
        public void StepBack()
        {
            if (!IsOver)
                camera.ResetFocusValues(keepTarget: true);
        }

        /// <summary>Turns back to the creature, unless the camera looks at something else by now.</summary>
        public void Dispose()
        {
            if (!IsOver)
                camera.TryStopFocusing(unlockMovement: false);
        }
    }

    /// <summary>Moves the camera at once to where it would glide.</summary>
    public void CatchUp()
    {
        if (CurrentFocusTarget is { } target)
            Place.Position = targetCameraPos = target.Place.Position + targetOffset;
        velocity = Vector3.Zero;
    }

    /// <summary>Ends a focus only when it is on this target.</summary>
    public void TryStopFocusing(SceneObject target, bool unlockMovement)
    {
        if (CurrentFocusTarget == target)
            TryStopFocusing(unlockMovement);
    }

    /// <summary>Ends the look at the present target. The camera turns to the next target, or back to the creature when none is left.</summary>
    public void TryStopFocusing(bool unlockMovement)
    {
        if (!IsFocusingOnTarget)
            return;
        if (focusTargets.Count > 0)
        {
            CurrentFocusTarget = focusTargets[0];
            focusTargets.RemoveAt(0);
            currentFocusTime = 0;
            return;
        }
        // The camera returns before the signal, because a listener may send it to another target at once.
        ReturnToCharacter();
        OnFinishedFocusing.Raise();
        if (unlockMovement)
            StartRoutine(UnlockWhenStill());
    }

    IEnumerator<Wait?> UnlockWhenStill()
    {
        while (velocity.LengthSquared() > .5f)
            yield return null;
        Character.Instance?.UnlockMovement();
    }

    public void ResetFocusValues(bool keepTarget = false)
    {
        OnFinishedFocusing.Only(null);
        if (keepTarget)
            ResetView();
        else
            ReturnToCharacter();
    }

    void ReturnToCharacter()
    {
        ResetView();
        focusTargets.Clear();
        currentState = CameraFollowState.Following_Character;
    }

    void ResetView() => (releaseOnClickFocus, zoomFov, isFraming, currentFocusTime, focusTime) = (false, initFov, false, 0, float.PositiveInfinity);

    /// <summary>Stops tracking; the camera settles where it was heading.</summary>
    public void LockCamera() => CurrentFocusTarget = null;

    public void SetCameraState(bool idle) => isIdle = idle;

    public float GetDistance(Vector3 target) => Vector3.Distance(Position, target);

    public Vector3 ViewportToWorldPoint(Vector3 position) =>
        mainCamera.ScreenToWorld(new(position.X * App.Screen.Width, position.Y * App.Screen.Height, position.Z));

    public void LateUpdate()
    {
        if (currentState == CameraFollowState.Following_Character && Character.Instance is { } character)
        {
            CurrentFocusTarget = character.Owner;
            Follow();
            zoomFov = initFov + (isIdle ? 0 : character.CharVelocity * VelocityModifier);
        }
        else if (IsFocusingOnTarget)
            Focus();
        if (MathF.Abs(mainCamera.FieldOfView - View) >= .001f)
            mainCamera.FieldOfView = Smooth.Damp(mainCamera.FieldOfView, View, ref zoomVelocity, ZoomSmoothTime, Time.Delta);
    }

    /// <summary>The angle of view that the camera changes to. On a narrow screen it is wider: a framed target fits in between the sides, and without one, as much of the island is seen to the sides as on a usual screen.</summary>
    float View => FitWidth(zoomFov, isFraming ? NarrowestView : WalkingView);

    /// <summary>Width against height that the view needs on this screen, so that the HUD's buttons leave as much of the island free as on a usual one.</summary>
    float WalkingView
    {
        get
        {
            var (usual, height) = (Canvas.DesignSize.X, Canvas.DesignSize.Y);
            var width = height * Math.Max(1, App.Screen.Aspect);
            return App.Screen.Aspect * (usual - 2 * ButtonsWidth) / (width - 2 * ButtonsWidth);
        }
    }

    /// <summary>Widens an angle of view for a narrow screen, so that the camera sees as far to the sides as on a usual one.</summary>
    /// <param name="fieldOfView">Degrees from top to bottom on a usual screen.</param>
    /// <param name="aspect">Width against height of the narrowest screen that needs nothing more.</param>
    public static float FitWidth(float fieldOfView, float aspect = NarrowestView)
    {
        var widening = aspect / App.Current.Screen.Aspect;
        if (widening <= 1)
            return fieldOfView;
        var half = MathF.Atan(MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) * widening);
        return Math.Min(2 * float.RadiansToDegrees(half), HighestView);
    }

    void Focus()
    {
        currentFocusTime += Time.Delta;
        if (releaseOnClickFocus && InputManager.Instance is { IsTouched: true } || currentFocusTime >= focusTime)
            TryStopFocusing(unlockMovement: true);
        else
            Follow();
    }

    void Follow()
    {
        if (CurrentFocusTarget is { } target)
            targetCameraPos = target.Place.Position + targetOffset;
        Place.Position = Smooth.Damp(Position, targetCameraPos, ref velocity, CharFollowSt, Time.Delta);
    }

    public static Vector3 GetPointAtHeight(Ray ray, float height) => ray.At((ray.Origin.Y - height) / -ray.Direction.Y);

    public bool PointVisibleToCamera(Vector3 point) => mainCamera.Sees(point);

    /// <summary>Whether anything would be seen of a creature that stands there.</summary>
    public bool CreatureVisibleToCamera(Vector3 feet)
    {
        var (aside, up) = (mainCamera.Axes.Right * CreatureHalfWidth, mainCamera.Axes.Up * CreatureHeight);
        return mainCamera.Sees(feet - aside) || mainCamera.Sees(feet + aside) || mainCamera.Sees(feet + up - aside) || mainCamera.Sees(feet + up + aside);
    }
}
