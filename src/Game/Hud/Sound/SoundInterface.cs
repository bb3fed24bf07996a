using Zindlewood.Engine;

namespace Zindle;

/// <summary>What the game asks its scene's sound service for. Without one in the scene nothing is heard.</summary>
public abstract class SoundInterface : Singleton<SoundInterface>
{
    const VoiceSounds LastHappyVoice = VoiceSounds.PombleHappy08;

    /// <summary>Plays on top of what its source plays.</summary>
    protected abstract void OneShot(Enum sound, Placement? source, float pitch);

    /// <summary>Cuts off what its source plays.</summary>
    protected abstract void Interrupt(Enum sound, Placement? source, float pitch, bool loop, float volume);

    public static void PlaySoundOneShot(ActionSounds soundAction, Placement? source = null, float pitch = 1) => Instance?.OneShot(soundAction, source, pitch);

    public static void PlaySoundInterrupt(ActionSounds soundAction, Placement? source = null, float pitch = 1, bool loop = false, float volume = 1) =>
        Instance?.Interrupt(soundAction, source, pitch, loop, volume);

    public static void PlaySoundInterrupt(VoiceSounds soundVoice, Placement? source = null, float pitch = 1, bool loop = false) =>
        Instance?.Interrupt(soundVoice, source, pitch, loop, 1);

    public static void PlaySoundOneShot(VoiceSounds soundVoice, Placement? source = null, float pitch = 1) => Instance?.OneShot(soundVoice, source, pitch);

    /// <summary>One of the happy voices; babies speak a little higher.</summary>
    public static void PlayRandomPombleVoice(Placement? source, bool isBaby = false)
    {
        if (Instance is { } service)
            service.Interrupt((VoiceSounds)service.App.Random.Range(0, (int)LastHappyVoice + 1), source, GetAnimalVoicePitch(isBaby), false, 1);
    }

    public static float GetAnimalVoicePitch(bool isBaby) => isBaby ? App.Current.Random.Range(1.05f, 1.2f) : 1;
}
