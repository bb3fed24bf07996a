using Zindlewood.Engine;

namespace Zindle;

/// <summary>The first lock that a player opens with keys, where the game has them.</summary>
[Asleep]
public sealed class TutorialFunnelKeyLock : KeyLock;
