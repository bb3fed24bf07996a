using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shortens the hatching of an egg.</summary>
public sealed class PopupSpeedUpHatch : PopupSpeedUpBase<ResidentData>
{
    const string SPEEDUP_TRACK_LOCATION = "Speedup_Hatching";

    public required SkeletonGraphic Egg { get; init; }

    public override void Initialize(ResidentData data, HomeType homeType)
    {
        base.Initialize(data, homeType);
        Egg.Puppet.SetSkin(data.Skin);
    }

    protected override void WatchBtnClickOutcome()
    {
        base.WatchBtnClickOutcome();
        AdTracker.TrackAd(SPEEDUP_TRACK_LOCATION, $"{HomeType}_{Data.Skin}");
    }
}
