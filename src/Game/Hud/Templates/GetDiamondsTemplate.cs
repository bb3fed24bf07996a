using System.Numerics;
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
        board.AddFrame("ui/panel-soft", new(440, 220), new(0, 8));
        // From the sides to the middle, where the largest one lies in front.
        foreach (var i in (ReadOnlySpan<int>)[-2, 2, -1, 1, 0])
            board.AddPicture("world/diamond", new(i * 78, 16 - Math.Abs(i) * 6), 1.15f - Math.Abs(i) * .22f);
        var close = PopupPieces.AddCross(board).Add(new Button());
        var watch = Pieces.AddPill(board, "Watch", "green", "Watch", "ui/icon-ad", new(0, -196), new(290, 96), new PopupWatchAdBtn { AdLocation = Config.AD_LOCATION_GET_DIAMONDS });
        root.Add(new PopupGetDiamonds { BackDrop = dim, Board = board, CloseBtn = close, ConfirmButton = watch });
    }
}

/// <summary>What the popups have in common.</summary>
static class PopupPieces
{
    /// <summary>A wooden board with its name on a ribbon; taps on it stay on it.</summary>
    public static SceneObject AddBoard(SceneObject root, string title, Vector2 size)
    {
        var board = root.AddFrame("ui/panel-wood", size).Owner;
        board.Name = "board";
        var ribbon = board.AddFrame("ui/ribbon", new(Math.Min(size.X - 20, 560), 108), new(0, 4), new(.5f, 1)).Owner;
        ribbon.AddCaption(title, 42, new(0, 9), new(size.X - 230, 60), Tint.Hex("a02a26"));
        return board;
    }

    public static SceneObject AddCross(SceneObject board)
    {
        var cross = board.AddChild("close");
        cross.Rect.Anchor = Vector2.One;
        cross.Rect.AnchoredPosition = new(-8, -12);
        cross.Add(new Image { Sprite = board.App.Resources.Sprite("ui/btn-close") }).FitSize(.9f);
        return cross;
    }

    /// <summary>How a board opens and closes.</summary>
    public static TweenAnimator AddSteps(SceneObject board) => board.Add(new TweenAnimator
    {
        Data =
        [
            new() { Scale = Vector3.One, Duration = .45f, EaseType = Ease.OutBack, DoNotWaitForComplete = true },
            new() { Scale = Vector3.Zero, Duration = .35f, EaseType = Ease.InBack, DoNotWaitForComplete = true },
        ],
    });
}
