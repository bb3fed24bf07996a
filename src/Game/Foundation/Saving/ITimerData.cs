namespace Zindle;

/// <summary>A record of a wait that goes on while the game is closed.</summary>
public interface ITimerData
{
    /// <summary>When the wait began, in local time.</summary>
    DateTime GetTimeStamp();

    /// <summary>The whole wait in seconds.</summary>
    float GetDuration();

    void RecordTimeStamp();
    void SetDuration(float seconds);
    void ReduceWaitTimeBy(float seconds);
}
