using System.Globalization;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>
/// Reads movements. A line that isn't indented begins one: its name, its length in seconds, and maybe
///   loop          its end goes over into its beginning
///   x4            four rounds one after another
///   from NAME     begins with all that another one has
///   mirror NAME   is another one with left and right changed over
///   part          is only there to be laid into others
/// An indented line holds joints or slots, a channel and its keys, parted by "|": time, value and maybe an ease, or
/// "curve" for a round way through the keys. Places are in drawing units with y up, turns in degrees anticlockwise.
/// "stretch" is a height whose width gives way, "look" turns the whole figure (-1 left, 1 right), "show" (a picture, "none"
/// or "rest") and "fade" are for slots, "event" names a moment, and "with NAME" lays another movement over this one, from a
/// second on.
/// "arm-*" is both arms: the keys are the right one's, and the left one does the same the other way round.
/// </summary>
sealed class AnimationText(SourceFile file, List<Joint> joints, List<Slot> slots, HashSet<(int Slot, string Picture)> pictures, IReadOnlyCollection<string> events)
{
    static readonly string[] Channels = [.. Enum.GetNames<Channel>().Select(name => name.ToLowerInvariant())];
    static readonly string[] Eases = [.. Enum.GetNames<Ease>(), "curve"];

    readonly List<Movement> movements = [];

    /// <summary>What the lines of the last movement change.</summary>
    readonly HashSet<(Channel, int Target)> changed = [];

    public List<Movement> Read()
    {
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
                    Begin(words);
                else if (movements.Count == 0)
                    throw new FormatException("Keys come after the name of their movement");
                else if (words[0] == "event")
                    movements[^1].Events.Add((Within(words[1]), Event(words[2])));
                else if (words[0] == "with")
                    movements[^1].Include(Known(words[1]), words.Length > 2 ? Within(words[2]) : 0);
                else
                    ReadTracks(words);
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
        return movements.FindAll(movement => !movement.IsPart);
    }

    void Begin(string[] words)
    {
        if (movements.Exists(movement => movement.Name == words[0]))
            throw new FormatException($"There are two movements named \"{words[0]}\"");
        var movement = new Movement(words[0], Number(words[1]));
        for (var i = 2; i < words.Length; i++)
            switch (words[i])
            {
                case "loop":
                    movement.IsLoop = true;
                    break;
                case "part":
                    movement.IsPart = true;
                    break;
                case ['x', .. var rounds] when int.TryParse(rounds, out var count) && count > 0:
                    movement.Rounds = count;
                    break;
                case "from":
                    movement.Include(Known(words[++i]), 0);
                    break;
                case "mirror":
                    Mirror(Known(words[++i]), movement);
                    break;
                default:
                    throw new FormatException($"Unknown word \"{words[i]}\"{Nearest.Of(words[i], ["loop", "part", "from", "mirror"])}");
            }
        movements.Add(movement);
        changed.Clear();
    }

    Movement Known(string name) => movements.Find(movement => movement.Name == name)
        ?? throw new FormatException($"There is no movement \"{name}\" above{Nearest.Of(name, movements.Select(movement => movement.Name))}");

    string Event(string name) => events.Contains(name) ? name
        : throw new FormatException($"There is no event \"{name}\"{Nearest.Of(name, events)}; see events.txt");

    void Mirror(Movement other, Movement movement)
    {
        foreach (var track in other.Tracks)
        {
            var target = track.Channel is Channel.Look ? 0 : TargetOf(OtherSide(NamesFor(track.Channel)[track.Target]), track.Channel, track.Keys);
            movement.Set(new(track.Channel, target, Flipped(track.Keys, track.Channel)));
        }
        movement.Events.AddRange(other.Events.Select(moment => (moment.Time, Event(OtherSide(moment.Name)))));
    }

    List<string> NamesFor(Channel channel) =>
        channel is Channel.Show or Channel.Fade ? slots.ConvertAll(slot => slot.Name) : joints.ConvertAll(joint => joint.Name);

    static List<Key> Flipped(List<Key> keys, Channel channel) => channel is Channel.Move or Channel.Turn or Channel.Look
        ? keys.ConvertAll(key => key with { Value = key.Value with { X = -key.Value.X } })
        : keys;

    /// <summary>Changes "-left" into "-right" and the other way round, and so with events that end in "Left" or "Right".</summary>
    static string OtherSide(string name)
    {
        foreach (var (side, other) in new[] { ("-left", "-right"), ("-right", "-left"), ("Left", "Right"), ("Right", "Left") })
            if (name.EndsWith(side))
                return name[..^side.Length] + other;
        return name;
    }

    void ReadTracks(string[] words)
    {
        var at = Array.FindIndex(words, word => Channels.Contains(word));
        if (at < 0)
            throw new FormatException($"A line needs one of {string.Join(", ", Channels)}");
        var channel = Enum.Parse<Channel>(words[at], true);
        if (at == 0 != channel is Channel.Look)
            throw new FormatException(at == 0 ? $"\"{words[0]}\" needs a name before it" : "\"look\" turns the whole figure and has no name before it");
        var keys = string.Join(' ', words[(at + 1)..]).Split('|').Select(key => ReadKey(key, channel)).ToList();
        if (keys.Zip(keys.Skip(1)).Any(pair => pair.First.Time > pair.Second.Time))
            throw new FormatException("The keys must stand in the order of their times");
        if (channel is Channel.Look)
            Change(channel, 0, keys);
        foreach (var name in words[..at])
            if (name.EndsWith("-*"))
            {
                Change(channel, TargetOf(name[..^1] + "right", channel, keys), keys);
                Change(channel, TargetOf(name[..^1] + "left", channel, keys), Flipped(keys, channel));
            }
            else
                Change(channel, TargetOf(name, channel, keys), keys);
    }

    void Change(Channel channel, int target, List<Key> keys)
    {
        if (!changed.Add((channel, target)))
            throw new FormatException($"{movements[^1].Name} already has a line for this \"{channel.ToString().ToLowerInvariant()}\"");
        movements[^1].Set(new(channel, target, keys));
    }

    int TargetOf(string name, Channel channel, List<Key> keys)
    {
        var names = NamesFor(channel);
        var target = names.IndexOf(name);
        if (target < 0)
            throw new FormatException($"There is no {(channel is Channel.Show or Channel.Fade ? "slot" : "joint")} \"{name}\"{Nearest.Of(name, names)}");
        if (channel is Channel.Show)
            foreach (var key in keys.Where(key => key.Picture is not ("none" or Key.Rest) && !pictures.Contains((target, key.Picture))))
                throw new FormatException($"The slot {name} has no picture \"{key.Picture}\"{Nearest.Of(key.Picture, pictures.Where(entry => entry.Slot == target).Select(entry => entry.Picture))}");
        return target;
    }

    Key ReadKey(string text, Channel channel)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var time = Within(words[0]);
        if (words.Length > (channel is Channel.Show ? 2 : 3))
            throw new FormatException($"\"{words[^1]}\" is one word too many; keys are parted by \"|\"");
        if (channel is Channel.Show)
            return new(time, default, words[1], default);
        var word = words.Length > 2 ? words[2] : nameof(Ease.InOutSine);
        if (!Eases.Contains(word, StringComparer.OrdinalIgnoreCase))
            throw new FormatException($"There is no ease \"{word}\"{Nearest.Of(word, Eases)}");
        var isCurve = !Enum.TryParse<Ease>(word, true, out var ease);
        var numbers = words[1].Split(',').Select(Number).ToArray();
        var isPair = channel is Channel.Move or Channel.Size;
        if (numbers.Length != (isPair ? 2 : 1))
            throw new FormatException($"\"{words[1]}\" must be {(isPair ? "two numbers" : "one number")}");
        return new(time, isPair ? new(numbers[0], numbers[1]) : new(numbers[0], 0), "", ease, isCurve);
    }

    float Within(string text) => Number(text) is var time && time <= movements[^1].Length + 1e-4f ? time
        : throw new FormatException($"{text} s lies behind the end of {movements[^1].Name}, at {movements[^1].Length} s");

    static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no number");
}
