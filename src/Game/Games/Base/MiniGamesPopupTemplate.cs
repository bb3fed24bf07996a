/*
 * Builds the popup in which a game is chosen. Compose adds the canvas and the board first, then
 * hands the board and its three buttons to MiniGamesPopup, which does the rest.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A board with a picture of each game.</summary>
public sealed class MiniGamesPopupTemplate : Template
{
    /// <summary>
    /// The two pictures stand at -165 and 165, so 330 apart around the middle.
    /// </summary>
    const float Side = 165;

    public override string Name => "PopupMiniGames";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.Popups });
        var board = PopupPieces.AddBoardOnDim(root, "Games", new(760, 430));
        root.Add(new MiniGamesPopup
        {
            Board = board,
            BtnJumper = Pieces.AddPictureButton(board, "Tower", "ui/game-tower", new(-Side, -10), 1),
            BtnSpotCorrect = Pieces.AddPictureButton(board, "Theatre", "ui/game-playhouse", new(Side, -10), 1),
            QuitButton = PopupPieces.AddCross(board),
        });
    }
}
