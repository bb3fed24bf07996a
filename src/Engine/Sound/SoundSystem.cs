using System.Runtime.CompilerServices;

namespace Zindlewood.Engine;

/// <summary>Everything that sounds. The game works with sources; the window asks for finished samples from its sound thread.</summary>
public sealed class SoundSystem
{
    public const int SampleRate = 44100;

    /// <summary>Sounds that begin within this many seconds are heard as one.</summary>
    const double Moment = .1;

    /// <summary>After this many seconds without a request for samples, the speaker counts as gone.</summary>
    const float LongestPause = 1;

    readonly App app;
    readonly Resources resources;
    readonly Dictionary<string, SoundClip?> clips = [];
    readonly ConditionalWeakTable<SceneObject, SoundSource> sources = [];
    readonly List<SoundSource> sounding = [];

    /// <summary>The sounds that began within the last <see cref="Moment"/>, the earliest first.</summary>
    readonly List<Voice> beginnings = [];
    (string Name, Task<SoundClip?> Reading)? ahead;

    // Replaced as a whole when a clip begins, so the sound thread never waits for the game.
    volatile Voice[] voices = [];
    volatile float volume = 1;

    /// <summary>Seconds since the speaker asked for samples.</summary>
    volatile float unasked = LongestPause;

    Fade heardVolume = Fade.At(1);

    internal SoundSystem(App app)
    {
        (this.app, resources) = (app, app.Resources);
        // Each scene has its own music and voices. Sounds that still play keep their clips.
        app.Scenes.SceneLoaded.Add((_, _) => clips.Clear());
    }

    internal double Now => app.Time.RealNow;

    /// <summary>The object at whose place the player hears the world; without one, everything is heard everywhere alike.</summary>
    public SceneObject? Listener { get => field.OrNull(); set; }

    /// <summary>The player's choice, 0 to 1.</summary>
    public float Volume { get => volume; set => volume = Math.Clamp(value, 0, 1); }

    /// <summary>Silences everything for a while, whatever the volume is.</summary>
    public bool IsMuted { get; set; }

    /// <summary>What the player hears now, each clip as loud as in the ear that is nearer to it; 1 is as recorded.</summary>
    public IEnumerable<(SoundClip Clip, float Loudness)> Heard =>
        from voice in voices
        where !voice.IsDone && !voice.IsStopping
        select (voice.Clip, Math.Max(voice.LeftGain, voice.RightGain) * voice.Share * voice.Presence * volume);

    /// <summary>Reads a long clip on another thread, so that the game needn't wait for it when the next scene plays it. One at a time.</summary>
    public void GetReady(string name) => ahead = (name, Task.Run(() => SoundClip.Read(resources, name)));

    /// <summary>A clip by name; a missing or broken one is logged once and stays silent.</summary>
    public SoundClip? Clip(string name)
    {
        if (!clips.TryGetValue(name, out var clip))
            clips[name] = clip = Read(name);
        return clip;
    }

    SoundClip? Read(string name)
    {
        var early = ahead?.Name == name ? ahead.Value.Reading : null;
        if (early is not null)
            ahead = null;
        try
        {
            if ((early is null ? SoundClip.Read(resources, name) : early.GetAwaiter().GetResult()) is { } clip)
                return clip;
            resources.ReportMissing("sound", name);
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"the sound \"{name}\"");
        }
        return null;
    }

    public bool HasClip(string name) => clips.GetValueOrDefault(name) is not null || resources.Has("sounds/" + name);

    /// <summary>The one source of a scene object; made on first use, gone with the object.</summary>
    public SoundSource Of(SceneObject thing) => sources.GetValue(thing, MakeSource);

    SoundSource MakeSource(SceneObject thing) => new(this, thing);

    internal void Add(Voice voice)
    {
        if (!voice.Loop)
            Join(voice);
        voices = [.. voices.Where(static known => !known.IsDone), voice];
    }

    /// <summary>
    /// Makes all sounds of one clip that begin together as loud as the loudest of them. Seven diamonds that burst out of a chest
    /// ring at once or a frame apart, and the same waves would add up to a bang. Where the pitches differ, only the power adds up.
    /// </summary>
    void Join(Voice voice)
    {
        beginnings.Add(voice);
        var together = beginnings.FindAll(other => !other.IsStopping && other.Clip == voice.Clip);
        var (loudest, all) = (together.Max(Loudness), MathF.Sqrt(together.GroupBy(static one => one.Pitch).Sum(static same => MathF.Pow(same.Sum(Loudness), 2))));
        foreach (var one in together)
            one.Share = all > 0 ? loudest / all : 1;

        static float Loudness(Voice voice) => voice.LeftGain + voice.RightGain;
    }

    internal void Begin(SoundSource source)
    {
        if (!sounding.Contains(source))
            sounding.Add(source);
    }

    internal void Tick()
    {
        while (beginnings.Count > 0 && beginnings[0].BegunAt <= Now - Moment)
            beginnings.RemoveAt(0);
        // Without a speaker, or once it has gone, sounds must end, too. The frame's time is capped since the speaker asks on while a scene loads.
        unasked += app.Time.CappedRealDelta;
        if (unasked > LongestPause)
            foreach (var voice in voices)
                voice.Skip(app.Time.RealDelta);
        for (var i = sounding.Count - 1; i >= 0; i--)
        {
            var source = sounding[i];
            if (source.Place.IsGone)
                source.End();
            if (!source.Update())
                sounding.RemoveAt(i);
        }
    }

    /// <summary>Fills a buffer with finished samples, left and right in turn. Called by the sound thread.</summary>
    public void Mix(Span<float> samples)
    {
        unasked = 0;
        samples.Clear();
        foreach (var voice in voices)
            voice.Mix(samples);
        heardVolume.To(volume);
        for (var i = 0; i < samples.Length; i += 2)
        {
            var share = heardVolume.Next();
            (samples[i], samples[i + 1]) = (Round(samples[i] * share), Round(samples[i + 1] * share));
        }
    }

    /// <summary>Loud moments are rounded off rather than cut.</summary>
    static float Round(float sample) => MathF.Abs(sample) < .8f ? sample : MathF.CopySign(.8f + .2f * MathF.Tanh((MathF.Abs(sample) - .8f) / .2f), sample);
}
