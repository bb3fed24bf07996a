using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Tells a phone's own system which ad has brought the player. Only one kind of phone asks; here nobody does.</summary>
[Asleep]
public static class AdNetworksAttribution
{
    public static void Register() { }

    public static void UpdateConversionValue(int conversion_value) { }
}
