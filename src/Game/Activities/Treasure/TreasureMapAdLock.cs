using Lumoria;

namespace Zindle;

/// <summary>The padlock on the treasure map while no map is left.</summary>
public sealed class TreasureMapAdLock : AnimatedAdLock
{
    public override AdLocationKeyword AdLocationKeyword => Config.AD_LOCATION_TREASURE_MAP;
}
