namespace Zindlewood.Engine;

/// <summary>What one scene object sounds like. What is set here stays for its next sounds.</summary>
public sealed class SoundSource
{
    readonly SoundSystem system;
    readonly List<Voice> voices = [];
    Voice? main;

    internal SoundSource(SoundSystem system, SceneObject place) => (this.system, Place) = (system, place);

    internal SceneObject Place { get; }

    public float Volume { get; set; } = 1;

    /// <summary>Goes on without being heard; the volume stays what it is.</summary>
    public bool IsMuted { get; set; }

    /// <summary>1 plays as recorded, 2 an octave higher. What already plays over the source's main sound keeps its pitch.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>The sound fades evenly to silence over this many units from the listener; 0 is heard everywhere alike.</summary>
    public float MaxDistance { get; set; }

    /// <summary>What was last begun by itself, not over something else; null once it was stopped.</summary>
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
    public void PlayOneShot(SoundClip? clip)
    {
        if (clip is not null)
            Begin(clip, false);
    }

    /// <summary>Plays a clip in place of whatever the source plays.</summary>
    public void Play(SoundClip? clip)
    {
        Stop();
        if (clip is not null)
            main = Begin(clip, Loop);
    }

    /// <summary>Plays a clip only when the source is silent.</summary>
    public void PlayIfSilent(SoundClip? clip)
    {
        if (!IsPlaying)
            Play(clip);
    }

    public void Stop()
    {
        foreach (var voice in voices)
            voice.IsStopping = true;
        main = null;
    }

    Voice Begin(SoundClip clip, bool loop)
    {
        var voice = new Voice(clip) { Loop = loop, Pitch = Pitch };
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
            (voice.LeftGain, voice.RightGain) = (left, right);
        if (main is not null)
            (main.Loop, main.Pitch) = (Loop, Pitch);
        return true;
    }

    (float Left, float Right) Gains()
    {
        if (IsMuted)
            return default;
        if (MaxDistance <= 0 || Place.IsGone || system.Listener is not { } listener)
            return (Volume, Volume);
        var way = Place.Place.Position - listener.Place.Position;
        var nearness = Math.Clamp(1 - way.Length() / MaxDistance, 0, 1) * Volume;
        // Things to the side are heard a little more on that side.
        var side = Math.Clamp(way.X / 20, -1, 1) * .35f;
        return (nearness * (1 - Math.Max(0, side)), nearness * (1 + Math.Min(0, side)));
    }
}
