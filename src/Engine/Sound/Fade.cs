namespace Zindlewood.Engine;

/// <summary>
/// A volume that changes smoothly. Each change takes its full time however few samples the sound device asks for at once: a jump
/// within these would click.
/// </summary>
struct Fade
{
    /// <summary>Seconds that a change of volume must take so that it doesn't click.</summary>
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
