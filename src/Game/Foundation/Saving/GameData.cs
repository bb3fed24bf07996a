using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The player's progress. The first use loads every record; they are changed in memory and reach the disk when a caller
/// saves the one it changed.
/// </summary>
public static class GameData
{
    static readonly PerGame<SavedGame> Saved = new(() => new());

    static SavedGame Game => Saved.Value;

    public static bool IsTutorialCompleted { get => Game.Achievements.tutorialCompleted; set => Game.Achievements.tutorialCompleted = value; }
    public static bool AllHatchedIsReported { get => Game.Achievements.allHatchedIsReported; set => Game.Achievements.allHatchedIsReported = value; }
    public static bool AllUpgradedIsReported { get => Game.Achievements.allUpgradedIsReported; set => Game.Achievements.allUpgradedIsReported = value; }
    public static bool AllCompletedIsReported { get => Game.Achievements.allCompletedIsReported; set => Game.Achievements.allCompletedIsReported = value; }
    public static HomeAreaAccessState HomeDesertAreaState { get => Game.Achievements.homeDesertAreaAccessState; set => Game.Achievements.homeDesertAreaAccessState = value; }
    public static HomeAreaAccessState HomeIceAreaState { get => Game.Achievements.homeIceAreaAccessState; set => Game.Achievements.homeIceAreaAccessState = value; }
    public static HomeAreaAccessState HomeFairytaleAreaState { get => Game.Achievements.homeFairytaleAreaAccessState; set => Game.Achievements.homeFairytaleAreaAccessState = value; }
    public static HomeAreaAccessState HomeDesertIceAreaState { get => Game.Achievements.homeDesertIceAreaAccessState; set => Game.Achievements.homeDesertIceAreaAccessState = value; }

    // Finds go from an island into the basket and from there home, diamonds from the wallet into what they buy. Where something comes
    // from, it stays in the file until its new place is saved: so the next day it may be there twice, but is never lost.
    public static void SaveHomeIsland() => Game.IsHomeSaved = Game.Home.SaveToFile();

    public static void SaveCharacter() => Game.IsBasketSaved = Game.IsHomeSaved && Game.Character.SaveToFile();

    public static void SaveIsland(Island island)
    {
        if (Game.IsBasketSaved)
            Game.Islands.SaveTargetIslandData(island);
    }

    public static void SaveAllIslands()
    {
        if (Game.IsBasketSaved)
            Game.Islands.SaveEveryIslandData();
    }

    /// <param name="price">Diamonds that the player has just spent. They stay in the file while any other can't be saved: it may be the one with what they bought.</param>
    public static void SaveWallet(int price = 0)
    {
        var wallet = Game.Wallet;
        // A file that another program holds isn't saved yet, but hasn't failed either.
        var isAllSaved = (wallet.Unsettled == 0 || App.Current.Files.Finish(TimeSpan.Zero)) && !App.Current.HasFailedToSave;
        wallet.Unsettled = isAllSaved ? 0 : wallet.Unsettled + price;
        wallet.SaveToFile();
    }

    public static void SaveDressUp() => Game.Clothes.SaveToFile();
    public static void SaveAchievements() => Game.Achievements.SaveToFile();

    public static void SaveAll()
    {
        Log.Warning("Used 'SaveAll' method. This might be expensive.");
        SaveHomeIsland();
        SaveCharacter();
        SaveAllIslands();
        SaveDressUp();
        SaveAchievements();
        SavedData.Save();
        // What was paid is settled only when this is saved, too. But the game doesn't stand still for a file that another program holds.
        App.Current.Files.Finish(TimeSpan.FromSeconds(.1));
        SaveWallet();
    }

    /// <summary>Starts the game over; only the wallet is kept.</summary>
    public static void ResetAll()
    {
        ResetCharacter();
        ResetHome();
        ResetAllIslands();
        ResetClothes();
        ResetAchievements();
        SaveAll();
    }

    public static void ResetCharacter() => Game.Character.ResetData();
    public static void ResetHome() => Game.Home.ResetData();
    public static void ResetIsland(Island island) => Game.Islands.ResetIsland(island);
    public static void ResetAllIslands() => Game.Islands.ResetIslands();
    public static void ResetClothes() => Game.Clothes.ResetData();
    public static void ResetAchievements() => Game.Achievements.ResetData();

    public static PlayerData GetPlayerData() => Game.Character.PlayerData;
    public static void SetPlayerData(PlayerData data) => Game.Character.PlayerData = data;
    public static void VisitedWorldsIsland() => Game.Character.PlayerData.worldSceneVisitCount++;
    public static CarryingItemsData GetCarryingItemsData() => Game.Character.CarryingItemsData;
    public static void SetCarryingItemsData(CarryingItemsData data) => Game.Character.CarryingItemsData = data;
    public static PortableItemData_Egg? GetCarryingEggData(PombyType type) => GetCarryingItemsData().GetEggData(type);
    public static PortableItemData_Egg? GetCarryingEggData(string skinName) => GetCarryingItemsData().GetEggData(skinName);
    public static List<PortableItemData_Egg> GetAllCarryingEggData() => GetCarryingItemsData().GetAllEggData();
    public static void RemoveAllCarryingEggData() => GetCarryingItemsData().RemoveAllEggData();
    public static void RemoveAllCarryingGiftboxData() => GetCarryingItemsData().RemoveAllGiftboxData();
    public static CharacterDressUpData GetDressUpData() => Game.Character.DressUpData;
    public static DailyBonusData GetDailyBonusData() => Game.Character.DailyBonusData;
    public static void SetDailyBonusData(DailyBonusData data) => Game.Character.DailyBonusData = data;
    public static PortalData GetPortalData() => Game.Character.PortalData;
    public static void SetPortalData(PortalData data) => Game.Character.PortalData = data;
    public static void ResetPortalData() => Game.Character.PortalData = new();

    public static WalletData GetWalletData() => Game.Wallet.WalletData;
    [Asleep] public static void SetWalletData(WalletData data) => Game.Wallet.WalletData = data;
    public static int GetFullyUpgradedHousesCount() => Game.Home.GetFullyUpgradedHousesCount;
    public static int GetUnlockedEntrancesPriceSum() => Game.Islands.GetUnlockedEntrancesTotalPriceSum();

    public static HomeIslandData GetHomeIslandData() => Game.Home;
    public static bool GetHouseData(int houseID, out HouseData house) => Game.Home.TryGetHouseData(houseID, out house);
    public static bool GetHouseData(PombyType type, out HouseData house) => Game.Home.TryGetHouseData(type, out house);
    public static void SetHouseData(HouseData house) => Game.Home.SetHouseData(house);
    public static ResidentData GetResidentData(PombyType type) => Game.Home.GetResidentData(type);
    public static ResidentData GetResidentData(string skinName) => Game.Home.GetResidentData(skinName);
    public static int GetHatchedBabiesCount() => Game.Home.HatchedBabiesCount;
    public static int GetFoundEggsCount() => Game.Home.FoundEggsCount;
    public static int GetAdultsCount() => Game.Home.AdultsCount;
    public static bool WasHomeVisitedBefore() => Game.Home.WasVisitedBefore;
    public static void SetHomeVisited() => Game.Home.WasVisitedBefore = true;
    public static List<HomeGiftBoxData> GetHomeIslandBoxes() => Game.Home.GiftBoxesData;
    public static HomeGiftBoxData CreateHomeGiftBoxData(IslandGiftData data, Vector3 position) => Game.Home.CreateHomeGiftBoxData(data, position);
    public static void SetHomeGiftBoxData(HomeGiftBoxData box) => Game.Home.SetGiftBoxData(box);
    public static void RemoveHomeGiftBoxData(HomeGiftBoxData box) => Game.Home.RemoveGiftBoxData(box);
    public static void InitialDiamondCollected() => Game.Home.InitialDiamondCollected = true;
    public static bool WasInitialDiamondCollected() => Game.Home.InitialDiamondCollected;
    public static void InitialGiftCollected(HomeType area) => Game.Home.InitialGiftCollected(area);
    public static bool WasInitialGiftCollected(HomeType area) => Game.Home.WasInitialGiftCollected(area);

    public static IslandData? GetIslandData(Island island) => Game.Islands.GetIslandData(island, out var data) ? data : null;

    /// <summary>Whether the player may enter a zone. Maps, gates, visits and treasure maps all ask here.</summary>
    public static bool IsZoneOpen(Island island, IslandZoneId zone) => GetIslandData(island)?.IsZoneOpen(zone) ?? true;

    public static void SetIslandData(IslandData data) => Game.Islands.SetIslandData(data);
    public static void IncrementGiftBoxesFoundOnIsland(Island island, int giftIndex) => Game.Islands.IncGiftBoxesCount(island, giftIndex);
    public static void SetActivityData(Island island, IslandZoneId zone, IslandActivityData data) => Game.Islands.SetIslandActivityData(island, zone, data);
    public static void SetSideActivityData(Island island, IslandZoneId zone, IslandSideActivityData data) => Game.Islands.SetIslandSideActivityData(island, zone, data);

    public static bool TryGetDressUpCategoryData(int categoryIndex, out DressUpCategoryData category) => Game.Clothes.TryGetDressUpCategoryData(categoryIndex, out category);
    public static void SetCategoryData(DressUpCategoryData category) => Game.Clothes.OverwriteDressUpCategoryData(category);
    public static void ResetNewConditionsForClothes() => Game.Clothes.ResetNewConditions();

    public static void SetAdLockData(int categoryIndex, int itemIndex, bool isLocked)
    {
        if (TryGetDressUpCategoryData(categoryIndex, out var category))
            category.SetAdLockValue(isLocked, itemIndex);
    }

    /// <summary>All records of the running game.</summary>
    sealed class SavedGame : IDisposable
    {
        bool isLoaded;

        // False from a save that failed, or had to wait, until the next one.
        public bool IsHomeSaved { get; set; } = true;
        public bool IsBasketSaved { get; set; } = true;

        public HomeIslandData Home => Loaded(home);
        public IslandsDataFacade Islands => Loaded(islands);
        public CharacterWalletData Wallet => Loaded(wallet);
        public CharacterData Character => Loaded(character);
        public ClothesData Clothes => Loaded(clothes);
        public AchievementData Achievements => Loaded(achievements);

        readonly HomeIslandData home = new();
        readonly IslandsDataFacade islands = new();
        readonly CharacterWalletData wallet = new();
        readonly CharacterData character = new();
        readonly ClothesData clothes = new();
        readonly AchievementData achievements = new();

        T Loaded<T>(T record)
        {
            if (!isLoaded)
            {
                isLoaded = true;
                Load();
            }
            return record;
        }

        void Load()
        {
            home.InitializeData();
            islands.InitializeIslands();
            // The wallet counts houses and open zones to mend the number of keys, so it comes after their records.
            wallet.InitializeData();
            character.InitializeData();
            clothes.InitializeData();
            achievements.InitializeData();
            TakeOverOldWallet();
        }

        /// <summary>When the game ends, saves all records once more if one couldn't be written: the disk may have room again.</summary>
        public void Dispose()
        {
            if (!isLoaded || !App.Current.HasFailedToSave)
                return;
            App.Current.HasFailedToSave = false;
            SaveAll();
        }

        void TakeOverOldWallet()
        {
            if (character.TakeOldWallet() is not { } old || wallet.FileExists())
                return;
            (wallet.WalletData.diamondCount, wallet.WalletData.keyCount) = (Math.Max(0, old.diamondCount), Math.Max(0, old.keyCount));
            // The next save of the character drops the old balances from its file, so this one comes first.
            wallet.SaveToFile();
        }
    }
}
