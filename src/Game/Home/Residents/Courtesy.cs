using System.Numerics;

namespace Zindle;

/// <summary>Lets residents make room for the player's creature: one that would hide it, or be hidden by it, stands beside it.</summary>
static class Courtesy
{
    /// <summary>When two creatures are nearer to each other than this, to the side and in depth, one hides most of the other.</summary>
    const float HidingWidth = 2.2f, HidingDepth = 3;

    /// <returns>The place itself when both can be seen.</returns>
    public static Vector3 MakeRoom(Vector3 place)
    {
        if (Character.Instance is not { CurrentState: Character.CharacterState.STATE_IDLE or Character.CharacterState.STATE_LOCKED } creature)
            return place;
        var way = place - creature.Position;
        return MathF.Abs(way.X) < HidingWidth && MathF.Abs(way.Z) < HidingDepth
            ? place with { X = creature.Position.X + MathF.CopySign(Beside.Distance, way.X) }
            : place;
    }
}
