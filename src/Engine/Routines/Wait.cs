namespace Zindlewood.Engine;

/// <summary>What a step routine waits for. <c>yield return null</c> waits for the next frame.</summary>
/// <remarks>Wait objects hold no progress of their own, so routines may share them.</remarks>
public abstract class Wait
{
    /// <summary>Asked once a frame.</summary>
    public abstract bool IsOver { get; }

    /// <summary>Goes on after everything of this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new FrameEnd();

    /// <summary>Waits for some seconds of game time; 0 or less waits for the next frame.</summary>
    public static Wait Seconds(float seconds) => new Duration(seconds);

    /// <summary>Waits for some seconds of real time, whatever the time scale.</summary>
    public static Wait RealSeconds(float seconds) => new Duration(seconds) { IsReal = true };

    /// <summary>Waits until a condition holds; it is asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    internal sealed class FrameEnd : Wait
    {
        public override bool IsOver => true;
    }

    internal sealed class Duration(float seconds) : Wait
    {
        public float Length { get; } = seconds;
        public bool IsReal { get; init; }
        public override bool IsOver => true;
    }

    sealed class Condition(Func<bool> condition) : Wait
    {
        public override bool IsOver => condition();
    }
}
