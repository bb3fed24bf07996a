namespace Zindlewood.Engine.Tests;

public class LifeCycleTests
{
    sealed class Witness(string name, List<string> heard) : Component, IUpdate
    {
        protected override void OnCreated() => heard.Add($"{name} created");
        protected override void OnEnabled() => heard.Add($"{name} enabled");
        protected override void OnStarted() => heard.Add($"{name} started");
        protected override void OnDisabled() => heard.Add($"{name} disabled");
        protected override void OnDestroyed() => heard.Add($"{name} destroyed");
        public void Update() => heard.Add($"{name} update");
    }

    sealed class TwoWitnesses(List<string> heard) : SceneTemplate
    {
        public override void Compose(World world)
        {
            world.Create("a").Add(new Witness("a", heard));
            world.Create("b").Add(new Witness("b", heard));
        }
    }

    [Fact]
    public void A_new_scene_creates_all_then_enables_all_then_starts_all()
    {
        using var game = new GameRun();
        var heard = new List<string>();
        game.App.Scenes.Add("Two", () => new TwoWitnesses(heard));
        game.App.Scenes.SceneLoaded += (scene, _) => heard.Add($"loaded {scene}");
        game.App.Scenes.Load("Two");

        game.App.Frame(Clock.Step);
        game.App.Frame(Clock.Step);

        Assert.Equal(["a created", "b created", "a enabled", "b enabled", "loaded Two", "a started", "b started", "a update", "b update"], heard);
    }
}
