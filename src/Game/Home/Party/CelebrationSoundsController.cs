using Zindlewood.Engine;

namespace Zindle;

/// <summary>The sounds of a party. Most have one clip, balloons pop differently each time.</summary>
public sealed class CelebrationSoundsController : Component
{
    /// <summary>One sound of the table.</summary>
    public sealed class CelebrationSoundEntry : SoundBase<CelebrationSounds>
    {
        public required CelebrationSounds soundType;
        public float volume = 1;

        public override CelebrationSounds Type => soundType;
        public float Volume => volume;
    }

    readonly Dictionary<CelebrationSounds, CelebrationSoundEntry> soundEntries = [];

    protected override void OnCreated()
    {
        foreach (var sound in Enum.GetValues<CelebrationSounds>())
            if (ClipsOf(sound) is { Count: > 0 } clips)
                soundEntries[sound] = new() { soundType = sound, name = sound.ToString(), clips = clips };
    }

    /// <summary>A sound has one clip of its name, or several that are numbered.</summary>
    List<string> ClipsOf(CelebrationSounds sound)
    {
        var clip = "celebration/" + sound;
        if (App.Sound.HasClip(clip))
            return [clip];
        var clips = new List<string>();
        while (App.Sound.HasClip(clip + (clips.Count + 1)))
            clips.Add(clip + (clips.Count + 1));
        return clips;
    }

    public SoundSource? PlaySound(CelebrationSounds type, SceneObject? position, bool playRandom = false) =>
        soundEntries.TryGetValue(type, out var entry)
            ? SoundInterface.PlayCustomSound(playRandom ? App.Random.Pick(entry.clips) : entry.clips[0], position, entry.Volume)
            : null;
}
