using System.Numerics;

namespace Zindle;

/// <summary>A group of animals or flowers that the player is to make laugh.</summary>
/// <param name="Kind">What they are.</param>
/// <param name="Skins">One for each of them, from left to right.</param>
public sealed record MatchingSetup(MatchingKind Kind, params string[] Skins)
{
    /// <summary>Units from one to the next: the creature fits between them.</summary>
    const float Apart = 6;

    /// <summary>Every second one stands this much further back.</summary>
    const float Back = .9f;

    /// <summary>True when taps don't change a right face any more.</summary>
    public bool IsEasy { get; init; }

    /// <summary>From the first to the last.</summary>
    public float Length => (Skins.Length - 1) * Apart;

    /// <summary>Where one of them stands, from the middle of the row.</summary>
    public Vector3 Place(int number) => new(number * Apart - Length / 2, 0, number % 2 * Back);
}
