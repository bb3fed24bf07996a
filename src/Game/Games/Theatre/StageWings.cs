using Zindlewood.Engine;

namespace Zindle;

/// <summary>Both sides of a stage. On narrow screens they move in, so that actors always come out from behind a drape.</summary>
public sealed class StageWings : Component
{
    const float HalfHeight = 360 / Stage.PixelsPerUnit, WidestHalf = 640 / Stage.PixelsPerUnit;

    public required SceneObject Left { get; init; }
    public required SceneObject Right { get; init; }

    /// <summary>From the middle of the stage to the edge of the screen, or of what was drawn.</summary>
    public float HalfWidth => Math.Min(HalfHeight * App.Screen.Aspect, WidestHalf);

    protected override void OnEnabled()
    {
        App.Screen.Resized.Add(MoveIn);
        MoveIn();
    }

    void MoveIn()
    {
        var way = WidestHalf - HalfWidth;
        Left.Place.LocalPosition = new(way, 0, 0);
        Right.Place.LocalPosition = new(-way, 0, 0);
    }
}
