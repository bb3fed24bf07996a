using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A ray from the eye into the world.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where the ray meets the ground, or null when it points away from it.</summary>
    public Vector3? OnGround(float height = 0)
    {
        var distance = (height - Origin.Y) / Direction.Y;
        return float.IsFinite(distance) && distance > 0 ? At(distance) : null;
    }
}

/// <summary>Looks at the world along its object's forward direction.</summary>
public sealed class Camera : Component
{
    Matrix4x4 toScreen, fromScreen;
    int seenVersion = -1;
    (float, float, Vector2) seenSettings;

    /// <summary>How much it sees from top to bottom, in degrees.</summary>
    public float FieldOfView { get; set; } = 42;

    /// <summary>Sees without perspective; then <see cref="OrthographicSize"/> counts.</summary>
    public bool IsOrthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees, in units.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>What an orthographic camera sees at least from side to side, in units. On a narrow screen it sees more above and below instead.</summary>
    public float LeastWidth { get; set; }

    /// <summary>How much an orthographic camera sees, in units.</summary>
    public Vector2 ViewSize
    {
        get
        {
            var height = Math.Max(2 * OrthographicSize, LeastWidth / App.Screen.Aspect);
            return new(height * App.Screen.Aspect, height);
        }
    }

    /// <summary>Cameras with a lower order paint first.</summary>
    public int Order { get; set; }

    /// <summary>One bit for each object layer that it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    public bool IsMain { get; set; } = true;

    public Tint Background { get; set; } = Tint.Hex("6bceef");

    /// <summary>The main camera of the loaded scenes, or null.</summary>
    public static Camera? Main => App.Running?.Painter.MainCamera;

    public ViewAxes Axes => new(Place.Position, Place.Right, Place.Up, Place.Forward);

    /// <summary>From world points to the screen: -1 to 1 in both directions, after division by w.</summary>
    public ref readonly Matrix4x4 ToScreen
    {
        get
        {
            Settle();
            return ref toScreen;
        }
    }

    void Settle()
    {
        var settings = (FieldOfView, App.Screen.Aspect, IsOrthographic ? ViewSize : Vector2.Zero);
        if (seenVersion == Place.Version && seenSettings == settings)
            return;
        (seenVersion, seenSettings) = (Place.Version, settings);
        var aspect = App.Screen.Aspect;
        var projection = IsOrthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(ViewSize.X, ViewSize.Y, -1000, 1000)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(FieldOfView), aspect, .1f, 1000);
        toScreen = Matrix4x4.CreateLookToLeftHanded(Place.Position, Place.Forward, Place.Up) * projection;
        Matrix4x4.Invert(toScreen, out fromScreen);
    }

    /// <summary>A world point as a share of the screen, from the lower left; z is the distance in front of the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var at = Vector4.Transform(point, ToScreen);
        var depth = Vector3.Dot(point - Place.Position, Place.Forward);
        return at.W == 0 ? new(0, 0, depth) : new(at.X / at.W / 2 + .5f, at.Y / at.W / 2 + .5f, depth);
    }

    /// <summary>Whether a world point is on the screen.</summary>
    public bool Sees(Vector3 point) => WorldToViewport(point) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };

    /// <summary>A world point in screen pixels, from the lower left; z is the distance in front of the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var at = WorldToViewport(point);
        return new(at.X * App.Screen.Width, at.Y * App.Screen.Height, at.Z);
    }

    public Ray ViewportToRay(Vector2 at)
    {
        Settle();
        // Without perspective a camera also sees what is behind it; the middle of the depth is its own place.
        var (near, far) = (Unproject(at, IsOrthographic ? .5f : 0), Unproject(at, 1));
        return new(IsOrthographic ? near : Place.Position, Vector3.Normalize(far - near));
    }

    /// <summary>The ray through a point of the screen, in pixels from the lower left.</summary>
    public Ray ScreenToRay(Vector2 at) => ViewportToRay(at / App.Screen.Size);

    /// <summary>The world point at a place on the screen and a distance in front of the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 at)
    {
        var ray = ScreenToRay(new(at.X, at.Y));
        return IsOrthographic
            ? ray.Origin + Place.Forward * (at.Z - Vector3.Dot(ray.Origin - Place.Position, Place.Forward))
            : ray.At(at.Z / Vector3.Dot(ray.Direction, Place.Forward));
    }

    /// <summary>Moves a point towards the eye or away from it until it is as far off as another one, counted along the ground. On the screen it stays where it was.</summary>
    public Vector3 MoveInSight(Vector3 point, Vector3 other)
    {
        var away = Painter.DepthAxis(Place.Forward);
        var sight = IsOrthographic ? Place.Forward : point - Place.Position;
        return point + sight * (Vector3.Dot(other - point, away) / Vector3.Dot(sight, away));
    }

    Vector3 Unproject(Vector2 at, float depth)
    {
        var point = Vector4.Transform(new Vector4(at.X * 2 - 1, at.Y * 2 - 1, depth, 1), fromScreen);
        return new Vector3(point.X, point.Y, point.Z) / point.W;
    }
}
