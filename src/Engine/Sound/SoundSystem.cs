namespace Zindlewood.Engine;

/// <summary>Everything that sounds.</summary>
public sealed class SoundSystem(App app)
{
    public const int SampleRate = 44100;

    readonly App app = app;

    internal void Tick() { }

    /// <summary>Fills a buffer with finished samples, left and right in turn. Called by the sound thread.</summary>
    public void Mix(Span<float> samples) => samples.Clear();
}
