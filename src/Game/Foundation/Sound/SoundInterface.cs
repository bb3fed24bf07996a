using System.Runtime.CompilerServices;
using Lumoria.Indicators;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Every sound of the game goes through here. A sound is named by its place in one of six tables and heard where a scene
/// object is; without one, it is heard at the listener. In scenes without a listener, such as menus, all is equally loud.
/// </summary>
public sealed partial class SoundInterface : Singleton<SoundInterface>
{
    public const string settingsPath = "Audio/DefaultAudioSettings";
    const string ErrorMsg = " sound is not assigned to the current sound settings!";

    static readonly ActionSounds[] GrassFootstepSounds = Row(ActionSounds.CharacterFootstepGrass1, 4);
    static readonly ActionSounds[] SandFootstepSounds = Row(ActionSounds.CharacterFootstepSand1, 4);
    static readonly ActionSounds[] WoodFootstepSounds = Row(ActionSounds.CharacterFootstepWood1, 4);
    static readonly ActionSounds[] SnowFootStepSounds = Row(ActionSounds.CharacterFootstepSnow1, 4);
    static readonly ActionSounds[] EggTapSounds = Row(ActionSounds.IncubatorEggCrack1, 3);
    static readonly ActionSounds[] BushTreeSounds = Row(ActionSounds.BushTreeImpact1, 3);
    static readonly VoiceSounds[] PombleVoiceOvers = Row(VoiceSounds.PombleHappy01, 8);

    /// <summary>How far the lowest and the highest pitch of a sound of <see cref="HeardAllDay"/> are apart, as a share of its normal pitch.</summary>
    const float Variety = .03f;

    static readonly HashSet<ActionSounds> HeardAllDay =
    [
        ActionSounds.DiamondSpawn, ActionSounds.DiamondCollect, ActionSounds.FeedingDrink, ActionSounds.PombleDrink, ActionSounds.BabyEat,
        ActionSounds.AdultEat, ActionSounds.CharacterJump, ActionSounds.GiftItemClick, ActionSounds.GiftOpening,
        .. Row(ActionSounds.GiftIdleClosedActive1, 3), .. EggTapSounds, .. BushTreeSounds,
    ];

    // The sources of all objects that have made a sound, as long as these objects live.
    readonly ConditionalWeakTable<SoundSource, SoundInterface> sources = [];
    SoundSettings settings = new();
    ActionSounds[] footsteps = [];
    float variation;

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
        // When another scene was laid over this one, that may have broken off a change of track halfway.
        backgroundAudioSource?.Volume = 1;
        SetMusicOn(music.Value);
        SetSoundsOn(sounds.Value);
    }

    // A scene that lies over this one has sounds of its own.
    protected override void OnDisabled()
    {
        SetMusicOn(false);
        SetSoundsOn(false);
    }

    protected override void OnStarted()
    {
        footsteps = FootstepsIn(App.Scenes.Active?.Name);
        if (IslandBackground != BackgroundMusic.Custom)
            PlayMusic(IslandBackground, useCrossFade: true);
    }

    static bool IsOn(IndicatorType type) => IndicatorManager.GetController(type).Value;

    void SetSoundsOn(bool enabled)
    {
        foreach (var (source, _) in sources)
            source.IsMuted = !enabled;
    }

    /// <summary>Plays a sound over whatever else the object plays.</summary>
    public static void PlaySoundOneShot<T>(T sound, SceneObject? source = null, float pitch = 1) where T : struct, Enum =>
        Instance?.OneShot(Instance.settings.ClipOf(sound), source, Instance.Vary(sound, pitch));

    /// <summary>Plays a sound in place of the object's last one, except that one-shot sounds ring out.</summary>
    public static void PlaySoundInterrupt<T>(T sound, SceneObject? source = null, float pitch = 1, bool loop = false, float volume = 1) where T : struct, Enum =>
        Instance?.Interrupt(Instance.settings.ClipOf(sound), source, Instance.Vary(sound, pitch), loop, volume);

    /// <summary>Plays a sound, unless the object plays anything else.</summary>
    public static void PlaySoundSafe<T>(T sound, SceneObject? source = null, float pitch = 1, bool loop = false) where T : struct, Enum =>
        Instance?.Safe(Instance.settings.ClipOf(sound), source, Instance.Vary(sound, pitch), loop);

    float Vary<T>(T sound, float pitch) where T : struct, Enum
    {
        if (sound is not ActionSounds action || !HeardAllDay.Contains(action))
            return pitch;
        // Unlike random pitches, steps of this size are never nearly the same twice in a row; and they use up none of the game's random numbers.
        const float GoldenSection = .618f;
        variation = (variation + GoldenSection) % 1;
        return pitch * (1 + (variation - .5f) * Variety);
    }

    /// <summary>Plays any clip once and answers the source that plays it.</summary>
    public static SoundSource? PlayCustomSound(string sound, SceneObject? position, float volume, float pitch = 1) => Instance?.OneShot(sound, position, pitch, volume);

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
        // At the pitch of the fastest run, snow would squeak.
        if (footsteps == SnowFootStepSounds && pitch == Config.POMBLE_RUNFAST_AUDIO_PITCH)
            pitch = 1;
        instance.Step(footsteps, pitch, source);
    }

    /// <summary>A step on grass, whatever else the scene's ground is.</summary>
    public static void PlayFootStepOnGrass(SceneObject source) => Instance?.Step(GrassFootstepSounds, pitch: 1, source);

    // No two steps sound quite alike.
    void Step(ActionSounds[] footsteps, float pitch, SceneObject source) =>
        PlaySoundSafe(App.Random.Pick(footsteps), source, pitch * App.Random.Range(.98f, 1.02f));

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
        source.PlayOneShot(App.Sound.Clip(clip), volume, pitch);
        return source;
    }

    void Interrupt(string clip, SceneObject? location, float pitch, bool loop, float volume)
    {
        if (clip == "")
            return;
        var source = GetSource(location);
        source.Loop = loop;
        source.PlayNext(App.Sound.Clip(clip), volume, pitch);
    }

    void Safe(string clip, SceneObject? location, float pitch, bool loop)
    {
        if (clip == "")
            return;
        var source = GetSource(location);
        if (source.IsPlaying)
            return;
        source.Loop = loop;
        // A loop may be stopped in the middle of a note, so it fades out.
        if (loop)
            source.FadeOut = .2f;
        source.PlayNext(App.Sound.Clip(clip), pitch: pitch);
    }

    SoundSource GetSource(SceneObject? location)
    {
        var source = App.Sound.Of(location.OrNull() ?? GlobalLocation);
        if (sources.TryAdd(source, this))
            (source.MaxDistance, source.IsMuted) = (Config.MAX_SOUND_ATTENUATION_DIST * Config.SOUND_SPATIAL_BLEND, !IsOn(IndicatorType.Sounds));
        return source;
    }

    SceneObject GlobalLocation => App.Sound.Listener ?? Owner;
}
