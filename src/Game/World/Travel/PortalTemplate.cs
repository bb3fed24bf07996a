/*
 * Builds a portal's object from a figure, a shadow and two child places, and hands them to the
 * component that runs it.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A portal with the places around it.</summary>
public sealed class PortalTemplate : Template
{
    public override string Name => "Portal";

    public override void Compose(SceneObject root)
    {
        root.Add(new SkeletonView { Skeleton = "portal" });
        root.Add(new ShadowView { Size = new(6, 2.4f) });
        var middle = root.AddChild("middle");
        middle.Place.LocalPosition = new(0, 4, -.1f);
        var glow = middle.Add(new ParticleView { Style = Effects.Glow });
        var exit = root.AddChild("exit");
        exit.Place.LocalPosition = new(0, 0, -4);
        // The animator looks up its figure on this same object. The way in is 4 units up, the way
        // out at the root's height.
        root.Add(new Portal { Animator = root.Add(new PortalAnimator()), GlowFX = glow, FocusPoint = middle, EnterPoint = middle, ExitPoint = exit });
    }
}
