namespace Zindle;

/// <summary>Sounds of the mini-games. Stored as numbers, so new ones go to the end.</summary>
public enum MinigameSounds
{
    JumperCorrect, JumperFall, JumperWin, JumperLose, PlayhouseRattle, PlayhouseOpenCurtain, PlayhouseClickCorrect,
    PlayhouseCollectUI, PlayhouseWin, PlayhouseLose, PlayhouseDrumroll, PlayhouseCurtainsClose, PlayhouseItemCorrectMouse,
    PlayhouseItemWrongMouse, PlayhouseItemCorrectFerret, PlayhouseItemWrongFerret, PlayhouseItemCorrectRaccoon,
    PlayhouseItemWrongRaccoon, PlayhouseItemClickWrong, JumperCharacterHappy, PlayhouseRattleDesert, PlayhouseRattleIce,
    JumperWinJungleBird, JumperWinJungleFish, JumperWinDesertMask,
}
