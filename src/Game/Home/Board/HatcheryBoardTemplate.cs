using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hatchery board: shelves in a wooden frame, with a place for every kind of creature.</summary>
public sealed class HatcheryBoardTemplate : Template
{
    const int Columns = 6;
    const float ColumnWidth = 193, RowHeight = 196, PlateHeight = 40, FigureSize = 48;

    static readonly Vector2 BoardSize = new(1232, 692), ShelvesSize = new(1184, 632);

    /// <summary>Where the feet stand, from the middle of a place.</summary>
    static readonly Vector2 Floor = new(0, -50);

    public override string Name => "HatcheryBoard";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.HatcheryBoard, LeastWidth = Canvas.DesignSize.X });
        var overlay = root.AddChild("overlay");
        overlay.Rect.Stretch();
        var black = overlay.Add(new TransparentOverlay { Overlay = overlay.Add(new Image { Tint = Tint.Black.WithAlpha(0), CatchesTaps = false }) });
        var board = root.AddFrame("ui/panel-wood", BoardSize).Owner;
        var window = board.AddChild("window");
        (window.Rect.SizeDelta, window.Rect.AnchoredPosition) = (ShelvesSize, new(0, 4));
        window.Add(new Image { Tint = Tint.Clear });
        window.Add<RectMask>();
        var kinds = HatcheryBoardKinds.All();
        var content = window.AddChild("content");
        var slots = AddShelves(content, kinds.Count);
        var scroll = window.Add(new ScrollView { Content = content, Enabled = false });
        var quit = Pieces.AddPictureButton(board, "close", "ui/btn-close", new(592, 314), .9f);
        root.Add(new HatcheryBoardController
        {
            BoardObject = board,
            QuitButton = quit,
            BoardContainerRect = content,
            BoardScrollRect = scroll,
            BlackOverlay = black,
            CharsData = kinds,
            BoardChars = slots,
        });
    }

    static List<HatcheryBoardChar> AddShelves(SceneObject content, int places)
    {
        var rows = (places + Columns - 1) / Columns;
        content.Rect.SizeDelta = new(ShelvesSize.X, rows * RowHeight + 16);
        for (var row = 0; row < rows; row++)
            content.AddFrame("rooms/shelf", new(ShelvesSize.X + 12, 64), new(0, -row * RowHeight - 172), new(.5f, 1));
        var slots = new List<HatcheryBoardChar>();
        for (var i = 0; i < places; i++)
        {
            var slot = content.AddChild($"place {i}");
            slot.Rect.Anchor = new(.5f, 1);
            slot.Rect.SizeDelta = new(ColumnWidth, RowHeight);
            slot.Rect.AnchoredPosition = new((i % Columns - (Columns - 1) / 2f) * ColumnWidth, -(i / Columns) * RowHeight - 106);
            slots.Add(ComposeSlot(slot));
            slot.SetActive(false);
        }
        return slots;
    }

    static HatcheryBoardChar ComposeSlot(SceneObject slot)
    {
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
        var crown = slot.AddPicture("rooms/crown", Floor + new Vector2(0, 122), .45f).Owner;
        var sign = slot.AddPicture("ui/badge-exclaim", Floor + new Vector2(52, 94), .55f);
        var sparks = slot.AddChild("sparks");
        sparks.Rect.AnchoredPosition = Floor + new Vector2(0, 60);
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
