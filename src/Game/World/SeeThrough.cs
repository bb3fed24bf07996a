using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something tall fades while the player's creature stands behind it.</summary>
public sealed class SeeThrough : Component, IUpdate
{
    const float FadeSeconds = .35f, Faintest = .25f;

    /// <summary>Seen from the camera's height, something hides so much ground behind it for each unit that it is high.</summary>
    const float GroundHidden = 1.66f;

    /// <summary>Half of what a creature is wide.</summary>
    const float HalfCreature = 1.5f;

    float faded;

    public required IReadOnlyList<Drawn> Views { get; init; }

    public required float HalfWidth { get; init; }
    public required float Height { get; init; }

    public void Update()
    {
        var goal = Player.Creature is { } creature && IsBehind(creature.Place.Position - Place.Position) ? 1 : 0;
        if (faded == goal)
            return;
        faded = MathHelper.MoveTowards(faded, goal, Time.Delta / FadeSeconds);
        var alpha = float.Lerp(1, Faintest, faded * faded * (3 - 2 * faded));
        for (var i = 0; i < Views.Count; i++)
            Views[i].Tint = Views[i].Tint.WithAlpha(alpha);
    }

    bool IsBehind(Vector3 way) => MathF.Abs(way.X) < HalfWidth + HalfCreature && way.Z > 0 && way.Z < Height * GroundHidden;
}
