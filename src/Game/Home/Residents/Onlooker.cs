using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the player's creature take part in what happens to the residents.</summary>
public sealed class Onlooker : Component
{
    public required CharacterAnimations Animations { get; init; }

    protected override void OnCreated()
    {
        Egg.OnHatchComplete.Add(() => Animations.PlayNod(queueIdle: true));
        BabyPomble.OnInfantFeeding.Add(SitWithBaby);
        BabyPomble.OnInfantFed.Add(LoveBaby);
        BabyPomble.OnGrew.Add(() => Animations.PlayCool(playSound: false));
        BabyPomble.OnBabyLeft.Add(WaveAfter);
    }

    void SitWithBaby(bool isSuitable)
    {
        if (isSuitable)
            Animations.PlayIdleSit();
    }

    void LoveBaby(bool isHappy)
    {
        if (isHappy)
            Animations.PlayInLove();
    }

    void WaveAfter(FacingDirection side)
    {
        if (side == FacingDirection.Left)
            Animations.PlayWaveLeft(true);
        else
            Animations.PlayWaveRight(true);
    }
}
