using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Balloons that rise together from one point.</summary>
public sealed class BalloonGroup
{
    Vector3 initialPosition;

    /// <summary>Holds the balloons. It is switched off until they rise.</summary>
    public required SceneObject Anchor { get; init; }

    /// <summary>How far the group goes: to the side for each place from the middle, and up.</summary>
    public required Vector2 PositionOffset { get; init; }
    public required IReadOnlyList<Balloon> Balloons { get; init; }

    public void SetAllowedStates(IReadOnlyList<Balloon.BalloonState> states)
    {
        foreach (var balloon in Balloons)
            balloon.SetAllowedStates(states);
    }

    /// <summary>Dresses the balloons, each in one of the pictures.</summary>
    public void SetSprites(IReadOnlyList<Sprite> sprites)
    {
        initialPosition = Anchor.Place.LocalPosition;
        foreach (var balloon in Balloons)
            balloon.SetSprite(sprites.GetRandomItemFromList()!);
    }

    public void PopBalloons()
    {
        foreach (var balloon in Balloons)
            balloon.Explode();
    }

    public void ResetAnchorPosition() => Anchor.Place.LocalPosition = initialPosition;
}

/// <summary>All balloons of a party, and the pictures from which each draws its own.</summary>
public sealed record BalloonGroupsHolder(IReadOnlyList<BalloonGroup> Groups, IReadOnlyList<Sprite> Sprites);
