/*
 * Plays one clip on its own object when the component starts, provided that the indicator for
 * sounds is on at that moment.
 */
using Lumoria.Indicators;
using Zindlewood.Engine;

/// <summary>Plays what the studio's owl has to say.</summary>
public sealed class IntroSoundController : Component
{
    const string Intro = "intro/Studio";

    protected override void OnStarted() => PlayIntroSound();

    public void PlayIntroSound()
    {
        if (IndicatorManager.GetController(IndicatorType.Sounds).Value)
            App.Sound.Of(Owner).Play(App.Sound.Clip(Intro));
    }
}
