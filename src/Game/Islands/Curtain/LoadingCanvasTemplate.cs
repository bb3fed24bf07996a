using Zindlewood.Engine;

namespace Zindle;

/// <summary>The loading overlay: the curtain with its picture, a jumping egg, and the word "Loading".</summary>
public sealed class LoadingCanvasTemplate : Template
{
    /// <summary>The curtain is larger than the screen, so that its cut corners are out of sight.</summary>
    const float Overhang = 100;

    public override string Name => "LoadingCanvas";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Loading });
        var group = root.Add(new CanvasGroup());
        var curtain = root.AddChild("curtain");
        curtain.Rect.Stretch(-Overhang);
        curtain.Add(new Backdrop());
        var egg = root.AddChild("egg");
        egg.Rect.AnchoredPosition = new(0, -90);
        var figure = egg.Add(new SkeletonGraphic { Skeleton = "egg", SkinName = "Tiger", PixelsPerUnit = 70 });
        figure.Puppet.Play(0, "jump", true);
        var text = root.AddCaption("Loading", 64, new(0, -190), new(700, 100), Tint.Hex("7a3f17"));
        var effect = text.Owner.Add(new TextEffect
        {
            ColorCycle = [Tint.Hex("ffffff"), Tint.Hex("fff3a8"), Tint.Hex("ffd0e4"), Tint.Hex("cdf1ff"), Tint.Hex("dcf7a0")],
        });
        root.Add(new LoadingCanvas
        {
            Curtain = curtain.Add(new HoleImage()),
            Raycaster = group,
            Egg = egg,
            Text = text,
            TextEffect = effect,
        });
    }
}
