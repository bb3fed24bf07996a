using static Zindle.ActivitySounds;

namespace Zindle;

/// <summary>Animals and flowers that can be made laugh.</summary>
/// <param name="Figure">Its skins begin with the number of taps that it takes.</param>
/// <param name="Apart">Units from one to the next.</param>
/// <param name="WrongSound1">For every other wrong face, the first one too.</param>
/// <param name="WrongSound2">For the wrong faces between them.</param>
/// <param name="CorrectSound">For the right face.</param>
/// <param name="WinSound">When all of them laugh.</param>
public sealed record MatchingKind(string Figure, float Apart, ActivitySounds WrongSound1, ActivitySounds WrongSound2, ActivitySounds CorrectSound, ActivitySounds WinSound)
{
    const float Usual = 4.6f, Wide = 6;

    public static readonly MatchingKind Flower = new("flower", Usual, MatchingFlowerClickSad, MatchingFlowerClickConfused, MatchingFlowerClickHappy, MatchingFlowerComplete);
    public static readonly MatchingKind Parrot = new("parrot", Usual, MatchingParrotClickSad, MatchingParrotClickAngry, MatchingParrotClickHappy, MatchingParrotComplete);
    public static readonly MatchingKind Monkey = new("monkey", Usual, MatchingMonkeyClickSad, MatchingMonkeyClickSurprised, MatchingMonkeyClickHappy, MatchingMonkeyComplete);
    public static readonly MatchingKind Camel = new("camel", Wide, MatchingCamelClickSad, MatchingCamelClickAngry, MatchingCamelClickHappy, MatchingCamelComplete);
    public static readonly MatchingKind Crab = new("crab", Wide, MatchingCrabClickGrumpy, MatchingCrabClickAngry, MatchingCrabClickHappy, MatchingCrabComplete);
    public static readonly MatchingKind Seal = new("seal", Usual, MatchingFlamingoClickSad, MatchingFlamingoClickAngry, MatchingFlamingoClickHappy, MatchingFlamingoComplete);
    public static readonly MatchingKind Toadstool = new("toadstool", Usual, MatchingPineappleClickSad, MatchingPineappleClickScared, MatchingPineappleClickHappy, MatchingPineappleComplete);
}
