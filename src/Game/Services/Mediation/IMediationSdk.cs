using Zindlewood.Engine;

namespace Lumoria.IronSourceMediation;

/// <summary>An ad mediation before it has started. An implementation leaves out the methods that it has no use for.</summary>
public interface IMediationSdk
{
    void SetMetaData(string key, string value) { }

    void SetConsent(bool may_collect_data) { }

    /// <summary>Tells the mediation since when the player has had the game, and which groups of players he belongs to.</summary>
    /// <param name="user_creation_date">Seconds since 1970.</param>
    void SetUserSegment(long user_creation_date, params (string Key, string Value)[] custom_values) { }

    /// <summary>Lets the mediation check whether the game has integrated it correctly.</summary>
    void ValidateIntegration() { }

    /// <summary>Starts it. It calls back once, now or later: with its ads, or with what went wrong.</summary>
    void Init(string app_key, Action<IMediationAds> on_success, Action<string> on_failure) { }
}

/// <summary>Used where there is no mediation; it never starts.</summary>
public sealed class SilentMediation : IMediationSdk;

/// <summary>A mediation that has started.</summary>
public interface IMediationAds
{
    /// <summary>Raised on any thread when it knows what a show was worth.</summary>
    Signal<MediationImpression> ImpressionReady { get; }

    IFullScreenAd CreateInterstitial(string unit_id);
    IFullScreenAd CreateRewarded(string unit_id);
    IBannerAd CreateBanner(string unit_id, BannerConfig config);
    void LaunchTestSuite();
}

/// <summary>An ad that can be loaded and shown again and again. The texts that come with its signals are for testers.</summary>
public interface IFullScreenAd
{
    bool IsReady { get; }
    void Load();
    void Show(string placement);

    Signal<string> Loaded { get; }
    Signal<MediationError> LoadFailed { get; }
    Signal<string> Displayed { get; }
    Signal<MediationError> DisplayFailed { get; }

    /// <summary>Raised when the player has earned the reward; never for plain interstitials.</summary>
    Signal<string> Rewarded { get; }
    Signal<string> Clicked { get; }
    Signal<string> Closed { get; }
    Signal<string> InfoChanged { get; }
}

/// <summary>A strip at an edge of the screen; disposing of it destroys it.</summary>
public interface IBannerAd : IDisposable
{
    void Load();
    void Show();
    void Hide();

    Signal<string> Loaded { get; }
    Signal<MediationError> LoadFailed { get; }
    Signal<string> Clicked { get; }

    /// <summary>Anything else that happens to it, by name.</summary>
    Signal<string, string> Other { get; }
}

/// <summary>How a banner should look. It appears only with <see cref="IBannerAd.Show"/>, and keeps clear of a screen's rounded corners.</summary>
public sealed record BannerConfig(string Placement, AdPreferences.BannerPositionOptions Position, AdPreferences.BannerSizeOptions Size);

public sealed record MediationError(int Code, string Text)
{
    public override string ToString() => $"{Code} {Text}";
}

public sealed record MediationImpression(string AuctionId, string Placement, string AdNetwork, string InstanceId, string InstanceName, string AdFormat, double? Revenue)
{
    public ImpressionData ToBaseImpressionData() => new()
    {
        impression_id = AuctionId,
        ad_placement = Placement,
        ad_platform = "IronSource",
        ad_source = AdNetwork,
        ad_unit_id = InstanceId,
        ad_unit_name = InstanceName,
        ad_format = AdFormat,
        currency = "USD",
        value = Revenue ?? 0,
    };
}
