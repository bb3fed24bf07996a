namespace Zindlewood.Engine;

/// <summary>Everything that sounds.</summary>
public sealed class SoundSystem(App app)
{
    public const int SampleRate = 44100;

    readonly App app = app;

    /// <summary>Silences everything while something else wants to be heard, such as an ad. The chosen volume stays as it is.</summary>
    public bool IsMuted { get; set; }

    internal void Tick() { }

    /// <summary>Fills a buffer with finished samples, left and right in turn. Called by the sound thread.</summary>
    public void Mix(Span<float> samples) => samples.Clear();
}
