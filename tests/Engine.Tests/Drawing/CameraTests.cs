/*
 * Checks how a camera turns world points into screen points and back, and which camera counts as
 * the main one. Place aims a camera at one fixed point from 32 units away, so that its place on
 * the screen is known in advance for any tilt and lens. The other expected values follow from that
 * distance.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class CameraTests
{
    /// <summary>
    /// Turns the owner first and then steps back along the new forward direction. In the other
    /// order the camera would miss (7, 0, 3), which has to be in the middle of the screen at depth
    /// 32.
    /// </summary>
    static Camera Place(GameRun game, Camera camera, float tilt)
    {
        var owner = game.App.World.Create("Camera");
        owner.Place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(tilt));
        owner.Place.Position = new Vector3(7, 0, 3) - owner.Place.Forward * 32;
        return owner.Add(camera);
    }

    public static TheoryData<float, bool, float> Cameras => new()
    {
        { 3, false, 37 },
        { 42, false, 37 },
        { 35, false, 0 },
        { 0, true, 37 },
        { 0, true, 0 },
    };

    [Theory, MemberData(nameof(Cameras))]
    public void Points_go_to_the_screen_and_back(float fieldOfView, bool isOrthographic, float tilt)
    {
        using var game = new GameRun(width: 1600, height: 900);
        var camera = Place(game, new() { FieldOfView = fieldOfView, IsOrthographic = isOrthographic, OrthographicSize = 9 }, tilt);

        var middle = camera.WorldToScreen(new(7, 0, 3));
        Assert.Equal(new(800, 450, 32), middle, Close(.05f));

        Vector3[] points = [new(7, 0, 3), new(7.5f, 1, 3), new(6.2f, -.5f, 5)];
        foreach (var point in points)
        {
            var at = camera.WorldToScreen(point);
            Assert.Equal(point, camera.ScreenToWorld(at), Close(.01f));
            var ray = camera.ScreenToRay(new(at.X, at.Y));
            // The dot product is the distance along the ray to the spot nearest the point, so the
            // check is how far the ray passes from it.
            Assert.Equal(point, ray.At(Vector3.Dot(point - ray.Origin, ray.Direction)), Close(.01f));
        }
        var (right, up) = (camera.WorldToScreen(camera.Place.Position + camera.Place.Forward * 32 + camera.Place.Right * .1f), camera.WorldToScreen(camera.Place.Position + camera.Place.Forward * 32 + camera.Place.Up * .1f));
        Assert.True(right.X > 800 && up.Y > 450, "The screen's y grows upward");
        // A tenth of a unit to the right and one upward cover as many pixels: the picture isn't
        // stretched.
        Assert.Equal(right.X - 800, up.Y - 450, .1f);
    }

    [Fact]
    public void The_field_of_view_is_measured_from_top_to_bottom_on_any_screen()
    {
        using var game = new GameRun();
        var camera = Place(game, new() { FieldOfView = 40 }, 0);
        // Half of 40 degrees at a distance of 32 reaches 32 * tan 20°, about 11.6 units above the
        // middle, which is the upper edge. It must stay there when the screen becomes narrower
        // than high.
        var top = new Vector3(7, 32 * MathF.Tan(float.DegreesToRadians(20)), 3);
        Assert.Equal(1, camera.WorldToViewport(top).Y, 4);
        game.App.Screen.Resize(700, 900);
        Assert.Equal(1, camera.WorldToViewport(top).Y, 4);
    }

    [Fact]
    public void The_main_camera_is_the_first_one_that_claims_to_be()
    {
        using var game = new GameRun();
        Assert.Null(Camera.Main);
        // Made first and with the lower order, this camera would win if its claim weren't asked
        // for.
        var extra = Place(game, new() { IsMain = false, Order = -1 }, 0);
        var main = Place(game, new(), 0);
        Assert.Same(main, Camera.Main);
        main.Owner.SetActive(false);
        extra.IsMain = true;
        Assert.Same(extra, Camera.Main);
    }

    /// <summary>
    /// Compares by the distance between the points, not by each axis. It has no hash function, so
    /// it serves for equality checks but throws in a hash set or Distinct.
    /// </summary>
    static IEqualityComparer<Vector3> Close(float tolerance) => EqualityComparer<Vector3>.Create((a, b) => Vector3.Distance(a, b) < tolerance);
}
