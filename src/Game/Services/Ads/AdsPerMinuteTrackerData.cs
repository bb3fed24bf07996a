namespace Lumoria;

/// <summary>Ads watched in all runs of the game: those of earlier runs as saved, and those of this one.</summary>
public sealed class AdsPerMinuteTrackerData(bool enabled)
{
    int totalInterstitials, totalRewarded, totalPlayable;

    public bool enabled { get; } = enabled;

    /// <summary>The largest number of minutes that was reported.</summary>
    public int lastMinuteTracked { get; set; }

    public int CurrentIntersitials => totalInterstitials + AdServices.interstitials_shown + AdServices.interstitial_videos_shown;
    public int CurrentRewarded => totalRewarded + AdServices.rewarded_videos_shown;
    public int CurrentPlayables => totalPlayable + AdServices.playables_shown;

    public string ToSavedDataString() => $"{(enabled ? 1 : 0)}|{lastMinuteTracked}|{CurrentIntersitials}|{CurrentRewarded}|{CurrentPlayables}";

    /// <summary>Null for anything but five whole numbers.</summary>
    public static AdsPerMinuteTrackerData? Parse(string? text)
    {
        var fields = (text ?? "").Split('|');
        var numbers = new int[5];
        for (var i = 0; i < numbers.Length; i++)
            if (i >= fields.Length || !int.TryParse(fields[i], out numbers[i]))
                return null;
        return new(numbers[0] == 1) { lastMinuteTracked = numbers[1], totalInterstitials = numbers[2], totalRewarded = numbers[3], totalPlayable = numbers[4] };
    }
}
