using Zindlewood.Engine;

namespace Zindle;

/// <summary>The screen on which gifts are unwrapped, out of sight until there is one. The diamond counter stays above it.</summary>
public sealed class GiftOverlayTemplate : Template
{
    /// <summary>The ground under the waiting box, from the middle of the screen.</summary>
    const float BoxHeight = -150;

    /// <summary>Above the ground of the box.</summary>
    const float BowHeight = 270;

    public override string Name => "Unwrapping";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.GiftOverlay, LeastWidth = 960 });
        var dark = root.AddChild("Dark");
        dark.Rect.Stretch(-10);
        dark.Add(new Backdrop());
        var overlay = dark.Add(new TransparentOverlay { Overlay = dark.Add(new Image { Tint = TransparentOverlay.Night.WithAlpha(0), CatchesTaps = false }) });
        var box = root.AddChild("Box");
        box.Rect.AnchoredPosition = new(0, BoxHeight);
        var figure = box.Add(new SkeletonGraphic { Skeleton = "gift", SkinName = "General", PixelsPerUnit = 130 });
        var bow = box.AddChild("Bow");
        bow.Rect.AnchoredPosition = new(0, BowHeight);
        root.Add(new GiftBoxOverlay { TransparentOverlay = overlay, BoxFigure = figure, Box = box.Add(new GiftBoxAnimations { UiSpine = figure }), Bow = bow });
    }
}

/// <summary>Something that comes out of a gift: a picture, or an egg.</summary>
public sealed class GiftAwardTemplate : Template
{
    /// <summary>Large enough for small fingers.</summary>
    const float Size = 150;

    public string? Picture { get; init; }

    /// <summary>The kind of creature in the egg.</summary>
    public string? Egg { get; init; }

    public override string Name => Egg is null ? "Award" : "Award egg";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Rect.SizeDelta = new(Size);
        var trail = root.AddChild("Trail").Add(new ParticleGraphic { Style = Effects.Trail });
        if (Egg is not null)
        {
            root.Add(new Image { Tint = Tint.White.WithAlpha(0) });
            var figure = root.AddChild("Egg");
            figure.Rect.AnchoredPosition = new(0, -Size / 2);
            figure.Add(new SkeletonGraphic { Skeleton = "egg", SkinName = Egg, PixelsPerUnit = 52 });
        }
        else
            root.Add(new Image { Sprite = root.App.Resources.Sprite(Picture!), KeepsAspect = true });
        var sparkles = root.AddChild("Sparkles").Add(new ParticleGraphic { Style = Effects.Sparkle with { IsLooping = true } });
        root.Add(new GiftAwardUI { FollowParticles = trail, Sparkles = sparkles });
    }
}
