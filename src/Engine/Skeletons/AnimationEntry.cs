namespace Zindlewood.Engine;

/// <summary>One playing of a movement on a track. Handlers may put something else on the track at once.</summary>
public sealed class AnimationEntry
{
    float loopTime;
    int rounds, eventsTold;

    // Few entries have listeners, so these are made for the first one.
    Signal<AnimationEntry>? started, completed, ended;
    Signal<AnimationEntry, string>? eventHappened;

    internal AnimationEntry(Animation? animation, bool loop) => (Animation, Loop) = (animation, loop);

    /// <summary>Null in an entry that only lets its track fade out.</summary>
    public Animation? Animation { get; }
    public bool Loop { get; set; }

    /// <summary>How fast this movement plays; the figure's own speed is multiplied by it.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds since the movement began, over all its rounds. A movement that doesn't repeat stops at exactly its length.</summary>
    public float Time
    {
        get => rounds * Length + loopTime;
        set
        {
            rounds = Loop && Length > 0 ? (int)(value / Length) : 0;
            loopTime = Math.Clamp(value - rounds * Length, 0, Length);
            IsOver = false;
            eventsTold = 0;
            while (Animation is not null && eventsTold < Animation.Events.Length && Animation.Events[eventsTold].Time < loopTime)
                eventsTold++;
        }
    }

    /// <summary>Seconds over which the figure blends from the previous movement into this one.</summary>
    public float MixDuration { get; set; }

    public float Length => Animation?.Length ?? 0;

    /// <summary>True once a movement that doesn't repeat has reached its end.</summary>
    public bool IsComplete => !Loop && IsAtEnd;

    /// <summary>Raised before the first step, in the frame in which it begins.</summary>
    public Signal<AnimationEntry> Started => started ??= new();

    /// <summary>Raised at the end of each round.</summary>
    public Signal<AnimationEntry> Completed => completed ??= new();

    /// <summary>Raised when another movement has taken its place, or the track was cleared.</summary>
    public Signal<AnimationEntry> Ended => ended ??= new();

    /// <summary>Raised with the name of each event that the movement passes.</summary>
    public Signal<AnimationEntry, string> EventHappened => eventHappened ??= new();

    /// <summary>Seconds for which a queued entry still waits when its turn has come.</summary>
    internal float Delay { get; init; }
    internal bool HasStarted { get; private set; }

    /// <summary>Seconds into the movement itself.</summary>
    internal float LoopTime => loopTime;
    internal bool IsAtEnd => loopTime >= Length;

    /// <summary>True once <see cref="Completed"/> was raised, until another round begins.</summary>
    internal bool IsOver { get; private set; }

    internal void Start()
    {
        HasStarted = true;
        started?.Raise(this);
    }

    internal void Complete()
    {
        IsOver = true;
        completed?.Raise(this);
    }

    internal void End() => ended?.Raise(this);
    internal void Tell(string name) => eventHappened?.Raise(this, name);

    /// <summary>Goes on to the end of the round at most and answers how many seconds are left.</summary>
    internal float Step(float seconds)
    {
        var rest = Length - loopTime;
        if (seconds < rest)
        {
            loopTime = Math.Max(0, loopTime + seconds);
            return 0;
        }
        loopTime = Length;
        return seconds - rest;
    }

    internal void BeginRound() => (loopTime, eventsTold, rounds, IsOver) = (0, 0, rounds + 1, false);

    /// <summary>The next event that was reached and not told yet, or null.</summary>
    internal string? TakeEvent() =>
        Animation is { } animation && eventsTold < animation.Events.Length && animation.Events[eventsTold].Time <= loopTime ? animation.Events[eventsTold++].Name : null;

    public override string ToString() => Animation?.Name ?? "nothing";
}
