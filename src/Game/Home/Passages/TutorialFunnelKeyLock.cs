namespace Zindle;

/// <summary>The first lock that a player opens with keys, where the game has them.</summary>
public sealed class TutorialFunnelKeyLock : KeyLock;
