using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hand that points at things in the world.</summary>
public sealed class HandTemplate : Template
{
    public override string Name => "Hand";

    public override void Compose(SceneObject root)
    {
        var hand = root.Add(new SkeletonView { Skeleton = "hand", SortingLayer = SortingLayers.Above });
        root.Add(new Hint { SkeletonAnim = hand });
    }
}
