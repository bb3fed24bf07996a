using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>What a line of keys changes.</summary>
enum Channel { Move, Turn, Size, Stretch, Look, Show, Fade }

readonly record struct Key(float Time, Vector2 Value, string Picture, Ease Ease);

/// <summary>One property of one bone or slot over time.</summary>
sealed record Track(Channel Channel, int Target, List<Key> Keys)
{
    public Vector2 At(float time)
    {
        var i = Keys.Count - 1;
        while (i > 0 && Keys[i].Time > time)
            i--;
        var from = Keys[i];
        if (i + 1 == Keys.Count || time <= from.Time)
            return from.Value;
        var to = Keys[i + 1];
        return from.Value + (to.Value - from.Value) * to.Ease.At((time - from.Time) / (to.Time - from.Time));
    }
}

/// <summary>A movement as it was written.</summary>
sealed class Movement(string name, float length)
{
    public string Name { get; } = name;

    /// <summary>In seconds; of one round, when it has several.</summary>
    public float Length { get; } = length;

    /// <summary>Its end goes over into its beginning.</summary>
    public bool IsLoop { get; set; }

    /// <summary>How many rounds are laid out one after another.</summary>
    public int Rounds { get; set; } = 1;
    public List<Track> Tracks { get; } = [];
    public List<(float Time, string Name)> Events { get; } = [];

    /// <summary>Replaces what was known about the same property.</summary>
    public void Set(Track track)
    {
        Tracks.RemoveAll(known => known.Channel == track.Channel && known.Target == track.Target);
        Tracks.Add(track);
    }

    /// <summary>Puts another movement's keys in from a moment on; keys that were there meanwhile give way.</summary>
    public void Include(Movement other, float at)
    {
        foreach (var track in other.Tracks)
        {
            var moved = track.Keys.ConvertAll(key => key with { Time = key.Time + at });
            if (Tracks.Find(known => known.Channel == track.Channel && known.Target == track.Target) is { } own)
                moved.InsertRange(0, own.Keys.Where(key => key.Time < at || key.Time > at + other.Length));
            Set(track with { Keys = [.. moved.OrderBy(key => key.Time)] });
        }
        Events.AddRange(other.Events.Select(moment => (moment.Time + at, moment.Name)));
    }
}
