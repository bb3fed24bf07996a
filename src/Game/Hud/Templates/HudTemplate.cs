/*
 * Builds the HUD's tree of objects on one canvas: the diamond counter, a stretched layer for the
 * buttons, and a black fader that fills its parent. Compose hands each controller the parts it
 * drives, so UIDiamondBar gets its text, icon and plus button, and UIButtonsController finds the
 * home button under ButtonTypes.MainMenu. UI comes last because its OnCreated searches the
 * children for the counter and the fader.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The HUD: counter, buttons and the black fader. Every game scene brings one, and the first stays.</summary>
public sealed class HudTemplate : Template
{
    const int OverButtons = 10, OverAll = 80;

    // Distance from the screen's corners and between the buttons.
    const float Side = 66, Top = 176, Step = 118;

    public override string Name => "HUD";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = OverButtons });
        ComposeDiamonds(root);
        var buttons = root.AddChild("Buttons");
        buttons.Rect.Stretch();
        ComposeButtons(buttons);
        var fader = root.AddCanvasChild("Fader");
        fader.Rect.Stretch();
        fader.Add(new CanvasGroup());
        var black = fader.AddChild("black");
        black.Rect.Stretch(-10);
        black.Add(new Image { Tint = Tint.Black });
        fader.Add(new BlackFader());
        root.Add(new UI());
    }

    static void ComposeDiamonds(SceneObject root)
    {
        var bar = root.AddChild("Diamonds");
        bar.Rect.Anchor = new(0, 1);
        bar.Rect.AnchoredPosition = new(125, -48);
        bar.Rect.SizeDelta = new(180, 60);
        bar.AddFrame("ui/plate-counter", new(168, 56)).CatchesTaps = false;
        var icon = bar.AddPicture("ui/icon-diamond", new(-70, 0), .75f).Owner;
        // A child of the icon, so the burst goes wherever the icon is moved or scaled.
        var sparkles = icon.AddChild("sparkles");
        sparkles.Add(new ParticleGraphic { Style = Effects.Burst });
        var text = bar.AddText("0", 34, new(4, 0), new(92, 44));
        var plus = bar.AddChild("plus");
        plus.Rect.AnchoredPosition = new(75, 0);
        plus.Add(new Image { Sprite = root.App.Resources.Sprite("ui/btn-plus") }).FitSize(.5f);
        bar.Add(new UIDiamondBar { Text = text, Icon = icon, ButtonComponent = plus.Add(new UIDiamondAddBtn()) });
    }

    static void ComposeButtons(SceneObject root)
    {
        // Anchor (0, 1) is the top left corner and y grows upwards, so the button sits 66 to the
        // right of that corner and 176 below it.
        var home = Pieces.AddRoundButton(root, "Home", "yellow", "ui/icon-home", new(Side, -Top), new(0, 1), new HomeButton { LockMovementOnMouseDown = true });
        root.Add(new UIButtonsController { Buttons = new Dictionary<ButtonTypes, UIButtonBase> { [ButtonTypes.MainMenu] = home } });
    }
}
