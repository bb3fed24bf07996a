namespace Zindle;

/// <summary>What is heard at a birthday party.</summary>
public enum CelebrationSounds
{
    None = 0, StartBirthday = 1, ConfettiChimes = 2, CakeDrop = 3, PartyHorns = 4, CandleBlowOut = 5, CandleThrowAway = 6, CakeEat = 7,
    EmptyPlateSlide = 8, AnimalShouts = 9, AnimalLaugh = 10, MoreBalloons = 11, EndBirthday = 12, BalloonPop = 13,
}
