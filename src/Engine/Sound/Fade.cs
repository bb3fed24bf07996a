namespace Zindlewood.Engine;

/// <summary>
/// A volume on its way to what is wanted. It takes its time whatever piece of sound is asked for: devices ask for a few samples
/// now and then, and a jump within these would click.
/// </summary>
struct Fade
{
    /// <summary>Seconds in which nothing clicks.</summary>
    public const float Shortest = .01f;

    float now, goal, step;
    int left;

    public static Fade At(float volume) => new() { now = volume, goal = volume };

    public readonly float Now => now;

    public readonly bool IsSilent => left == 0 && now == 0;

    public void To(float wanted, float seconds = Shortest)
    {
        if (wanted == goal)
            return;
        (goal, left) = (wanted, (int)(seconds * SoundSystem.SampleRate));
        step = (goal - now) / left;
    }

    /// <summary>The volume of the next frame.</summary>
    public float Next()
    {
        if (left > 0)
            now = --left == 0 ? goal : now + step;
        return now;
    }
}
