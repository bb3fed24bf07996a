/*
 * Names activity sounds for the generic play methods of SoundInterface, which turn a member into a
 * clip and play nothing if that clip is empty. Values count up from 0 as written. Vary changes the
 * pitch of ActionSounds only, so these sound at exactly the pitch the caller passes.
 */
namespace Zindle;

/// <summary>Sounds of the island activities. Stored as numbers, so new ones go to the end.</summary>
public enum ActivitySounds
{
    WateringCanPickup, WateringPourWater, WateringPlantGrowing, WateringFlowerComplete, MatchingFlowerClickSad,
    /// <summary>
    /// From 4 to 39 each matching kind takes four numbers, its finish last, but the moods change
    /// places: happy is 5 for the flower and 10 for the crab, so no fixed offset finds a mood.
    /// </summary>
    MatchingFlowerClickHappy, MatchingFlowerClickConfused, MatchingFlowerComplete, MatchingCrabClickGrumpy,
    MatchingCrabClickAngry, MatchingCrabClickHappy, MatchingCrabComplete, MatchingParrotClickAngry, MatchingParrotClickSad,
    MatchingParrotClickHappy, MatchingParrotComplete, MatchingMonkeyClickSad, MatchingMonkeyClickSurprised,
    MatchingMonkeyClickHappy, MatchingMonkeyComplete, MatchingPineappleClickSad, MatchingPineappleClickScared,
    MatchingPineappleClickHappy, MatchingPineappleComplete, MatchingFlamingoClickSad, MatchingFlamingoClickAngry,
    MatchingFlamingoClickHappy, MatchingFlamingoComplete, MatchingCactusClickSad, MatchingCactusClickScared,
    MatchingCactusClickHappy, MatchingCactusComplete, MatchingCamelClickSad, MatchingCamelClickAngry, MatchingCamelClickHappy,
    MatchingCamelComplete, MatchingPepperClickSad, MatchingPepperClickAngry, MatchingPepperClickHappy, MatchingPepperWin,
    BuildingBridgeJunglePartPickup, BuildingBridgeJunglePartCorrect, BuildingBridgeJunglePartIncorrect,
    BuildingBridgeJunglePoleCorrect, BuildingBridgeJunglePineappleCorrect, BuildingBridgeJungleComplete,
    BuildingBridgeDesertPartPickup, BuildingBridgeDesertPartCorrect, BuildingBridgeDesertPartIncorrect,
    BuildingBridgeDesertPoleCorrect, BuildingBridgeDesertPlantCorrect, BuildingBridgeDesertComplete, MatchingChameleonSad,
    MatchingChameleonAngry, MatchingChameleonHappy, MatchingChameleonWin, MatchingTutorialYes, MatchingTutorialNo, MatchingFail,
    /// <summary>
    /// Here the pole comes straight after the pickup, 60 after 59, while in the jungle 41 after 40
    /// is the correct part.
    /// </summary>
    BuildingBridgeIcePartPickup, BuildingBridgeIcePoleCorrect, BuildingBridgeIcePartCorrect, BuildingBridgeFairytalePartPickup,
    BuildingBridgeFairytalePoleCorrect, BuildingBridgeFairytalePartCorrect, BuildingBridgeFairytaleCrown,
}
