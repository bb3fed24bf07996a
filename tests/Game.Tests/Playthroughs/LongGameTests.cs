using Zindle;

namespace Zindlewood.Game.Tests.Playthroughs;

public sealed class LongGameTests
{
    [Fact]
    public void The_game_can_be_finished()
    {
        using var game = new LongGame(seed: 1);
        game.BeginAtTheVeryBeginning();
        for (var turns = 0; LongGame.Homeless.Count > 0; turns++)
        {
            if (turns > 100)
                throw game.Game.Failed($"{LongGame.Homeless.Count} friends have no house");
            game.PlayOn();
            Console.WriteLine($"{turns} {game.Game.App.Scenes.Active!.Name} {game.Game.App.Time.Now:0} {24 - LongGame.Homeless.Count}");
        }
    }
}
