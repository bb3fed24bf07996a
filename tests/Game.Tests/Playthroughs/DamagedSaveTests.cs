/*
 * Plays a home with a grown Tiger, a hatching Zebra and a carried Giraffe egg, then swaps one
 * piece of text in a saved record for a damaged one. The game is shut down before the edit, so the
 * damage is what the next visit reads. Two visits follow, the second five minutes later, and by
 * then Zebra has to be ready to hatch while Tiger is still grown and Giraffe still known.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Saved games that are still proper JSON, but not what the game wrote.</summary>
public class DamagedSaveTests
{
    /// <summary>
    /// Each replacement ends in an open "was" string that takes up the old timestamp, so the record
    /// stays proper JSON.
    /// </summary>
    const string EggBegan = "\"hatchDuration\":60,\"timestamp\":\"";

    [Theory]
    [InlineData("HomeIslandData", """ "status":1 """, """ "status":"x" """, true)]
    [InlineData("HomeIslandData", """ "housesData":[ """, """ "housesData":[{}, """, true)]
    [InlineData("HomeIslandData", """ "hatchDuration":60 """, """ "hatchDuration":-1e30 """, false)]
    [InlineData("HomeIslandData", EggBegan, EggBegan + "12/31/9999 00:00:00\",\"was\":\"", false)]
    [InlineData("HomeIslandData", EggBegan, EggBegan + "yesterday\",\"was\":\"", false)]
    [InlineData("CharacterData", """ "eggs":[ """, """ "eggs":[{},{"skinName":"Dinosaur"}, """, false)]
    [InlineData("CharacterData", """ "eggs" """, """ "legs" """, true)]
    public void A_damaged_value_costs_no_creature_and_no_egg_waits_forever(string file, string intact, string damaged, bool isRefused)
    {
        using var game = new HomeRun();
        if (isRefused)
            game.Expect(file);
        game.Settle(1, diamonds: 0);
        HomeRun.MoveIn(PombyType.Tiger);
        HomeRun.MoveIn(PombyType.Zebra, ResidentStatus.HATCHING);
        GameData.GetResidentData(PombyType.Zebra).SetDuration(60);
        HomeRun.Carry(0, PombyType.Giraffe);
        GameData.SaveAll();
        GameData.SaveAll();
        game.App.Dispose();
        var path = Path.Combine(game.Folder, file + "_saved.json");
        var text = File.ReadAllText(path);
        // Without this check, a text that doesn't occur would leave the file intact and the test
        // would prove nothing.
        Assert.Contains(intact.Trim(), text);
        File.WriteAllText(path, text.Replace(intact.Trim(), damaged.Trim()));

        game.ComeBack();
        game.ComeBack(later: TimeSpan.FromMinutes(5));
        game.RunUntil(() => HomeRun.StageOf(PombyType.Zebra) == ResidentStatus.WAITING_TO_HATCH);
        Assert.Equal(ResidentStatus.GROWN, HomeRun.StageOf(PombyType.Tiger));
        Assert.NotEqual(ResidentStatus.NOT_YET_FOUND, HomeRun.StageOf(PombyType.Giraffe));
    }
}
