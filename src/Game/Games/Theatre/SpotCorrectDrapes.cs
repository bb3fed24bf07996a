using Zindlewood.Engine;

namespace Zindle;

/// <summary>The drapes on both sides of the stage. They hang where the window ends, so that a narrow one shows fewer actors, but large ones.</summary>
public sealed class SpotCorrectDrapes : Component
{
    /// <summary>From the middle of the stage to the drapes' outer edges as they were drawn, and by how much a narrow window cuts them off.</summary>
    const float DrawnEdge = 640 / Stage.PixelsPerUnit, CutOff = 1;

    /// <summary>From a drape's outer edge to where it begins to hide actors.</summary>
    const float Cover = 1.6f;

    public required Camera Lens { get; init; }
    public required SceneObject Left { get; init; }
    public required SceneObject Right { get; init; }

    float Edge => MathF.Min(DrawnEdge, Lens.ViewSize.X / 2 + CutOff);

    /// <summary>From the middle of the stage to where the drapes begin to hide actors.</summary>
    public float Reach => Edge - Cover;

    protected override void OnCreated()
    {
        App.Screen.Resized.Add(Hang);
        Hang();
    }

    void Hang()
    {
        var shift = DrawnEdge - Edge;
        (Left.Place.LocalPosition, Right.Place.LocalPosition) = (new(shift, 0, 0), new(-shift, 0, 0));
    }
}
