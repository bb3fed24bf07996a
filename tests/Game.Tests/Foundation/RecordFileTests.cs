/*
 * Checks how saved records are read from and written to the game's folder. Most tests put text
 * into a record's file, let GameData read it, and then look at the records or at the files it
 * saves. The files can be written after GameRun is built because records are read later, but they
 * must be there before a test first asks GameData for them. The constants hold one filled-in
 * example for each kind of record in the round trip.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class RecordFileTests : IDisposable
{
    /// <summary>
    /// The round trip compares text, so the order of the fields, the date format and the way
    /// numbers are written (12.5 but 0) matter as much as the values.
    /// </summary>
    const string Character = """
        {"playerData":{"lastScene":"Desert","lastSeenPosition":{"x":12.5,"y":0,"z":-3.25},"worldSceneVisitCount":4,"lastRecordedTimestamp":"05/14/2031 08:07:06","charType":31},
        "carryingItemsData":{"eggs":[{"isVisible":true,"orderNumber":0,"skinName":"Zebra"}],
        "boxes":[{"isVisible":true,"orderNumber":2,"boxData":{"eggSkinName":"Koala","giftSkinName":"Jungle","acc":"101","foodType":3,"initIsland":1,"unlockDuration":300}}],
        "bombs":[{"isVisible":false,"orderNumber":1,"originIsland":2}]},
        "dressUpData":{"currentSkinName":"Black","slotData":[{"mixedCatIndex":100,"slotIndex":0,"itemIndexInSlot":4,"isNew":true}],"isFormatted":true},
        "dailyBonusData":{"lastTimeTaken":"05/13/2031 20:00:00","upcomingIndex":3},
        "portalData":{"scene":"Ice","timeStamp":"05/14/2031 01:02:03","position":{"x":1,"y":0,"z":2}}}
        """;

    /// <summary>
    /// The name trait holds a letter outside ASCII and escaped quotes: the writer must leave the
    /// first as it is and escape the second with a backslash. House 2 has empty timestamps, which
    /// must come back empty and not as some date.
    /// </summary>
    const string Home = """
        {"housesData":[
        {"name":"House 1","houseID":1,"currentTier":1,"status":3,"buildDuration":5,"timestamp":"05/01/2031 10:00:00",
        "residentData":{"status":6,"skin":"Tiger","hatchDuration":5,"timestamp":"05/01/2031 09:00:00","feedTS":"05/02/2031 09:30:00","residentType":31,"age":2,"growProgress":7,
        "traitData":{"nameTrait":"Zoë \"Zed\"","colorTrait":"Pink","companionTrait":"","symbolTrait":"Star"}}},
        {"name":"House 2","houseID":2,"currentTier":0,"status":0,"buildDuration":0,"timestamp":"",
        "residentData":{"status":1,"skin":"Zebra","hatchDuration":60,"timestamp":"05/12/2031 09:29:00","feedTS":"","residentType":33,"age":0,"growProgress":0,
        "traitData":{"nameTrait":"","colorTrait":"","companionTrait":"","symbolTrait":""}}}],
        "giftsData":[{"position":{"x":-4,"y":0,"z":8.5},"boxData":{"eggSkinName":"","giftSkinName":"General","acc":"0","foodType":0,"initIsland":0,"unlockDuration":0},"id":5,"timestamp":"05/12/2031 07:00:00","dur":900}],
        "visited":true,"initialDiamondCollected":true,"initialDesertGiftCollected":true,"initialIceGiftCollected":false,"initialFairyTaleGiftCollected":true,"initialDailyBonusGiftCollected":false}
        """;

    /// <summary>
    /// The found gift boxes are unsorted and hold 2 twice, so they must be kept as a plain list: a
    /// set or a sorted collection would fail the round trip.
    /// </summary>
    const string Desert = """
        {"name":"Desert","isGamePaused":true,"islandZonesData":[{"zoneId":1,"lockPrice":-1,"visitCount":2,
        "activitiesData":[{"identifier":"Desert_Sub1_Cage","completed":true,"completedCount":3}],
        "sideActivityData":[{"activityName":"Cactus","duration":120.5,"timestamp":"05/12/2031 09:00:00","completedThisVisit":true}]}],"foundGiftBoxes":[2,0,2]}
        """;

    /// <summary>
    /// With isFormatted set to true this record survives as it is; a later test turns the flag to
    /// false and expects the category to be gone.
    /// </summary>
    const string Clothes = """
        {"categoryItemsData":[{"categoryName":"Hats","categoryIndex":5,"categoryItemsData":[{"itemIndex":3,"isLocked":true,"price":9,"isNew":true}]}],"isFormatted":true}
        """;

    const string Achievements = """
        {"tutorialCompleted":true,"allHatchedIsReported":false,"allUpgradedIsReported":true,"allCompletedIsReported":false,"homeDesertIceAreaAccessState":0,"homeDesertAreaAccessState":2,"homeIceAreaAccessState":1,"homeFairytaleAreaAccessState":0}
        """;

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The examples are broken into lines for reading, but saved files are a single line. Both
    /// kinds of line ending are removed, so it doesn't matter how this source is checked out.
    /// </summary>
    static string OneLine(string text) => text.ReplaceLineEndings("");

    /// <summary>
    /// For example, "Desert_IslandData" is stored as "Desert_IslandData_saved.json".
    /// </summary>
    string PathOf(string file) => Path.Combine(game.Folder, file + "_saved.json");

    string Stored(string file) => File.ReadAllText(PathOf(file));

    [Theory]
    [InlineData("CharacterData", Character)]
    [InlineData("HomeIslandData", Home)]
    [InlineData("Desert_IslandData", Desert)]
    [InlineData("ClothesData", Clothes)]
    [InlineData("AchievementData", Achievements)]
    public void A_stored_record_comes_back_byte_for_byte(string file, string text)
    {
        File.WriteAllText(PathOf(file), OneLine(text));
        GameData.SaveAll();
        Assert.Equal(OneLine(text), Stored(file));
    }

    [Fact]
    public void A_new_player_has_no_files_until_something_is_saved()
    {
        Assert.Equal((0, 0), (GameData.GetWalletData().diamondCount, GameData.GetWalletData().keyCount));
        Assert.Equal(PombyType.Black, GameData.GetPlayerData().MainCharType);
        // This has to come after the two reads above: asking for a record gives defaults but must
        // not create a file.
        Assert.Empty(Directory.GetFiles(game.Folder));

        GameData.SaveAll();
        // Home is taken out of the islands because its record is named "HomeIslandData", without
        // the underscore the others have. Both sides are sorted, since the order in which a folder
        // lists its files isn't guaranteed.
        Assert.Equal(
            new[] { "AchievementData", "CharacterData", "CharacterWalletData", "ClothesData", "HomeIslandData" }.Concat(Enum.GetNames<Island>().Except(["Home"]).Select(island => island + "_IslandData")).Order(),
            Directory.GetFiles(game.Folder).Select(path => Path.GetFileName(path).Split("_saved")[0]).Order());
    }

    [Fact]
    public void Creatures_that_the_game_no_longer_has_make_room_for_others()
    {
        // Of the three eggs only Tiger is kept, and the main character falls back to Black. The
        // unknown entry with its nested list has to be skipped without spoiling the rest.
        File.WriteAllText(PathOf("CharacterData"), """
            {"playerData":{"charType":35},"carryingItemsData":{"eggs":[{"skinName":"Panda"},{"skinName":"FireFox"},{"skinName":"Tiger"}],"boxes":[],"bombs":[]},"unknown":{"deep":[1,2]}}
            """);
        // House 3 is stored with a resident called CandyFluff. It is now found under JungleFlower
        // and starts from nothing: tier 0 instead of 1, and a resident not yet found, whatever the
        // old one had reached.
        File.WriteAllText(PathOf("HomeIslandData"), """
            {"housesData":[{"houseID":3,"currentTier":1,"status":3,"residentData":{"status":6,"skin":"CandyFluff","age":9}}],"giftsData":[]}
            """);
        File.WriteAllText(PathOf("ClothesData"), Clothes.Replace("\"isFormatted\":true", "\"isFormatted\":false"));

        Assert.Equal(PombyType.Black, GameData.GetPlayerData().MainCharType);
        Assert.Equal("Tiger", Assert.Single(GameData.GetAllCarryingEggData()).skinName);
        Assert.True(GameData.GetHouseData(PombyType.JungleFlower, out var house));
        Assert.Equal((3, 0, HouseStatus.Uncomplete, ResidentStatus.NOT_YET_FOUND), (house.HouseID, house.CurrentTier, house.Status, house.ResidentData.Status));
        Assert.False(GameData.TryGetDressUpCategoryData(5, out _));
    }

    [Fact]
    public void Files_of_other_versions_count_for_what_they_hold()
    {
        // Here the wallet sits inside the character's file, while SaveAll writes it to a file of
        // its own. Its 7 diamonds must still be found, and the missing player data gives the
        // default character.
        File.WriteAllText(PathOf("CharacterData"), """{"walletData":{"diamondCount":7,"keyCount":2}}""");
        File.WriteAllText(PathOf("AchievementData"), """{"homeIceAreaAccessState":2}""");
        // This house has neither a number nor a name, so the resident's skin is all that leads to
        // its age of 4.
        File.WriteAllText(PathOf("HomeIslandData"), """{"visited":true,"housesData":[{"residentData":{"skin":"Tiger","age":4}}]}""");
        Assert.Equal((7, PombyType.Black), (GameData.GetWalletData().diamondCount, GameData.GetPlayerData().MainCharType));
        Assert.Equal((HomeAreaAccessState.Open, false), (GameData.HomeIceAreaState, GameData.IsTutorialCompleted));
        Assert.Equal((true, 4), (GameData.WasHomeVisitedBefore(), GameData.GetResidentData("Tiger").Age));
    }

    /// <summary>
    /// "[1,2]" and "{}" are well-formed JSON and still have to be turned down like the broken
    /// texts, so parsing without an error isn't enough for a file to be accepted.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0\0\0\0\0")]
    [InlineData("{\"playerData\":{\"lastSc")]
    [InlineData("[1,2]")]
    [InlineData("{}")]
    [InlineData("{\"playerData\":7,\"housesData\":{\"a\":1},\"name\":\"\\ud800\",\"isFormatted\":\"yes\"}")]
    public void Damaged_files_never_keep_the_game_from_starting(string damage)
    {
        game.Expect("_saved");
        // Two saves are needed: the second one, with 9 and 6, leaves the first, with 8 and 5,
        // behind as the earlier copy. After a single save there would be no older state to go back
        // to.
        GameData.GetWalletData().diamondCount = 8;
        GameData.GetPlayerData().worldSceneVisitCount = 5;
        GameData.SaveAll();
        GameData.GetWalletData().diamondCount = 9;
        GameData.GetPlayerData().worldSceneVisitCount = 6;
        GameData.SaveAll();
        game.App.Dispose();
        // The ".old" files are spared, as they hold the state that the restart is expected to fall
        // back on. Everything else that was saved gets the damage, so all records have to recover
        // at once.
        foreach (var file in Directory.GetFiles(game.Folder, "*_saved*").Where(file => !file.EndsWith(".old")))
            File.WriteAllText(file, damage);

        game.Restart();
        game.Open(Scenes.Intro);
        // The game goes on with the state before the last one, and keeps the damaged file, in case someone can still read it.
        Assert.Equal(8, GameData.GetWalletData().diamondCount);
        Assert.Equal(5, GameData.GetPlayerData().worldSceneVisitCount);
        Assert.Equal(damage, File.ReadAllText(Path.Combine(game.Folder, "CharacterWalletData_saved.unreadable1")));
        game.Tap("Play");
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Tutorial));
        game.Run(1);
    }
}
