using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>
/// Notes what the player sees and hears, picture by picture, until it is disposed. The name of an object, or a path to it, stands
/// for all that is below it, too. Particles can also be named by their first picture; sounds are named by their clip. When what
/// a method such as <see cref="Saw"/> says isn't true, the test fails, and the failure tells what was there instead.
/// </summary>
public sealed class Watch : IDisposable
{
    /// <summary>Seconds that a child needs to notice something.</summary>
    const float Moment = .25f;

    /// <summary>Side of the smallest square that a child notices, in screen pixels.</summary>
    const int Noticeable = 20;

    /// <summary>The least loudness at which a sound is heard over the music; 1 is as recorded.</summary>
    const float Audible = .2f;

    const int MostTold = 20;

    readonly GameRun game;
    readonly Sight sight;
    readonly Dictionary<Component, int> numbers = [];
    readonly List<string> paths = [];

    /// <summary>For each picture, the things in it by number: how many pixels of each were seen, and the number of what hid most of the rest, or -1.</summary>
    readonly List<(int Thing, int Seen, int HiddenBy)[]> frames = [];

    /// <summary>The clips that were played, each with the greatest loudness that it had.</summary>
    readonly Dictionary<string, float> sounds = [];

    internal Watch(GameRun game)
    {
        (this.game, sight) = (game, new(game));
        game.FrameEnded += Look;
        Look();
    }

    public void Dispose() => game.FrameEnded -= Look;

    void Look()
    {
        frames.Add([
            .. from glimpse in sight.Look()
               where glimpse.Whole > 0
               select (NumberOf(glimpse.Who), glimpse.Seen, glimpse.HiddenBy is { } cover ? NumberOf(cover) : -1),
        ]);
        foreach (var (clip, loudness) in game.App.Sound.Heard)
            sounds[clip.Name] = Math.Max(loudness, sounds.GetValueOrDefault(clip.Name));
    }

    int NumberOf(Component thing)
    {
        if (!numbers.TryGetValue(thing, out var number))
        {
            numbers[thing] = number = paths.Count;
            paths.Add(thing is IParticles effect ? $"{thing.Owner.Path}/{effect.Cloud.Style.Pictures.FirstOrDefault()}" : thing.Owner.Path);
        }
        return number;
    }

    /// <summary>Fails unless the player sees a thing in the last picture.</summary>
    /// <param name="size">The least uncovered area of the thing, as the side of a square in screen pixels.</param>
    public void Sees(string thing, int size = Noticeable)
    {
        if (SizesOf(thing)[^1] < size)
            throw game.Failed($"Nobody sees {thing} now, {size} pixels large: {Tell(thing, size)}");
    }

    /// <summary>Fails unless the player saw a thing for some seconds without a break.</summary>
    /// <param name="size">The least uncovered area of the thing in that time, as the side of a square in screen pixels.</param>
    public void Saw(string thing, float atLeast = Moment, int size = Noticeable)
    {
        if (LongestOf(SizesOf(thing), size) < atLeast)
            throw game.Failed($"Nobody saw {thing} for {atLeast} s, {size} pixels large: {Tell(thing, size)}");
    }

    /// <summary>Fails when a thing was large enough in any picture for the player to see it.</summary>
    public void NeverSaw(string thing)
    {
        if (LongestOf(SizesOf(thing), Noticeable) > 0)
            throw game.Failed($"{thing} was seen: {Tell(thing, Noticeable)}");
    }

    /// <summary>Fails unless a sound was loud enough at the player's ears; 1 is as recorded.</summary>
    public void Heard(string sound, float atLeast = Audible)
    {
        if (!(LoudnessOf(sound) >= atLeast))
            throw game.Failed($"Nobody heard {sound}: {TellSound(sound)}");
    }

    /// <summary>Fails when the player heard a sound, however softly.</summary>
    public void NeverHeard(string sound)
    {
        if (LoudnessOf(sound) > 0)
            throw game.Failed($"{sound} was heard: {TellSound(sound)}");
    }

    static bool IsNamed(string path, string name) => $"/{path}/".Contains($"/{name}/");

    /// <summary>For each picture, the side of a square that is as large as the seen part of a thing, in screen pixels.</summary>
    List<float> SizesOf(string thing)
    {
        var isPart = paths.ConvertAll(path => IsNamed(path, thing));
        return frames.ConvertAll(frame => MathF.Sqrt(frame.Sum(part => isPart[part.Thing] ? part.Seen : 0)));
    }

    /// <summary>The longest time in which a thing was at least this large without a break, in seconds.</summary>
    static float LongestOf(List<float> sizes, int size)
    {
        var (now, longest) = (0, 0);
        foreach (var one in sizes)
            longest = Math.Max(longest, now = one >= size ? now + 1 : 0);
        return longest * Clock.Step;
    }

    float? LoudnessOf(string sound) => sounds.Where(heard => IsNamed(heard.Key, sound)).Max(static heard => (float?)heard.Value);

    string Tell(string thing, int size)
    {
        var isPart = paths.ConvertAll(path => IsNamed(path, thing));
        var (first, last) = (frames.FindIndex(IsThere), frames.FindLastIndex(IsThere));
        if (first < 0)
            return $"nothing of it was in the picture. What came into it last: {string.Join(", ", Newcomers().Reverse().Take(MostTold).DefaultIfEmpty("nothing"))}";
        var sizes = SizesOf(thing);
        var covers = from frame in frames from part in frame where isPart[part.Thing] && part.HiddenBy >= 0 && !isPart[part.HiddenBy] select paths[part.HiddenBy];
        var cover = covers.CountBy(static path => path).OrderByDescending(static pair => pair.Value).Select(static pair => pair.Key).FirstOrDefault();
        return $"it was in the picture from {first * Clock.Step:0.00} to {(last + 1) * Clock.Step:0.00} s of {frames.Count * Clock.Step:0.00}"
            + (cover is null ? "" : $", partly or wholly behind {cover}")
            + $"; at most {sizes.Max():0} pixels of it were to be seen, and {LongestOf(sizes, size):0.00} s long {size} or more";

        bool IsThere((int Thing, int, int)[] frame) => Array.Exists(frame, part => isPart[part.Thing]);
    }

    /// <summary>The things that weren't in the first picture, in the order in which they came.</summary>
    IEnumerable<string> Newcomers() =>
        (from frame in frames from part in frame where part.Seen >= Noticeable * Noticeable select paths[part.Thing])
        .Distinct().Except(frames[0].Select(part => paths[part.Thing]));

    string TellSound(string sound) => LoudnessOf(sound) is { } loudness
        ? $"it was {loudness:0.00} loud"
        : $"it was never played. What was: {string.Join(", ", sounds.Select(static heard => $"{heard.Key} ({heard.Value:0.00})"))}";
}
