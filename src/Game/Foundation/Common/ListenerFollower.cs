using Zindlewood.Engine;

/// <summary>The ears of the game. They stay where its creature is.</summary>
public sealed class ListenerFollower : Component, IUpdate
{
    public required SceneObject? Target { get => field.OrNull(); init; }

    protected override void OnEnabled()
    {
        App.Sound.Listener = Owner;
        Update();
    }

    protected override void OnDisabled()
    {
        if (App.Sound.Listener == Owner)
            App.Sound.Listener = null;
    }

    public void Update()
    {
        if (Target is not null)
            Place.Position = Target.Place.Position;
    }
}
