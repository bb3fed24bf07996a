using Lumoria;

namespace Zindle;

/// <summary>Keeps back a trait until an ad has been watched.</summary>
public sealed class TraitItemAdLock : ItemAdLock
{
    public override AdLocationKeyword AdLocationKeyword => Config.AD_LOCATION_TRAIT_ITEM;
}
