using Lumoria.Indicators;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The music: one track at a time, which fades rather than stops.</summary>
public sealed partial class SoundInterface
{
    /// <summary>Seconds in which a scene's music fades out behind the curtain. By then the next scene plays its own music, or the theatre its drum roll.</summary>
    const float MusicFadeOut = 1.5f;

    SoundSource? backgroundAudioSource;
    Routine? currentCrossCoroutine;

    /// <summary>The track that the scene begins with.</summary>
    public BackgroundMusic IslandBackground { get; init; } = BackgroundMusic.Custom;

    /// <summary>Seconds for each half of a change of track.</summary>
    public float CrossFadeDuration { get; init; } = .5f;

    void SetMusicOn(bool enabled) => backgroundAudioSource?.IsMuted = !enabled;

    public static void PlayBackground(BackgroundMusic soundBG, bool useCrossFade = true) => Instance?.PlayMusic(soundBG, useCrossFade);

    /// <summary>Loads a track ahead, for the next scene.</summary>
    public static void GetReady(BackgroundMusic track)
    {
        if (Instance is { } instance && instance.settings.music.TryGetValue(track, out var clip))
            instance.App.Sound.GetReady(clip);
    }

    /// <summary>Goes back to the scene's own track.</summary>
    public static void PlayOriginalBackground(bool useCrossFade = true) => Instance?.PlayMusic(Instance.IslandBackground, useCrossFade);

    public static void StopBackground() => Instance?.backgroundAudioSource?.Stop();

    public static void PlayJingle(MinigameSounds sound) => PlayJingle(Instance?.settings.ClipOf(sound) ?? "");

    /// <summary>Plays a sound that is music itself. The scene's track is silent meanwhile.</summary>
    public static void PlayJingle(string sound)
    {
        if (PlayCustomSound(sound, null, 1) is { IsMuted: false } && Instance is { backgroundAudioSource: { } music } instance && instance.App.Sound.Clip(sound) is { } clip)
            instance.Change(instance.MakeWay(music, clip.Length));
    }

    internal void PlayMusic(BackgroundMusic track, bool useCrossFade)
    {
        backgroundAudioSource ??= App.Sound.Of(Owner.AddChild("BackgroundSoundtrackObject"));
        backgroundAudioSource.FadeOut = MusicFadeOut;
        (backgroundAudioSource.Loop, backgroundAudioSource.IsMuted) = (true, !IsRunning || !IsOn(IndicatorType.Music));
        if (!settings.music.TryGetValue(track, out var clip))
        {
            Log.Error(track + ErrorMsg);
            return;
        }
        if (useCrossFade)
        {
            Change(CrossFade(backgroundAudioSource, clip));
            return;
        }
        StopRoutine(currentCrossCoroutine);
        backgroundAudioSource.Volume = 1;
        backgroundAudioSource.Play(App.Sound.Clip(clip));
    }

    void Change(IEnumerator<Wait?> steps)
    {
        StopRoutine(currentCrossCoroutine);
        currentCrossCoroutine = StartRoutine(steps);
    }

    IEnumerator<Wait?> CrossFade(SoundSource music, string clip)
    {
        // A track that plays already isn't begun anew: only its volume rises again.
        var goesOn = music.Clip?.Name == clip;
        for (var elapsed = Time.Delta; !goesOn && music.IsPlaying && elapsed < CrossFadeDuration; elapsed += Time.Delta)
        {
            music.Volume = 1 - elapsed / CrossFadeDuration;
            yield return null;
        }
        if (!goesOn)
        {
            music.Volume = 0;
            music.Play(App.Sound.Clip(clip));
        }
        for (var elapsed = Time.Delta; elapsed < CrossFadeDuration; elapsed += Time.Delta)
        {
            music.Volume = Math.Max(music.Volume, elapsed / CrossFadeDuration);
            yield return null;
        }
        music.Volume = 1;
    }

    IEnumerator<Wait?> MakeWay(SoundSource music, float seconds)
    {
        for (var elapsed = Time.Delta; elapsed < seconds; elapsed += Time.Delta)
        {
            music.Volume = Math.Clamp(Math.Max(CrossFadeDuration - elapsed, elapsed - seconds + CrossFadeDuration) / CrossFadeDuration, 0, 1);
            yield return null;
        }
        music.Volume = 1;
    }
}
