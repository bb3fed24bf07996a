/*
 * Sets up the popup registry: a PopupController on the root object, holding the pause button and a
 * table from each PopupTypes value to the template for that popup. The table keeps templates
 * rather than built popups, so nothing here composes their scenes. A new popup type needs an entry
 * in this table to be found through it.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The registry with all popups that the game has, and the pause button.</summary>
public sealed class PopupControllerTemplate : Template
{
    public override string Name => "Popups";

    public override void Compose(SceneObject root)
    {
        // The pause button sits on a canvas of its own at the HUD's order, while the speed-up
        // templates put theirs at CanvasOrder.Popups.
        var corner = root.AddCanvasChild("corner");
        corner.Add(new Canvas { SortingOrder = CanvasOrder.Hud });
        var pause = new AnimatableButton { IsDeactivated = true, LockMovementOnMouseDown = true, UnlockMovementOnMouseUp = true, ClickDelay = HudTemplate.ClickDelay };
        root.Add(new PopupController
        {
            PauseButton = Pieces.AddPictureButton(corner, "Pause", "ui/btn-pause", new(-HudTemplate.Side), 1, Vector2.One, pause),
            Popups = new Dictionary<PopupTypes, Template>
            {
                [PopupTypes.Lose] = new PopupLoseTemplate(),
                [PopupTypes.Pause] = new PopupPauseTemplate(),
                [PopupTypes.Win] = new PopupWinTemplate(),
                [PopupTypes.RewindJumper] = new ContinueJumperTemplate(),
                [PopupTypes.RewindSpotCorrect] = new ContinueSpotCorrectTemplate(),
                [PopupTypes.SpeedUpEggTimer] = new SpeedUpHatchTemplate(),
                [PopupTypes.SpeedUpBuildingTimer] = new SpeedUpHouseTemplate(),
                [PopupTypes.SpeedUpGiftBox] = new SpeedUpGiftBoxTemplate(),
                [PopupTypes.MiniGames] = new MiniGamesPopupTemplate(),
            },
        });
    }
}
