using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Frame times of the base services, which count real time.</summary>
public static class TimeUtils
{
    public const float DEFAULT_UNSCALED_DELTA_TIME_CAP = 5;

    /// <summary>What a frame really took, but never more than the longest frame.</summary>
    public static float capped_unscaled_delta_time => Math.Max(float.Epsilon, Math.Min(App.Current.Time.RealDelta, Clock.LongestFrame));
}

public static class PlatformUtils
{
    /// <summary>The platform's name in file names and tables; the desktop keeps the first one's.</summary>
    public static string GetCurrentPlatformName(string? default_name = null) => "android";
}
