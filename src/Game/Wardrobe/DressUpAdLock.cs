using Lumoria;

namespace Zindle;

/// <summary>Keeps back a garment until an ad has been watched.</summary>
public sealed class DressUpAdLock : ItemAdLock
{
    public override AdLocationKeyword AdLocationKeyword => Config.AD_LOCATION_DRESSUP_PANEL;
}
