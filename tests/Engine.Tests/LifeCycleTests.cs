/*
 * Pins down the order in which components hear of their creation, waking, start, frames, switching
 * off and end, and how scenes, parents and look-ups treat objects meanwhile. A Witness writes its
 * name and the event to the shared list and then runs the action that Does holds for that event,
 * which lets a test interfere from inside a callback. Tests build objects with Add or
 * World.Compose, run frames and compare through Heard. xUnit makes a new instance for each test,
 * so game and list start fresh.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public sealed class LifeCycleTests : IDisposable
{
    readonly GameRun game = new();
    readonly List<string> heard = [];

    World World => game.App.World;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Without a parent the object becomes a root. Without a witness it gets one that bears the
    /// object's name and writes to the shared list.
    /// </summary>
    SceneObject Add(string name, Witness? witness = null, SceneObject? parent = null)
    {
        var thing = parent?.AddChild(name) ?? World.Create(name);
        thing.Add(witness ?? new Witness(name, heard));
        return thing;
    }

    /// <summary>
    /// Compares the whole list and empties it, so each call covers what came since the last one.
    /// Without arguments it demands silence.
    /// </summary>
    void Heard(params string[] expected)
    {
        Assert.Equal(expected, heard);
        heard.Clear();
    }

    [Fact]
    public void A_new_scene_creates_all_then_enables_all_then_starts_all()
    {
        game.App.Scenes.Add("Two", () => new TestScene(_ =>
        {
            // Arguments are evaluated first, so b exists before a and becomes its parent; that is
            // why b leads in each phase. Only a tells of frames, which keeps the list short.
            Add("a", new("a", heard) { TellsFrames = true }, Add("b"));
            World.Compose("c", null, c => c.Add(new Witness("c", heard)));
        }));
        game.App.Scenes.SceneLoaded.Add((scene, _) => heard.Add($"loaded {scene}, active {game.App.Scenes.Active}"));
        game.App.Scenes.Load("Two");

        // The first frame ends with the switch to the scene, the second starts its components and
        // runs them.
        game.Frames(2);

        Heard("b created", "a created", "c created", "b enabled", "a enabled", "c enabled", "loaded Two, active Two",
            "b started", "a started", "c started", "a fixed", "a update", "a late");
    }

    [Fact]
    public void A_copy_is_ready_when_the_call_returns_but_starts_in_the_next_frame()
    {
        // Callbacks wait until this function is through and then go from parent to child: root's
        // witness is added last and is heard first.
        var thing = World.Compose("thing", null, root =>
        {
            Add("part", null, root);
            Add("sleeper", null, root).SetActive(false);
            root.Add(new Witness("root", heard));
        });
        Heard("root created", "part created", "root enabled", "part enabled");
        game.Frames(1);
        Heard("root started", "part started");

        // Sleepers are created when they wake for the first time.
        thing.SetActive(false);
        Heard("root disabled", "part disabled");
        // Active itself, but under an inactive parent, so it stays silent until the root wakes.
        thing.Find("sleeper")!.SetActive(true);
        game.Frames(1);
        Heard();
        thing.SetActive(true);
        game.Frames(1);
        // Creation of the newcomer comes before any enabling, and the two that have started before
        // do not start again.
        Heard("sleeper created", "root enabled", "part enabled", "sleeper enabled", "sleeper started");
    }

    [Fact]
    public void A_destroyed_object_lives_to_the_end_of_the_frame()
    {
        var witness = new Witness("a", heard) { TellsFrames = true };
        var thing = Add("a", witness);
        var child = Add("b", null, thing);
        game.Frames(1);
        heard.Clear();
        // Destroyed in its fixed step, a still gets the update and late update of that frame.
        witness.Does["fixed"] = () => thing.Destroy();
        game.Frames(2);

        // The whole branch is disabled before any of it is destroyed, parent first in both passes.
        // The second frame adds nothing.
        Heard("a fixed", "a update", "a late", "a disabled", "b disabled", "a destroyed", "b destroyed");
        // The variables still hold their references; comparing with null tells that the objects
        // have ended. That is why the call on thing below reaches the object and throws
        // InvalidOperationException.
        Assert.True(thing == null && child == null && witness == null && !witness.IsAlive());
        Assert.Empty(World.FindAll<Witness>(includeInactive: true));
        Assert.Throws<InvalidOperationException>(() => thing!.AddChild("late"));
    }

    [Fact]
    public void Delayed_destruction_takes_its_time_and_a_component_can_go_alone()
    {
        var thing = Add("a");
        thing.Add(new Witness("second", heard));
        thing.Destroy(afterSeconds: .5f);
        // The delay runs on for an object that is switched off: .4 s is too early, .6 s is past
        // the .5.
        thing.SetActive(false);
        // Get finds the first witness, so "second" stays behind as the one component left.
        thing.Get<Witness>()!.Destroy();
        heard.Clear();
        game.Run(.4f);
        Heard("a destroyed");
        Assert.Single(thing.Components);
        game.Run(.2f);
        Heard("second destroyed");
    }

    [Fact]
    public void A_duplicate_hears_nothing_but_its_end()
    {
        var witness = new Witness("double", heard);
        witness.Does["created"] = () =>
        {
            // The running callback still finishes, but neighbour and child, whose turn has not
            // come, are neither created nor told of an end, and the late call is dropped.
            witness.Owner.DestroyAsDuplicate();
            heard.Add("rest of created");
            witness.CallLater(0, () => heard.Add("late call"));
        };
        World.Compose("double", null, root =>
        {
            root.Add(witness);
            root.Add(new Witness("neighbour", heard));
            Add("child", null, root);
        });
        game.Frames(3);
        Heard("double created", "rest of created", "double destroyed");
    }

    /// <summary>What a callback does to other components takes effect at once, and none of them is called twice or left out.</summary>
    [Fact]
    public void Callbacks_may_wake_switch_off_move_and_destroy_others()
    {
        // The callback below captures these variables before they are set. It runs after
        // composing, when they have their values.
        SceneObject? b = null, c = null, d = null;
        World.Compose("root", null, root =>
        {
            var a = new Witness("a", heard);
            // Runs while b to e still wait for their turn. b falls silent before it was created, c
            // and new are created and enabled on the spot and not again later, and d gets its turn
            // although it has left the tree.
            a.Does["created"] = () =>
            {
                b!.SetActive(false);
                c!.SetActive(true);
                d!.SetParent(null);
                Add("new", null, root);
            };
            Add("a", a, root);
            b = Add("b", null, root);
            c = Add("c", null, root);
            c.SetActive(false);
            d = Add("d", null, root);
            Add("e", null, root);
        });
        Heard("a created", "c created", "c enabled", "new created", "new enabled", "d created", "e created", "a enabled", "d enabled", "e enabled");
        Assert.Null(d!.Parent);

        d.Get<Witness>()!.Does["disabled"] = () => c!.DestroyNow();
        d.Get<Witness>()!.Does["destroyed"] = () => Add("last words");
        d.DestroyNow();
        // Destroying c from d's callback completes c's end before d's own goes on, and an object
        // made in a last callback comes to life as usual.
        Heard("d disabled", "c disabled", "c destroyed", "d destroyed", "last words created", "last words enabled");
    }

    [Fact]
    public void A_failing_callback_stops_nobody_else()
    {
        foreach (var callback in new[] { "created", "enabled", "started", "fixed", "update", "late", "disabled", "destroyed" })
        {
            var (bad, good) = (new Witness("bad", heard) { TellsFrames = true }, new Witness("good", heard) { TellsFrames = true });
            game.Expect(callback);
            bad.Does[callback] = () => throw new InvalidOperationException(callback);
            World.Compose("root", null, root =>
            {
                Add("bad", bad, root);
                Add("good", good, root);
            });
            game.Frames(1);
            bad.Owner.Parent!.DestroyNow();
            // The list is the same whichever callback throws: bad writes its entry before it fails
            // and still gets its later callbacks, and good misses none.
            Heard("bad created", "good created", "bad enabled", "good enabled", "bad started", "good started", "bad fixed", "good fixed",
                "bad update", "good update", "bad late", "good late", "bad disabled", "good disabled", "bad destroyed", "good destroyed");
            // The log names the component's type and the path of its object.
            Assert.Equal((callback, "Witness on root/bad"), (game.Log[^1].Exception!.Message, game.Log[^1].Source));
        }
    }

    sealed class Sleeper(List<string> heard) : Component, IAppEvents
    {
        public void OnPaused(bool paused) => heard.Add($"{Owner.Name} {(paused ? "sleeps" : "wakes")}");
        public void OnQuit() => heard.Add($"{Owner.Name} ends");
        public void Save() => heard.Add($"{Owner.Name} saves");
    }

    [Fact]
    public void Pauses_and_the_end_are_told_once_to_all_who_are_awake()
    {
        World.Create("a").Add(new Sleeper(heard));
        World.Create("inactive").Add(new Sleeper(heard)).Owner.SetActive(false);
        // The game starts unpaused, so the first false and the second true change nothing and are
        // not told.
        foreach (var paused in new[] { false, true, true, false })
            game.App.SetPaused(paused);
        game.App.Quit();
        // Quit has told the end already; ending the game once more must not repeat it.
        game.App.Dispose();
        Heard("a sleeps", "a saves", "a wakes", "a ends", "a saves");
    }

    [Fact]
    public void Persistent_objects_survive_scenes_and_are_found_after_theirs()
    {
        SceneObject? keeper = null;
        game.App.Scenes.Add("One", () => new TestScene(_ =>
        {
            keeper = Add("keeper", null, Add("gone"));
            // The scene is still being composed here, so the action is in place before "created"
            // comes. Persist then lifts keeper out of its parent and scene, and it survives when
            // gone is destroyed.
            keeper.Get<Witness>()!.Does["created"] = keeper.Persist;
        }));
        game.App.Scenes.Add("Two", () => new TestScene(_ => Add("second")));
        game.App.Scenes.Load("One");
        game.Frames(2);
        game.App.Scenes.Load("Two");
        heard.Clear();
        game.Frames(2);

        Heard("gone disabled", "gone destroyed", "second created", "second enabled", "second started");
        Assert.Equal(["second"], game.App.Scenes.Active!.Roots.Select(root => root.Name));
        // Objects of the active scene come first, persistent ones after them.
        Assert.Equal(["second", "keeper"], World.FindAll<Witness>().Select(found => found.Owner.Name));
        Assert.Null(keeper!.Scene);
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_place_in_the_world_or_the_one_in_the_parent()
    {
        var parent = World.Create("parent");
        (parent.Place.Position, parent.Place.LocalScale, parent.Place.LocalAngle) = (new(10, 0, 0), new(2), 90);
        var (stays, follows) = (World.Create("stays"), World.Create("follows"));
        stays.Place.Position = follows.Place.Position = new(1, 2, 3);
        stays.SetParent(parent);
        follows.SetParent(parent, keepWorldPlacement: false);

        Assert.True(Vector3.Distance(new(1, 2, 3), stays.Place.Position) < 1e-4f);
        // Under a parent of scale 2, keeping the world's scale of 1 takes a local scale of .5.
        Assert.Equal(1, stays.Place.WorldScale.X, 1e-4f);
        Assert.Equal(new Vector3(1, 2, 3), follows.Place.LocalPosition);
        // (1, 2, 3) doubled is (2, 4, 6), turned by 90 degrees about z it is (-4, 2, 6), and moved
        // by 10 along x it is (6, 2, 6).
        Assert.True(Vector3.Distance(new(6, 2, 6), follows.Place.Position) < 1e-4f);
        // An object can't go under its own child, as that would close a ring.
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(stays));
    }

    [Fact]
    public void Look_ups_go_depth_first_and_skip_what_is_switched_off()
    {
        var root = World.Create("root");
        var first = root.AddChild("first");
        var deep = first.AddChild("deep").Add(new Witness("deep", heard));
        var second = root.AddChild("second").Add(new Witness("second", heard));

        Assert.Same(deep, root.GetInChildren<IUpdate>());
        // The search upwards begins at the object itself: it finds deep, whose grandparent is
        // root.
        Assert.Same(root.Place, deep.GetInParents<Witness>()!.Owner.Parent!.Parent!.Place);
        first.SetActive(false);
        Assert.Same(second, root.GetInChildren<IUpdate>());
        Assert.Equal([deep, second], root.GetAllInChildren<Witness>(includeInactive: true));
        // A look-up by name or path finds deep although its parent is switched off.
        Assert.Same(deep.Owner, World.Find("deep"));
        Assert.Same(deep.Owner, World.Find("root/first/deep"));
    }
}
