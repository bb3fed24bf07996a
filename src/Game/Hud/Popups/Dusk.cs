using Zindlewood.Engine;

namespace Zindle;

/// <summary>Darkens the ground of a popup as far as its board has grown.</summary>
sealed class Dusk : Component, ILateUpdate
{
    float darkest;

    public required Image Ground { get; init; }
    public required SceneObject Board { get; init; }

    protected override void OnCreated()
    {
        darkest = Ground.Tint.A;
        Ground.Tint = Ground.Tint.WithAlpha(0);
    }

    public void LateUpdate() => Ground.Tint = Ground.Tint.WithAlpha(darkest * Math.Clamp(Board.Place.WorldScale.X, 0, 1));
}
