namespace Zindlewood.Engine.Tests;

/// <summary>Writes down each of its callbacks, and does what the test gave it to do in them.</summary>
sealed class Witness(string name, List<string> heard) : Component, IUpdate, ILateUpdate, IFixedStep
{
    /// <summary>Done inside the callback of that name.</summary>
    public Dictionary<string, Action> Does { get; } = [];

    /// <summary>Whether the calls of each frame are written down as well.</summary>
    public bool TellsFrames { get; init; }

    protected override void OnCreated() => Hear("created");
    protected override void OnEnabled() => Hear("enabled");
    protected override void OnStarted() => Hear("started");
    protected override void OnDisabled() => Hear("disabled");
    protected override void OnDestroyed() => Hear("destroyed");

    public void FixedStep() => HearFrame("fixed");
    public void Update() => HearFrame("update");
    public void LateUpdate() => HearFrame("late");

    void HearFrame(string what)
    {
        if (TellsFrames)
            Hear(what);
    }

    void Hear(string what)
    {
        heard.Add($"{name} {what}");
        Does.GetValueOrDefault(what)?.Invoke();
    }
}

/// <summary>A scene made of whatever the test puts into it.</summary>
sealed class TestScene(Action<World> compose, params string[] firstPictures) : SceneTemplate
{
    public override IReadOnlyList<string> FirstPictures => firstPictures;

    public override void Compose(World world) => compose(world);
}
