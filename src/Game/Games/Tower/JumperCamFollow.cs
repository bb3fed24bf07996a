using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Looks ahead of the creature on its way up.</summary>
public sealed class JumperCamFollow : Component, ILateUpdate
{
    /// <summary>Half the height that it sees on a wide screen: two jumps ahead, and more.</summary>
    public const float ViewSize = 27;

    /// <summary>Width that any screen shows: platforms on both sides, with room for the diamonds beside them. Narrow screens show more above and below for that.</summary>
    const float LeastWidth = 72;

    /// <summary>The camera sees no more than this of the ground under a tower.</summary>
    const float LowestEdge = -12;

    const float TopOffset = 15, BottomOffset = 6, HOffset = 25, SmoothTime = .125f;

    Vector3 currentOffset, currentCamVel;
    float zoom = 1;
    Tween? zooming;

    public required SceneObject Target { get; init; }
    public bool IsFollowing { get; set; }
    public Camera GetCamera => Owner.Need<Camera>();

    /// <summary>What it sees to each side of the tower, in units.</summary>
    public static float HalfWidthOn(Screen screen) => Math.Max(ViewSize * screen.Aspect, LeastWidth / 2);

    /// <summary>Where it glides to.</summary>
    Vector3 Goal
    {
        get
        {
            var (at, goal) = (Place.Position, Target.Place.Position + currentOffset);
            return JumperPlatformMaker.Instance!.PlatformSpawnDirection.IsVertical() ? at with { Y = Math.Max(goal.Y, Lowest) } : at with { X = goal.X };
        }
    }

    /// <summary>How low it may be: below the ground there is nothing.</summary>
    float Lowest => JumperPlatformMaker.Instance!.PlatformSpawnDirection == ScreenPosition.Top ? LowestEdge + GetCamera.OrthographicSize : float.NegativeInfinity;

    protected override void OnCreated() => App.Screen.Resized.Add(TakeNewView);

    protected override void OnEnabled() => UI.Instance?.SetCamera(GetCamera);

    /// <summary>Puts the camera up on the tower. From there it comes down to the creature later, so that the player sees where to go.</summary>
    public void Initialize()
    {
        const float ComesFrom = 100;
        var direction = JumperPlatformMaker.Instance!.PlatformSpawnDirection;
        currentOffset += direction switch
        {
            ScreenPosition.Top => new Vector3(0, TopOffset, 0),
            ScreenPosition.Bottom => new(0, -BottomOffset, 0),
            _ => direction.Direction() * HOffset,
        };
        if (direction.IsVertical())
            Place.Position = (direction.Direction() * ComesFrom) with { Z = Place.Position.Z };
    }

    public void PauseCameraFollow() => IsFollowing = false;
    public void ResumeCameraFollow() => IsFollowing = true;

    public void LateUpdate()
    {
        FitScreen();
        if (IsFollowing && !App.World.StandsStill)
            Place.Position = Smooth.Damp(Place.Position, Goal, ref currentCamVel, SmoothTime, Time.Delta);
    }

    void FitScreen() => GetCamera.OrthographicSize = HalfWidthOn(App.Screen) / App.Screen.Aspect * zoom;

    /// <summary>A window that changes its shape shows the creature and the ground at once, whatever the camera does meanwhile.</summary>
    void TakeNewView()
    {
        FitScreen();
        (Place.Position, currentCamVel) = (IsFollowing ? Goal : Place.Position with { Y = Math.Max(Place.Position.Y, Lowest) }, default);
    }

    /// <param name="percentage">What the camera shows then, as a multiple of its usual view.</param>
    public void ZoomTo(float percentage, float duration)
    {
        zooming?.Cancel();
        zooming = Owner.TweenValue(zoom, percentage, duration, value => zoom = value).Ease(Ease.OutCubic);
    }
}
