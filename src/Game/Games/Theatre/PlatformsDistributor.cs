using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The floors of a theatre. Those that aren't played on yet lie in the dark.</summary>
public sealed class PlatformsDistributor : Component
{
    const float FadeSeconds = 1;

    readonly List<SpriteView> shades = [], lights = [];

    /// <summary>There is only one, over the floor that stays dark longest.</summary>
    SpriteView moon = null!;

    // In pixels of the drawing.
    const float BottomBounds = 736, TopBounds = 56;

    /// <summary>Where the actors' feet are, the lowest floor first.</summary>
    static readonly float[] Floors = [.. Spread.Between(new(0, BottomBounds, 0), new(0, TopBounds, 0), 3).Select(static point => point.Y)];

    public required string Theme { get; init; }

    public static int PlatformsCount => Floors.Length;

    protected override void OnCreated()
    {
        for (var i = 0; i < Floors.Length; i++)
        {
            var y = Floors[i];
            Stage.Put(Owner, "minigames/playhouse-wall-" + Theme, 640, y, StageDepth.Wall);
            Stage.Put(Owner, "minigames/playhouse-floor", 640, y + 24, StageDepth.Floor);
            lights.Add(Stage.Put(Owner, "minigames/playhouse-lights-" + Theme, 640, y - 109, StageDepth.Lights));
            shades.Add(Stage.Put(Owner, "minigames/playhouse-shade", 640, y + 1, StageDepth.Shade, isMirrored: i % 2 == 1));
            lights[^1].Tint = Tint.White.WithAlpha(0);
        }
        moon = Stage.Put(Owner, "minigames/playhouse-moon", 640, Floors[^1] - 75, StageDepth.Shade);
    }

    public static float GetStandingPositionY(int platformIndex) => Stage.At(0, Floors[platformIndex]).Y;

    /// <summary>Lights all floors up to this one.</summary>
    public void SetFloorActive(int floorIndex)
    {
        for (var i = 0; i < Floors.Length; i++)
        {
            shades[i].TweenAlpha(i > floorIndex ? 1 : 0, FadeSeconds);
            lights[i].TweenAlpha(i > floorIndex ? 0 : 1, FadeSeconds);
        }
        moon.TweenAlpha(floorIndex < Floors.Length - 1 ? 1 : 0, FadeSeconds);
    }
}
