/*
 * Drives SceneLoader through its ways of changing scenes: replacing one, holding one back until it
 * is released, and laying one over another and closing it again. The constructor registers small
 * scenes and opens Home, from which the tests set out. Loading and closing take effect over the
 * following frames, so frames have to run before Loaded is read. The callbacks add to told, some
 * with 1 and some with 10, so that the sum shows which caller was heard.
 */
using Lumoria.Indicators;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class SceneLoaderTests : IDisposable
{
    readonly GameRun game = new(hasGames: false);
    int told;

    public SceneLoaderTests()
    {
        // Raft isn't registered, which is why loading it is refused further down.
        foreach (var scene in new[] { Scenes.Home, Scenes.Jungle, Scenes.Jumper, Scenes.SpotCorrect })
            game.App.Scenes.Add(scene.ToString(), () => new Place(scene));
        game.Open(Scenes.Home);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The names come in loading order, so an overlaid scene stands after the one below it.
    /// </summary>
    string Loaded => string.Join(" ", game.App.Scenes.Loaded);

    bool LayOver(Scenes scene, params SceneObject[] keepVisible)
    {
        var isLoading = SceneLoader.LoadSceneAdditive(scene, keepVisible, () => told++);
        // The frames run even after a refusal, so a callback that shouldn't come would still show
        // up in told.
        game.Frames(2);
        return isLoading;
    }

    bool Close(bool showRootsAgain = true)
    {
        var isClosing = SceneLoader.TryCloseLoadedScene(() => told++, showRootsAgain);
        // A second request right after the first must be refused, whether a closing is under way
        // or there was nothing to close.
        Assert.False(SceneLoader.TryCloseLoadedScene());
        game.Frames(2);
        return isClosing;
    }

    [Fact]
    public void Each_caller_hears_once_that_its_scene_is_there_and_nobody_of_one_that_does_not_exist()
    {
        Assert.True(SceneLoader.LoadSceneSimple(Scenes.Jungle, () => told++));
        Assert.False(SceneLoader.LoadSceneSimple(Scenes.Raft, () => told += 10));
        // Callbacks wait for the frames and don't run inside the call itself.
        Assert.Equal(0, told);
        game.Frames(2);
        SceneLoader.LoadSceneSimple(Scenes.Home);
        game.Frames(2);
        Assert.Equal((1, "Home"), (told, Loaded));
    }

    [Fact]
    public void A_held_scene_tells_when_it_is_ready_and_keeps_all_others_away_until_it_appears()
    {
        SceneLoader.StartLoadingAsync(Scenes.Jungle, () => told++);
        SceneLoader.StartLoadingAsync(Scenes.Jumper, () => told += 10);
        game.Frames(5);
        // The sum is 1 and not 11, so the second request was dropped. Home is still the loaded
        // scene after five frames, because a held scene reports that it is ready without
        // appearing.
        Assert.Equal((1, "Home"), (told, Loaded));
        Assert.False(LayOver(Scenes.Jumper));
        Assert.False(SceneLoader.TryCloseLoadedScene());
        SceneLoader.FinishLoadingAsync();
        game.Frames(2);
        Assert.Equal((1, "Jungle"), (told, Loaded));
    }

    [Fact]
    public void After_every_way_out_of_an_overlaid_scene_another_can_be_laid_over()
    {
        Assert.True(LayOver(Scenes.Jumper));
        Assert.False(LayOver(Scenes.SpotCorrect));
        Assert.Equal(("Home Jumper", 1), (Loaded, told));
        Assert.True(Close());
        // Loading told once, the refused scene added nothing, and closing told once more.
        Assert.Equal(("Home", 2), (Loaded, told));

        Assert.True(LayOver(Scenes.Jumper));
        // This replaces Home and the scene laid over it without closing the latter first. The
        // loader must forget the overlay as well, or the next one would be refused.
        SceneLoader.LoadSceneSimple(Scenes.Jungle);
        game.Frames(2);
        Assert.True(LayOver(Scenes.SpotCorrect));
        Assert.Equal("Jungle SpotCorrect", Loaded);
        Assert.True(Close());
        Assert.False(Close());
        Assert.Equal("Jungle", Loaded);
    }

    [Theory]
    [InlineData(true, "lamp sound ground")]
    [InlineData(false, "lamp")]
    public void An_overlaid_scene_begins_anew_by_itself_and_then_gives_the_island_back(bool showRootsAgain, string seen)
    {
        var home = game.App.Scenes.Active!;
        // Closing may only bring back what the overlay hid: the cellar was off before and has to
        // stay off, so it is missing from both expected lists.
        game.Find("cellar").SetActive(false);
        LayOver(Scenes.Jumper, game.Find("lamp"));
        var first = game.App.Scenes.Active!;
        SceneLoader.ReloadCurrentScene();
        game.Frames(2);
        Assert.Equal("Home Jumper", Loaded);
        Assert.NotSame(first, game.App.Scenes.Active);
        // The reload swaps the overlay alone, so Home's roots must stay hidden, apart from the
        // lamp that was passed to be kept visible.
        Assert.Equal("lamp", Seen());
        Assert.True(Close(showRootsAgain));
        Assert.Equal(seen, Seen());

        string Seen() => string.Join(" ", home.Roots.Where(root => root.IsActive).Select(root => root.Name));
    }

    [Fact]
    public void An_overlaid_scene_has_music_of_its_own_and_the_island_goes_on_with_its_own_later()
    {
        var (sound, creature) = (SoundInterface.Instance, game.Find("ground"));
        SoundInterface.PlaySoundInterrupt(ActionSounds.RobotOperating, creature, loop: true);
        LayOver(Scenes.Jumper);
        Assert.NotSame(sound, SoundInterface.Instance);
        // Heard looks at all loaded scenes, so a single entry means that Home's music and its
        // looping creature are both silent under the overlay.
        Assert.Equal("music/MinigameJumper", Assert.Single(Heard()));
        Close();
        Assert.Same(sound, SoundInterface.Instance);
        Assert.Equal(["music/Home", "actions/RobotOperating"], Heard());

        IEnumerable<string> Heard() =>
            from scene in game.App.Scenes.Loaded
            from root in scene.Roots
            from thing in root.Children.Prepend(root)
            let source = game.App.Sound.Of(thing)
            where source is { IsPlaying: true, IsMuted: false }
            select source.Clip!.Name;
    }

    [Theory]
    [InlineData(Scenes.Home, true)]
    [InlineData(Scenes.Jungle, true)]
    [InlineData(Scenes.Jumper, false)]
    public void Only_places_on_islands_are_saved(Scenes scene, bool isSaved)
    {
        game.Open(scene);
        Assert.Equal(isSaved, SceneLoader.CanSavePlayerDataInScene());
    }

    sealed class Place(Scenes scene) : SceneTemplate
    {
        /// <summary>
        /// Seen and Heard list things in the order they are created here, so a change to it changes
        /// the texts the tests expect.
        /// </summary>
        public override void Compose(World world)
        {
            world.Create("lamp");
            var sound = world.Create("sound");
            // The settings are registered before the SoundInterface that goes with them is added.
            sound.App.Resources.Register(SoundInterface.settingsPath, () => SoundSettings.FromContent(sound.App.Sound));
            sound.Add(new SoundInterface { IslandBackground = scene == Scenes.Jumper ? BackgroundMusic.MinigameJumper : BackgroundMusic.Home });
            world.Create("ground");
            world.Create("cellar");
        }
    }
}
