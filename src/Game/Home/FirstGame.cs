namespace Zindle;

/// <summary>What a new player comes home with: an egg in the basket, and diamonds for the first house.</summary>
public static class FirstGame
{
    const int Diamonds = 7;

    public static void Begin()
    {
        if (TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Intro))
            return;
        var bag = GameData.GetCarryingItemsData();
        if (bag.GetEggData(nameof(PombyType.Tiger)) is null)
            bag.AddItemsData(new PortableItemData_Egg { skinName = nameof(PombyType.Tiger), isVisible = true });
        GameData.SetCarryingItemsData(bag);
        GameData.SaveCharacter();
        Wallet.Instance!.AddDiamonds(Math.Max(0, Diamonds - Wallet.Instance.DiamondBalance));
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Intro);
    }
}
