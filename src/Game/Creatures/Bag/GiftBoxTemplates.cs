/*
 * Composes the gift boxes' scene objects from components: the figure first, the behaviour last,
 * with a GiftBoxAnimations on the same root that the behaviour drives.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A gift box as it is carried on the islands.</summary>
public sealed class IslandGiftBoxTemplate : Template
{
    public bool ComesFromChest { get; init; }

    public override string Name => "IslandGiftBox";

    public override void Compose(SceneObject root)
    {
        // General stays on only while the gift data names no skin, since setting an empty name
        // changes nothing.
        root.Add(new SkeletonView { Skeleton = "gift", SkinName = "General" });
        // The centre lies at half the height, 2.6 / 2 = 1.3, so the capsule stands on the root's
        // origin.
        root.Add(new CapsuleCollider { Radius = 1.2f, Height = 2.6f, Centre = new(0, 1.3f, 0), IsTrigger = true });
        root.Add(new IslandGiftBox { Animations = root.Add(new GiftBoxAnimations()), ComesFromChest = ComesFromChest });
    }
}

/// <summary>A gift box that waits at home.</summary>
public sealed class HomeGiftBoxTemplate : Template
{
    public override string Name => "HomeGiftBox";

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "gift", SkinName = "General" });
        root.Add(new ShadowView { Size = new(3, 1.4f), FadeHeight = Countdowns.ShadowFadeHeight });
        root.Add(new CapsuleCollider { Radius = 1.3f, Height = 3, Centre = new(0, 1.5f, 0), IsTrigger = true });
        // The timer starts hidden because HomeGiftBox shows it only if waiting time is left.
        root.Add(new HomeGiftBox
        {
            Animations = root.Add(new GiftBoxAnimations()),
            BoxTimer = Countdowns.Add(root, .85f, 3.9f, label => new GenericTimer { TimerText = label, StartHidden = true }),
            Effects = Countdowns.AddRays(root, 1.5f),
        });
    }
}
