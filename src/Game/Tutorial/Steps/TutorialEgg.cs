/*
 * Counts the taps on the egg: the first three that count crack it further, the fourth hatches it.
 * OnHatched tells TutorialHatching to go on. Initialize has to run first, because it starts the
 * jumping and sets the interval at which Update plays the jump sound.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The first egg. It jumps about until it is tapped open.</summary>
public sealed class TutorialEgg : UIHintable, IPointerClick, IUpdate
{
    const float HintWait = 3;
    const int MaxCracks = 4;

    /// <summary>Seconds between two taps that count.</summary>
    const float CooldownDuration = .5f;

    float timer, currentTime, jumpInterval;
    int crack;

    public required EggAnimations EggAnimations { get; init; }
    public required SceneObject HintTarget { get; init; }

    public readonly Signal OnHatched = new(once: true);

    public void Initialize()
    {
        EggAnimations.Initialize();
        EggAnimations.PlayJump(null, loop: true, resumeLoop: false);
        // Both start at the length of a jump, so that the first Update plays the sound at once and
        // later ones once per jump.
        jumpInterval = currentTime = EggAnimations.InitJumpDuration;
        InitializeHint();
        PlayHintTap(HintTarget, HintWait);
    }

    public void Update()
    {
        timer -= Time.Delta;
        if (currentTime >= jumpInterval)
        {
            SoundInterface.PlaySoundOneShot(ActionSounds.EggJumpAndShake, Owner);
            currentTime = 0;
        }
        currentTime += Time.Delta;
    }

    public void OnPointerClick(PointerEvent finger)
    {
        Effects.Burst.PlayOnce(null, HintTarget.Place.Position, .8f);
        SoundInterface.PlayRandomEggTapSound(Owner);
        // A tap during the cooldown gets its burst and sound but doesn't add to crack.
        if (timer > 0)
            return;
        ResetHint();
        if (++crack < MaxCracks)
            Crack();
        else
            Hatch();
    }

    void Crack()
    {
        EggAnimations.SetCrack(crack);
        timer = CooldownDuration;
        // With DEBUG set, the first crack already lets the step go on.
        if (Config.DEBUG)
            OnHatched.Raise();
    }

    void Hatch()
    {
        EggShells.Burst(PombyType.Black, HintTarget.Place.Position);
        DestroyHint();
        OnHatched.Raise();
        TutorialFunnel.Track("3_EggHatched");
    }
}
