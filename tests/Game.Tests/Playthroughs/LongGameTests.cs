namespace Zindlewood.Game.Tests;

public sealed class LongGameTests
{
    /// <summary>How many things are done between two starts of the game.</summary>
    const int Sitting = 4;

    /// <summary>Every friend found, grown up, dressed and in a house of its own, on all areas of the island.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void The_game_can_be_finished(int seed, bool hasAds)
    {
        using var game = new LongGame(seed, hasAds);
        game.BeginAtTheVeryBeginning();
        for (var turns = 1; LongGame.Homeless.Count > 0; turns++)
        {
            if (turns > 100)
                throw game.Game.Failed($"{LongGame.Homeless.Count} friends have no house");
            game.PlayOn();
            if (turns % Sitting == 0)
                game.Restart();
        }
        foreach (var friend in LongGame.Undressed)
            game.VisitFriend(friend);
        Assert.Empty(LongGame.Undressed);
        Assert.Equal(hasAds, Lumoria.AdServices.interstitials_shown > 0);
    }
}
