using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shortens the wait for a gift box. The box does the shortening itself, once the ad was watched.</summary>
public sealed class PopupGiftBoxAD : PopupSpeedUp, IUpdate
{
    /// <summary>Degrees a second.</summary>
    const float RotateVelocity = 100;

    Action? onWatchedAd;

    public required SkeletonGraphic GiftBox { get; init; }

    /// <summary>The rays that turn behind the box.</summary>
    public required SceneObject GodRays { get; init; }

    public static bool IsAdAvailable => CanOffer(Config.AD_LOCATION_SPEEDUP_GIFTBOX);

    public void Initialize(string skin, int totalDuration, int timeLeft)
    {
        GiftBox.Puppet.SetSkin(skin);
        var end = RecordDate.Now.AddSeconds(timeLeft);
        Open(totalDuration, () => (int)Math.Round((end - RecordDate.Now).TotalSeconds));
    }

    public void Update() => GodRays.Place.LocalAngle -= RotateVelocity * Time.Delta;

    public override void Show(Action? onWatchedAd)
    {
        this.onWatchedAd = onWatchedAd;
        base.Show(null);
        WatchButton.ComeLater();
    }

    public override void WatchBtnClickOutcome()
    {
        onWatchedAd?.Invoke();
        base.WatchBtnClickOutcome();
    }
}
