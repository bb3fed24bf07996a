using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>How much the camera of the first island sees from top to bottom, in degrees.</summary>
public enum TutorialCameraFOV
{
    THREE = 3, FOUR = 4, FIVE = 5, SIX = 6, SEVEN = 7, EIGHT = 8, NINE = 9, TEN = 10, THIRTEEN = 13, FOURTEEN = 14, FIFTEEN = 15,
    SIXTEEN = 16, SEVENTEEN = 17, EIGHTEEN = 18, NINETEEN = 19, TWENTY = 20, FORTY = 40,
}

/// <summary>How fast the camera of the first island turns to something else.</summary>
public enum ZoomSpeed { FAST = 0, MEDIUM = 1, SLOW = 2, DRAMATIC = 3, EPIC = 4, IMMEDIATE = 5 }

/// <summary>The camera of the first island. It looks at what each step shows it, always from the same side.</summary>
public sealed class TutorialCamera : Singleton<TutorialCamera>, ILateUpdate
{
    const float DefaultConvergenceTime = .2f;

    /// <summary>The steps are laid out for a screen of this width against its height.</summary>
    const float WidthInView = 16 / 9f;

    Vector3 offset, velocity;
    float convergenceTime = DefaultConvergenceTime, speed, fov, targetFov;

    public required Camera Cam { get; init; }

    SceneObject? FollowTarget { get => field.OrNull(); set; }

    /// <summary>Where it glides to.</summary>
    public Vector3 TargetPosition => (FollowTarget?.Place.Position ?? default) + offset;

    protected override void OnCreated()
    {
        base.OnCreated();
        offset = Place.Position;
        fov = targetFov = Cam.FieldOfView;
        UI.Instance?.SetCamera(Cam);
    }

    public void Focus(SceneObject? target, TutorialCameraFOV fov, ZoomSpeed speed)
    {
        SetFollowTarget(target);
        SetFOV(fov, speed);
    }

    /// <summary>Goes on looking at the same thing, from nearer or farther.</summary>
    public void SetFOV(TutorialCameraFOV newFOV, ZoomSpeed speed) => (targetFov, convergenceTime) = ((float)newFOV, GetZoomSpeed(speed));

    public void SetFollowTarget(SceneObject? target) => FollowTarget = target;

    /// <summary>Seconds by which the camera stays behind its goal; with 0, it is there at once.</summary>
    public static float GetZoomSpeed(ZoomSpeed speed) => speed switch
    {
        ZoomSpeed.FAST => .2f,
        ZoomSpeed.MEDIUM => .4f,
        ZoomSpeed.SLOW => .6f,
        ZoomSpeed.DRAMATIC => 1.5f,
        ZoomSpeed.EPIC => 3,
        _ => 0,
    };

    /// <summary>Moves the camera at once to where it would glide.</summary>
    public void CatchUp()
    {
        (fov, Place.Position) = (targetFov, TargetPosition);
        (velocity, speed) = (Vector3.Zero, 0);
        FitScreen();
    }

    /// <summary>Fits the view to the window's shape. That doesn't glide, so a window that changes its shape shows all of the step at once.</summary>
    void FitScreen() => Cam.FieldOfView = CameraController.FitWidth(fov, WidthInView);

    public void LateUpdate()
    {
        if (convergenceTime == 0)
        {
            CatchUp();
            return;
        }
        fov = Smooth.Damp(fov, targetFov, ref speed, convergenceTime, Time.Delta);
        Place.Position = Smooth.Damp(Place.Position, TargetPosition, ref velocity, convergenceTime, Time.Delta);
        FitScreen();
    }
}
