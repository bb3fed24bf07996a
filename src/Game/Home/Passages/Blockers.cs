using Zindlewood.Engine;

namespace Zindle;

/// <summary>Marks what bars a way to another area until it is opened.</summary>
public sealed class Blockers : Component;
