using Zindlewood.Engine;

namespace Zindle;

/// <summary>A figure on the game's canvases.</summary>
public sealed class SkeletonGraphicsCustom : SkeletonGraphic;
