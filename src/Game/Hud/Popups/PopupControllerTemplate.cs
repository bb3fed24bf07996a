using Zindlewood.Engine;

namespace Zindle;

/// <summary>The registry with all popups that the game has.</summary>
public sealed class PopupControllerTemplate : Template
{
    public override string Name => "Popups";

    public override void Compose(SceneObject root) => root.Add(new PopupController
    {
        Popups = new Dictionary<PopupTypes, Template>
        {
            [PopupTypes.Lose] = new PopupLoseTemplate(),
            [PopupTypes.Pause] = new PopupPauseTemplate(),
            [PopupTypes.Win] = new PopupWinTemplate(),
            [PopupTypes.SpeedUpEggTimer] = new SpeedUpHatchTemplate(),
            [PopupTypes.SpeedUpBuildingTimer] = new SpeedUpHouseTemplate(),
            [PopupTypes.SpeedUpGiftBox] = new SpeedUpGiftBoxTemplate(),
        },
    });
}
