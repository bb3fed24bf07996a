/*
 * Names sounds that SoundInterface looks up in its settings and plays at a scene object or at the
 * listener. No member has an explicit value, so they count up from 0 as written. SoundInterface
 * also builds rows of variants from a first member and its successors, so those variants must stay
 * side by side.
 */
namespace Zindle;

/// <summary>Sounds of what happens in the world. Kept as numbers in tables, so the order never changes.</summary>
public enum ActionSounds
{
    EggJump, EggShake, TutorialFingerTap, SwimFromJungleToHome, HatchingPombleBorn, FeedingBottleShow, FeedingDrink,
    /// <summary>
    /// Row(CharacterFootstepGrass1, 4) skips 0 to 7 and takes 8 to 11; a member put in between
    /// would be heard as a footstep.
    /// </summary>
    FeedingCharacterGrow, CharacterFootstepGrass1, CharacterFootstepGrass2, CharacterFootstepGrass3, CharacterFootstepGrass4,
    CharacterFootstepSand1, CharacterFootstepSand2, CharacterFootstepSand3, CharacterFootstepSand4, CharacterFootstepWood1,
    CharacterFootstepWood2, CharacterFootstepWood3, CharacterFootstepWood4, DiamondSpawn, DiamondCollect, EnemyThrowBall,
    EnemyHitBall, EnemyHitCharacter, EnemyDisappearRaccoon, EnemyUnlockEgg, SwimFromTutorialToHome, SwimFromDesertToHome,
    RobotTurnOn, RobotOperating, RobotTurnOff, RobotEggHatching, HouseBuilding, KeySpawn, EntranceUnlock, KeyCollect,
    SwimFromHomeToJungle, SwimFromHomeToDesert, BushTreeImpact1, BushTreeImpact2, BushTreeImpact3, IncubatorEggCrack1,
    IncubatorEggCrack2, IncubatorEggCrack3, HouseDestroyed, EggJumpAndShake, CharacterJump, CharacterLandsToTheBoat,
    RobotIncubationComplete_short, EnemyDisappearFerret, EnemyDisappearMouse, TutorialIntroEndStinger, TutorialIntroBoat,
    RobotCollectEgg, RobotOpenDoors, CharacterFootstepSnow1, CharacterFootstepSnow2, CharacterFootstepSnow3,
    CharacterFootstepSnow4, RobotIncubationComplete_loop, PombleDrink, HouseConstruction, GiftOpening, GiftReadyToOpen,
    /// <summary>
    /// The three idle sounds form a row in HeardAllDay, which shifts their pitch by up to 1.5
    /// percent.
    /// </summary>
    GiftIdleClosedActive1, GiftIdleClosedActive2, GiftIdleClosedActive3, GiftItemClick, DiamondChestJumping, DiamondChestOpen,
    BabyEat, BabyEatLick, BabyEatHappy, BabyEatUnhappy, BabyEatChilli, BombExplode, BombThrow, PartyWhistle01, PartyWhistle02,
    PartyWhistle03, CharDig, AdultEat, HouseBuildingLoop, PortalOpen, PortalIdle, PortalClose,
}
