using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something tall opens a round window to the player's creature while that stands behind it.</summary>
public sealed class SeeThrough : Component, IUpdate
{
    const float OpensInSecond = 4, Widest = .92f;

    /// <summary>Seen from the camera's height, something hides so much ground behind it for each unit that it is high.</summary>
    const float GroundHidden = 1.66f;

    /// <summary>Half of what a creature is wide.</summary>
    const float HalfCreature = 1.5f;

    // A creature with its ears fits in.
    const float Radius = 2.7f;
    static readonly Vector3 Middle = new(0, 1.4f, 0);

    float opened;

    public required IReadOnlyList<Drawn> Views { get; init; }

    public required float HalfWidth { get; init; }
    public required float Height { get; init; }

    public void Update()
    {
        var creature = Player.Creature;
        var goal = creature is not null && IsBehind(creature.Place.Position - Place.Position) ? Widest : 0;
        if (creature is not null && (opened > 0 || goal > 0))
            App.Painter.SeenThrough = (creature.Place.Position + Middle, Radius);
        if (opened == goal)
            return;
        opened = MathHelper.MoveTowards(opened, goal, OpensInSecond * Time.Delta);
        for (var i = 0; i < Views.Count; i++)
            Views[i].Opened = opened;
    }

    bool IsBehind(Vector3 way) => MathF.Abs(way.X) < HalfWidth + HalfCreature && way.Z > 0 && way.Z < Height * GroundHidden;
}
