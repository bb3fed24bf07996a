using Zindlewood.Engine;

namespace Zindle;

/// <summary>A window over the game that wants an answer.</summary>
public abstract class PopupBase : Component;
