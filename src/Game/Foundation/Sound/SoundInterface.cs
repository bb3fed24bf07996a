using System.Runtime.CompilerServices;
using Lumoria.Indicators;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Every sound of the game goes through here. A sound is named by its place in one of six tables and heard where a scene
/// object is; without one, it is heard at the listener. Where nobody listens, in menus and on maps, all is equally loud.
/// </summary>
public sealed class SoundInterface : Singleton<SoundInterface>
{
    public const string settingsPath = "Audio/DefaultAudioSettings";
    const string errorMsg = " sound is not assigned to the current sound settings!";

    static readonly ActionSounds[] GrassFootstepSounds = Row(ActionSounds.CharacterFootstepGrass1, 4);
    static readonly ActionSounds[] SandFootstepSounds = Row(ActionSounds.CharacterFootstepSand1, 4);
    static readonly ActionSounds[] WoodFootstepSounds = Row(ActionSounds.CharacterFootstepWood1, 4);
    static readonly ActionSounds[] SnowFootStepSounds = Row(ActionSounds.CharacterFootstepSnow1, 4);
    static readonly ActionSounds[] EggTapSounds = Row(ActionSounds.IncubatorEggCrack1, 3);
    static readonly ActionSounds[] BushTreeSounds = Row(ActionSounds.BushTreeImpact1, 3);
    static readonly VoiceSounds[] PombleVoiceOvers = Row(VoiceSounds.PombleHappy01, 8);

    // All that have sounded, for as long as their objects live.
    readonly ConditionalWeakTable<SoundSource, SoundInterface> sources = [];
    SoundSettings settings = new();
    SoundSource? backgroundAudioSource;
    Routine? currentCrossCoroutine;
    ActionSounds[] footsteps = [];

    /// <summary>The track that the scene begins with.</summary>
    public BackgroundMusic IslandBackground { get; init; } = BackgroundMusic.Custom;

    /// <summary>Seconds for each half of a change of track.</summary>
    public float CrossFadeDuration { get; init; } = .5f;

    static T[] Row<T>(T first, int count) where T : struct, Enum => [.. Enum.GetValues<T>().SkipWhile(sound => !sound.Equals(first)).Take(count)];

    protected override void OnCreated()
    {
        base.OnCreated();
        settings = App.Resources.Get<SoundSettings>(settingsPath) ?? settings;
        App.Sound.Volume = Config.VOLUME;
    }

    protected override void OnEnabled()
    {
        var music = IndicatorManager.GetController(IndicatorType.Music);
        var sounds = IndicatorManager.GetController(IndicatorType.Sounds);
        music.OnValueChanged.Add(SetMusicOn);
        sounds.OnValueChanged.Add(SetSoundsOn);
        SetMusicOn(music.Value);
        SetSoundsOn(sounds.Value);
    }

    // A scene that lies over this one has sounds of its own.
    protected override void OnDisabled()
    {
        SetMusicOn(false);
        SetSoundsOn(false);
        // A change of track that was under way ends here.
        backgroundAudioSource?.Volume = 1;
    }

    protected override void OnStarted()
    {
        footsteps = FootstepsIn(App.Scenes.Active?.Name);
        if (IslandBackground != BackgroundMusic.Custom)
            PlayMusic(IslandBackground, useCrossFade: false);
    }

    static bool IsOn(IndicatorType type) => IndicatorManager.GetController(type).Value;

    void SetMusicOn(bool enabled) => backgroundAudioSource?.IsMuted = !enabled;

    void SetSoundsOn(bool enabled)
    {
        foreach (var (source, _) in sources)
            source.IsMuted = !enabled;
    }

    /// <summary>Lies over what else the object plays.</summary>
    public static void PlaySoundOneShot<T>(T sound, SceneObject? source = null, float pitch = 1) where T : struct, Enum =>
        Instance?.OneShot(Instance.settings.ClipOf(sound), source, pitch);

    /// <summary>Takes the place of what the object plays.</summary>
    public static void PlaySoundInterrupt<T>(T sound, SceneObject? source = null, float pitch = 1, bool loop = false, float volume = 1) where T : struct, Enum =>
        Instance?.Interrupt(Instance.settings.ClipOf(sound), source, pitch, loop, volume);

    /// <summary>Is left out while the object plays anything else.</summary>
    public static void PlaySoundSafe<T>(T sound, SceneObject? source = null, float pitch = 1, bool loop = false) where T : struct, Enum =>
        Instance?.Safe(Instance.settings.ClipOf(sound), source, pitch, loop);

    /// <summary>Plays any clip once and answers the source that plays it.</summary>
    public static SoundSource? PlayCustomSound(string sound, SceneObject? position, float volume, float pitch = 1) => Instance?.OneShot(sound, position, pitch, volume);

    public static void PlayBackground(BackgroundMusic soundBG, bool useCrossFade = true) => Instance?.PlayMusic(soundBG, useCrossFade);

    /// <summary>Has a track at hand for the next scene.</summary>
    public static void GetReady(BackgroundMusic track)
    {
        if (Instance is { } instance && instance.settings.music.TryGetValue(track, out var clip))
            instance.App.Sound.GetReady(clip);
    }

    /// <summary>Goes back to the scene's own track.</summary>
    public static void PlayOriginalBackground(bool useCrossFade = true) => Instance?.PlayMusic(Instance.IslandBackground, useCrossFade);

    public static void StopBackground() => Instance?.backgroundAudioSource?.Stop();

    public static void StopSoundAt(SceneObject? location = null) => Instance?.GetSource(location).Stop();

    public static void SetGlobalVolume(float volume)
    {
        if (Instance is { } instance)
            instance.App.Sound.Volume = volume;
    }

    /// <summary>One of the creatures' happy calls; babies have higher voices, each time a little different.</summary>
    public static void PlayRandomPombleVoice(SceneObject? source, bool isBaby = false)
    {
        if (Instance is { } instance)
            PlaySoundInterrupt(instance.App.Random.Pick(PombleVoiceOvers), source, GetAnimalVoicePitch(isBaby));
    }

    public static float GetAnimalVoicePitch(bool isBaby) => isBaby && App.Running is { } app ? app.Random.Range(1.05f, 1.2f) : 1;

    public static void PlayRandomEggTapSound(SceneObject? source)
    {
        if (Instance is { } instance)
            PlaySoundInterrupt(instance.App.Random.Pick(EggTapSounds), source);
    }

    public static void PlayRandomBushTreeSound(SceneObject? source)
    {
        if (Instance is { } instance)
            PlaySoundSafe(instance.App.Random.Pick(BushTreeSounds), source);
    }

    /// <summary>A step on the ground of the scene; skipped while the last one still sounds.</summary>
    public static void PlayFootStepByIsland(float pitch, SceneObject source)
    {
        if (Instance is not { footsteps: { Length: > 0 } footsteps } instance)
            return;
        // Snow under the fastest feet would squeak.
        if (footsteps == SnowFootStepSounds && pitch == Config.POMBLE_RUNFAST_AUDIO_PITCH)
            pitch = 1;
        // No two steps sound quite alike.
        PlaySoundSafe(instance.App.Random.Pick(footsteps), source, pitch * instance.App.Random.Range(.98f, 1.02f));
    }

    static ActionSounds[] FootstepsIn(string? sceneName)
    {
        if (!EnumExtensions.TryParseName(sceneName, out Scenes scene))
            return [];
        // The first island has a pier beside its grass.
        if (scene == Scenes.Tutorial)
            return [.. GrassFootstepSounds, .. WoodFootstepSounds];
        return Islands.Find(scene)?.Surface switch
        {
            FootstepSurface.Grass => GrassFootstepSounds,
            FootstepSurface.Sand => SandFootstepSounds,
            FootstepSurface.Snow => SnowFootStepSounds,
            null => [],
        };
    }

    public void OverrideMaxDistanceForSource(SceneObject location, float newMaxDistance) => GetSource(location).MaxDistance = newMaxDistance;

    public void OverrideVolumeForSource(SceneObject location, float newVolume) => GetSource(location).Volume = newVolume;

    public void OverridePitchForSource(SceneObject location, float newPitch) => GetSource(location).Pitch = newPitch;

    SoundSource? OneShot(string clip, SceneObject? location, float pitch, float volume = 1)
    {
        if (clip == "")
            return null;
        var source = GetSource(location);
        source.Pitch = pitch;
        source.Volume = volume;
        source.PlayOneShot(App.Sound.Clip(clip));
        return source;
    }

    void Interrupt(string clip, SceneObject? location, float pitch, bool loop, float volume)
    {
        if (clip == "")
            return;
        var source = GetSource(location);
        (source.Pitch, source.Loop) = (pitch, loop);
        source.Volume = volume;
        source.Play(App.Sound.Clip(clip));
    }

    void Safe(string clip, SceneObject? location, float pitch, bool loop)
    {
        if (clip == "")
            return;
        var source = GetSource(location);
        if (source.IsPlaying)
            return;
        (source.Pitch, source.Loop) = (pitch, loop);
        source.Play(App.Sound.Clip(clip));
    }

    SoundSource GetSource(SceneObject? location)
    {
        var source = App.Sound.Of(location.OrNull() ?? GlobalLocation);
        if (sources.TryAdd(source, this))
            (source.MaxDistance, source.IsMuted) = (Config.MAX_SOUND_ATTENUATION_DIST * Config.SOUND_SPATIAL_BLEND, !IsOn(IndicatorType.Sounds));
        return source;
    }

    SceneObject GlobalLocation => App.Sound.Listener ?? Owner;

    internal void PlayMusic(BackgroundMusic track, bool useCrossFade)
    {
        backgroundAudioSource ??= App.Sound.Of(Owner.AddChild("BackgroundSoundtrackObject"));
        (backgroundAudioSource.Loop, backgroundAudioSource.IsMuted) = (true, !IsRunning || !IsOn(IndicatorType.Music));
        if (!settings.music.TryGetValue(track, out var clip))
        {
            Log.Error(track + errorMsg);
            return;
        }
        StopRoutine(currentCrossCoroutine);
        if (useCrossFade)
        {
            currentCrossCoroutine = StartRoutine(CrossFade(backgroundAudioSource, clip));
            return;
        }
        backgroundAudioSource.Volume = 1;
        backgroundAudioSource.Play(App.Sound.Clip(clip));
    }

    IEnumerator<Wait?> CrossFade(SoundSource music, string clip)
    {
        for (var elapsed = Time.Delta; music.IsPlaying && elapsed < CrossFadeDuration; elapsed += Time.Delta)
        {
            music.Volume = 1 - elapsed / CrossFadeDuration;
            yield return null;
        }
        music.Volume = 0;
        music.Play(App.Sound.Clip(clip));
        for (var elapsed = Time.Delta; elapsed < CrossFadeDuration; elapsed += Time.Delta)
        {
            music.Volume = elapsed / CrossFadeDuration;
            yield return null;
        }
        music.Volume = 1;
    }
}
