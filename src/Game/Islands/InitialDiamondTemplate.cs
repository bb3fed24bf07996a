using Zindlewood.Engine;

namespace Zindle;

/// <summary>The diamond that waits on the home island.</summary>
public sealed class InitialDiamondTemplate : Template
{
    public override string Name => "InitialDiamond";

    public override void Compose(SceneObject root)
    {
        var diamond = root.AddChild("Diamond");
        diamond.Add(new SkeletonView { Skeleton = "gem" }).Puppet.Play(0, "idle", true);
        // A tap on the diamond leads the creature to it, not to the ground far behind.
        diamond.Add(new SphereCollider { Radius = 1.2f, Centre = new(0, 1.1f, 0), IsTrigger = true });
        diamond.Add(new LeadsTo { Goal = root });
        var shadow = root.Add(new ShadowView { Size = new(1.4f, .7f) });
        root.Add(new SphereCollider { Radius = 1, Centre = new(0, .75f, 0), IsTrigger = true });
        root.Add(new InitialDiamond { Diamond = diamond, Shadow = shadow });
    }
}
