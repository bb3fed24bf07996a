using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>What stands in for an advertisement: a short film to look at until a button comes.</summary>
public sealed class TestAdsPage : Template
{
    public const int SortingOrder = 20000;

    /// <summary>Width in design pixels that every screen must show, so that the large button beside the middle fits.</summary>
    const float ButtonsWidth = 920;

    static readonly Vector2 ButtonPlace = new(285, -205);

    static readonly Tint Curtain = Tint.Hex("ffe6c4");

    /// <summary>What the page shows. The game supplies it, because the code of the ads knows nothing of the game's creatures.</summary>
    public Template? Film { get; init; }

    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = SortingOrder, LeastWidth = ButtonsWidth });
        var page = root.AddChild("Page");
        page.Rect.Stretch();
        var curtain = page.AddChild("Curtain");
        curtain.Rect.Stretch();
        curtain.Add(new Image { Tint = Curtain });
        if (Film is not null)
            root.App.World.Spawn(Film, page);

        var countdown = Picture(page, "ui/btn-round-yellow", ButtonPlace, 1.3f);
        var seconds = Text(countdown, new(0, 5), 64);
        var done = Picture(page, "ui/btn-pill-green", ButtonPlace, 1.5f);
        Picture(done, "practice/done", new(0, 7), 1.05f);
        done.SetActive(false);
        var close = Picture(page, "ui/btn-close", new(-64, -64), .8f);
        close.Rect.Anchor = Vector2.One;

        root.Add(new TestAdsReferences
        {
            Page = page,
            textAdTypeName = SmallText(page, new(70, 44)),
            textAdLocationName = SmallText(page, new(70, 22)),
            SecondsLeft = seconds,
            DoneButton = done.Add<Button>(),
            CloseButton = close.Add<Button>(),
        });
    }

    static SceneObject Picture(SceneObject parent, string sprite, Vector2 at, float scale = 1)
    {
        var thing = parent.AddChild(sprite);
        thing.Rect.AnchoredPosition = at;
        thing.Add(new Image { Sprite = thing.App.Resources.Sprite(sprite) }).FitSize(scale);
        return thing;
    }

    static Label Text(SceneObject parent, Vector2 at, float size)
    {
        var thing = parent.AddChild("Text");
        thing.Rect.AnchoredPosition = at;
        return thing.Add(new Label { Style = new() { Size = size, Outline = 45 } });
    }

    // For testers: which ad of which place this would be.
    static Label SmallText(SceneObject root, Vector2 at)
    {
        var label = Text(root, at, 16);
        label.Owner.Rect.Anchor = Vector2.Zero;
        label.Align = TextAlign.Left;
        label.Style = label.Style with { Outline = 0, Weight = 80, Tint = Tint.Hex("357a1c") };
        return label;
    }
}
