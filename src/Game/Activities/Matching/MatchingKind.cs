using static Zindle.ActivitySounds;

namespace Zindle;

/// <summary>A kind of animal or flower that the player can make laugh.</summary>
/// <param name="Figure">Name of its skeleton. The names of the skins begin with the number of taps until it ducks away.</param>
/// <param name="WrongSound1">For the first wrong face, the third, and so on.</param>
/// <param name="WrongSound2">For the wrong faces between them.</param>
/// <param name="CorrectSound">For the right face.</param>
/// <param name="WinSound">When all of them laugh.</param>
public sealed record MatchingKind(
    string Figure, ActivitySounds WrongSound1, ActivitySounds WrongSound2, ActivitySounds CorrectSound, ActivitySounds WinSound)
{
    public static readonly MatchingKind Flower = new("flower", MatchingFlowerClickSad, MatchingFlowerClickConfused, MatchingFlowerClickHappy, MatchingFlowerComplete);
    public static readonly MatchingKind Parrot = new("parrot", MatchingParrotClickSad, MatchingParrotClickAngry, MatchingParrotClickHappy, MatchingParrotComplete);
    public static readonly MatchingKind Monkey = new("monkey", MatchingMonkeyClickSad, MatchingMonkeyClickSurprised, MatchingMonkeyClickHappy, MatchingMonkeyComplete);
    public static readonly MatchingKind Camel = new("camel", MatchingCamelClickSad, MatchingCamelClickAngry, MatchingCamelClickHappy, MatchingCamelComplete);
    public static readonly MatchingKind Crab = new("crab", MatchingCrabClickGrumpy, MatchingCrabClickAngry, MatchingCrabClickHappy, MatchingCrabComplete);
    public static readonly MatchingKind Seal = new("seal", MatchingFlamingoClickSad, MatchingFlamingoClickAngry, MatchingFlamingoClickHappy, MatchingFlamingoComplete);
    public static readonly MatchingKind Toadstool = new("toadstool", MatchingPineappleClickSad, MatchingPineappleClickScared, MatchingPineappleClickHappy, MatchingPineappleComplete);
}
