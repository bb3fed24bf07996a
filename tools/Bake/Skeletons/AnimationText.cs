using System.Globalization;
using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>One property of one bone or slot over time.</summary>
sealed record Track(AnimationChannel Channel, int Target, List<(float Time, Vector2 Value, string Picture, Ease Ease)> Keys);

sealed record Movement(string Name, float Length, List<Track> Tracks, List<(float Time, string Name)> Events);

/// <summary>
/// Reads movements. A line that isn't indented begins one: its name, its length in seconds, and maybe "from" with another
/// one to start from. Indented lines hold bones or slots, a channel and the keys, parted by "|": time, value and maybe an
/// ease. Places are in drawing units with y up, turns in degrees against the clock.
/// </summary>
static class AnimationText
{
    static readonly Dictionary<string, AnimationChannel> Channels = new()
    {
        ["move"] = AnimationChannel.Move,
        ["turn"] = AnimationChannel.Turn,
        ["size"] = AnimationChannel.Size,
        ["show"] = AnimationChannel.Show,
        ["fade"] = AnimationChannel.Fade,
    };

    public static List<Movement> Read(SourceFile file, List<string> bones, List<Slot> slots, IEnumerable<List<(int Slot, string Attachment, string Picture)>> skins)
    {
        var pictures = skins.SelectMany(skin => skin).Select(entry => (entry.Slot, entry.Attachment)).ToHashSet();
        var movements = new List<Movement>();
        var lines = file.Text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i].Split('#')[0].TrimEnd();
            if (line.Length == 0)
                continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                if (!char.IsWhiteSpace(line[0]))
                    movements.Add(Begin(words, movements));
                else if (words[0] == "event")
                    movements[^1].Events.Add((Number(words[1]), words[2]));
                else
                    ReadTracks(words, movements[^1], bones, slots, pictures);
            }
            catch (FormatException exception)
            {
                throw new ContentError(file.Path, i + 1, exception.Message);
            }
            catch (Exception exception) when (exception is IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                throw new ContentError(file.Path, i + 1, "Something is missing in this line");
            }
        }
        return movements;
    }

    static Movement Begin(string[] words, List<Movement> known)
    {
        var from = words.Length > 3 && words[2] == "from"
            ? known.Find(movement => movement.Name == words[3]) ?? throw new FormatException($"There is no movement \"{words[3]}\" above{Nearest.Of(words[3], known.Select(movement => movement.Name))}")
            : null;
        if (known.Exists(movement => movement.Name == words[0]))
            throw new FormatException($"There are two movements named \"{words[0]}\"");
        return new(words[0], Number(words[1]), [.. from?.Tracks ?? []], [.. from?.Events ?? []]);
    }

    static void ReadTracks(string[] words, Movement movement, List<string> bones, List<Slot> slots, HashSet<(int, string)> pictures)
    {
        var at = Array.FindIndex(words, Channels.ContainsKey);
        if (at < 1)
            throw new FormatException($"A line needs names and one of {string.Join(", ", Channels.Keys)}");
        var channel = Channels[words[at]];
        var keys = string.Join(' ', words[(at + 1)..]).Split('|').Select(key => ReadKey(key, channel, movement)).ToList();
        foreach (var name in words[..at])
        {
            var isSlot = channel is AnimationChannel.Show or AnimationChannel.Fade;
            var names = isSlot ? slots.ConvertAll(slot => slot.Name) : bones;
            var target = names.IndexOf(name);
            if (target < 0)
                throw new FormatException($"There is no {(isSlot ? "slot" : "bone")} \"{name}\"{Nearest.Of(name, names)}");
            if (channel == AnimationChannel.Show && keys.Find(key => key.Picture != "none" && !pictures.Contains((target, key.Picture))) is { Picture: not null } wrong)
                throw new FormatException($"The slot {name} has no picture \"{wrong.Picture}\"{Nearest.Of(wrong.Picture, pictures.Where(entry => entry.Item1 == target).Select(entry => entry.Item2))}");
            movement.Tracks.RemoveAll(track => track.Channel == channel && track.Target == target);
            movement.Tracks.Add(new(channel, target, keys));
        }
    }

    static (float, Vector2, string Picture, Ease) ReadKey(string text, AnimationChannel channel, Movement movement)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var time = Number(words[0]);
        if (time > movement.Length + 1e-4f)
            throw new FormatException($"A key at {time} s lies behind the end of {movement.Name}, at {movement.Length} s");
        var ease = words.Length < 3 ? Ease.InOutSine : Enum.TryParse<Ease>(words[2], true, out var named) ? named : throw new FormatException($"There is no ease \"{words[2]}\"{Nearest.Of(words[2], Enum.GetNames<Ease>())}");
        if (channel == AnimationChannel.Show)
            return (time, default, words[1], ease);
        var numbers = words[1].Split(',').Select(Number).ToArray();
        // One number for both directions of a size.
        return (time, numbers.Length == 2 ? new(numbers[0], numbers[1]) : channel == AnimationChannel.Size ? new(numbers[0]) : new(numbers[0], 0), "", ease);
    }

    static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no number");
}
