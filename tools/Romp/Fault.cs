namespace Zindlewood.Romp;

/// <summary>A fault of the game that would have ended a child's play.</summary>
sealed class Fault(string what) : Exception(what);
