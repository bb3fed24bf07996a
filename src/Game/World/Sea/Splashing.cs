using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Water splashes where a finger meets it.</summary>
public sealed class Splashing : Component, IPointerDown
{
    public required Map Map { get; init; }

    public void OnPointerDown(PointerEvent finger)
    {
        if (!Map.IsSea(finger.WorldPoint))
            return;
        Splash(finger.WorldPoint);
        SoundInterface.PlayCustomSound("shore/Splash", null, 1);
    }

    /// <summary>Drops that fly up, and rings that run away.</summary>
    public static void Splash(Vector3 at, float size = 1)
    {
        Effects.Ripples.PlayOnce(null, at with { Y = 0 }, size);
        Effects.Drops.PlayOnce(null, at with { Y = 0 }, size);
    }
}
