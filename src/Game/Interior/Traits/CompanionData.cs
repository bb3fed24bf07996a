using Zindlewood.Engine;

namespace Zindle;

/// <summary>One of the pets that a friend can have, and how it is shown.</summary>
public sealed class CompanionData : Component
{
    /// <summary>The name of the trait.</summary>
    public required string CompanionId { get; init; }

    /// <summary>How far it sits to the right of its place, in units.</summary>
    public required float LocalOffset { get; init; }
    public required SkeletonView SkeletonAnimation { get; init; }
    public string Skin { get; init; } = "default";
    public float AnimationTimeScale { get; init; } = 1;
    public string IdleAnimation { get; init; } = "idle";

    /// <summary>Slots of the figure that this pet leaves out.</summary>
    public IReadOnlyList<string> AttachmentsToHide { get; init; } = [];
}
