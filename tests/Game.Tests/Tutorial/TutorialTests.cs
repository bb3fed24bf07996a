using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class TutorialTests : IDisposable
{
    readonly TutorialRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_child_plays_from_the_film_to_the_ship()
    {
        game.Open(Scenes.Tutorial);
        game.PlayTo<TutorialShip>();
        game.PlayStep();
        game.RunUntil(() => game.App.Scenes.Active!.Name == nameof(Scenes.Home));
    }
}
