using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the player's creature shine through while it stands behind a house.</summary>
public sealed class SeeThrough : Component, IUpdate
{
    // Units to each side of the house, and behind it.
    const float HalfWidth = 3.4f, Depth = 6;
    const float LowestAlpha = .5f, FadeInSecond = 2.5f;

    float alpha = 1;

    public required IReadOnlyList<Drawn> Views { get; init; }

    public void Update()
    {
        var goal = Character.Instance is { } character && IsBehind(character.Position - Place.Position) ? LowestAlpha : 1;
        if (alpha == goal)
            return;
        alpha = MathHelper.MoveTowards(alpha, goal, FadeInSecond * Time.Delta);
        for (var i = 0; i < Views.Count; i++)
            Views[i].Tint = Tint.White.WithAlpha(alpha);
    }

    static bool IsBehind(Vector3 way) => MathF.Abs(way.X) < HalfWidth && way.Z is > 0 and < Depth;
}
