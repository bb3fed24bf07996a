namespace Zindlewood.Engine;

/// <summary>One clip being played. The main thread sets what it wants, the sound thread gets there without a click.</summary>
sealed class Voice(SoundClip clip, bool isMuted)
{
    /// <summary>Frames in which a loop comes up to its volume, because it may begin in the middle of a wave.</summary>
    const int LoopEntry = 300;

    /// <summary>Seconds in which it falls silent when it is muted, and comes back later.</summary>
    const float MuteTime = .5f;

    readonly int frames = clip.Samples.Frames, channels = clip.Samples.Channels;

    // The block that is being heard.
    readonly short[] window = new short[(PackedSamples.BlockFrames + 1) * clip.Samples.Channels];
    int firstFrame, frameCount;

    double position;
    int heard;
    Fade left, right, presence = Fade.At(isMuted ? 0 : 1);
    bool hasBegun;

    public SoundClip Clip { get; } = clip;

    /// <summary>When the clip began, in real seconds since the game's start.</summary>
    public double BegunAt { get; init; }

    /// <summary>How loud it is where it sounds; the gains are what the player hears of it.</summary>
    public float Volume { get; set; } = 1;

    public volatile bool IsDone;
    public volatile bool Loop;
    public volatile bool IsMuted = isMuted;

    // Single numbers are written whole, so the sound thread sees the old one or the new one.
    public volatile float Pitch = 1;
    public volatile float LeftGain = 1, RightGain = 1;

    /// <summary>Below 1 when the same clip began several times at once, so that together they are only as loud as the loudest.</summary>
    public volatile float Share = 1;

    /// <summary>0 while it is muted, 1 while it isn't, and all between as it fades.</summary>
    public float Presence => presence.Now;

    volatile float farewell;

    public bool IsStopping => farewell > 0;

    double Step => Clip.Rate / (double)SoundSystem.SampleRate * Pitch;

    /// <summary>Lets it die away.</summary>
    public void Stop(float seconds)
    {
        if (!IsStopping)
            farewell = seconds;
    }

    /// <summary>Goes on without being heard.</summary>
    public void Skip(float seconds)
    {
        presence = Fade.At(IsMuted ? 0 : 1);
        position += seconds * SoundSystem.SampleRate * Step;
        if (Loop && frames > 0)
            position %= frames;
        IsDone |= IsStopping || position >= frames;
    }

    /// <summary>Adds the clip's next samples to the mixture.</summary>
    public void Mix(Span<float> into)
    {
        if (IsDone)
            return;
        var (wantedLeft, wantedRight) = IsStopping ? (0, 0) : (LeftGain * Share, RightGain * Share);
        if (!hasBegun)
            (left, right, hasBegun) = (Fade.At(wantedLeft), Fade.At(wantedRight), true);
        var seconds = IsStopping ? farewell : Fade.Shortest;
        left.To(wantedLeft, seconds);
        right.To(wantedRight, seconds);
        // A sound that dies away isn't unmuted any more.
        if (IsMuted || !IsStopping)
            presence.To(IsMuted ? 0 : 1, MuteTime);
        var step = Step;
        for (var i = 0; i < into.Length; i += 2)
        {
            if (position >= frames - 1)
            {
                if (!Loop || frames == 0)
                {
                    IsDone = true;
                    return;
                }
                // A loop goes on between its last frame and its first one, so the position may be below 0 for a moment.
                position = (position + 1) % frames - 1;
                Unpack(0);
            }
            var next = (int)(position + 1);
            if (next < firstFrame || next >= firstFrame + frameCount)
                Unpack(next / PackedSamples.BlockFrames);
            var part = (float)(position + 1 - next);
            const float Scale = 1 / 32768f;
            var at = (next - firstFrame) * channels;
            var first = (window[at] + (window[at + channels] - window[at]) * part) * Scale;
            var second = channels == 1 ? first : (window[at + 1] + (window[at + 3] - window[at + 1]) * part) * Scale;
            if (Loop && heard < LoopEntry)
            {
                var entry = heard++ / (float)LoopEntry;
                (first, second) = (first * entry, second * entry);
            }
            var share = presence.Next();
            into[i] += first * left.Next() * share;
            into[i + 1] += second * right.Next() * share;
            position += step;
        }
        IsDone = IsStopping && left.IsSilent && right.IsSilent;
    }

    /// <summary>Takes a block into the window, behind the last frame of the one before.</summary>
    void Unpack(int block)
    {
        window.AsSpan(frameCount * channels, channels).CopyTo(window);
        firstFrame = block * PackedSamples.BlockFrames;
        frameCount = Clip.Samples.Unpack(block, window.AsSpan(channels));
    }
}
