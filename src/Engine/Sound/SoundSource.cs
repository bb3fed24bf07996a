namespace Zindlewood.Engine;

/// <summary>
/// The sounds of one scene object: a main sound, and others that play over it. What is set here counts for the main sound at
/// once, and for those that begin later. A volume or pitch that is given for one sound counts for that one alone.
/// </summary>
public sealed class SoundSource
{
    /// <summary>Seconds in which the sounds of a destroyed object die away: what breaks or is eaten is heard to its end.</summary>
    const float Echo = 1.5f;

    /// <summary>Seconds in which a note or a word dies away when the next one takes its place.</summary>
    const float Release = .12f;

    readonly SoundSystem system;
    readonly List<Voice> voices = [];
    float volume = 1, pitch = 1;
    Voice? main;

    internal SoundSource(SoundSystem system, SceneObject place) => (this.system, Place) = (system, place);

    internal SceneObject Place { get; }

    public float Volume
    {
        get => main?.Volume ?? volume;
        set
        {
            volume = value;
            main?.Volume = value;
        }
    }

    /// <summary>True while the sounds go on unheard; the volume stays what it is.</summary>
    public bool IsMuted { get; set; }

    /// <summary>1 plays as recorded, 2 an octave higher.</summary>
    public float Pitch
    {
        get => main?.Pitch ?? pitch;
        set
        {
            pitch = value;
            main?.Pitch = value;
        }
    }

    public bool Loop { get; set; }

    /// <summary>The sound fades evenly to silence over this many units from the listener; 0 is heard everywhere alike, as is all that is on a canvas.</summary>
    public float MaxDistance { get; set; }

    /// <summary>Seconds in which its sounds die away when they are stopped.</summary>
    public float FadeOut { get; set; } = Fade.Shortest;

    /// <summary>The main sound's clip, even when it has played to its end; null once it was stopped.</summary>
    public SoundClip? Clip => main?.Clip;

    public bool IsPlaying
    {
        get
        {
            foreach (var voice in voices)
                if (!voice.IsDone && !voice.IsStopping)
                    return true;
            return false;
        }
    }

    /// <summary>Plays a clip over whatever the source plays.</summary>
    public void PlayOneShot(SoundClip? clip, float? volume = null, float? pitch = null)
    {
        if (clip is not null)
            Begin(clip, false, volume, pitch);
    }

    /// <summary>Plays a clip in place of whatever the source plays.</summary>
    public void Play(SoundClip? clip)
    {
        Stop();
        PlayNext(clip);
    }

    /// <summary>Plays a clip in place of the main sound; those that play over it ring out.</summary>
    public void PlayNext(SoundClip? clip, float? volume = null, float? pitch = null)
    {
        main?.Stop(main.Loop ? FadeOut : Release);
        main = null;
        if (clip is not null)
            main = Begin(clip, Loop, volume, pitch);
    }

    public void Stop()
    {
        foreach (var voice in voices)
            voice.Stop(FadeOut);
        main = null;
    }

    /// <summary>Lets all sounds die away, since their object is destroyed.</summary>
    internal void End()
    {
        foreach (var voice in voices)
            voice.Stop(voice.Loop ? FadeOut : Echo);
    }

    Voice Begin(SoundClip clip, bool loop, float? volume, float? pitch)
    {
        var voice = new Voice(clip, IsSilent) { BegunAt = system.Now, Loop = loop, Volume = volume ?? this.volume, Pitch = pitch ?? this.pitch };
        voices.Add(voice);
        Update();
        system.Add(voice);
        system.Begin(this);
        return voice;
    }

    /// <summary>Brings the playing clips in line with the settings and the listener's place; false when there is nothing left to play.</summary>
    internal bool Update()
    {
        voices.RemoveAll(static voice => voice.IsDone);
        if (voices.Count == 0)
            return false;
        var (left, right) = Gains();
        foreach (var voice in voices)
            (voice.LeftGain, voice.RightGain, voice.IsMuted) = (left * voice.Volume, right * voice.Volume, IsSilent);
        main?.Loop = Loop;
        return true;
    }

    /// <summary>True while nothing is heard. The sounds of a destroyed object die away audibly, even when its whole scene was muted as it went.</summary>
    bool IsSilent => system.IsMuted || IsMuted && !Place.IsGone;

    (float Left, float Right) Gains()
    {
        // What is on a canvas is nowhere in the world; its place counts design pixels.
        if (MaxDistance <= 0 || Place.IsGone || system.Listener is not { } listener || Place.Place is RectPlacement)
            return (1, 1);
        var way = Place.Place.Position - listener.Place.Position;
        var nearness = Math.Clamp(1 - way.Length() / MaxDistance, 0, 1);
        // Things to the side are heard a little more on that side.
        var side = Math.Clamp(way.X / 20, -1, 1) * .35f;
        return (nearness * (1 - Math.Max(0, side)), nearness * (1 + Math.Min(0, side)));
    }
}
