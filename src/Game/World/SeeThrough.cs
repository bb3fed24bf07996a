using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the player's creature shine through while it stands behind something tall.</summary>
public sealed class SeeThrough : Component, IUpdate
{
    const float LowestAlpha = .5f, FadeInSecond = 2.5f;

    /// <summary>Seen from the camera's height, something hides so much ground behind it for each unit that it is high.</summary>
    const float GroundHidden = 1.66f;

    /// <summary>So much of a creature may be out of sight.</summary>
    const float HalfCreature = 1.5f;

    float alpha = 1;

    public required IReadOnlyList<Drawn> Views { get; init; }

    /// <summary>Units to each side that hide a creature.</summary>
    public required float HalfWidth { get; init; }

    public required float Height { get; init; }

    public void Update()
    {
        var goal = Player.Creature is { } creature && IsBehind(creature.Place.Position - Place.Position) ? LowestAlpha : 1;
        if (alpha == goal)
            return;
        alpha = MathHelper.MoveTowards(alpha, goal, FadeInSecond * Time.Delta);
        for (var i = 0; i < Views.Count; i++)
            Views[i].Tint = Tint.White.WithAlpha(alpha);
    }

    bool IsBehind(Vector3 way) => MathF.Abs(way.X) < HalfWidth && way.Z > 0 && way.Z < (Height - HalfCreature) * GroundHidden;
}
