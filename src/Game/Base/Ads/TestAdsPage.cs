/*
 * Builds the page that is shown in place of an advertisement: a bay with a drifting ship and an
 * idling creature, and over it a countdown, a done button and a close button. Compose makes the
 * whole tree in one pass, with Picture and Text creating, placing and returning each child. It
 * ends by handing the labels and buttons to a TestAdsReferences component. The code here neither
 * counts down nor reacts to clicks; only the ship and the skeleton animations run by themselves.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>What stands in for an advertisement: a picture from the game to look at for a moment.</summary>
public sealed class TestAdsPage : Template
{
    public const int SortingOrder = 20000;

    /// <summary>Room for the large button beside the middle.</summary>
    const float ButtonsWidth = 880;

    // Design pixels from the middle: how far the ship gets in the longest show.
    const float ShipFrom = 180, ShipTo = 700, ShipSeconds = 60;

    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = SortingOrder, LeastWidth = ButtonsWidth });
        var bay = Picture(root, "practice/bay", Vector2.Zero);
        bay.Add(new FullScreenImage());
        bay.AddChild("Life").Add(new SkeletonGraphic { Skeleton = "living-bay" }).Puppet.Play(0, "idle", true);
        ComposeShip(bay);
        Picture(bay, "world/palm", new(-545, -40), .95f);
        Picture(bay, "world/house-mushroom", new(-335, -50), .68f);
        Picture(bay, "world/flower", new(-450, -235));
        Picture(bay, "world/flower", new(-205, -195), .8f);
        Picture(bay, "world/bush", new(560, -165), .85f);
        Picture(bay, "world/flower", new(480, -240), .9f);
        ComposeCreature(bay);

        // Parent of the countdown and the done button, so that both move together. It lies 285
        // right of the middle; half of the least width is 440, which leaves 155 from its centre to
        // the edge.
        var meadow = root.AddChild("Meadow");
        meadow.Rect.Anchor = new(.5f, .25f);
        meadow.Rect.AnchoredPosition = new(285, -25);
        var countdown = Picture(meadow, "ui/btn-round-yellow", Vector2.Zero, 1.3f);
        var seconds = Text(countdown, new(0, 5), 64);
        var done = Picture(meadow, "ui/btn-pill-green", Vector2.Zero, 1.5f);
        Picture(done, "practice/done", new(0, 7), 1.05f);
        // Hidden at first, because it lies on the same spot as the countdown and would cover it.
        done.SetActive(false);
        var close = Picture(root, "ui/btn-close", new(-64, -64), .8f);
        // Anchored to the top right corner, so the negative offset above leads inward.
        close.Rect.Anchor = Vector2.One;

        root.Add(new TestAdsReferences
        {
            textAdTypeName = SmallText(root, new(70, 44)),
            textAdLocationName = SmallText(root, new(70, 22)),
            SecondsLeft = seconds,
            DoneButton = done.Add<Button>(),
            CloseButton = close.Add<Button>(),
        });
    }

    static void ComposeShip(SceneObject bay)
    {
        var ship = bay.AddChild("Ship");
        ship.Rect.AnchoredPosition = new(ShipFrom, 40);
        // Covers 520 pixels in 60 seconds, under 9 a second on average, so a shorter show ends
        // with the ship still under way.
        ship.TweenMoveLocalX(ShipTo, ShipSeconds);
        var hull = Picture(ship, "world/ship", Vector2.Zero, .45f);
        // The hull bobs inside its parent, which keeps the endless rocking apart from the drift.
        hull.TweenMoveLocalY(5, 1.4f).Ease(Ease.InOutSine).PingPong();
    }

    static void ComposeCreature(SceneObject bay)
    {
        var creature = bay.AddChild("Creature");
        creature.Rect.AnchoredPosition = new(-50, -275);
        creature.Add(new SkeletonGraphic { Skeleton = "adult", SkinName = "Tiger", PixelsPerUnit = 82 }).Puppet.Play(0, "idle", true);
    }

    static SceneObject Picture(SceneObject parent, string sprite, Vector2 at, float scale = 1)
    {
        // The child is named after its sprite, so the three flowers share one name and can't be
        // told apart by it.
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
        // Changes a copy of the style from Text, so the size of 16 stays.
        label.Style = label.Style with { Outline = 0, Weight = 80, Tint = Tint.Hex("357a1c") };
        return label;
    }
}
