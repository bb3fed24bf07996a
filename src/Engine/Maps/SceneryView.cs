namespace Zindlewood.Engine;

/// <summary>An upright picture that bends in the wind, its foot staying where it is.</summary>
public sealed class SceneryView : SpriteView
{
    /// <summary>Radians by which the bending goes on in a second; a full turn is once to and fro.</summary>
    const float Pace = 1.1f;

    /// <summary>How far it bends, in degrees.</summary>
    public float Sway { get; set; }

    public override void Draw(DrawList list, in ViewAxes view)
    {
        if (Sway != 0)
        {
            // The wind comes across the island, so neighbours bend one after the other.
            var phase = list.Time * Pace - Place.Position.X * .12f - Place.Position.Z * .07f;
            Lean = float.DegreesToRadians(Sway) * (MathF.Sin(phase) + .4f * MathF.Sin(phase * 2.3f + 1));
        }
        base.Draw(list, view);
    }
}
