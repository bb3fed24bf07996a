/*
 * Replaces both mini-games by a scene that does no more than lift the loading curtain, so that a
 * test decides how the game ends. AddTo has to run before such a scene is opened; End then stores
 * the result, loads the scene visited last and waits until it is active.
 */
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>A mini-game that ends when the test says so.</summary>
sealed class TinyGame : SceneTemplate
{
    public static void AddTo(GameRun game)
    {
        game.App.Scenes.Add(nameof(Scenes.Jumper), static () => new TinyGame());
        game.App.Scenes.Add(nameof(Scenes.SpotCorrect), static () => new TinyGame());
    }

    public override void Compose(World world) => world.Create("Opening").Add(new Opening());

    public static void End(GameRun game, bool isWon, int diamonds)
    {
        (JumperData.Instance.IsSuccess, JumperData.Instance.RewardCount) = (isWon, diamonds);
        (SpotCorrectData.Instance.IsSuccess, SpotCorrectData.Instance.DiamondsToSpawn) = (isWon, diamonds);
        // A lost game adds no diamonds to the wallet, whatever number is passed. The wallet is
        // saved before the scene changes.
        if (isWon)
            GameData.GetWalletData().diamondCount += diamonds;
        GameData.SaveWallet();
        var back = TempDataManager.Instance.GetLastVisitedScene();
        LoadingCanvas.EnableOverlay(TempDataManager.Instance.CurrentIsland, () => SceneLoader.LoadSceneSimple(back), 0);
        game.RunUntil(() => game.App.Scenes.Active?.Name == back.ToString());
    }

    sealed class Opening : Component
    {
        protected override void OnStarted() => LoadingCanvas.DisableOverlay();
    }
}
