using Zindlewood.Engine;

namespace Zindle;

/// <summary>Where a resident stands when it comes to its house.</summary>
public sealed class HomeRendezvous : Component;
