using Zindlewood.Engine;

namespace Zindle;

/// <summary>The kinds of towers, named like the skins of the figure "jumper". When a new one is added, the build names the tables that lack it.</summary>
public enum Tower { Jungle, Waterfall, Pyramid, Baobab, Ice, Fir, Dragon, Clock }

/// <summary>What the spots of the mini-games are: towers to climb, each of its own kind, or theatres.</summary>
public static class MinigameSpots
{
    /// <summary>The kind of tower, or null for a theatre.</summary>
    public static Tower? TowerOf(NonIslandActivityType spot) => spot switch
    {
        NonIslandActivityType.Fish_JungleJumper_1 => Tower.Waterfall,
        NonIslandActivityType.Tree_JungleJumper or NonIslandActivityType.Tree_JungleJumper_2 => Tower.Jungle,
        NonIslandActivityType.DesertJumper_1_Pyramid => Tower.Pyramid,
        NonIslandActivityType.DesertJumper_2_Baobab or NonIslandActivityType.Jumper_Sub1_1_Baobab => Tower.Baobab,
        NonIslandActivityType.IceJumper_1_Goat or NonIslandActivityType.IceJumper_2_Goat => Tower.Ice,
        NonIslandActivityType.IceJumper_1_Squirrel or NonIslandActivityType.IceJumper_Sub2_Squirrel => Tower.Fir,
        NonIslandActivityType.FairytaleJumper_Dragon_1 or NonIslandActivityType.FairytaleJumper_Dragon_2 => Tower.Dragon,
        NonIslandActivityType.FairytaleJumper_Mouse_Sub1 or NonIslandActivityType.FairytaleJumper_Mouse_Sub2 => Tower.Clock,
        NonIslandActivityType.SpotCorrectHouse_1 or NonIslandActivityType.SpotCorrectHouse_2 or NonIslandActivityType.SpotCorrectHouse_4
            or NonIslandActivityType.SpotCorrect_1 or NonIslandActivityType.SpotCorrect_2
            or NonIslandActivityType.SpotCorrect_Sub1_1 or NonIslandActivityType.SpotCorrect_Sub2_1
            or NonIslandActivityType.SpotCorrect_Ice_Main1 or NonIslandActivityType.SpotCorrect_Ice_Main2 or NonIslandActivityType.SpotCorrect_Sub1
            or NonIslandActivityType.SpotCorrect_Fairytale_1 or NonIslandActivityType.SpotCorrect_Fairytale_2
            or NonIslandActivityType.SpotCorrect_Fairytale_3 => null,
    };

    /// <summary>Whether the game that is played there exists. Until then the spot sleeps, and nothing can be won there.</summary>
    public static bool HasGame(NonIslandActivityType spot) =>
        App.Current.Scenes.CanLoad((TowerOf(spot) is null ? Scenes.SpotCorrect : Scenes.Jumper).ToString());
}
