namespace Zindlewood.Engine;

/// <summary>One track of a figure: what it plays, what waits, and the pose from which a new movement takes over.</summary>
sealed class AnimationTrack
{
    /// <summary>Most movements that a track goes through in one frame: handlers might start a new one again and again.</summary>
    const int MostChangesInAFrame = 8;

    readonly List<AnimationEntry> queue = [];
    float[] held = [];
    bool[] holds = [];
    bool isHolding;

    // Seconds since the current entry began, and since it was over.
    float mixTime, waited;

    public AnimationEntry? Current { get; private set; }

    /// <summary>Plays an entry in place of everything on the track. It begins from the given pose, which this track and those below it make now.</summary>
    public void Play(AnimationEntry entry, ReadOnlySpan<float> pose, PoseChannels channels)
    {
        queue.Clear();
        Begin(entry, pose, channels);
    }

    public void Queue(AnimationEntry entry) => queue.Add(entry);

    public void Clear()
    {
        queue.Clear();
        var before = Current;
        Current = null;
        before?.End();
    }

    void Begin(AnimationEntry entry, ReadOnlySpan<float> pose, PoseChannels channels)
    {
        var before = Current;
        if (before is null)
            isHolding = false;
        else
            Hold(before, pose, channels);
        (Current, mixTime, waited) = (entry, 0, 0);
        before?.End();
    }

    void Hold(AnimationEntry before, ReadOnlySpan<float> pose, PoseChannels channels)
    {
        if (held.Length == 0)
            (held, holds) = (new float[pose.Length], new bool[pose.Length]);
        var wasMixing = IsMixing(before);
        pose.CopyTo(held);
        for (var i = 0; i < held.Length; i++)
        {
            holds[i] = before.Animation?.Changes(i) == true || wasMixing && holds[i];
            // After a somersault the next movement goes on from there and not through a somersault back.
            if (channels.IsTurn(i))
                held[i] -= 360 * MathF.Round(held[i] / 360);
        }
        isHolding = true;
    }

    bool IsMixing(AnimationEntry entry) => isHolding && mixTime < entry.MixDuration;

    public void Advance(Puppet puppet, int number, float seconds)
    {
        for (var changes = 0; changes < MostChangesInAFrame && Current is { } entry; changes++)
        {
            if (!entry.HasStarted)
            {
                entry.Start();
                if (Current != entry)
                    continue;
            }
            mixTime += seconds;
            var left = Play(entry, seconds, puppet);
            if (Current != entry || !entry.IsOver || entry.Animation is null && IsMixing(entry))
                return;
            if (queue.Count == 0)
            {
                // An entry without a movement has let the track fade out.
                if (entry.Animation is null)
                    Clear();
                return;
            }
            waited += left;
            var next = queue[0];
            if (waited < next.Delay)
                return;
            seconds = Math.Min(seconds, waited - next.Delay);
            queue.RemoveAt(0);
            BeginFromNow(next, puppet, number);
        }
    }

    void BeginFromNow(AnimationEntry entry, Puppet puppet, int number)
    {
        Span<float> pose = stackalloc float[puppet.Data.Channels.Count];
        puppet.TakePose(pose, number);
        Begin(entry, pose, puppet.Data.Channels);
    }

    /// <summary>Moves an entry on, raises the events that it passes, and answers how many seconds are left when it is over.</summary>
    float Play(AnimationEntry entry, float seconds, Puppet puppet)
    {
        if (entry.IsOver)
            return seconds;
        for (var left = seconds * entry.TimeScale; ;)
        {
            left = entry.Step(left);
            while (entry.TakeEvent() is { } name)
            {
                entry.Tell(name);
                puppet.Tell(entry, name);
                if (Current != entry)
                    return 0;
            }
            if (!entry.IsAtEnd)
                return 0;
            entry.Complete();
            if (Current != entry || !entry.Loop || entry.Length <= 0 || queue.Count > 0)
                return entry.TimeScale > 0 ? left / entry.TimeScale : seconds;
            entry.BeginRound();
        }
    }

    /// <summary>Writes what this track's movement changes into a pose that the lower tracks have made.</summary>
    public void Apply(Span<float> pose)
    {
        if (Current is not { } entry)
            return;
        if (!IsMixing(entry))
        {
            entry.Animation?.Apply(pose, entry.LoopTime);
            return;
        }
        var share = mixTime / entry.MixDuration;
        share *= share * (3 - 2 * share);
        for (var i = 0; i < holds.Length; i++)
            if (holds[i])
                pose[i] = entry.Animation?.Changes(i) == true ? held[i] : held[i] + (pose[i] - held[i]) * share;
        entry.Animation?.Apply(pose, entry.LoopTime, share);
    }
}
