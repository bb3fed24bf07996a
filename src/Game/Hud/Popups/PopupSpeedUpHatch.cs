using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shortens the hatching of an egg.</summary>
public sealed class PopupSpeedUpHatch : PopupSpeedUpBase<ResidentData>
{
    /// <summary>The egg beside each of the two times.</summary>
    public required IReadOnlyList<SkeletonGraphic> Eggs { get; init; }

    public override void Initialize(ResidentData data, HomeType homeType)
    {
        base.Initialize(data, homeType);
        foreach (var egg in Eggs)
            egg.Puppet.SetSkin(data.Skin);
        WatchButton.SetTrackingLabel($"{homeType}_{data.Skin}");
    }
}
