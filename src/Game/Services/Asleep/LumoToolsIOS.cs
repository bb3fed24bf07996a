using Zindlewood.Engine;

namespace Lumoria;

/// <summary>There is no library of the studio for these devices.</summary>
[Asleep]
public sealed class LumoToolsIOS : ILumoToolsNativeBridge;
