namespace Zindle;

/// <summary>What lies over what on the screen. Hints lie over what they point at.</summary>
public static class CanvasOrder
{
    public const int Light = 1;
    public const int Party = 3;
    public const int FoodBar = 5;
    public const int GiftOverlay = 8;
    public const int Hud = 10;
    public const int HudHint = 15;
    public const int HatcheryBoard = 20;
    public const int HatcheryBoardHint = 22;
    public const int Popups = 25;
    public const int PopupHint = 27;
    public const int BlackFader = 80;
    public const int Messages = 90;
    public const int Loading = 100;
}
