/*
 * Builds a root with a canvas and the UIHint that times each appearance, and below it the finger
 * that UIHint moves.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The finger with its canvas.</summary>
public sealed class UIHintTemplate : Template
{
    const float FingerPixelsPerUnit = 44;

    public override string Name => "UIHint";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        var canvas = root.Add(new Canvas { CatchesTaps = false, StandsAlone = true });
        var finger = root.AddChild("finger");
        // A child of its own, since UIHintFinger switches the figure off while hidden and leaves
        // the finger's object on.
        var figure = finger.AddChild("figure").Add(new SkeletonGraphic { Skeleton = "hand", PixelsPerUnit = FingerPixelsPerUnit });
        root.Add(new UIHint { Canvas = canvas, UIHintFinger = finger.Add(new UIHintFinger { SkeletonGraphic = figure }) });
    }
}
