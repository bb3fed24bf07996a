using Zindlewood.Engine;

namespace Zindle;

/// <summary>Both sides of a stage. On narrow screens they move in, so that actors always come out from behind a drape.</summary>
public sealed class StageWings : Component
{
    public required SceneObject Left { get; init; }
    public required SceneObject Right { get; init; }

    protected override void OnEnabled()
    {
        App.Screen.Resized.Add(MoveIn);
        MoveIn();
    }

    void MoveIn()
    {
        var way = Stage.Missing(App.Screen);
        Left.Place.LocalPosition = new(way, 0, 0);
        Right.Place.LocalPosition = new(-way, 0, 0);
    }
}
