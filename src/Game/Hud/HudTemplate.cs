/*
 * Builds the HUD as one object tree: two counters at the upper left, three button slots down each
 * side, and a black sheet for fades. The counters share AddCounter, which returns its parts so
 * that each caller can hand them to its own bar component. The buttons end up in one dictionary
 * inside UIButtonsController. The fader has a canvas of its own, so its sorting order is set apart
 * from the HUD's. UI is added last, when the whole tree stands.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The HUD: counters, buttons and the black fader. Every game scene brings one, and the first stays.</summary>
public sealed class HudTemplate : Template
{
    /// <summary>From the sides of the screen to the middle of the buttons.</summary>
    public const float Side = 66;

    /// <summary>Seconds after a click in which a button takes no other.</summary>
    public const float ClickDelay = .5f;

    // Heights of the three buttons on each side, from the top.
    const float Upper = -176, Middle = -294, Lower = -412;

    /// <summary>
    /// Anchors are fractions of the parent with y pointing up, so (0, 1) is the top left corner and
    /// (1, 1) the top right. Offsets from them go down with a negative y.
    /// </summary>
    static readonly Vector2 LeftTop = new(0, 1), RightTop = Vector2.One;

    public override string Name => "HUD";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Hud });
        ComposeDiamonds(root);
        ComposeKeys(root);
        var buttons = root.AddChild("Buttons");
        buttons.Rect.Stretch();
        ComposeButtons(buttons);
        ComposeFader(root.AddChild("Fader"));
        root.Add(new UI());
    }

    static void ComposeDiamonds(SceneObject root)
    {
        var (bar, icon, text, plus) = AddCounter(root, "Diamonds", "ui/icon-diamond", 125);
        bar.Add(new UIDiamondBar { Text = text, Icon = icon, ButtonComponent = plus.Add(new UIDiamondAddBtn()) });
    }

    /// <summary>The key counter. It is hidden, because doors cost diamonds in this game.</summary>
    static void ComposeKeys(SceneObject root)
    {
        var (bar, icon, text, plus) = AddCounter(root, "Keys", "ui/icon-key", 354);
        // Only the object is switched off. The bar and its plus button are still built and wired,
        // so the flag alone decides whether the counter shows.
        bar.SetActive(!Config.NO_KEYS_TEST);
        bar.Add(new UIKeysBar { Text = text, Icon = icon, ButtonComponent = plus.Add(new UIKeyAddBtn()) });
    }

    /// <summary>
    /// The x is counted from the left edge. The callers pass 125 and 354, which are 229 apart, so
    /// bars 180 wide leave 49 between them.
    /// </summary>
    static (SceneObject Bar, SceneObject Icon, Label Text, SceneObject Plus) AddCounter(SceneObject root, string name, string icon, float x)
    {
        var bar = root.AddChild(name);
        bar.Rect.Anchor = LeftTop;
        bar.Rect.AnchoredPosition = new(x, -48);
        bar.Rect.SizeDelta = new(180, 60);
        bar.AddFrame("ui/plate-counter", new(168, 54));
        var picture = bar.AddPicture(icon, new(-70, 0), .75f).Owner;
        picture.AddChild("sparkles").Add(new ParticleGraphic { Style = Effects.Burst });
        var text = bar.AddText("0", 34, new(4, 0), new(92, 44));
        var plus = bar.AddChild("plus");
        plus.Rect.AnchoredPosition = new(75, 0);
        plus.Add(new Image { Sprite = root.App.Resources.Sprite("ui/btn-plus") }).FitSize(.5f);
        return (bar, picture, text, plus);
    }

    /// <summary>All buttons of the game. Those that lead nowhere yet sleep until <see cref="UIButtonsController.ToggleButton"/> wakes them.</summary>
    static void ComposeButtons(SceneObject root)
    {
        root.Add(new UIButtonsController
        {
            Buttons = new OrderedDictionary<ButtonTypes, UIButtonBase>
            {
                [ButtonTypes.HatcheryBoard] = Add<HatcheryBoardButton>("Hatchery", "pink", "hud-hatchery", new(-Side, Upper)),
                [ButtonTypes.TransitionMap] = Add<WorldSelectButton>("Map", "orange", "hud-map", new(Side, Middle)),
                [ButtonTypes.Portal] = Add<AnimatableButton>("Portal", "blue", "hud-portal", new(-Side, Middle), isAsleep: true),
                [ButtonTypes.TreasureMap] = AddTreasureMap(root),
                [ButtonTypes.MainMenu] = Add<HomeButton>("Home", "yellow", "hud-home", new(Side, Upper)),
                [ButtonTypes.MiniGames] = Add<MiniGamesButton>("Games", "purple", "hud-games", new(-Side, Lower), isAsleep: true),
            },
        });

        // The sign of at.X picks the side: -66 hangs from the right corner and lies 66 inside it,
        // while 66 hangs from the left one. In the initializer the first ClickDelay is the
        // button's own property, the second the constant of this class.
        T Add<T>(string name, string colour, string figure, Vector2 at, bool isAsleep = false) where T : AnimatableButton, new() =>
            Pieces.AddMovingButton(root, name, colour, figure, at, at.X < 0 ? RightTop : LeftTop, new T
            {
                IsDeactivated = isAsleep, LockMovementOnMouseDown = true, UnlockMovementOnMouseUp = true, ClickDelay = ClickDelay,
            });
    }

    static TreasureMapItem AddTreasureMap(SceneObject root)
    {
        // The treasure map has its own template, so it bypasses Add and gets its anchor and place
        // here, in the lowest slot on the left.
        var map = root.App.World.Spawn(new TreasureMapItemTemplate(), root);
        map.Rect.Anchor = LeftTop;
        map.Rect.AnchoredPosition = new(Side, Lower);
        return map.Need<TreasureMapItem>();
    }

    static void ComposeFader(SceneObject fader)
    {
        fader.Rect.Stretch();
        fader.Add(new Canvas { SortingOrder = CanvasOrder.BlackFader });
        fader.Add(new CanvasGroup());
        var black = fader.AddChild("black");
        black.Rect.Stretch(-10);
        black.Add(new Image { Tint = Tint.Black });
        fader.Add(new BlackFader());
    }
}
