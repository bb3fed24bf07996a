/*
 * Checks how scenes replace one another, lie over one another and fail. The constructor registers
 * three scenes, each with a Witness that writes what happens to it into the shared list, then
 * loads "One" and clears the list, so a test begins with "One" running and nothing heard. A call
 * of Load only asks for a scene; the change happens while frames run, which is why the tests call
 * Frames before they look. Close, in contrast, works at once.
 */
namespace Zindlewood.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    readonly GameRun game = new();
    readonly List<string> heard = [];

    SceneSet Scenes => game.App.Scenes;

    public SceneTests()
    {
        // Just "One" tells its frames, so the lists stay short enough to compare whole.
        foreach (var name in new[] { "One", "Two", "Three" })
            Scenes.Add(name, () => new TestScene(world => world.Create(name).Add(new Witness(name, heard) { TellsFrames = name == "One" })));
        Scenes.Load("One");
        game.Frames(2);
        heard.Clear();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_held_load_waits_at_nine_tenths_while_the_old_scene_runs_on_and_others_wait()
    {
        var held = Scenes.Load("Two", allowActivation: false)!;
        var next = Scenes.Load("Three")!;
        Assert.Equal(0, held.Progress);
        game.Frames(2);
        // The held load has done all but the activation and stops at .9. The next one waits behind
        // it at 0, as loads are carried out in the order they were asked for.
        Assert.Equal((.9f, 0, "One"), (held.Progress, next.Progress, Scenes.Active!.Name));
        Assert.Equal(2, heard.Count(entry => entry == "One update"));

        heard.Clear();
        held.Completed.Add(() => heard.Add("completed"));
        held.AllowActivation = true;
        game.Frames(1);
        // The old scene plays its last frame to the end before it is taken down, and Completed is
        // raised after the objects of the new one are enabled.
        Assert.Equal(["One fixed", "One update", "One late", "One disabled", "One destroyed", "Two created", "Two enabled", "completed"], heard);
        Assert.Equal((1, true, false), (held.Progress, held.IsDone, next.IsDone));
        game.Frames(1);
        Assert.Equal("Three", Scenes.Active!.Name);
    }

    [Fact]
    public void A_scene_laid_over_another_darkens_it_until_it_is_closed()
    {
        var (lamp, dark) = (game.App.World.Create("lamp"), game.App.World.Create("dark"));
        // Switched off before the other scene comes, this one must stay off when that scene is
        // closed: closing wakes what the covering had put to sleep and nothing more.
        dark.SetActive(false);
        Scenes.Load("Two", LoadMode.Additive, keepVisible: [lamp]);
        game.Frames(1);
        var (below, above) = (Scenes.Loaded[0], Scenes.Active!);
        Assert.Equal("Two", above.Name);
        Assert.Equal(["lamp"], below.Roots.Where(root => root.IsActive).Select(root => root.Name));

        heard.Clear();
        Scenes.Close(above);
        Assert.Same(below, Scenes.Active);
        Assert.Equal(["One", "lamp"], below.Roots.Where(root => root.IsActive).Select(root => root.Name));
        Assert.Equal(["Two disabled", "Two destroyed", "One enabled"], heard);
    }

    [Fact]
    public void The_scene_on_top_can_be_replaced_alone()
    {
        Scenes.Load("Two", LoadMode.Additive);
        Scenes.Load("Three", LoadMode.Top);
        game.Frames(2);
        Assert.Equal(["One", "Three"], Scenes.Loaded.Select(scene => scene.Name));
        // The entries of single frames are left out by their second word. "One" stays disabled
        // while the scene above it changes, so no "One enabled" comes in between.
        Assert.Equal(["One disabled", "Two created", "Two enabled", "Two started", "Two disabled", "Two destroyed", "Three created", "Three enabled"], heard.Where(entry => entry.Split(' ')[1] is not ("fixed" or "update" or "late")));
        Scenes.Close(Scenes.Active!);
        Assert.Equal("One enabled", heard[^1]);

        // With one scene loaded the top one is also the lowest, so Top replaces it and "Two" is
        // left alone.
        Scenes.Load("Two", LoadMode.Top);
        game.Frames(1);
        Assert.Equal("Two", Assert.Single(Scenes.Loaded).Name);
    }

    [Fact]
    public void Only_scenes_of_the_build_can_be_loaded_and_a_broken_one_shows_what_it_has()
    {
        game.Expect("no scene \"Four\"", "no scene \"#99\"", "on purpose", "on purpose too");
        Assert.True(Scenes.CanLoad("Three"));
        Assert.False(Scenes.CanLoad("Four"));
        Assert.Null(Scenes.Load("Four"));
        Assert.Null(Scenes.Load(99));

        // The scene throws after its first object. The load still ends, and the object made before
        // the error is enabled; an error in a SceneLoaded listener is logged as well.
        Scenes.Add("Broken", () => new TestScene(world =>
        {
            world.Create("half").Add(new Witness("half", heard));
            throw new InvalidOperationException("on purpose");
        }));
        var load = Scenes.Load(Scenes.IndexOf("Broken"))!;
        Scenes.SceneLoaded.Add((_, _) => throw new InvalidOperationException("on purpose too"));
        game.Frames(1);
        Assert.True(load.IsDone);
        Assert.Contains("half enabled", heard);
    }

    [Fact]
    public void The_time_in_which_a_scene_was_loaded_is_not_played()
    {
        Scenes.Load("Two");
        game.Frames(1);
        // This frame's 2.5 s count as the time spent loading, so the game gets a single step. The
        // next frame has no load before it and is merely cut to LongestFrame.
        game.App.Frame(2.5);
        Assert.Equal(Clock.Step, game.App.Time.Delta);
        game.App.Frame(2.5);
        Assert.Equal(Clock.LongestFrame, game.App.Time.Delta, 1e-5f);
    }
}
