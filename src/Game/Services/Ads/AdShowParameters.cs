using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Special wishes for showing an ad.</summary>
public sealed class AdShowParameters
{
    /// <summary>The surface in the scene that the ad should appear on, in place of the whole screen.</summary>
    public InGameAdUnit? in_game_ad_unit { get => field.OrNull(); set; }
}
