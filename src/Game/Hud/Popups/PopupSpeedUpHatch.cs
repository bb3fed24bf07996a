using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shortens the hatching of an egg.</summary>
public sealed class PopupSpeedUpHatch : PopupSpeedUpBase<ResidentData>
{
    public required SkeletonGraphic Egg { get; init; }

    public override void Initialize(ResidentData data, HomeType homeType)
    {
        base.Initialize(data, homeType);
        Egg.Puppet.SetSkin(data.Skin);
        WatchButton.SetTrackingLabel($"{homeType}_{data.Skin}");
    }
}
