/*
 * Checks how the wallet is read from its binary file and written back. Stream builds a file around
 * a given folder path from two constant pieces; the tests alter it, write it into the folder of a
 * running game and then compare Balance. The order counts: the file has to be in place before a
 * test first asks for the wallet, because its numbers are expected from then on.
 */
using System.Text;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class WalletFileTests : IDisposable
{
    // What the file holds with 1234 diamonds and 5 keys, but for a text in its middle: in earlier versions the data folder's path.
    const string BeforePath =
        "AAEAAAD/////AQAAAAAAAAAMAgAAAA9aaW5kbGV3b29kLkdhbWUFAQAAABpaaW5kbGUuQ2hhcmFjdGVyV2FsbGV0RGF0YQMAAAAKd2FsbGV0RGF0YQhkYXRhUGF0aBlPYmplY3RE" +
        "YXRhQmFzZWAxK2RhdGFQYXRoBAEBEVppbmRsZS5XYWxsZXREYXRhAgAAAAIAAAAJAwAAAAYEAAAA";
    const string AfterPath = "CQQAAAAFAwAAABFaaW5kbGUuV2FsbGV0RGF0YQIAAAAMZGlhbW9uZENvdW50CGtleUNvdW50AAAICAIAAADSBAAABQAAAAs=";

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    string WalletFile => Path.Combine(game.Folder, "CharacterWalletData_saved");

    /// <summary>
    /// The length is a single byte and counts characters, so it agrees with the text only for a
    /// short path of ASCII characters.
    /// </summary>
    static byte[] Stream(string folder) =>
        [.. Convert.FromBase64String(BeforePath), (byte)folder.Length, .. Encoding.UTF8.GetBytes(folder), .. Convert.FromBase64String(AfterPath)];

    static (int Diamonds, int Keys) Balance => (GameData.GetWalletData().diamondCount, GameData.GetWalletData().keyCount);

    [Fact]
    public void The_wallet_is_an_object_stream()
    {
        (GameData.GetWalletData().diamondCount, GameData.GetWalletData().keyCount) = (1234, 5);
        GameData.SaveWallet();
        Assert.Equal(Stream(""), File.ReadAllBytes(WalletFile));
    }

    [Fact]
    public void Another_games_path_and_what_was_left_behind_the_end_change_nothing()
    {
        File.WriteAllBytes(WalletFile, [.. Stream("/somewhere/else"), .. Stream("/x")]);
        // Reading has to end with the first stream. It also has to replace the file, since the
        // foreign path must be gone from the folder once the balance is known.
        Assert.Equal((1234, 5), Balance);
        // Testers share the files of this folder, and the path may contain their name.
        Assert.All(Directory.GetFiles(game.Folder), static file => Assert.DoesNotContain("somewhere", File.ReadAllText(file)));
    }

    [Fact]
    public void An_object_of_another_kind_is_no_wallet()
    {
        game.Expect("CharacterWalletData_saved");
        // Latin1 turns each byte into one character and back, so the binary parts survive the
        // replacing. The new names are as long as the old ones, which leaves all other bytes in
        // their places.
        var stranger = Encoding.Latin1.GetString(Stream(game.Folder)).Replace("Zindle.CharacterWalletData", "Zindle.CharacterWalletDatb").Replace("walletData", "walletDatb");
        File.WriteAllBytes(WalletFile, Encoding.Latin1.GetBytes(stranger));
        Assert.Equal((0, 0), Balance);
        Assert.True(File.Exists(WalletFile + ".unreadable1"));
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(5, 5)]
    public void Keys_are_at_least_as_many_as_finished_houses(int stored, int repaired)
    {
        var houses = string.Join(',', Enumerable.Range(1, 3).Select(house => $$$"""{"houseID":{{{house}}},"currentTier":1,"status":3,"residentData":{"status":4,"skin":"{{{HomeConfig.GetBabyType(house)}}}"}}"""));
        File.WriteAllText(Path.Combine(game.Folder, "HomeIslandData_saved.json"), $$"""{"housesData":[{{houses}}]}""");
        var stream = Stream(game.Folder);
        // The key count starts at the fifth byte from the end. With three houses in the other
        // file, a stored 0 is raised to 3, while a stored 5 is enough and stays.
        stream[^5] = (byte)stored;
        File.WriteAllBytes(WalletFile, stream);
        Assert.Equal((1234, repaired), Balance);
    }

    [Fact]
    public void Balances_of_earlier_versions_move_into_the_new_file_at_once()
    {
        File.WriteAllText(Path.Combine(game.Folder, "CharacterData_saved.json"), """{"playerData":{"lastScene":"Home"},"walletData":{"diamondCount":77,"keyCount":2}}""");
        Assert.Equal((77, 2), Balance);
        Assert.True(File.Exists(WalletFile));

        // Diamonds that come before the character is saved stay, and the old balance never returns.
        GameData.GetWalletData().diamondCount = 78;
        GameData.SaveWallet();
        GameData.SaveCharacter();
        game.Restart();
        Assert.Equal((78, 2), Balance);
    }
}
