using Zindlewood.Engine;

/// <summary>Holds a figure's data, so that testers can look at it.</summary>
[Asleep]
public sealed class SkinRefsDebugger : Component
{
    public required SkeletonData ObjectData { get; init; }
}
