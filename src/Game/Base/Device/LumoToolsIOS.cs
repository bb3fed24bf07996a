namespace Lumoria;

/// <summary>There is no library of the studio for these devices.</summary>
public sealed class LumoToolsIOS : ILumoToolsNativeBridge;
