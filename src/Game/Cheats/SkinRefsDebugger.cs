using Zindlewood.Engine;

/// <summary>Keeps a figure's data within a tester's reach.</summary>
[Asleep]
public sealed class SkinRefsDebugger : Component
{
    public required SkeletonData ObjectData { get; init; }
}
