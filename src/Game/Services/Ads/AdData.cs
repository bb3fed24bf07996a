using Zindlewood.Engine;

namespace Lumoria;

/// <summary>One ad that a network can load, and how its loading goes.</summary>
public sealed class AdData(int ad_network_id, string key, string key_no_comp, string type)
{
    public const string TYPE_INTERSTITIAL = "interstitial";
    public const string TYPE_INTERSTITIAL_VIDEO = "interstitial_video";
    public const string TYPE_STATIC = "static";

    /// <summary>Videos that give the player a reward for watching.</summary>
    public const string TYPE_VIDEO = "video";
    public const string TYPE_BANNER = "banner";
    public const string TYPE_MORE_APPS = "more_apps";
    public const string TYPE_PANEL = "panel";
    public const string TYPE_PLAYABLE = "playable";
    public const string TYPE_IN_GAME = "in_game";

    public const int STATE_EMPTY = 0;
    public const int STATE_LOADING = 1;
    public const int STATE_LOADED = 2;

    // Seconds: the first wait after a failure, and how long a load may take.
    const int DefaultTimeoutLenght = 3;
    const double LoadTimeout = 10;

    double load_start;

    public int ad_network_id { get; } = ad_network_id;
    public string key { get; } = key;

    /// <summary>The network's key for players who are too old for the protection of children.</summary>
    public string key_no_comp { get; } = key_no_comp;
    public string type { get; } = type;

    /// <summary>The place that claimed this ad last.</summary>
    public AdLocation? ad_location { get; private set; }
    public AdService? ad_service { get; private set; }
    public int state { get; private set; }

    /// <summary>The network holds the ad ready on this machine.</summary>
    public bool is_ad_cached { get; private set; }

    /// <summary>Seconds until the next load may start, or until one under way has taken too long.</summary>
    public double preload_timeout { get; set; }

    /// <summary>How long the last load took.</summary>
    public int LoadTimeInMS { get; private set; }

    /// <summary>Loads that may fail in a row; -1 for no limit.</summary>
    public int max_attempts { get; private set; } = -1;

    /// <summary>Loads that failed in a row; -1 after one that worked.</summary>
    public int attempt { get; private set; }

    public double SecondsLoading => App.Current.Time.RealNow - load_start;
    public bool IsReady => state == STATE_LOADED || is_ad_cached;
    public bool CanLoadAd => max_attempts < 0 || attempt < max_attempts;

    public void UpdateAdLocation(AdLocation location) => ad_location = location;

    public void SetAdService(AdService service)
    {
        ad_service = service;
        SetMaxAttempts();
    }

    /// <summary>Takes over the network's limit for this type of ad. Types for which the network has none keep the limit that they had.</summary>
    public void SetMaxAttempts() => max_attempts = ad_service?.MaxAttemptsOf(type) ?? max_attempts;

    public void SetStartedLoading()
    {
        state = STATE_LOADING;
        preload_timeout = LoadTimeout;
        load_start = App.Current.Time.RealNow;
    }

    public void SetLoaded()
    {
        state = STATE_LOADED;
        attempt = -1;
        NoteLoadTime();
    }

    public void SetCached() => is_ad_cached = true;

    /// <summary>Marks the ad as used up, or as failed to load. After a failure the next load has to wait, each time twice as long.</summary>
    public void SetEmpty()
    {
        state = STATE_EMPTY;
        attempt++;
        preload_timeout = GetTimeoutLenght(attempt);
        NoteLoadTime();
    }

    public void SetFailedToLoad() => SetEmpty();

    void NoteLoadTime() => LoadTimeInMS = (int)(SecondsLoading * 1000);

    /// <summary>Seconds to wait after so many failures in a row.</summary>
    public static double GetTimeoutLenght(int iteration) => iteration <= 0 ? 0 : DefaultTimeoutLenght * Math.Pow(2, iteration - 1);
}
