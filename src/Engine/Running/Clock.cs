namespace Zindlewood.Engine;

/// <summary>The game's time. It advances in whole steps, so a frame at full speed is always exactly one step long.</summary>
public sealed class Clock
{
    /// <summary>Length of a fixed step, and of a frame at full speed, in seconds.</summary>
    public const float Step = 1 / 60f;

    /// <summary>Seconds that a frame counts at most, whatever held it up. Real times, such as <see cref="RealDelta"/>, aren't limited.</summary>
    public const float LongestFrame = 1 / 3f;

    const int MostSteps = 20;

    double owed, fixedOwed;
    float frameDelta;
    bool hadStall;

    /// <summary>Seconds of game time since the last frame; inside a fixed step, the length of the step.</summary>
    public float Delta { get; private set; }

    /// <summary>Seconds since the last frame, whatever the time scale, never more than <see cref="LongestFrame"/>.</summary>
    public float CappedRealDelta { get; private set; }

    /// <summary>Seconds that really passed since the last frame.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Real seconds of all frames since the start.</summary>
    public double RealNow { get; private set; }

    /// <summary>Real seconds since the start, including those in which the game stood still because the player looked elsewhere.</summary>
    public double Uptime { get; private set; }

    /// <summary>Frames since the start.</summary>
    public int Frame { get; private set; }

    /// <summary>How fast game time runs; 0 stands still.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game time stands still, whatever its scale, while frames go on; see <see cref="World.Foreground"/>.</summary>
    internal bool IsHeld { get; set; }

    /// <summary>Where dates come from; tests put their own source here.</summary>
    public Func<DateTime> DateSource { get; set; } = SystemDate;

    /// <summary>The date and time, as the calendar has them; they may jump.</summary>
    public DateTime UtcNow => DateSource();
    public DateTime LocalNow => DateSource().ToLocalTime();

#pragma warning disable RS0030 // the one place that asks the system for the date
    static DateTime SystemDate() => DateTime.UtcNow;
#pragma warning restore RS0030

    /// <summary>Counts the next frame as one step, however long it takes: that time includes the loading of a scene, which the player didn't see.</summary>
    internal void ForgetStall() => hadStall = true;

    /// <summary>Begins a frame and returns how many fixed steps it has.</summary>
    internal int Advance(double realSeconds)
    {
        owed += hadStall ? Step : Math.Min(realSeconds, LongestFrame);
        hadStall = false;
        var steps = Math.Clamp((int)Math.Round(owed / Step), 1, MostSteps);
        owed = Math.Clamp(owed - steps * (double)Step, -Step, Step);
        RealDelta = (float)realSeconds;
        RealNow += realSeconds;
        Uptime += realSeconds;
        CappedRealDelta = steps * Step;
        Delta = IsHeld ? 0 : CappedRealDelta * Scale;
        Now += Delta;
        Frame++;

        fixedOwed += Delta;
        var fixedSteps = (int)(fixedOwed / Step + .001);
        fixedOwed -= fixedSteps * (double)Step;
        return fixedSteps;
    }

    /// <summary>Lets time pass in which there are no frames.</summary>
    public void StandStill(double realSeconds) => Uptime += realSeconds;

    internal void EnterFixedStep()
    {
        frameDelta = Delta;
        Delta = Step;
    }

    internal void LeaveFixedStep() => Delta = frameDelta;
}
