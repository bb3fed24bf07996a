/*
 * Numbers the spots where mini-games begin. MinigameSpots.TowerOf sorts the members into kinds of
 * towers and theatres with a switch that has no default arm, so a new member needs an arm there. A
 * member must keep its number, or saved games would name another spot.
 */
namespace Zindle;

/// <summary>The mini-games that spots on the islands open. Saved by number.</summary>
public enum NonIslandActivityType
{
    Fish_JungleJumper_1 = 0,
    SpotCorrectHouse_1 = 1,
    SpotCorrectHouse_2 = 2,
    SpotCorrectHouse_4 = 3,
    Tree_JungleJumper = 4,
    Tree_JungleJumper_2 = 5,
    DesertJumper_1_Pyramid = 6,
    DesertJumper_2_Baobab = 7,
    Jumper_Sub1_1_Baobab = 8,
    SpotCorrect_1 = 9,
    SpotCorrect_2 = 10,
    SpotCorrect_Sub1_1 = 11,
    SpotCorrect_Sub2_1 = 12,
    IceJumper_1_Goat = 13,
    IceJumper_1_Squirrel = 14,
    IceJumper_2_Goat = 15,
    IceJumper_Sub2_Squirrel = 16,
    SpotCorrect_Ice_Main1 = 17,
    SpotCorrect_Ice_Main2 = 18,
    SpotCorrect_Sub1 = 19,
    FairytaleJumper_Dragon_1 = 20,
    FairytaleJumper_Dragon_2 = 21,
    FairytaleJumper_Mouse_Sub1 = 22,
    FairytaleJumper_Mouse_Sub2 = 23,
    SpotCorrect_Fairytale_1 = 24,
    SpotCorrect_Fairytale_2 = 25,
    SpotCorrect_Fairytale_3 = 26,
}
