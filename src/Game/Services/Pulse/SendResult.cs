namespace Lumoria.LumoPulsePackage;

/// <summary>What became of an event.</summary>
public enum SendResult
{
    Success = 0,

    /// <summary>It was sent, but a value in it was too long and has been cut.</summary>
    SuccessTrimmed = 1,
    FailedSessionTooLong = 2,
    FailedEventTypeDisabled = 3,
    FailedEventConfigDoesNotExist = 4,
    FailedEventDisabled = 5,
    FailedEventPercentage = 6,
    FailedEventTrackLimitsReached = 7,
    FailedThrottleLimitsReached = 8,
    FailedParameterCountExceeded = 9,
    FailedServerError = 10,
}
