namespace Zindle;

/// <summary>Sounds of the interface. Stored as numbers, so new ones go to the end.</summary>
public enum UISounds
{
    ClickGeneric, PopupShow, PopupHide, ClickLockedEgg, ClickUnlockedBaby, ClickUnlockedEggUp, ClickUnlockedEggDown,
    ClickUnlockedEggParticles, Notification, TakeDailyBonus, NotEnoughDiamonds, NotEnoughKeys, PutOn,
}
