namespace Zindle;

/// <summary>The life of an island activity. Handed on to the mini-game scene and back.</summary>
public enum ActivityState { STATE_DISABLED = 0, STATE_WAITING = 1, STATE_PREPARING = 2, STATE_IN_PROGRESS = 3, STATE_COMPLETED = 4 }
