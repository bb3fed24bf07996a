/*
 * Checks that several games in one process keep their state apart. One test runs three games in
 * step on threads of their own and looks for foreign entries in their logs and lists, one leaves a
 * changed game alive beside a new one, and the last searches both assemblies by reflection for
 * static fields that could be set again.
 */
using System.Reflection;
using Zindle;

namespace Zindlewood.Game.Tests;

public class SideBySideTests
{
    /// <summary>Work that a game hands on belongs to it as well: what it does with files, on threads of its own, and after an await.</summary>
    [Fact]
    public async Task Games_at_the_same_time_never_meet()
    {
        const int Games = 3, Frames = 50;
        var remembered = new PerGame<List<int>>(() => []);
        // Holds the games together at the start of each frame, so that their work overlaps. All of
        // them have to make the same number of rounds, as each waits for the others.
        using var together = new Barrier(Games);
        // LongRunning asks for a thread outside the pool, since a game blocks its thread at the
        // barrier.
        await Task.WhenAll(Enumerable.Range(1, Games).Select(number => Task.Factory.StartNew(() => Play(number), TaskCreationOptions.LongRunning)));

        void Play(int number)
        {
            using var game = new GameRun();
            for (var frame = 0; frame < Frames; frame++)
            {
                together.SignalAndWait();
                remembered.Value.Add(number);
                game.App.Files.Run("notes", () => Log.Info($"{number}"));
                _ = Task.Run(() => Log.Info($"{number}"));
                Await();
                game.Frames(1);
            }
            // Each frame logs once from the file work, once from the pool and once after the
            // await, and nobody waits for these. Only when all 150 entries are in can the check
            // find a stray one.
            game.WaitFor(() => game.Log.Count >= 3 * Frames);
            Assert.Equal(Enumerable.Repeat(number, Frames), remembered.Value);
            Assert.Equal([$"{number}"], game.Log.Select(entry => entry.Text).Distinct());

            async void Await()
            {
                await Task.Delay(1);
                Log.Info($"{number}");
            }
        }
    }

    [Fact]
    public async Task A_game_that_was_left_behind_is_in_nobodys_way_and_can_be_ended_from_anywhere()
    {
        var left = await Task.Run(() =>
        {
            var game = new GameRun();
            GameData.GetWalletData().diamondCount = 7;
            return game;
        });
        // The game left behind is still alive here; its 7 diamonds must not show in the new one.
        using (new GameRun())
            Assert.NotEqual(7, GameData.GetWalletData().diamondCount);
        left.Dispose();
    }

    /// <summary>Games in the same process would change each other through such a value; <see cref="PerGame{T}"/> keeps one for each game.</summary>
    [Fact]
    public void No_static_value_can_change()
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Constants, readonly and thread static fields pass, and so do types whose names begin
        // with '<', such as those that hold lambdas. A new static field that can be set makes this
        // fail.
        var changeable =
            from type in typeof(App).Assembly.GetTypes().Concat(typeof(GameStart).Assembly.GetTypes())
            where !type.Name.StartsWith('<')
            from field in type.GetFields(Static)
            where !field.IsInitOnly && !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute))
            select $"{type.Name}.{field.Name}";
        Assert.Equal(["PerGame.slots"], changeable);
    }
}
