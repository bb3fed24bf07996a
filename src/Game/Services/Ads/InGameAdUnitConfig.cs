using System.Numerics;

namespace Lumoria.InGameAds;

public enum RenderType { Video, Banner }

/// <summary>What kind of ad fits on a surface.</summary>
public sealed record InGameAdUnitConfig(RenderType renderType, Vector2 aspectRatio);
