namespace Zindle;

/// <summary>The buttons of the HUD.</summary>
public enum ButtonTypes { HatcheryBoard = 0, TransitionMap = 1, Portal = 2, TreasureMap = 3, MainMenu = 5, MiniGames = 6 }
