using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Tells a phone's system which ad has brought the player. Only one kind of phone wants to know that; on a computer this does nothing.</summary>
[Asleep]
public static class AdNetworksAttribution
{
    public static void Register() { }

    public static void UpdateConversionValue(int conversion_value) { }
}
