/*
 * Builds the hatchery board's scene objects in code and hands them to the components that run it.
 * Compose makes the canvas, the dark overlay, the frame and the scrolling window, and calls
 * AddSlot once for each kind that HatcheryBoardKinds lists. The finished pieces then go to
 * HatcheryBoardController, which opens, fills and closes the board, while HatcheryBoardShelves
 * sizes and places the shelves and slots. Slots and kinds must match in number, because the
 * controller fills slot i from entry i of its sorted kinds.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hatchery board: shelves in a wooden frame, with a place for every kind of creature.</summary>
public sealed class HatcheryBoardTemplate : Template
{
    const float PlateHeight = 40, FigureSize = 48;

    /// <summary>Where the feet stand, from the middle of a place.</summary>
    static readonly Vector2 Floor = new(0, -50);

    public override string Name => "HatcheryBoard";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        // LeastWidth comes to (4 * 193 + 74 + 44) * .9 = 801, so four columns fit even at the
        // smaller scale.
        root.Add(new Canvas { SortingOrder = CanvasOrder.HatcheryBoard, LeastWidth = HatcheryBoardShelves.LeastWidth });
        var overlay = root.AddChild("overlay");
        overlay.Rect.Stretch();
        overlay.Add(new Backdrop());
        // Starts clear and lets taps through, or the closed board would block the whole screen.
        var black = overlay.Add(new TransparentOverlay { Overlay = overlay.Add(new Image { Tint = TransparentOverlay.Night.WithAlpha(0), CatchesTaps = false }) });
        var board = root.AddFrame("ui/panel-wood", default).Owner;
        var window = board.AddChild("window");
        window.Rect.AnchoredPosition = new(0, 4);
        window.Add(new Image { Tint = Tint.Clear });
        window.Add<RectMask>();
        var kinds = HatcheryBoardKinds.All();
        // Must stay a direct child of the window, which the shelves component resizes through
        // Content.Parent.
        var content = window.AddChild("content");
        // Rounds up: 9 kinds on 4 columns give (9 - 1) / 4 + 1 = 3 shelves. Wider boards need
        // fewer, and Arrange switches off the rest.
        var shelves = Enumerable.Range(0, (kinds.Count - 1) / HatcheryBoardShelves.FewestColumns + 1)
            .Select(_ => content.AddFrame("rooms/shelf", default, anchor: new(.5f, 1)).Owner).ToList();
        var slots = kinds.ConvertAll(_ => AddSlot(content));
        // Stays off until the controller has finished growing the board.
        var scroll = window.Add(new ScrollView { Content = content, Enabled = false });
        var quit = Pieces.AddPictureButton(board, "close", "ui/btn-close", new(-24, -32), .9f, anchor: Vector2.One);
        root.Add(new HatcheryBoardController
        {
            BoardObject = board,
            Shelves = board.Add(new HatcheryBoardShelves { Content = content, Shelves = shelves, Places = slots.ConvertAll(static slot => slot.Owner) }),
            QuitButton = quit,
            BoardContainerRect = content,
            BoardScrollRect = scroll,
            BlackOverlay = black,
            CharsData = kinds,
            BoardChars = slots,
        });
    }

    static HatcheryBoardChar AddSlot(SceneObject content)
    {
        var slot = content.AddChild("place");
        slot.Rect.Anchor = new(.5f, 1);
        // FillPlaces takes an inactive slot for a new one and waits a frame after filling it.
        slot.SetActive(false);
        slot.Add(new Image { Tint = Tint.Clear });
        var aura = slot.AddPicture("rooms/aura", Floor + new Vector2(0, 68)).Owner;
        var shadow = slot.AddChild("shadow");
        (shadow.Rect.SizeDelta, shadow.Rect.AnchoredPosition) = (new(116, 26), Floor);
        shadow.Add(new SoftSpot());
        var blank = slot.AddPicture("rooms/egg-blank", Floor + new Vector2(0, 65), .96f).Owner;
        var pivot = slot.AddChild("pivot");
        pivot.Rect.AnchoredPosition = Floor;
        var graphic = pivot.AddChild("figure").Add(new SkeletonGraphicsCustom { Skeleton = "egg", PixelsPerUnit = FigureSize });
        var figure = graphic.Owner.Add(new SpineAnimationBaseUI { Graphic = graphic });
        // HatcheryBoardCrown reads this position when created and swings the crown from there, at
        // -50 + 122 = 72 above the slot's middle.
        var crown = slot.AddPicture("rooms/crown", Floor + new Vector2(0, 122), .45f).Owner;
        var sign = slot.AddPicture("ui/badge-exclaim", Floor + new Vector2(52, 94), .55f);
        var sparks = slot.AddChild("sparks");
        sparks.Rect.AnchoredPosition = Floor + new Vector2(0, 60);
        // The width lasts only until the first text, when the plate fits itself to the words; the
        // height is kept.
        var plate = slot.AddFrame("rooms/slot-plate-name", new(110, PlateHeight), Floor - new Vector2(0, 26));
        plate.CatchesTaps = false;
        var text = plate.Owner.AddText("", 24);
        text.Owner.Rect.Stretch();
        return slot.Add(new HatcheryBoardChar
        {
            Pivot = pivot,
            SpineUI = figure,
            BlankEgg = blank,
            Plate = plate.Owner.Add(new HatcheryBoardPlate { PanelBackground = plate, Text = text }),
            Crown = slot.Add(new HatcheryBoardCrown { Crown = crown, Aura = aura }),
            NotificationSign = sign.Owner.Add(new UINotification()),
            ClickParticles = sparks.Add(new ParticleGraphic { Style = Effects.Burst }),
        });
    }
}
