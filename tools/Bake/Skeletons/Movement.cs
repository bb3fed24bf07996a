using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>What a line of keys changes.</summary>
enum Channel { Move, Turn, Size, Stretch, Look, Show, Fade }

/// <param name="Time">In seconds.</param>
/// <param name="Value">One or two numbers.</param>
/// <param name="Picture">What a slot shows from then on.</param>
/// <param name="Ease">How the value comes there from the key before.</param>
/// <param name="IsCurve">True when the value comes there on a smooth curve, which fits the keys around and doesn't stop at them.</param>
readonly record struct Key(float Time, Vector2 Value, string Picture, Ease Ease, bool IsCurve = false)
{
    /// <summary>Stands for the picture that a slot shows at rest.</summary>
    public const string Rest = "rest";
}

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
        var (share, seconds) = ((time - from.Time) / (to.Time - from.Time), to.Time - from.Time);
        if (!to.IsCurve)
            return from.Value + (to.Value - from.Value) * to.Ease.At(share);
        var (s2, s3) = (share * share, share * share * share);
        return from.Value * (2 * s3 - 3 * s2 + 1) + SpeedAt(i) * (seconds * (s3 - 2 * s2 + share))
            + to.Value * (3 * s2 - 2 * s3) + SpeedAt(i + 1) * (seconds * (s3 - s2));
    }

    /// <summary>How fast the value changes at a key of a curve. When the last key has the first one's value, the curve goes round from one to the other.</summary>
    Vector2 SpeedAt(int key)
    {
        var last = Keys.Count - 1;
        var isRound = Keys[0].Value == Keys[last].Value;
        var before = key > 0 ? (key - 1, key) : isRound ? (last - 1, last) : (0, 0);
        var after = key < last ? (key, key + 1) : isRound ? (0, 1) : (last, last);
        // Beside a straight piece the way keeps that piece's speed.
        if (!Keys[after.Item2].IsCurve)
            before = after;
        else if (!Keys[before.Item2].IsCurve)
            after = before;
        var (wayBefore, timeBefore) = Piece(before);
        var (wayAfter, timeAfter) = Piece(after);
        return timeBefore + timeAfter <= 0 ? default : (wayBefore + wayAfter) / (timeBefore + timeAfter);

        (Vector2 Way, float Time) Piece((int From, int To) piece) =>
            (Keys[piece.To].Value - Keys[piece.From].Value, Keys[piece.To].Time - Keys[piece.From].Time);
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

    /// <summary>Only there to be laid into others.</summary>
    public bool IsPart { get; set; }

    /// <summary>How many rounds are laid out one after another.</summary>
    public int Rounds { get; set; } = 1;
    public List<Track> Tracks { get; } = [];
    public List<(float Time, string Name)> Events { get; } = [];

    /// <summary>Adds a track, in place of an earlier one for the same property.</summary>
    public void Set(Track track)
    {
        Tracks.RemoveAll(known => known.Channel == track.Channel && known.Target == track.Target);
        Tracks.Add(track);
    }

    /// <summary>Lays another movement over this one from a moment on. As long as it lasts, its keys replace this one's for the same properties.</summary>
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
