namespace Zindlewood.Engine;

/// <summary>One clip being played. The main thread sets what it wants, the sound thread gets there without a click.</summary>
sealed class Voice(SoundClip clip)
{
    /// <summary>Frames in which a loop comes up; it may begin in the middle of a wave.</summary>
    const int LoopEntry = 300;

    double position;
    int heard;
    float left, right;
    bool hasBegun;

    public SoundClip Clip { get; } = clip;
    public volatile bool IsDone;
    public volatile bool IsStopping;
    public volatile bool Loop;

    // Single numbers are written whole, so the sound thread sees the old one or the new one.
    public volatile float Pitch = 1;
    public volatile float LeftGain = 1, RightGain = 1;

    double Step => Clip.Rate / (double)SoundSystem.SampleRate * Pitch;

    /// <summary>Goes on without being heard.</summary>
    public void Skip(float seconds)
    {
        var length = Clip.Samples.Length / Clip.Channels;
        position += seconds * SoundSystem.SampleRate * Step;
        if (Loop && length > 0)
            position %= length;
        IsDone |= IsStopping || position >= length;
    }

    /// <summary>Adds the clip's next samples to the mixture.</summary>
    public void Mix(Span<float> into)
    {
        if (IsDone)
            return;
        var (wantedLeft, wantedRight) = IsStopping ? (0, 0) : (LeftGain, RightGain);
        if (!hasBegun)
            (left, right, hasBegun) = (wantedLeft, wantedRight, true);
        var frames = into.Length / 2;
        var (stepLeft, stepRight) = ((wantedLeft - left) / frames, (wantedRight - right) / frames);
        var (samples, channels) = (Clip.Samples, Clip.Channels);
        var length = samples.Length / channels;
        var step = Step;
        for (var i = 0; i < frames; i++)
        {
            if (position >= length)
            {
                if (!Loop || length == 0)
                {
                    IsDone = true;
                    return;
                }
                position %= length;
            }
            var at = (int)position;
            var next = at + 1 < length ? at + 1 : Loop ? 0 : at;
            var part = (float)(position - at);
            const float Scale = 1 / 32768f;
            var first = (samples[at * channels] + (samples[next * channels] - samples[at * channels]) * part) * Scale;
            var second = channels == 1 ? first : (samples[at * 2 + 1] + (samples[next * 2 + 1] - samples[at * 2 + 1]) * part) * Scale;
            if (Loop && heard < LoopEntry)
            {
                var entry = heard++ / (float)LoopEntry;
                (first, second) = (first * entry, second * entry);
            }
            into[i * 2] += first * left;
            into[i * 2 + 1] += second * right;
            left += stepLeft;
            right += stepRight;
            position += step;
        }
        (left, right) = (wantedLeft, wantedRight);
        if (IsStopping)
            IsDone = true;
    }
}
