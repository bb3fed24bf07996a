using Zindlewood.Engine;

namespace Zindle;

/// <summary>What every game begins with. The window and the tests start the same way.</summary>
public static class GameStart
{
    /// <summary>Tells the engine all scenes of the game: the studio's own one first, then in the order of <see cref="Scenes"/>.</summary>
    public static void AddScenes(App app)
    {
        app.Scenes.Add(StudioScene.Name, static () => new StudioScene { AddGuests = TestTools.Compose });
        Add(Scenes.Intro, static () => new IntroScene());
        Add(Scenes.Tutorial, TutorialScene.Played);
        Add(Scenes.Home, static () => new HomeScene());
        foreach (var island in Islands.All.Values)
            if (island.Scene != Scenes.Home)
                Add(island.Scene, () => new ExplorationScene(island.Island));
        Add(Scenes.Transition, static () => new WorldMapScene());
        Add(Scenes.HouseInterior, static () => new HouseInteriorScene());
        Add(Scenes.Dressup, static () => new DressupScene());

        void Add(Scenes scene, Func<SceneTemplate> create) => app.Scenes.Add(scene.ToString(), create);
    }

    /// <summary>The games in the game. Without them, the places where they begin sleep.</summary>
    public static void AddGames(App app)
    {
        app.Scenes.Add(nameof(Scenes.Jumper), static () => new JumperScene());
        app.Scenes.Add(nameof(Scenes.SpotCorrect), static () => new SpotCorrectScene());
        app.Scenes.Add(nameof(Scenes.Raft), static () => new RaftScene());
    }
}
