/*
 * Assembles the diamond that Gem.Spill spawns: figure, shadow and behaviour.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond.</summary>
public sealed class GemTemplate : Template
{
    public override string Name => "Gem";

    public override void Compose(SceneObject root)
    {
        // Kept in a variable because Gem switches its animations.
        var figure = root.Add(new SkeletonView { Skeleton = "gem" });
        root.Add(new ShadowView { Size = new(1.8f, .8f) });
        root.Add(new Gem { Figure = figure });
    }
}
