using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Frame times of the base services, which count real time.</summary>
public static class TimeUtils
{
    public const float DEFAULT_UNSCALED_DELTA_TIME_CAP = 5;

    /// <summary>Real seconds since the last frame, but never more than <see cref="Clock.LongestFrame"/>.</summary>
    public static float capped_unscaled_delta_time => Capped(Clock.LongestFrame);

    /// <summary>The same with a much longer cap, which the configuration may change.</summary>
    public static float unscaled_delta_time => Capped(AppConfig.settings?.unscaled_delta_time_cap ?? DEFAULT_UNSCALED_DELTA_TIME_CAP);

    static float Capped(float longest) => Math.Max(float.Epsilon, Math.Min(App.Current.Time.RealDelta, longest));
}
