/*
 * Plays a long game to its end and, whenever a save is reported on the game's own thread, keeps a
 * copy of the data folder beside what the player owned. LongGame hands Watch the app after each
 * start, restarts included. Moment.Check later starts an app on such a copy and compares a new
 * Possessions.Count with the earlier one. The checks come after the game is disposed, because both
 * counts are read through the static GameData.
 */
using Lumoria;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

public sealed class KilledAnytimeTests
{
    /// <summary>Plays to the end, and looks at what was on the disk after each file that was written, also in the middle of something.</summary>
    [Fact]
    public void A_game_that_is_killed_costs_no_friend_house_diamond_garment_or_gift()
    {
        var moments = new List<Moment>();
        using (var game = new LongGame(seed: 5) { Started = Watch })
        {
            game.BeginAtTheVeryBeginning();
            for (var turns = 1; LongGame.Homeless.Count > 0; turns++)
            {
                game.PlayOn();
                if (turns % 5 == 0)
                    game.Restart();
            }
        }
        // Without the lower bound, a run in which no save was seen would leave nothing to check
        // and pass.
        Assert.InRange(moments.Count, 500, 5000);
        foreach (var moment in moments)
            moment.Check();

        void Watch(App app)
        {
            var (witness, thread) = (app.World.Create("Witness").Add<Witness>(), Environment.CurrentManagedThreadId);
            app.Saved = () =>
            {
                // Saves reported on another thread are skipped, so the list is filled by the
                // thread that started the app.
                if (Environment.CurrentManagedThreadId == thread)
                    moments.Add(new(Read(app.Setup.DataFolder), witness.Owned));
            };
        }
    }

    static Dictionary<string, byte[]> Read(string folder)
    {
        // Finish has to come before the folder is listed; otherwise the copy could lack the very
        // file whose saving was reported.
        App.Current.Files.Finish(TimeSpan.FromSeconds(10));
        return Directory.GetFiles(folder).ToDictionary(static file => Path.GetFileName(file), File.ReadAllBytes);
    }

    /// <summary>What was on the disk, and what had been the player's in the frame before.</summary>
    sealed record Moment(Dictionary<string, byte[]> Files, Possessions Owned)
    {
        public void Check()
        {
            var folder = Directory.CreateTempSubdirectory("zindlewood-");
            foreach (var (name, content) in Files)
                File.WriteAllBytes(Path.Combine(folder.FullName, name), content);
            using (new App(new() { DataFolder = folder.FullName }))
            {
                SavedData.Init();
                var left = Possessions.Count();
                Assert.Empty(Owned.Things.Except(left.Things));
                Assert.True(left.Worth >= Owned.Worth, $"{Owned.Worth - left.Worth} diamonds are lost");
            }
            folder.Delete(true);
        }
    }

    sealed class Witness : Component, IUpdate
    {
        /// <summary>
        /// Starts with a count, so that a save before the first Update has something to compare
        /// with.
        /// </summary>
        public Possessions Owned { get; private set; } = Possessions.Count();

        /// <summary>
        /// The Saved callback keeps reading this one witness while scenes change, so it must
        /// outlast them.
        /// </summary>
        protected override void OnCreated() => Owner.Persist();

        public void Update() => Owned = Possessions.Count();
    }

    /// <param name="Things">Friends, houses, garments.</param>
    /// <param name="Worth">All diamonds: in the purse, in gifts, and spent on things that last.</param>
    sealed record Possessions(HashSet<string> Things, int Worth)
    {
        public static Possessions Count()
        {
            // Spent diamonds stay in the sum as the price of what they bought. A garment for 30
            // takes 30 from the purse and adds 30 below; a save with the smaller purse but without
            // the garment would come out 30 short.
            var (things, worth) = (new HashSet<string>(), GameData.GetWalletData().diamondCount + GameData.GetUnlockedEntrancesPriceSum());
            foreach (var friend in HomeConfig.Assignments.Select(static house => house.BabyType))
                if (GameData.GetResidentData(friend).IsKnown || GameData.GetCarryingEggData(friend) is not null)
                    things.Add($"{friend}");
            // An egg in a gift goes by its friend's name, so unwrapping it leaves the same entry
            // in the set.
            foreach (var gift in GameData.GetCarryingItemsData().boxes.Select(static box => box.boxData).Concat(GameData.GetHomeIslandBoxes().Select(static box => box.IslandGiftData)))
            {
                worth += gift.DiamondsCount;
                if (gift.GiveEgg)
                    things.Add(gift.EggSkinName);
            }
            foreach (var house in HomeConfig.Assignments)
                if (GameData.GetHouseData(house.HouseNumber, out var record) && record.Status != HouseStatus.Uncomplete)
                {
                    things.Add($"House {house.HouseNumber}");
                    worth += HomeConfig.GetFirstHousePrice(house.HouseNumber);
                }
            foreach (var shelf in DressUpCategoryDataHolder.All.DataList)
                foreach (var garment in shelf.ItemData)
                    if (GameData.TryGetDressUpCategoryData((int)shelf.Category, out var saved) && saved.GetItemData(garment.ItemIndex) is { isLocked: false })
                    {
                        things.Add(garment.Name);
                        worth += garment.DiamondPrice;
                    }
            return new(things, worth);
        }
    }
}
