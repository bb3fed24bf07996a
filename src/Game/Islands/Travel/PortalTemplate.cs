using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A portal, still closed, with the places around it.</summary>
public sealed class PortalTemplate : Template
{
    /// <summary>The radius of the area in which the portal takes the creature along. A creature that comes out lands outside of it.</summary>
    const float AreaRadius = 2;

    /// <summary>The radius within which a tap means the ring.</summary>
    const float RingRadius = 3.8f;

    public override string Name => "Portal";

    public required string Skin { get; init; }

    /// <summary>Where travellers jump in and out, seen from the portal.</summary>
    public required Vector3 Exit { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "portal", SkinName = Skin });
        root.Add(new ShadowView { Size = new(6, 2.4f) });
        var middle = root.AddChild("middle");
        // The eye looks down on it, so the middle of the ring is higher than it seems.
        middle.Place.LocalPosition = new(0, 5.1f, -.1f);
        middle.Add(new SphereCollider { Radius = RingRadius, IsTrigger = true });
        var sign = middle.Add(new LeadsTo { Goal = root });
        var glow = middle.Add(new ParticleView { Style = Effects.Glow });
        var exit = root.AddChild("exit");
        exit.Place.LocalPosition = Exit;
        var portal = root.Add(new Portal { Animator = root.Add(new PortalAnimator()), GlowFX = glow, FocusPoint = middle, EnterPoint = middle, ExitPoint = exit });
        var area = root.AddChild("area");
        area.Layer = ObjectLayers.Area;
        area.Add(new SphereCollider { Radius = AreaRadius, IsTrigger = true });
        area.Add(new TriggerAreaSceneLoader { TransitionType = TransitionTypes.Portal, Portal = portal }).ExpectAfter(sign);
        root.SetActive(false);
    }
}
