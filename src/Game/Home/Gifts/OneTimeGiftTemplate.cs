/*
 * Builds the gift's object from a skeleton in the given skin, a shadow, a trigger capsule and the
 * OneTimeGift that ties them to the overlay.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A gift that waits in an area for the first visit.</summary>
public sealed class OneTimeGiftTemplate : Template
{
    public required GiftBoxOverlay Overlay { get; init; }
    public required string Skin { get; init; }

    public override string Name => "OneTimeGift";

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "gift", SkinName = Skin });
        root.Add(new ShadowView { Size = new(3, 1.4f) });
        // Centred at half its height of 3, so its bottom is level with the object's origin.
        root.Add(new CapsuleCollider { Radius = 1.3f, Height = 3, Centre = new(0, 1.5f, 0), IsTrigger = true });
        Beside.LeadTo(root);
        var lid = root.AddChild("Lid");
        lid.Place.LocalPosition = new(0, 1.2f, .9f);
        root.Add(new OneTimeGift { Animations = root.Add(new GiftBoxAnimations()), Overlay = Overlay, HintTarget = lid });
    }
}
