using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Lets one mini-game of the island promise a gift box, and brings the box when that game was won. When all boxes of an island
/// are found, there is food to win, until the player has every food of the island's creatures.
/// </summary>
public sealed class IslandGiftsManager : Singleton<IslandGiftsManager>
{
    /// <summary>Raised with a box's place in the list of its island, once the box is in the creature's bag.</summary>
    public static readonly Signal<int> OnMinigameCompleted = new(isStatic: true);

    static Island CurrentIsland => TempDataManager.Instance.CurrentIsland;

    /// <summary>All gift boxes of the island, found or not.</summary>
    static IReadOnlyList<IslandGiftBoxSetup> Gifts => IslandRewardsConfig.All[CurrentIsland].GiftBoxes;

    /// <summary>The island's record, which knows the boxes that were found.</summary>
    public IslandData Data => GameData.GetIslandData(CurrentIsland)!;

    bool CanSpawnGift => Gifts.Where((_, index) => !Data.GiftBoxesFound.Contains(index)).Any();

    /// <summary>The game that gives something on this visit.</summary>
    public Minigame? ActiveGiftActivity { get => field.OrNull(); private set; }

    /// <summary>Chooses the game that gives something on this visit. Boxes come one at a time: no game gives anything while the creature carries one, or when it comes back by portal after taking one home.</summary>
    public void EnableGiftSpawning()
    {
        var session = TempDataManager.Instance;
        if (Character.Instance is { ItemsBag.HasGifts: true } || session is { LastTransitionType: TransitionTypes.Portal, GiftCollectedInIsland: true })
            return;
        ActiveGiftActivity = CanSpawnGift ? AwardBox() : AwardFood();
        if (CanSpawnGift && ActiveGiftActivity is { ActivityType: var game })
            GeneralDataManager.Instance.PromiseEgg(CurrentIsland, Gifts.First(gift => gift.TargetMinigame == game).EggType);
    }

    Minigame? AwardBox()
    {
        var wanted = HintsDataManager.Instance.LockedEggHint?.Type;
        // Playing anything clears the player's wish for an egg, but the egg that was promised for it stays until the visit is over.
        if (wanted is null && GeneralDataManager.Instance.GetPromisedEgg(CurrentIsland) is var promised && IslandRewardsConfig.All[CurrentIsland].IsRewardAvailable(promised))
            wanted = promised;
        var spots = new List<Minigame>();
        for (var i = 0; i < Gifts.Count; i++)
            if (!Data.GiftBoxesFound.Contains(i) && (wanted is null || Gifts[i].EggType == wanted) && FindSpot(Gifts[i].TargetMinigame) is { } spot)
                spots.Add(spot);
        // If a treasure map leads to one of these games, the box stays there. Else games in open zones come before those behind a closed gate.
        if (spots.Find(IsOnTreasureMap) is { } mapped)
            spots = [mapped];
        else if (spots.FindAll(IsWithinReach) is { Count: > 0 } near)
            spots = near;
        foreach (var spot in spots)
        {
            if (spot.EnableGiftAward(force: wanted is not null))
                return spot;
            Log.Info($"{spot.ActivityType} Failed to spawn giftbox. Not enabled.", this);
        }
        return spots.Find(static spot => spot.EnableGiftAward(force: true));
    }

    static bool IsOnTreasureMap(Minigame spot) => spot.Data!.Identifier == GeneralDataManager.Instance.TreasureMapActivity(CurrentIsland);

    static bool IsWithinReach(Minigame spot) => spot.GetInParents<IslandZone>()!.IsUnlocked;

    Minigame? AwardFood()
    {
        if (LockedFoodForIsland() == FoodType.Bottle)
            return null;
        // The same game offers the food on every visit, until it is won.
        var general = GeneralDataManager.Instance;
        if (!general.GetFoodGiftActivity(CurrentIsland, out var target) && Gifts.Count > 0)
            target = App.Random.Pick(Gifts).TargetMinigame;
        if (FindSpot(target) is not { } spot || !spot.EnableGiftAward(force: true))
            return null;
        general.SetFoodGiftActivity(CurrentIsland, target);
        return spot;
    }

    static Minigame? FindSpot(NonIslandActivityType type)
    {
        foreach (var spots in ActivityManager.GetAvailableMinigames()!.Values)
            foreach (var spot in spots)
                if (spot.ActivityType == type && MinigameSpots.HasGame(type))
                    return spot;
        return null;
    }

    /// <summary>The first food of the island that the player lacks; <see cref="FoodType.Bottle"/> when there is none.</summary>
    public static FoodType LockedFoodForIsland()
    {
        foreach (var food in Foods.In(Islands.All[CurrentIsland].HomeArea))
            if (!GeneralDataManager.Instance.IsFoodUnlocked(food))
                return food;
        return FoodType.Bottle;
    }

    /// <summary>Called when a game was won: gives what it promised.</summary>
    public void SpawnGift(Minigame game)
    {
        var session = TempDataManager.Instance;
        if (!session.SpawnRewardInMiniGame)
            return;
        session.SpawnRewardInMiniGame = false;
        if (!CanSpawnGift)
        {
            if (LockedFoodForIsland() is var food and not FoodType.Bottle)
                Give(game, new(CurrentIsland, food), () => GeneralDataManager.Instance.ClearFoodGiftActivity(CurrentIsland));
            return;
        }
        for (var i = 0; i < Gifts.Count; i++)
        {
            if (Gifts[i].TargetMinigame != game.ActivityType || Data.GiftBoxesFound.Contains(i))
                continue;
            session.GiftCollectedInIsland = true;
            Give(game, Gifts[i].BoxData, () => ConfirmCollection(i));
            return;
        }
    }

    void Give(Minigame game, IslandGiftData gift, Action onCollected)
    {
        var box = App.World.Spawn(new IslandGiftBoxTemplate()).Need<IslandGiftBox>();
        box.Place.Position = (game.RewardSpawnPosition ?? game.Owner).Place.Position;
        (box.Data, box.Skin) = (gift, gift.GiftSkinName);
        box.InitializeToBeCollected(onCollected);
    }

    static void ConfirmCollection(int index)
    {
        GameData.IncrementGiftBoxesFoundOnIsland(CurrentIsland, index);
        OnMinigameCompleted.Raise(index);
    }
}
