using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something tall lets the player's creature be seen while it stands behind it: trees get a hole, everything else fades.</summary>
public sealed class SeeThrough : Component, IUpdate
{
    const float FadeSeconds = .35f, Faintest = .25f;

    /// <summary>Seen from the camera's height, something hides so much ground behind it for each unit that it is high.</summary>
    const float GroundHidden = 1.66f;

    /// <summary>Half of what a creature is wide.</summary>
    const float HalfCreature = 1.5f;

    /// <summary>From a creature's feet to its middle.</summary>
    const float HalfHeight = 1.8f;

    float faded;
    Vector3 hidden;

    public required IReadOnlyList<Drawn> Views { get; init; }

    public required float HalfWidth { get; init; }
    public required float Height { get; init; }

    public void Update()
    {
        var goal = 0;
        if (Player.Creature is { } creature && IsBehind(creature.Place.Position - Place.Position))
            (goal, hidden) = (1, creature.Place.Position + Vector3.UnitY * HalfHeight);
        if (faded == 0 && goal == 0)
            return;
        faded = MathHelper.MoveTowards(faded, goal, Time.Delta / FadeSeconds);
        var share = faded * faded * (3 - 2 * faded);
        for (var i = 0; i < Views.Count; i++)
            if (Views[i] is SceneryView tree)
                tree.Hole = new(hidden, share);
            else
                Views[i].Tint = Views[i].Tint.WithAlpha(float.Lerp(1, Faintest, share));
    }

    bool IsBehind(Vector3 way) => MathF.Abs(way.X) < HalfWidth + HalfCreature && way.Z > 0 && way.Z < Height * GroundHidden;
}
