using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What the popups have in common.</summary>
static class PopupPieces
{
    /// <summary>The least space on each side of a board, in design pixels: the cross on its corner needs it.</summary>
    const float Margin = 60;

    /// <summary>A wooden board with its title on a ribbon. Taps on it don't reach what lies behind, and every screen shows all of it.</summary>
    public static SceneObject AddBoard(SceneObject root, string title, Vector2 size)
    {
        var canvas = Canvas.Of(root)!;
        canvas.LeastWidth = Math.Max(canvas.LeastWidth, size.X + 2 * Margin);
        var board = root.AddFrame("ui/panel-wood", size).Owner;
        board.Name = "board";
        board.Add(new Backdrop());
        var ribbon = board.AddFrame("ui/ribbon", new(Math.Min(size.X - 20, 560), 108), new(0, 4), new(.5f, 1)).Owner;
        ribbon.AddCaption(title, 42, new(0, 9), new(size.X - 230, 60), Tint.Hex("a02a26"));
        return board;
    }

    /// <summary>The same before a dim ground, which comes and goes with it.</summary>
    public static SceneObject AddBoardOnDim(SceneObject root, string title, Vector2 size)
    {
        var dim = root.AddDim();
        // In popups that grow as a whole, the ground grows, too, but has to cover the screen almost from the start.
        dim.Owner.Rect.Stretch(-4000);
        var board = AddBoard(root, title, size);
        dim.Owner.Add(new Dusk { Ground = dim, Board = board });
        return board;
    }

    /// <summary>The cross that closes it, on its upper right corner.</summary>
    public static AnimatableButton AddCross(SceneObject board) => Pieces.AddPictureButton(board, "close", "ui/btn-close", new(-14, -14), .9f, Vector2.One);

    /// <summary>How a board opens and closes.</summary>
    public static TweenAnimator AddSteps(SceneObject board) => board.Add(new TweenAnimator { Data = TweenData.GrowAndShrink(.5f, .5f) });
}
