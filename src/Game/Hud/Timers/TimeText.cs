namespace Zindle;

/// <summary>Waits as children see them: "01:30".</summary>
public static class TimeText
{
    /// <summary>Minutes and seconds; with hours and days only when there are any: "1.02:03:04".</summary>
    public static string OfWait(int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return time.Days > 0 ? $"{time.Days}.{time:hh\\:mm\\:ss}" : time.Hours > 0 ? $"{time:hh\\:mm\\:ss}" : $"{time:mm\\:ss}";
    }

    /// <summary>Minutes and seconds, from an hour on with hours.</summary>
    public static string OfCountdown(int seconds)
    {
        seconds = Math.Max(0, seconds);
        return seconds < 3600 ? $"{seconds / 60:00}:{seconds % 60:00}" : $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }
}
