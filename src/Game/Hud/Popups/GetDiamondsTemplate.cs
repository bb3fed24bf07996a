/*
 * Composes the popup that offers diamonds for a watched ad: a dimmed ground, a board with five
 * diamonds, a cross and a watch button. The parts are built first, because PopupGetDiamonds takes
 * them in its initializer. One offer object serves both the pill and the Showcase, so they share
 * its state.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The offer of diamonds for an ad.</summary>
public sealed class GetDiamondsTemplate : Template
{
    public override string Name => "PopupGetDiamonds";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Popups });
        var dim = root.AddDim();
        dim.Owner.Add(new Button());
        var board = PopupPieces.AddBoard(root, "Diamonds", new(560, 400));
        // The outer diamonds stand 2 * 78 = 156 from the middle, within this frame's half width of
        // 220.
        var showcase = board.AddFrame("ui/panel-soft", new(440, 220), new(0, 8)).Owner;
        // From the sides to the middle, where the largest one lies in front.
        foreach (var i in (ReadOnlySpan<int>)[-2, 2, -1, 1, 0])
            board.AddPicture("world/diamond", new(i * 78, 16 - Math.Abs(i) * 6), 1.15f - Math.Abs(i) * .22f);
        var close = PopupPieces.AddCross(board);
        var offer = new PopupWatchAdBtn { AdLocation = Config.AD_LOCATION_GET_DIAMONDS, TrackLocation = "GetDiamonds" };
        var watch = Pieces.AddPill(board, "Watch", "green", "Watch", "ui/icon-ad", new(0, -196), new(290, 96), offer);
        showcase.Add(new Showcase { Offer = offer });
        root.Add(new PopupGetDiamonds { BackDrop = dim, Board = board, CloseBtn = close, WatchButton = watch });
    }
}
