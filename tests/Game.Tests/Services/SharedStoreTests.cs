/*
 * Checks the store of texts that several games share: its cipher, writes from two processes at
 * once, the order of calls on one key, and that nothing is kept without keys. The tests reach the
 * store through LumoTools.instance, which exists once a ServicesRun has started, and look into its
 * shared folder for what is on disk. The keys are static settings, so they are set after the game
 * is created and before the first use.
 */
using System.Diagnostics;
using Lumoria;
using Lumoria.Cryptography;

namespace Zindlewood.Game.Tests;

public class SharedStoreTests
{
    [Fact]
    public void Other_games_find_a_text_by_its_cipher()
    {
        using var game = new GameRun();
        UseKeys();
        var aes = new AES();
        // The fixed cipher pins the algorithm and the way the key is derived; a change to either
        // would make texts that are already stored unreadable.
        Assert.Equal("h7xjGhI6ptc3frlik9LOEw==", aes.Encrypt("Zindlewood"));
        // Base64 contains "+" only now and then, so the first number whose cipher has one is
        // taken. Decrypt must read a space in its place as the same text.
        var plus = Enumerable.Range(0, 100).Select(number => aes.Encrypt($"{number}")).First(cipher => cipher.Contains('+'));
        Assert.Equal(aes.Decrypt(plus), aes.Decrypt(plus.Replace('+', ' ')));
        Assert.Equal("Zoë", aes.Decrypt(aes.Encrypt("Zoë\0\0")));
    }

    [Fact]
    public void Two_games_that_write_at_once_lose_nothing()
    {
        const int Count = 40;
        using var game = new ServicesRun();
        // The other process gets the folder, name and count that Sharer.Run takes. Share sets the
        // same keys in both processes, so each can read what the other wrote.
        using var other = Process.Start(new ProcessStartInfo("dotnet", [typeof(Sharer).Assembly.Location, "share", game.SharedFolder, "other", $"{Count}"]))!;
        var tools = LumoTools.instance!;
        var rounds = 0;
        // At least one round is written even if the other process ends early, and a round that has
        // begun is finished, so all counted rounds are complete.
        do
            Sharer.Share(tools, $"round {rounds++}", Count);
        while (!other.HasExited);

        for (var number = 1; number <= Count; number++)
        {
            Assert.Equal($"{number}", tools.GetValue($"other {number}", ""));
            for (var round = 0; round < rounds; round++)
                Assert.Equal($"{number}", tools.GetValue($"round {round} {number}", ""));
        }
    }

    [Fact]
    public void What_concerns_one_key_is_done_in_order()
    {
        using var game = new ServicesRun();
        UseKeys();
        var tools = LumoTools.instance!;
        var heard = new List<string>();
        // The first read was asked for before the writes and must still find nothing; the last one
        // must see the second write.
        tools.GetValueAsync("friend", value => heard.Add(value), "nobody");
        tools.SetValueAsync("friend", "Tiger", stored => heard.Add($"{stored}"));
        tools.SetValueAsync("friend", "Panda", stored => heard.Add($"{stored}"));
        tools.GetValueAsync("friend", value => heard.Add(value), "nobody");
        game.WaitFor(() => heard.Count == 4);
        Assert.Equal(["nobody", "True", "True", "Panda"], heard);
        tools.RemoveValue("friend");
        Assert.Equal("nobody", tools.GetValue("friend", "nobody"));
        Assert.DoesNotContain("friend", File.ReadAllText(Path.Combine(game.SharedFolder, "shared.json")));
    }

    [Fact]
    public void Without_keys_of_the_studio_nothing_is_kept()
    {
        using var game = new ServicesRun();
        var tools = LumoTools.instance!;
        var heard = new List<string>();
        tools.SetValue("friend", "Tiger");
        tools.SetValueAsync("friend", "Tiger", stored => heard.Add($"{stored}"));
        tools.GetValueAsync("friend", value => heard.Add(value), "nobody");
        game.WaitFor(() => heard.Count == 2);
        // SetValue has no callback, so only two answers come.
        Assert.Equal(["False", "nobody"], heard);
        Assert.Equal("nobody", tools.GetValue("friend", "nobody"));
        Assert.False(Directory.Exists(game.SharedFolder));
    }

    /// <summary>
    /// The vector has 16 characters, the length of one AES block; salt and password get 50 each.
    /// </summary>
    static void UseKeys() =>
        (BaseSettings.SharedSalt, BaseSettings.SharedPassword, BaseSettings.SharedVector) = (Repeat("0123456789"), Repeat("abcdefghij"), "0123456789abcdef");

    static string Repeat(string text) => string.Concat(Enumerable.Repeat(text, 5));
}
