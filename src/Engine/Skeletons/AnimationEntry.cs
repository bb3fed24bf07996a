namespace Zindlewood.Engine;

/// <summary>One playing of a movement on a track.</summary>
public sealed class AnimationEntry
{
    internal AnimationEntry(Animation? animation, bool loop) => (Animation, Loop) = (animation, loop);

    /// <summary>Null while a track is emptied.</summary>
    public Animation? Animation { get; }
    public bool Loop { get; set; }

    /// <summary>How fast it plays, over and above the speed of the figure.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds since it began; a movement that doesn't repeat stops at exactly its end.</summary>
    public float Time { get; set; }

    /// <summary>Seconds over which it takes over from the one before.</summary>
    public float MixDuration { get; set; }

    public float Length => Animation?.Length ?? 0;

    /// <summary>True once a movement that doesn't repeat has reached its end.</summary>
    public bool IsComplete => !Loop && Time >= Length;

    public event Action<AnimationEntry>? Started;

    /// <summary>Raised at the end of each round.</summary>
    public event Action<AnimationEntry>? Completed;

    /// <summary>Raised when another movement has taken its place, or the track was emptied.</summary>
    public event Action<AnimationEntry>? Ended;
    public event Action<AnimationEntry, string>? EventHappened;

    internal float Delay { get; set; }
    internal float MixTime { get; set; }
    internal AnimationEntry? MixFrom { get; set; }
    internal bool HasStarted { get; private set; }

    /// <summary>The place in the movement, within its length.</summary>
    internal float LoopTime => Length <= 0 ? 0 : Loop ? Time % Length : Math.Min(Time, Length);

    internal void Start()
    {
        HasStarted = true;
        Started?.Invoke(this);
    }

    internal void End() => Ended?.Invoke(this);

    internal void Advance(float seconds)
    {
        var before = Time;
        var after = Time + seconds * TimeScale;
        if (!Loop)
            after = Math.Min(after, Length);
        Time = after;
        if (Animation is null || before == after && before > 0)
            return;
        TellEvents(before, after);
        if (Loop && Length > 0 && (int)(after / Length) > (int)(before / Length) || !Loop && after >= Length && (before < Length || Length == 0))
            Completed?.Invoke(this);
    }

    void TellEvents(float before, float after)
    {
        foreach (var (time, name) in Animation!.Events)
        {
            // The next time that this moment comes round.
            var round = Loop && Length > 0 ? MathF.Floor(before / Length) * Length : 0;
            var at = time + round;
            if (at < before || at == before && before > 0)
                at += Loop ? Length : float.MaxValue;
            if (at < after || at == after && !Loop)
                EventHappened?.Invoke(this, name);
        }
    }
}
