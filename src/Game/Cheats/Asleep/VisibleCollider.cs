using Zindlewood.Engine;

namespace Zindle;

/// <summary>Marks a collider whose outline a tool for scenes may show.</summary>
[Asleep]
public sealed class VisibleCollider : Component
{
    public bool isEnabled { get; init; } = true;
    public required Tint color { get; init; }
}
