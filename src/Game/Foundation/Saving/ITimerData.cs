namespace Zindle;

/// <summary>A record of a wait that goes on while the game is closed.</summary>
public interface ITimerData
{
    /// <summary>When the wait began, in local time.</summary>
    DateTime GetTimeStamp();

    /// <summary>The whole wait in seconds.</summary>
    float GetDuration();

    /// <summary>What is left of the wait, below zero once it is over.</summary>
    TimeSpan GetRemaining() => TimeSpan.FromSeconds(Math.Min(GetDuration(), int.MaxValue)) - (RecordDate.Now - GetTimeStamp());

    void RecordTimeStamp();
    void SetDuration(float seconds);
    void ReduceWaitTimeBy(float seconds);
}
