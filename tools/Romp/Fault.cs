namespace Zindlewood.Romp;

/// <summary>Something that would have ended the play of a child.</summary>
sealed class Fault(string what) : Exception(what);
