/*
 * Keys the popup templates that PopupControllerTemplate registers, one per value.
 */
namespace Zindle;

public enum PopupTypes
{
    Lose = 0, Pause = 1, Win = 2, RewindJumper = 3, RewindSpotCorrect = 4,
    SpeedUpEggTimer = 5, SpeedUpBuildingTimer = 6, SpeedUpGiftBox = 7, MiniGames = 8,
}
